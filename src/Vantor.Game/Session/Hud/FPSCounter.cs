/*
 * Each frame OnUpdate smooths the unscaled frame time, derives the frame rate from it and, if
 * asked to, feeds minimum, maximum and average. The labels are rewritten only once refreshTime has
 * passed. GameController sets visibility and load time from outside, and labels that are missing
 * are skipped.
 */
namespace Vantor.Session;

/// <summary>Shows frame time, frame rate and how long the level took to load, as far as it has texts for them.</summary>
public sealed class FPSCounter : Component
{
    private const float Smoothing = 0.1f;
    private const float Tolerance = 0.01f; // sixty frames of a sixtieth are not 59

    [Authored] internal UIElement _self = null!;
    [Authored] internal bool _show = true;
    [Authored] internal Label? _msText;
    [Authored] internal Label? _fpsText;
    [Authored] internal Label? _LoadDivider;
    [Authored] internal Label? _LoadText;
    [Authored] internal Label? _LoadSuffix;
    [Authored] internal float refreshTime = 1;
    [Authored] internal bool _showLoadTime = true;
    [Authored] internal bool _trackMinMaxAvg = true;
    private float _deltaTime;
    private float _frameCounter;
    private int _countedFrames;
    private float _currentAvgFPS;

    public float MinFps { get; private set; } = -1;
    public float MaxFps { get; private set; } = -1;

    public bool Show
    {
        get => _self.Active;
        // Also kept in _show, so that OnStarted doesn't undo a choice made before it ran.
        set => _self.Active = _show = value;
    }

    /// <summary>Once hidden, the load time stays so.</summary>
    public bool ShowLoadTime
    {
        set
        {
            _showLoadTime = value;
            if (value) return;
            foreach (var label in (ReadOnlySpan<Label?>)[_LoadDivider, _LoadText, _LoadSuffix])
                if (label.IsAlive()) label.Object.SetActive(false);
        }
    }

    /// <summary>Milliseconds.</summary>
    public float LoadTime
    {
        set
        {
            if (_LoadText.IsAlive()) _LoadText.Text = $" {value}";
        }
    }

    protected override void OnStarted()
    {
        ShowLoadTime = _showLoadTime;
        if (!_show) Show = false;
    }

    protected override void OnEnabled() => MinFps = MaxFps = -1;

    protected override void OnUpdate()
    {
        // A frame without duration would lead to a division by zero below.
        if (Time.UnscaledDelta <= 0) return;
        // Smoothing up from nothing would count the first frames as very fast ones.
        _deltaTime = _deltaTime > 0 ? Maths.Lerp(_deltaTime, Time.UnscaledDelta, Smoothing) : Time.UnscaledDelta;
        // A smoothed 0.020 s followed by a frame of 0.030 s gives 0.021 s, so about 47.6 FPS.
        var fps = 1 / _deltaTime;
        if (_trackMinMaxAvg) Track(fps);

        // Scaled time, unlike the measurement, so the texts stand still while the game's time
        // does.
        _frameCounter += Time.Delta;
        if (_frameCounter < refreshTime) return;
        _frameCounter = 0;
        if (_msText.IsAlive()) _msText.SetNumber(_deltaTime * 1000, "F2");
        if (!_fpsText.IsAlive()) return;
        // Formatted on the stack to spare a string at each refresh. Text that doesn't fit leaves
        // the label as it was.
        Span<char> text = stackalloc char[64];
        var length = 0;
        // The average is cut, not rounded: 59.995 shows as 60, but 59.98 as 59.
        var isWritten = _trackMinMaxAvg
            ? text.TryWrite($"{fps:0} FPS - [AVG: {MathF.Truncate(_currentAvgFPS + Tolerance):0} FPS]", out length)
            : text.TryWrite($"{fps:0}", out length);
        if (isWritten) _fpsText.SetText(text[..length]);
    }

    private void Track(float fps)
    {
        // -1 means nothing measured yet. The minimum has to test for it, or it would stay at -1;
        // the maximum rises above it by itself.
        MinFps = MinFps < 0 ? fps : MathF.Min(MinFps, fps);
        MaxFps = MathF.Max(MaxFps, fps);
        // Running mean without a history: an average of 50 over four frames, then 60, gives 50 +
        // 10 / 5 = 52.
        _currentAvgFPS += (fps - _currentAvgFPS) / ++_countedFrames;
    }
}
