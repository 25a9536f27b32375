using Vantor.Damage;
using Vantor.Session;
using Vantor.Weapons;

namespace Vantor.DevTools;

/// <summary>
/// Tells the scripted player what there is to do. As it is, it shoots to start and then goes for every live target in sight.
/// A level that asks more of a player carries a subclass; it does nothing unless an <see cref="Autoplayer"/> asks it.
/// </summary>
public class Guide : Component
{
    private const float Reach = 500;

    [Authored] internal bool _aimsAtHeads;

    private readonly List<Collider> _found = [];
    private readonly List<LiveTarget> _targets = [];
    private GameController? _session;

    /// <summary>The play is over, and a script goes on.</summary>
    public virtual bool IsOver => Session.Status == GameController.GameStatus.ENDED;

    protected GameController Session => _session.IsAlive() ? _session : _session = Scenes.Find<GameController>()!;
    protected GunFunctionality Weapon => Session.Player!.GunSelection.ActiveWeapon!;
    protected Vector3 Feet => Session.Player!.Transform.Position;
    protected static Vector3 Eye => Camera.Main!.Transform.Position;

    /// <summary>Automatic weapons and beams are held on a target, the others are clicked.</summary>
    protected AimAction Attack =>
        Weapon.Parameters.triggerMode.Contains("semi", StringComparison.OrdinalIgnoreCase) ? AimAction.Click : AimAction.Hold;

    /// <summary>Asked in every frame of the level.</summary>
    public void Advise(Cues cues)
    {
        if (Session.Status == GameController.GameStatus.NOT_STARTED) Start(cues);
        else if (Session.Status == GameController.GameStatus.STARTED) Play(cues);
        // Keys follow a reaction late: one that was held through the reload would begin another after the next shot.
        if (Session.Status == GameController.GameStatus.STARTED && Weapon is { CurrentAmmo: 0, IsReloading: false }) cues.Press(Player.KeyAction.reload);
    }

    /// <summary>Until the session has started.</summary>
    protected virtual void Start(Cues cues) => cues.Fire();

    /// <summary>While it runs.</summary>
    protected virtual void Play(Cues cues)
    {
        var targets = FindTargets();
        foreach (var target in targets) cues.Aim(Attack, target.Object, target.Point, target.Radius, OrderOf(target.Object));
        if (targets.Count == 0 && Weapon.CurrentAmmo <= Weapon.Parameters.currentAmmo / 2) cues.Press(Player.KeyAction.reload);
    }

    /// <summary>Lower goes first, and takes the hand off a target of a higher order.</summary>
    protected virtual int OrderOf(SceneObject target) => 0;

    /// <summary>All that a shot from here could hurt now, each once. The list is reused.</summary>
    protected List<LiveTarget> FindTargets()
    {
        var eye = Eye;
        _found.Clear();
        _targets.Clear();
        Physics.OverlapSphere(eye, Reach, _found, GameLayers.TargetMask);
        foreach (var collider in _found)
        {
            if (collider.GetInParents<IDamageable>() is not { IsInvincible: false } receiver) continue;
            var health = collider.GetInParents<Health>();
            if (health is { CurrentHealth: <= 0 }) continue;
            var owner = health.IsAlive() ? health : (Component)receiver;
            var bounds = collider.Bounds;
            Add(new LiveTarget(owner.Object, bounds.Center, Cues.RadiusOf(bounds), RankOf(collider)));
        }
        for (var i = _targets.Count - 1; i >= 0; i--)
            if (Physics.Linecast(eye, _targets[i].Point, out _, GameLayers.SolidMask, triggers: false)) _targets.RemoveAt(i);
        return _targets;
    }

    /// <summary>How much a player would like to hit this part of a body.</summary>
    private int RankOf(Collider part) => part.Object.Layer == GameLayers.TargetController ? 0 : part.Object.Tag switch
    {
        _ when part is LimbsCollider => 1, // their middle swings with every step
        Tags.EnemyLeftLeg or Tags.EnemyRightLeg => 1,
        Tags.EnemyHead => _aimsAtHeads ? 4 : 2,
        _ => 3,
    };

    /// <summary>A target is aimed at in the middle of its best parts.</summary>
    private void Add(LiveTarget part)
    {
        for (var i = 0; i < _targets.Count; i++)
        {
            var known = _targets[i];
            if (known.Object != part.Object) continue;
            if (part.Rank > known.Rank) _targets[i] = part;
            else if (part.Rank == known.Rank)
                _targets[i] = known with
                {
                    Point = Vector3.Lerp(known.Point, part.Point, 1f / (known.Parts + 1)),
                    Radius = MathF.Max(known.Radius, part.Radius),
                    Parts = known.Parts + 1,
                };
            return;
        }
        _targets.Add(part);
    }

    /// <param name="Object">What carries its health.</param>
    /// <param name="Point">Where to aim.</param>
    protected readonly record struct LiveTarget(SceneObject Object, Vector3 Point, float Radius, int Rank, int Parts = 1);
}
