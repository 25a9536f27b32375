namespace Vantor.Targets;

/// <summary>One lit patch of a force field: two faces, a little apart.</summary>
public sealed class ForceFieldEffect : Component
{
    internal const string GradientMaterialProperty = "_GradientFactor";

    [Authored] internal Renderer[] _renderers = []; // none: all below it that can fade
    [Authored] internal Transform _upPlane = null!, _downPlane = null!;
    private float _gradientModifier = 1;
    private float _forceFieldWidth = 0.01f;

    /// <summary>0 is fully shown, 1 unseen.</summary>
    public float GradientModifier
    {
        get => _gradientModifier;
        set
        {
            _gradientModifier = Maths.Clamp01(value);
            foreach (var renderer in _renderers) renderer.SetFloat(GradientMaterialProperty, _gradientModifier);
        }
    }

    /// <summary>Distance of each face from the plane.</summary>
    public float ForceFieldWidth
    {
        get => _forceFieldWidth;
        set
        {
            if (Math.Abs(value - _forceFieldWidth) < 0.0001f) return;
            _forceFieldWidth = value;
            _upPlane.LocalPosition = new(0, value, 0);
            _downPlane.LocalPosition = new(0, -value, 0);
        }
    }

    public bool IsVisible => Object.ActiveInHierarchy && Math.Abs(_gradientModifier - 1) > 0.01f;

    protected override void Validate() => _renderers = _renderers.OrAllWith(GradientMaterialProperty, this);

    protected override void OnStarted() => GradientModifier = _gradientModifier;
}
