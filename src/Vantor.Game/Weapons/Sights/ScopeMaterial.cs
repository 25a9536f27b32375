using Vantor.Records;

namespace Vantor.Weapons;

/// <summary>Fades the glass of a scope while one aims, and keeps what is drawn around it in order.</summary>
public sealed class ScopeMaterial : Component
{
    [Authored] internal int _delayedRenderQueueOffset = 1, _secondaryDelayedRenderQueueOffset = 1;
    [Authored] internal int _crosshairRenderQueueOffset = 2, _stencilRenderQueueOffset = 3;
    [Authored] internal Vector2 _minMaxOpacity = new(0, 1);
    [Authored] internal Renderer? _glassRenderer, _crosshairRenderer, _stencilRenderer;
    private readonly List<Renderer> _delayedRenderers = [], _secondaryDelayedRenderers = [];
    private float _currentOpacity = 1;
    private float _opacityLerp = 1;

    /// <summary>1 at the hip, 0 when fully aimed.</summary>
    public float OpacityLerpValue
    {
        get => _opacityLerp;
        set
        {
            _opacityLerp = value;
            _currentOpacity = Maths.Lerp(_minMaxOpacity.X, _minMaxOpacity.Y, value);
        }
    }

    /// <summary>Hides the scope's own crosshair, for players who keep that of the screen.</summary>
    public bool HideCrosshair { get; set; }

    protected override void OnUpdate()
    {
        if (!_glassRenderer.IsAlive()) return;
        // Who keeps the crosshair of the screen needs no second one.
        if (MobileScriptableObjectHolder.Instance.IsAlive()) HideCrosshair = MobileScriptableObjectHolder.Settings.ShowADSCrosshair;
        var glass = _glassRenderer.Material.DrawOrder;
        _glassRenderer.SetFloat("_Opacity", _currentOpacity);
        if (_crosshairRenderer.IsAlive())
        {
            _crosshairRenderer.Enabled = !HideCrosshair;
            SetDrawOrder(_crosshairRenderer, glass + _crosshairRenderQueueOffset);
        }
        if (_stencilRenderer.IsAlive())
        {
            _stencilRenderer.SetFloat("_StencilValue", _currentOpacity < 1 ? 1 : 0);
            SetDrawOrder(_stencilRenderer, glass + _stencilRenderQueueOffset);
        }
        SetDrawOrder(_delayedRenderers, glass + _delayedRenderQueueOffset);
        SetDrawOrder(_secondaryDelayedRenderers, glass + _secondaryDelayedRenderQueueOffset);
    }

    /// <summary>Has a surface of the weapon drawn after the glass.</summary>
    public void AddDelayedRenderer(Renderer renderer) => Add(_delayedRenderers, renderer);

    public void AddSecondaryDelayedRenderer(Renderer renderer) => Add(_secondaryDelayedRenderers, renderer);

    private void Add(List<Renderer> renderers, Renderer renderer)
    {
        if (renderer != _glassRenderer && renderer != _crosshairRenderer && !renderers.Contains(renderer)) renderers.Add(renderer);
    }

    private static void SetDrawOrder(List<Renderer> renderers, int order)
    {
        renderers.RemoveAll(static renderer => !renderer.IsAlive());
        foreach (var renderer in renderers) SetDrawOrder(renderer, order);
    }

    private static void SetDrawOrder(Renderer renderer, int order) => renderer.OwnMaterial().DrawOrder = order;
}
