using Vantor.Targets;

namespace Vantor.Agents;

/// <summary>The ghost of a humanoid of capsule and ball.</summary>
public class DummyHuman : Component
{
    [Authored] internal Transform? _bodyParent;
    [Authored] internal DynamicCapsule? _body; // none only for ghosts of another build
    [Authored] internal Transform? _head;
    [Authored] internal bool _hasHead = true;
    [Authored] internal float _currentHeight = 2; // with the head
    [Authored] internal Vector3 _currentCenter;

    [field: Authored] public float HeadRadius { get; set; } = 0.3f;
    [field: Authored] public float BodyRadius { get; set; } = 0.3f;
    [field: Authored] public bool DisableBodyAutoCenter { get; set; }
    [field: Authored] public Vector3 HeadCenter { get; set; }
    [field: Authored] public Vector3 BodyPivot { get; set; }

    public bool HasHead
    {
        get => _hasHead;
        set
        {
            _hasHead = value;
            _head.OrNone()?.Object.SetActive(value);
        }
    }

    /// <summary>Reads the height of the body alone, but is written with the head's included.</summary>
    public float Height { get => _currentHeight - (_hasHead ? 2 * HeadRadius : 0); set => _currentHeight = value; }

    /// <summary>Half the whole height below the pivot, unless automatic centring is off.</summary>
    public Vector3 BodyCenter
    {
        get => DisableBodyAutoCenter ? _currentCenter : -Vector3.UnitY * (_currentHeight / 2);
        set => _currentCenter = value;
    }

    /// <summary>Gives head and body the present shape.</summary>
    public void BodyUpdate()
    {
        HasHead = _hasHead;
        if (_bodyParent.IsAlive()) _bodyParent.LocalPosition = Vector3.Zero;
        if (_head.IsAlive()) (_head.LocalPosition, _head.LocalScale) = (HeadCenter, new Vector3(2 * HeadRadius));
        if (!_body.IsAlive()) return;

        (_body.Center, _body.Height, _body.Radius) = (BodyCenter, Height, BodyRadius);
        _body.Transform.LocalPosition = BodyPivot;
        _body.RefreshMesh();
    }

    /// <summary>Wakes in the place of a humanoid.</summary>
    public virtual void Appear(Transform humanoid)
    {
        Transform.SetPositionAndRotation(humanoid.Position, humanoid.Rotation);
        Object.SetActive(true);
    }
}

/// <summary>The ghost of a <see cref="Figure"/>: frozen in its last pose, it fades until its time is up.</summary>
public sealed class DummyFigure : DummyHuman
{
    [Authored] internal Gait _gait = null!; // disabled: it only holds the joints
    [Authored] internal Renderer _renderer = null!;
    [Authored] internal WaitAndDisable _timer = null!;
    [Authored] internal Curve _opacity = null!; // by the share of its time that has passed
    private float _age;

    public override void Appear(Transform humanoid)
    {
        base.Appear(humanoid);
        if (humanoid.Object.GetInChildren<Gait>(includeInactive: true) is { } pose) _gait.CopyPose(pose);
        else _gait.Stand();
        Age(-_age);
    }

    protected override void OnUpdate() => Age(Time.Delta);

    private void Age(float seconds)
    {
        _age += seconds;
        var material = _renderer.OwnMaterial();
        material.Color = material.Color.WithAlpha(_opacity.Evaluate(_age / _timer.WaitTime));
    }
}
