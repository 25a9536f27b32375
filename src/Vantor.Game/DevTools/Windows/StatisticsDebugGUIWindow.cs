/*
 * Labels the window with the live GameController's statistics, asked for again at every draw.
 */
using Vantor.Session;

namespace Vantor.Tools.Runtime.Debug;

/// <summary>The running session's statistics, as they would be posted.</summary>
public sealed class StatisticsDebugGUIWindow : DebugGUIWindow
{
    private GameController? _gameController;

    public override string Title => "Statistics JSON";

    public override void Draw(int id)
    {
        // The scenes are searched only while no live controller is held.
        _gameController = _gameController.OrNone() ?? Scenes.Find<GameController>();
        if (_gameController.IsAlive()) Gui.Label(_gameController.GetStatsAsJSONObject());
    }

    public override void Dispose() { }
}
