namespace Vantor.Session;

/// <summary>
/// Tells which way a target went and how well the player followed: an arrow, a title, a score in percent and a mode. Each
/// shows for a while and fades.
/// </summary>
public sealed class UIDirectionIndicator : Component
{
    [Authored] internal Graphic _leftCanvas = null!;
    [Authored] internal Graphic _rightCanvas = null!;
    [Authored] internal Label _titleCanvas = null!;
    [Authored] internal Label _scoreCanvas = null!;
    [Authored] internal Label _modeCanvas = null!;
    [Authored] internal float _arrowFadeTime = 0.5f;
    [Authored] internal float _titleFadeTime = 0.5f;
    [Authored] internal float _scoreFadeTime = 0.5f;
    [Authored] internal float _modeFadeTime = 0.5f;
    [Authored] internal Color[] _scoreColors = [new(1, 0, 0), new(1, 0.4937292f, 0), new(1, 0.9215686f, 0.0156863f), new(0, 1, 0)]; // by quarter
    [Authored] internal Color? _scoreFadeColor; // what the score turns into as it fades; none keeps its colour
    private readonly Notice _arrow = new(), _title = new(), _score = new(), _mode = new();
    private Color _initColor;
    private Vector2 _initPosModeCanvas;

    // Seconds until each of them begins to fade; 0 keeps it until another takes its place.
    [field: Authored] public float ArrowDisplayTime { get; set; } = 1;
    [field: Authored] public float TitleDisplayTime { get; set; } = 1;
    [field: Authored] public float ScoreDisplayTime { get; set; } = 1;
    [field: Authored] public float ModeDisplayTime { get; set; } = 1;

    // Showing sets them; cleared afterwards, that one goes at once when its time is up.
    public bool ArrowFadeOut { get => _arrow.FadesOut; set => _arrow.FadesOut = value; }
    public bool TitleFadeOut { get => _title.FadesOut; set => _title.FadesOut = value; }
    public bool ScoreFadeOut { get => _score.FadesOut; set => _score.FadesOut = value; }
    public bool ModeFadeOut { get => _mode.FadesOut; set => _mode.FadesOut = value; }

    /// <summary>Shows the arrow to the left or right; any other direction hides both.</summary>
    public void ToggleDirectionIndicator(Utils.Direction direction)
    {
        _arrow.Hide();
        var arrow = direction switch
        {
            Utils.Direction.LEFT => _leftCanvas,
            Utils.Direction.RIGHT => _rightCanvas,
            _ => null,
        };
        if (arrow.IsAlive()) _arrow.Show(arrow, _initColor);
    }

    public void ToggleScoreDisplay(int percent)
    {
        _scoreCanvas.Text = $"{percent}%";
        _score.Show(_scoreCanvas, _scoreColors[Math.Clamp((percent - 1) / 25, 0, 3)]);
    }

    public void ToggleTitleDisplay(string text)
    {
        _titleCanvas.Text = text;
        _title.Show(_titleCanvas, Color.White);
        PlaceMode();
    }

    public void ToggleModeDisplay(string text)
    {
        _modeCanvas.Text = text;
        _mode.Show(_modeCanvas, Color.White);
        PlaceMode();
    }

    protected override void OnCreated()
    {
        _leftCanvas = this.AuthoredOrChild(_leftCanvas, "LeftCanvas")!;
        _rightCanvas = this.AuthoredOrChild(_rightCanvas, "RightCanvas")!;
        _titleCanvas = this.AuthoredOrChild(_titleCanvas, "TitleCanvas")!;
        _scoreCanvas = this.AuthoredOrChild(_scoreCanvas, "TextCanvas")!;
        _modeCanvas = this.AuthoredOrChild(_modeCanvas, "ModeCanvas")!;

        _initColor = _leftCanvas.Color;
        _initPosModeCanvas = _modeCanvas.Rect.Offset;
        foreach (var widget in (ReadOnlySpan<Graphic>)[_leftCanvas, _rightCanvas, _titleCanvas, _scoreCanvas, _modeCanvas]) widget.Object.SetActive(false);
    }

    protected override void OnUpdate()
    {
        _score.Update(ScoreDisplayTime, _scoreFadeTime, _scoreFadeColor);
        _title.Update(TitleDisplayTime, _titleFadeTime);
        _mode.Update(ModeDisplayTime, _modeFadeTime);
        _arrow.Update(ArrowDisplayTime, _arrowFadeTime);
    }

    /// <summary>Without a title the mode takes its place.</summary>
    private void PlaceMode() => _modeCanvas.Rect.Offset = _titleCanvas.Object.ActiveSelf ? _initPosModeCanvas : _titleCanvas.Rect.Offset;

    /// <summary>One widget that shows for a while.</summary>
    private sealed class Notice
    {
        private const float Tolerance = 0.05f;

        private Graphic? _shown;
        private float _time;

        public bool FadesOut { get; set; }

        public void Show(Graphic widget, Color color)
        {
            FadesOut = true;
            _shown = widget;
            _time = 0;
            widget.Color = color;
            widget.Object.SetActive(true);
        }

        public void Hide()
        {
            if (_shown.IsAlive()) _shown.Object.SetActive(false);
            _shown = null;
        }

        public void Update(float displayTime, float fadeTime, Color? fadeColor = null)
        {
            if (displayTime == 0 || !_shown.IsAlive()) return;
            _time += Time.Delta;
            if (_time < displayTime) return;
            // It nears nothing ever more slowly, so it lasts somewhat longer than the fade time.
            _shown.Color = Color.Lerp(_shown.Color, (fadeColor ?? _shown.Color).WithAlpha(0), MathF.Min(1, Time.Delta / fadeTime));
            if (!FadesOut || _shown.Color.A <= Tolerance) Hide();
        }
    }
}
