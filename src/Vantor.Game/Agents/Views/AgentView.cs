using Vantor.Damage;

namespace Vantor.Agents;

/// <summary>Gives an agent its body on the screen and turns it toward what it looks at.</summary>
public abstract class AgentView : Component
{
    [Authored] internal Animator? _animator;
    [Authored] internal bool _visible;
    [Authored] internal Signal<DamageInfo> _onViewDeath = new();

    /// <summary>Set by the agent when it is created.</summary>
    public IAgent Owner { get; set; } = null!;

    public Animator? Animator { get => _animator; set => _animator = value; }

    public bool Visible
    {
        get => _visible;
        set
        {
            _visible = value;
            SetVisibility(value);
        }
    }

    public virtual float LookAt(Transform target, float speed) => LookAt(target.Position, speed);

    /// <summary>Turns the agent toward a point and tells how well it faces it now, from −1 (away) to 1.</summary>
    /// <param name="speed">Radians a second.</param>
    public virtual float LookAt(Vector3 position, float speed) =>
        TurnToward(Owner.AgentTransform, position - Owner.AgentTransform.Position, speed);

    public virtual void OnDamageReceived(DamageInfo damage)
    {
    }

    public virtual void OnDeath(DamageInfo damage) => _onViewDeath.Raise(damage);

    public abstract void Init();

    public abstract void SetVisibility(bool visible);

    /// <summary>Turns something by one frame's worth and answers the cosine of the angle that is left.</summary>
    protected static float TurnToward(Transform turned, Vector3 direction, float speed, Vector3? up = null)
    {
        direction = Maths.Normalize(direction);
        var forward = Maths.RotateTowards(turned.Forward, direction, speed * Time.Delta, 0);
        turned.Rotation = Rotation.LookRotation(forward, up ?? Vector3.UnitY);
        return Vector3.Dot(forward, direction);
    }

    /// <summary>What cannot be seen cannot be hit either.</summary>
    protected void EnableRenderersAndColliders(bool enabled)
    {
        foreach (var renderer in GetAllInChildren<Renderer>(includeInactive: true)) renderer.Enabled = enabled;
        foreach (var collider in GetAllInChildren<Collider>(includeInactive: true)) collider.Enabled = enabled;
    }
}
