/*
 * Shows the outcome of a shot with two pooled objects: a marker at the point of the hit and a
 * coloured copy at the target's position. SpawnDummy runs both steps, and a null damage record
 * stands for a miss throughout, which gives no marker and the miss colour. The pools are made in
 * OnStarted and released in OnDestroyed; a template that is not set leaves its pool null, and that
 * half is then skipped.
 */
using Vantor.Damage;

namespace Vantor.Targets;

/// <summary>Marks where a target was hit and leaves a short-lived copy behind, coloured by how it was hit.</summary>
public class FeedbackSpawner : Component
{
    private const string EmissionColorMaterialProperty = "_EmissionColor";
    private const string EmissionColorAplhaMaterialProperty = "_EmissionColorAlpha";

    [Authored] internal int _refillCount = 1;
    [Authored] internal WaitAndDisable? _dummyPrefab;
    [Authored] internal WaitAndDisable? _hitMarker;
    [Authored] internal bool _updateColor;
    [Authored] internal Color _critHitHDRColor = new(0.4564111f, 1, 0.2307401f, 1);
    [Authored] internal Color _normalHitHDRColor = new(2.1f, 0.8f, 0.22f, 1);
    [Authored] internal Color _missHDRColor = new(2.1f, 0.21f, 0.21f, 1);
    private readonly List<Renderer> _renderers = [];
    private EffectPool? _dummypool, _markerpool;

    protected override void OnStarted()
    {
        if (_dummyPrefab.IsAlive()) _dummypool = new EffectPool(_dummyPrefab, _refillCount, startingCapacity: 1);
        if (_hitMarker.IsAlive()) _markerpool = new EffectPool(_hitMarker, _refillCount, startingCapacity: 1);
    }

    protected override void OnDestroyed()
    {
        _dummypool?.Release();
        _markerpool?.Release();
    }

    /// <summary>Leaves marker and copy; without a record the target was missed.</summary>
    public virtual void SpawnDummy(Transform target, DamageInfo? damage)
    {
        SpawnHitLocation(damage);
        if (TakeDummy() is not { } dummy) return;
        // Placed while still asleep, so that whatever runs on waking finds the copy where it
        // belongs.
        dummy.Transform.Position = target.Position;
        dummy.Object.SetActive(true);
        // Comes after waking, since the search for renderers in UpdateColor does not ask for
        // inactive ones.
        UpdateColor(damage, dummy.Object);
    }

    public virtual void ReturnDummy(SceneObject dummy)
    {
        dummy.SetActive(false);
        // An object without the timer is only switched off, because the pool takes WaitAndDisable
        // components.
        if (dummy.TryGet<WaitAndDisable>(out var timer)) _dummypool?.Return(timer);
    }

    public void SpawnHitLocation(DamageInfo? damage)
    {
        // A miss has no record and so no point or normal to place a marker by.
        if (damage is null || _markerpool is null || !SettingsUtils.ShowMissMarker) return;
        var marker = _markerpool.Take();
        marker.Transform.Position = damage.HitPosition;
        // Turns the marker's up axis along the surface normal, so that it lies on what was hit.
        marker.Transform.Up = damage.HitNormal;
        marker.Object.SetActive(true);
        // The executor is optional on the marker; it gets true for a headshot and false for other
        // hits.
        marker.Get<BooleanActionExecutor>()?.ExecuteActions(damage.HitType == DamageInfo.DamageHitType.HEADSHOT);
    }

    public void UpdateColor(DamageInfo? damage, SceneObject item)
    {
        if (!_updateColor) return;
        // The list is shared by all calls, so renderers of the copy before must go first or they
        // would be tinted too.
        _renderers.Clear();
        item.GetAllInChildren(_renderers);
        if (_renderers.Count == 0) Log.Error("FeedbackSpawner >> Failed to find any Renderer components in hierarchy");
        // No record gives the miss colour, and a hit type other than HEADSHOT counts as a normal
        // hit.
        var color = damage?.HitType switch
        {
            null => _missHDRColor,
            DamageInfo.DamageHitType.HEADSHOT => _critHitHDRColor,
            _ => _normalHitHDRColor,
        };
        foreach (var renderer in _renderers)
        {
            Tint(renderer, EmissionColorMaterialProperty, color);
            Tint(renderer, EmissionColorAplhaMaterialProperty, color);
        }
    }

    /// <summary>Takes every mark of hits and misses off the scene.</summary>
    public void DisableFeedbackDecals()
    {
        var decals = new List<SceneObject>();
        Scenes.FindAllByTag(Tags.MissDecal, decals);
        Scenes.FindAllByTag(Tags.HitDecal, decals);
        foreach (var decal in decals) decal.Get<WaitAndDisable>()?.DisableManually();
    }

    /// <summary>A sleeping copy, which goes back by itself when its time is up; none without a template.</summary>
    protected WaitAndDisable? TakeDummy() => _dummypool?.Take();

    /// <summary>
    /// Replaces red, green and blue but keeps the alpha the property has now: (2.1, 0.8, 0.22, 1)
    /// on an alpha of 0.4 becomes (2.1, 0.8, 0.22, 0.4).
    /// </summary>
    private static void Tint(Renderer renderer, string property, Color color) =>
        renderer.SetColor(property, color.WithAlpha(renderer.GetColor(property).A));
}
