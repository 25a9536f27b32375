using Vantor.Damage;

namespace Vantor.Agents;

/// <summary>Lights a body up around the point of a hit. The light stays on the part that was struck, however that moves.</summary>
[ExecutionOrder(1001)] // when the pose is final
public sealed class HitFlash : Component
{
    private const string FlashProperty = "_Flash";

    [Authored] internal Renderer[] _renderers = [];
    [Authored] internal float _seconds = 0.16f;
    private Transform? _part;
    private Vector3 _place;
    private double _end;

    public void OnDamageReceived(DamageInfo damage)
    {
        if (!damage.Target.IsAlive()) return;
        (_part, _place, _end) = (damage.Target, damage.Target.InverseTransformPoint(damage.HitPosition), Time.Now + _seconds);
    }

    protected override void OnLateUpdate()
    {
        if (_part.IsAlive()) Show(_part, (float)(_end - Time.Now) / _seconds);
    }

    protected override void OnDisabled()
    {
        if (_part.IsAlive()) Show(_part, 0);
    }

    private void Show(Transform part, float strength)
    {
        var flash = new Vector4(part.TransformPoint(_place), MathF.Max(strength, 0));
        foreach (var renderer in _renderers) renderer.OwnMaterial().SetVector(FlashProperty, flash);
        if (strength <= 0) _part = null;
    }
}
