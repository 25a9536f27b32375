using Vantor.Session;

namespace Vantor.DevTools;

/// <summary>A session without a mode: the first shot starts it, hits and misses score nothing, and Z ends it.</summary>
public sealed class DummyGameController : GameController
{
    protected override void OnStarted()
    {
        base.OnStarted();
        StartAtFirstShot();
    }

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.Z)) EndGame(true);
    }

    protected override void StartGame()
    {
        if (Status != GameStatus.NOT_STARTED) return;
        base.StartGame();
        _countdownUI.OrNone()?.HideText();
    }
}
