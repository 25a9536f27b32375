namespace Vantor.Targets;

/// <summary>Keeps its place on another object as if it were a part of it.</summary>
public sealed class FollowTransform : Component
{
    private Transform? _source;
    private Vector3 _offset;
    private Quaternion _turn;

    /// <summary>What it follows from where both are now; none lets it rest.</summary>
    public Transform? Source
    {
        get => _source;
        set
        {
            _source = value;
            if (!value.IsAlive()) return;
            var inverse = Quaternion.Inverse(value.Rotation);
            _offset = Vector3.Transform(Transform.Position - value.Position, inverse);
            _turn = inverse * Transform.Rotation;
        }
    }

    protected override void OnLateUpdate()
    {
        if (_source.IsAlive())
            Transform.SetPositionAndRotation(_source.Position + Vector3.Transform(_offset, _source.Rotation), _source.Rotation * _turn);
    }
}
