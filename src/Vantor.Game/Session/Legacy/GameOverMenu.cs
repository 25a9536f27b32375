namespace Vantor.Session;

/// <summary>The earlier game-over canvas, with numbered lines of results. Hidden at first.</summary>
public sealed class GameOverMenu : Component
{
    [Authored] internal ScoreLine[] _lines = [];
    [Authored] internal SceneObject _gameOverCanvas = null!;

    public void Show() => _gameOverCanvas.SetActive(true);

    public void Hide() => _gameOverCanvas.SetActive(false);

    /// <summary>Lines count from 1; one that isn't there, or lacks a label, is left alone.</summary>
    public void SetLine(int lineNumber, string title, string content)
    {
        if (!_lines.IsIndexValid(lineNumber - 1)) return;
        var (titleLabel, contentLabel) = _lines[lineNumber - 1];
        if (titleLabel.IsAlive() && contentLabel.IsAlive()) (titleLabel.Text, contentLabel.Text) = (title, content);
    }

    protected override void OnCreated() => Hide();

    public readonly record struct ScoreLine(Label? Title, Label? Content);
}
