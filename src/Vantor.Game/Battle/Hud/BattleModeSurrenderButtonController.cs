namespace Vantor.Battle;

public sealed class BattleModeSurrenderButtonController : Component
{
    [Authored] internal Signal _onSurrender = new();

    public void Surrender()
    {
        if (Scenes.Find<BattleModeController>() is not { } battle) return;
        _onSurrender.Raise();
        battle.Surrender();
    }
}
