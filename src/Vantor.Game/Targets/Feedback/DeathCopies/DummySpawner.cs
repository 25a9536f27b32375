using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Leaves death copies of the dummies on its object when a bound event asks for them.</summary>
public sealed class DummySpawner : Component
{
    [Authored] internal BoolGameSetting? _killGameSetting, _autoKillGameSetting; // none: on
    private readonly List<Dummy> _dummyComponents = [];

    protected override void OnStarted()
    {
        GatherDummies();
        DummyManager.Instance.InitializePools(_dummyComponents);
    }

    /// <summary>After a kill. What died by itself leaves a copy in the template's own colours.</summary>
    public void SpawnCopy(DamageInfo damage)
    {
        var isOwnDoing = damage.EffectType == DamageInfo.DamageEffectType.ENVIRONMENT;
        if ((isOwnDoing ? _autoKillGameSetting : _killGameSetting)?.GetValue() ?? true) Spawn(updateBaseMaterial: !isOwnDoing);
    }

    public void SpawnCopy() => Spawn(updateBaseMaterial: false);

    /// <summary>Moves the dummies to a place first.</summary>
    public void SpawnInstance(TransformStruct place)
    {
        if (_dummyComponents.Count == 0) GatherDummies();
        foreach (var dummy in _dummyComponents)
        {
            dummy.Transform.SetPositionAndRotation(place.Position, Rotation.Euler(place.Rotation));
            Utils.SetGlobalScale(dummy.Transform, place.Scale);
        }
        DummyManager.Instance.SpawnDummy(_dummyComponents);
    }

    public void SpawnInstance(Transform place) => SpawnInstance(new TransformStruct(place, useLocal: false));

    public void SpawnInstance() => SpawnInstance(Transform);

    private void Spawn(bool updateBaseMaterial)
    {
        if (_dummyComponents.Count == 0 || _dummyComponents.Exists(static dummy => !dummy.IsAlive())) GatherDummies();
        foreach (var dummy in _dummyComponents) dummy.UpdateBaseMaterial = updateBaseMaterial;
        DummyManager.Instance.SpawnDummy(_dummyComponents);
    }

    private void GatherDummies()
    {
        _dummyComponents.Clear();
        Object.GetAllInChildren(_dummyComponents);
    }
}
