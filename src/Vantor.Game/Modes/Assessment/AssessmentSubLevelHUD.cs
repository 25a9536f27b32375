using Vantor.Localization;
using Vantor.Session;

namespace Vantor.Modes;

/// <summary>The card of one level of an assessment: its number, name and score.</summary>
public sealed class AssessmentSubLevelHUD : Component
{
    [Authored] internal Label _indexText = null!, _modeText = null!, _scoreText = null!;
    [Authored] internal NumberCounter _scoreCounter = null!;

    private int _score;

    /// <summary>Counted from 1.</summary>
    public int Index
    {
        get;
        set
        {
            field = value;
            _indexText.Text = $"P{value}:";
        }
    }

    public string Mode { get => _modeText.Text; set => PageTexts.Show(_modeText, value); }

    /// <summary>Writing none empties the label and keeps the number.</summary>
    public int? Score
    {
        get => _score;
        set
        {
            _score = value ?? _score;
            _scoreCounter.Enabled = value >= 1;
            if (value >= 1) _scoreCounter.SetNumber(_score, count: true);
            else _scoreText.Text = value is null ? "" : PageTexts.Translate("ZERO");
        }
    }

    public bool LevelFinished
    {
        get;
        set
        {
            field = value;
            if (value) Get<Animator>().OrNone()?.SetBool("Post", true);
        }
    }

    /// <summary>Marks it as the level whose turn it is.</summary>
    public void Highlight(bool isOn) => Get<Animator>().OrNone()?.SetBool("Highlight", isOn);
}
