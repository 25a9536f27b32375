using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>The body of a <see cref="TrackingHumanoid"/>: a capsule and, unless that is switched off, a ball for a head.</summary>
public class HumanoidView : PrimitiveHumanoidView
{
    [Authored] internal CapsuleCollider[] _additionalBodyColliders = [];
    [Authored] internal bool _autoCenterBody; // for a mesh that hangs from the top of the head, not on the body's collider
    [Authored] internal float _neckHeight;

    public DynamicCapsule? BodyMesh => _bodyMesh;

    /// <summary>The gap between the top of the controller and the body.</summary>
    public float NeckHeight { get => _neckHeight; set => _neckHeight = value; }

    public override void Init() => TakeSize();

    public override float LookAt(Vector3 position, float speed)
    {
        var agent = Owner.AgentTransform;
        return TurnToward(agent, Maths.ProjectOnPlane(position - agent.Position, agent.Up), speed, agent.Up);
    }

    public override void SetVisibility(bool visible) => throw new NotImplementedException($"{this} cannot be hidden.");

    public void UpdateBody(float deltaTime)
    {
        FollowController(_crouchLerpSpeed * deltaTime, _neckHeight);
        UpdateMesh();
    }

    /// <summary>Lays the body out from the present values.</summary>
    public virtual void UpdateMesh()
    {
        var neck = -Vector3.UnitY * _neckHeight;
        var height = LayOut(_autoCenterBody ? neck - Vector3.UnitY * (Height / 2 + (HasHead ? HeadRadius : 0)) : neck, neck);
        foreach (var collider in _additionalBodyColliders) (collider.Center, collider.Height, collider.Radius) = (neck, height, BodyRadius);
    }

    /// <summary>Gives a body that does not run yet its final shape.</summary>
    public void EditorUpdate()
    {
        HasHead = _hasHead;
        FollowController(float.PositiveInfinity, _neckHeight);
        UpdateMesh();
    }

    protected override void Validate() => EditorUpdate();

    protected override void OnCreated()
    {
        if (!_footTransform.IsAlive()) _footTransform = Object.Child("Feet").Transform;
    }

    protected override void OnEnabled() => UpdateBody(1000);

    protected override void OnStarted() => Init();

    protected override void OnUpdate() => UpdateBody(Time.Delta);
}

/// <summary>Gives the build of one humanoid's body to others.</summary>
public sealed class ComponentDataLinkHumanoidView : ComponentDataLink<HumanoidView>
{
    protected override void TransferTo(HumanoidView parent, HumanoidView child)
    {
        (child.HasHead, child.HeadRadius, child.NeckHeight, child.BodyRadius) = (parent.HasHead, parent.HeadRadius, parent.NeckHeight, parent.BodyRadius);
        child.UpdateMesh();
        child.Get<DynamicCapsule>()?.RefreshMesh();
    }
}
