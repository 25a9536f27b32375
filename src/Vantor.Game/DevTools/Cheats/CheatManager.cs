using Vantor.Session;

namespace Vantor.Game.Runtime.Cheats;

/// <summary>Listens for codes while the developer tools are on, and marks the session on its own object when one is typed.</summary>
public sealed class CheatManager : Component
{
    [Authored] internal CheatData[] _cheatPresets = [];
    private readonly List<Cheat> _cheats = [];

    protected override void OnCreated()
    {
        if (!Run.Current.Options.IsDeveloper) return;
        foreach (var preset in _cheatPresets)
        {
            var cheat = new Cheat(preset);
            cheat.OnCheatActivating += MarkSession;
            _cheats.Add(cheat);
        }
    }

    protected override void OnUpdate()
    {
        foreach (var cheat in _cheats) cheat.CheckForCheatInput();
    }

    private void MarkSession() =>
        (Get<GameController>() ?? throw new InvalidOperationException($"{Object.Path} has no session to mark.")).HasUsedCheatCode = true;
}
