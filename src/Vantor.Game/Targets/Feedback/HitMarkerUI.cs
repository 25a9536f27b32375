/*
 * Shows an image for a moment after a hit, fading and shrinking it by the time since DisplayHit. A
 * new hit sets that time back to zero, so the mark restarts even halfway through.
 */
namespace Vantor.Targets;

/// <summary>The mark at the crosshair that a hit leaves for a moment.</summary>
public sealed class HitMarkerUI : Component
{
    [Authored] internal Image _image = null!;
    [Authored] internal Color _normalColor = Color.White;
    [Authored] internal Color _critColor = Color.White;
    [Authored] internal float _normalScale = 48; // width and height at first
    [Authored] internal float _critScale = 62;
    [Authored] internal float _fadeTime = 0.2f;
    [Authored] internal float _shrinkTime = 0.5f;
    private Vector3 _intScale;
    private float _scale = 1;
    private float _size;
    private float _shownFor;

    public float Opacity { get; set; } = 1;

    public float Scale
    {
        get => _scale;
        set
        {
            _scale = value;
            // Scales from the size kept in OnCreated, so values replace each other: 2 and then 3
            // gives three times, not six.
            _image.Transform.LocalScale = _intScale * value;
        }
    }

    /// <summary>Shows the mark of a normal or a critical hit from its beginning.</summary>
    public void DisplayHit(bool crit)
    {
        _size = crit ? _critScale : _normalScale;
        _image.Color = (crit ? _critColor : _normalColor) with { A = Opacity };
        _image.Enabled = true;
        _shownFor = 0;
        Shrink();
    }

    protected override void OnCreated()
    {
        _intScale = _image.Transform.LocalScale;
        _image.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (!_image.Enabled) return;
        _shownFor += Time.Delta;
        // Ending at the shorter time keeps both shares in Shrink above zero.
        if (_shownFor >= MathF.Min(_fadeTime, _shrinkTime))
            _image.Enabled = false;
        else
            Shrink();
    }

    private void Shrink()
    {
        // With the default times, a normal mark after 0.1 seconds has opacity 0.5 and size 48 *
        // 0.8 = 38.4.
        _image.Rect.Opacity = 1 - _shownFor / _fadeTime;
        _image.Rect.Size = new Vector2(_size * (1 - _shownFor / _shrinkTime));
    }
}
