/*
 * Casts one ray per shot and walks its hits in list order until one settles the shot, which the
 * base class then resolves into damage, trail and events.
 */
using Vantor.Damage;

namespace Vantor.Weapons;

/// <summary>Resolves each shot at once, with one ray along the aim.</summary>
public sealed class HitscanFiring : GunFiring
{
    private readonly List<RayHit> _hits = [];
    private ShotInfo? _lastShot;

    protected override bool ReusesRecords => EffectType == DamageInfo.DamageEffectType.LASER;

    public override ShotInfo Fire(bool isDud)
    {
        var shot = _lastShot = ReusesRecords && _lastShot is not null ? _lastShot.Renew(_origin.Forward) : new ShotInfo(_origin.Forward);
        CastFireRay(shot, isDud);
        // Counted after the cast, since a raised count turns IgnoreShot false and the silent first
        // shot would then take effect.
        CountFirstShot();
        return shot;
    }

    private void CastFireRay(ShotInfo shot, bool isDud)
    {
        var isSilent = IgnoreShot;
        RayHit nearMiss = default;
        Physics.RaycastAll(_origin.Position, shot.Direction, _hits, float.MaxValue, NormalLayerMask | TargetLayerMask | MissLayerMask);
        foreach (var hit in _hits)
        {
            var layer = 1 << hit.Collider.Object.Layer;
            if ((MissLayerMask & layer) != 0)
            {
                if (!nearMiss.Collider.IsAlive()) nearMiss = hit;
            }
            else if (!isDud && (TargetLayerMask & layer) != 0)
            {
                TryHit(hit, shot, isSilent);
                return;
            }
            else if ((NormalLayerMask & layer) != 0)
            {
                // Reached only if no target came earlier in the list, so a zone passed before a
                // hit isn't told.
                HitMissCollider(nearMiss, shot, isSilent);
                Miss(hit, shot, isSilent);
                return;
            }
        }
        // Nothing stopped the ray: the first zone passed becomes the miss, or an empty hit, whose
        // trail is MaxBulletDistance long.
        Miss(nearMiss, shot, isSilent);
    }
}
