using Vantor.Parameters;
using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>What both views of a capsule with a ball for a head share: they follow the controller's height, smoothly.</summary>
public abstract class PrimitiveHumanoidView : AgentView
{
    [Authored] internal Walker _characterController = null!;
    [Authored] internal Transform _head = null!; // 1 across
    [Authored] internal CapsuleCollider? _neckCollider; // on the head
    [Authored] internal DynamicCapsule? _bodyMesh; // with its collider; none only for bodies of another build
    [Authored] internal CapsuleCollider? _bodyCollider;
    [Authored] internal Transform? _footTransform;
    [Authored] internal Transform? _velocityIndicator; // is kept at the head
    [Authored] internal bool _hasHead = true;
    [Authored] internal float _headRadius = 0.3f, _bodyRadius = 0.3f;
    [Authored] internal float _crouchLerpSpeed = 1; // metres a second
    [Authored] internal bool _updateSizeFromDatabase; // the level gives both radii
    private float _currentHeight = 2;
    private Vector3 _currentCenter;

    public Walker Controller => _characterController;
    public float Height => _characterController.Height;
    public Transform HeadTransform => _head;
    public float HeadRadius { get => _headRadius; set => _headRadius = value; }
    public float BodyRadius { get => _bodyRadius; set => _bodyRadius = value; }
    public float CrouchLerpSpeed { get => _crouchLerpSpeed; set => _crouchLerpSpeed = value; }

    public bool HasHead
    {
        get => _hasHead;
        set
        {
            _hasHead = value;
            _head.Object.SetActive(value);
        }
    }

    /// <summary>Takes the level's radii, if it is to, and the controller's height at once.</summary>
    protected void TakeSize()
    {
        if (_updateSizeFromDatabase) (_bodyRadius, _headRadius) = (SingletonParameters.Level.humanoidRadius, SingletonParameters.Level.humanoidHeadRadius);
        FollowController(float.PositiveInfinity);
    }

    /// <param name="gap">By how much the body is lower than the controller.</param>
    protected void FollowController(float mostMetres, float gap = 0)
    {
        _currentHeight = Maths.MoveTowards(_currentHeight, Height - gap, mostMetres);
        _currentCenter = Maths.MoveTowards(_currentCenter, _characterController.Center, mostMetres);
    }

    /// <summary>Places head, feet and body, and answers the height of the body alone.</summary>
    protected float LayOut(Vector3 meshCenter, Vector3 colliderCenter)
    {
        var headPosition = _currentCenter + Vector3.UnitY * (_currentHeight / 2 - _headRadius);
        var (center, height) = (_currentCenter, _currentHeight);
        if (_hasHead)
        {
            (_head.LocalPosition, _head.LocalScale) = (headPosition, new Vector3(2 * _headRadius));
            if (_neckCollider.IsAlive()) (_neckCollider.Height, _neckCollider.Center) = (1, -Vector3.UnitY / 2);
            (center, height) = (center - Vector3.UnitY * _headRadius, height - 2 * _headRadius);
        }

        if (_footTransform.IsAlive()) _footTransform.LocalPosition = center - Vector3.UnitY * (height / 2);
        if (_velocityIndicator.IsAlive()) _velocityIndicator.LocalPosition = headPosition;
        if (!_bodyMesh.IsAlive() || !_bodyCollider.IsAlive()) throw new InvalidOperationException($"{this} needs a body mesh and a body collider.");

        _bodyCollider.Transform.LocalPosition = center;
        (_bodyCollider.Center, _bodyCollider.Height, _bodyCollider.Radius) = (colliderCenter, height, _bodyRadius);
        var hasShifted = _bodyMesh.Center != meshCenter;
        (_bodyMesh.Center, _bodyMesh.Height, _bodyMesh.Radius) = (meshCenter, height, _bodyRadius);
        if (hasShifted) _bodyMesh.RefreshMesh();
        return height;
    }
}
