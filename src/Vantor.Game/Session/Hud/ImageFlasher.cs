/*
 * Flash switches the image on at full opacity, and OnUpdate fades it until its time is up, then
 * switches it off. Img.Enabled thus marks a running flash, and a new Flash restarts it.
 */
namespace Vantor.Session;

/// <summary>An image that flashes up and fades.</summary>
public sealed class ImageFlasher : Component
{
    private float _opacity;
    private float _duration;
    private float _timeLeft;

    public Image Img { get; private set; } = null!;

    public void Flash(float opacity, float duration)
    {
        _opacity = opacity;
        _duration = _timeLeft = duration;
        Img.Enabled = true;
        Img.Rect.Opacity = opacity;
    }

    protected override void OnCreated()
    {
        Img = Get<Image>() ?? throw new InvalidOperationException($"{this} has no image to flash.");
        Img.Enabled = false;
    }

    protected override void OnUpdate()
    {
        if (!Img.Enabled) return;
        _timeLeft -= Time.Delta;
        // Linear: opacity 1 over 2 s shows 0.25 with 0.5 s left.
        Img.Rect.Opacity = MathF.Max(0, _opacity * _timeLeft / _duration);
        if (_timeLeft <= 0) Img.Enabled = false;
    }
}
