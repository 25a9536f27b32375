/*
 * Finds its two labels by name once, at creation, and later calls write numbers into them. A label
 * that was not found turns the update calls into no-ops and makes GetScore answer an empty string.
 */
namespace Vantor.Targets;

/// <summary>The results as two lines of text; the scene's name decides what the second one counts.</summary>
public sealed class ScoreInfo : Component
{
    [Authored] internal SceneObject? _flickingHandler;
    [Authored] internal SceneObject? _trackingHandler;
    [Authored] internal SceneObject? _zombieHandler;
    private Label? _scoreText, _secondaryText;

    public void UpdateScore(int score) => _scoreText.OrNone()?.SetNumber(score);

    public void UpdateSecondaryStat(int value) => _secondaryText.OrNone()?.SetNumber(value);

    public string GetScore() => _scoreText.OrNone()?.Text ?? "";

    protected override void OnCreated()
    {
        var (handler, secondary) = Scenes.Active.Name switch
        {
            "S_Flicking" => (_flickingHandler, "YourDraws"),
            "S_Tracking" => (_trackingHandler, "YourTime"),
            "S_Zombie" => (_zombieHandler, "YourZombies"),
            _ => (null, null),
        };
        handler.OrNone()?.SetActive(true);
        // In a scene other than the three above no handler is switched on and secondary is null,
        // so UpdateSecondaryStat changes nothing.
        if (secondary is not null) _secondaryText = Scenes.FindByName(secondary)?.Get<Label>();
        _scoreText = Scenes.FindByName("YourScore")?.Get<Label>();
    }
}
