namespace Vantor.Game.Runtime.Cheats;

/// <summary>A developer's code, and what typing it does.</summary>
public sealed class CheatData : IAsset
{
    [Authored] internal string _cheatCode = "";
    [Authored] internal bool _setGodMode, _endGame;

    /// <summary>Typed in lower case, however it is written here.</summary>
    public string CheatCode => _cheatCode;

    public bool SetGodMode => _setGodMode;
    public bool EndGame => _endGame;
}
