/*
 * Extends the strafing person with a body that can be switched off and with feedback on every hit,
 * not only the killing one. OnCreated records the materials of each body part, and ToggleBody
 * swaps them for the disabled one and back. Init sets the head-only rule and the run chances after
 * the base has done its own setup.
 */
using Vantor.Damage;
using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>The person of one shot: every hit on it reads as lethal. Its body can be greyed out, so that only the head counts.</summary>
public sealed class FlickingHumanoid : TrackingHumanoid
{
    [Authored] internal SceneObject[] _bodyParts = []; // all but the head
    [Authored] internal Material _disabledMaterial = null!;
    [Authored] internal bool _headshotOnly;
    private Material[][] _defaultMaterials = [];

    public bool HeadshotOnly
    {
        get => _headshotOnly;
        set
        {
            // Before OnCreated no materials are recorded, so this does nothing, and OnCreated
            // applies the stored value instead.
            if (value != _headshotOnly) ToggleBody(!value);
            _headshotOnly = value;
        }
    }

    public override void Init(SingletonParameters.TargetInfo info)
    {
        base.Init(info);
        HeadshotOnly = info.targetHeadshotOnly;
        BlackBoard.Set("MainRunDirectionChance", info.targetPrimaryDirectionPercentage);
        // The two chances add up to 100: a primary one of 70 leaves 30.
        BlackBoard.Set("SecondaryRunDirectionChance", 100 - info.targetPrimaryDirectionPercentage);
    }

    public void ToggleBody(bool enabled)
    {
        for (var i = 0; i < _defaultMaterials.Length; i++)
        {
            if (!_bodyParts[i].IsAlive()) continue;
            if (_bodyParts[i].TryGet<Renderer>(out var renderer)) renderer.Materials = enabled ? _defaultMaterials[i] : [_disabledMaterial];
            foreach (var collider in _bodyParts[i].Components.OfType<Collider>()) collider.Enabled = enabled;
        }
    }

    public override void Damage(DamageInfo damage)
    {
        if (_hitParticles.IsAlive()) _hitParticles.Transform.Position = damage.HitPosition;
        base.Damage(damage);
        // Set once the base has settled health and score; a hit that it ignored, on an invincible
        // or dead agent, is marked too.
        damage.IsLethal = true;
        OnAgentHit(_playHitFXOnHit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        DisableMissParticles = DisableHitParticles = true; // its lesson leaves a ghost instead
        // Recorded before the first toggle, with an empty entry for a missing part, so that
        // indexes match _bodyParts.
        _defaultMaterials = [.. _bodyParts.Select(static part => part.OrNone()?.Get<Renderer>()?.Materials.ToArray() ?? [])];
        ToggleBody(!_headshotOnly);
    }
}
