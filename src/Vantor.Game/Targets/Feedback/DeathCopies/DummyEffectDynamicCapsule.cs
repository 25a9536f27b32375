namespace Vantor.Targets;

/// <summary>The copy has the size that the target's capsule had when it died.</summary>
public sealed class DummyEffectDynamicCapsule : DummyEffect
{
    [Authored] internal DynamicCapsule? _body;

    protected override void CopyFrom(DummyEffect source)
    {
        if (((DummyEffectDynamicCapsule)source)._body is not { } from || !from.IsAlive() || !_body.IsAlive()) return;
        _body.Center = from.Center;
        _body.Height = from.Height;
        _body.Radius = from.Radius;
        if (_body.BaseTransform.IsAlive() && from.BaseTransform.IsAlive()) _body.BaseTransform.Position = from.BaseTransform.Position;
    }

    public override void Activate() => Done();
}
