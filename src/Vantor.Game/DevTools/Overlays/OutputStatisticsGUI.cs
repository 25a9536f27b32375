using Vantor.Session;

namespace Vantor.Core.Runtime.Diagnostics;

/// <summary>The session's statistics as a text that J switches. Let it switch the text's object, not its own.</summary>
public sealed class OutputStatisticsGUI : UIElement
{
    [Authored] internal Label _text = null!;
    private GameController? _gameController;

    public GameController? GameController => _gameController = _gameController.OrNone() ?? Scenes.Find<GameController>();

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.J)) Active = !Active;
        if (Active && GameController is { } session) _text.Text = session.GetStatsAsJSONObject();
    }
}
