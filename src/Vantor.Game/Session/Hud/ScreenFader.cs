namespace Vantor.Session;

/// <summary>Covers the whole screen, or clears it again. A newer fade takes over from an older one.</summary>
public sealed class ScreenFader : Component
{
    private const float Tolerance = 0.05f;

    [Authored] internal Image _fadeTexture = null!;
    [Authored] internal Color _clearColor = new(0, 0, 0, 0);
    [Authored] internal Color _fillColor = Color.Black;
    [Authored] internal bool _isFaded;
    [Authored] internal bool _isFading; // begin with a fade
    [Authored] internal float _defaultFadeTime = 0.5f; // the last of the difference takes about three times as long
    private float _fadeTime;
    private float _delay;
    private Color _target;

    /// <summary>Covered; while it covers, not yet, and while it clears, still.</summary>
    public bool IsFaded => _isFaded;

    /// <summary>From the request of a fade to its end.</summary>
    public bool IsFading => _isFading;

    public Image FadeTexture => _fadeTexture;

    /// <summary>Covers the screen, or clears it, after the delay.</summary>
    public void ToggleFade(bool fadeOut, float? time = null, float delay = 0)
    {
        _isFaded = !fadeOut;
        _isFading = true;
        _fadeTime = time ?? _defaultFadeTime;
        _delay = delay;
        _fadeTexture.Color = fadeOut ? _clearColor : _fillColor;
        _target = fadeOut ? _fillColor : _clearColor;
    }

    /// <summary>Shows at once whether the screen is covered.</summary>
    public void Init(bool? faded = null)
    {
        _isFaded = faded ?? _isFaded;
        _fadeTexture.Color = _isFaded ? _fillColor : _clearColor;
    }

    protected override void OnCreated() => Init();

    protected override void OnStarted()
    {
        _fadeTexture.Transform.LocalScale = Vector3.One;
        if (_isFading) ToggleFade(fadeOut: !_isFaded);
    }

    protected override void OnUpdate()
    {
        if (!_isFading) return;
        if (_delay > 0)
        {
            _delay -= Time.Delta;
            return;
        }

        _fadeTexture.Enabled = true;
        _fadeTexture.Color = Color.Lerp(_fadeTexture.Color, _target, 1 - MathF.Exp(-Time.Delta / _fadeTime));
        if (MathF.Abs(_fadeTexture.Color.A - _target.A) > Tolerance) return;
        _fadeTexture.Color = _target;
        _isFading = false;
        _isFaded = _target == _fillColor;
    }
}
