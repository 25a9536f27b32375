namespace Vantor.Agents;

/// <summary>Leaves a ghost of its humanoid, for modes that don't see to that themselves. Bound to the humanoid's death.</summary>
public sealed class DeathGhost : Component
{
    [Authored] internal WaitAndDisable _ghost = null!; // with a DummyHuman
    [Authored] internal BoolGameSetting? _setting; // none: on
    private EffectPool _pool = null!;

    public void Leave()
    {
        if (_setting?.GetValue() ?? true) _pool.Take().Require<DummyHuman>().Appear(Transform);
    }

    protected override void OnCreated() => _pool = new EffectPool(_ghost, refillCount: 1, startingCapacity: 2);

    protected override void OnDestroyed() => _pool.Release();
}
