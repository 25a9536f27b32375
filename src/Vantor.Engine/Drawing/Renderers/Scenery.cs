namespace Vantor.Engine;

/// <summary>Shows static geometry with baked light. It stands where its model says, whatever its object's transform.</summary>
public sealed class Scenery : Component
{
    [Authored] internal SceneryModel _model = null!;

    public SceneryModel Model => _model;

    protected override void OnEnabled() => EnabledComponents<Scenery>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<Scenery>.All.Remove(this);
}
