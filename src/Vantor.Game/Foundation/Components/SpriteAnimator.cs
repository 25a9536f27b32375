namespace Vantor.Foundation;

/// <summary>Plays a sequence of sprites on an image, at most one step a frame.</summary>
public sealed class SpriteAnimator : Component
{
    [Authored] internal Sprite[] Frames = [];
    [Authored] internal float FramesPerSecond = 10;
    [Authored] internal Image? _renderer;
    private float _timer;

    /// <summary>While paused, this frame is shown.</summary>
    public int CurrentFrame { get; set; }
    public bool Pause { get; set; }

    /// <summary>Whether its object is on.</summary>
    public bool Activate
    {
        get => Object.ActiveSelf;
        set => Object.SetActive(value);
    }

    /// <summary>Starts the sequence over.</summary>
    public void Reset()
    {
        _timer = 0;
        CurrentFrame = 0;
    }

    protected override void Validate()
    {
        if (!_renderer.IsAlive())
            _renderer = Get<Image>();
    }

    protected override void OnEnabled()
    {
        CurrentFrame = 0;
        Show();
    }

    protected override void OnUpdate()
    {
        if (Pause)
            Show();
        if (Pause || Frames.Length == 0)
            return;

        _timer += Time.Delta;
        if (_timer < 1 / FramesPerSecond)
            return;
        _timer -= 1 / FramesPerSecond;
        CurrentFrame = (CurrentFrame + 1) % Frames.Length;
        Show();
    }

    private void Show()
    {
        if (_renderer.IsAlive() && Frames.Length > 0)
            _renderer.Sprite = Frames[CurrentFrame];
    }
}
