/*
 * Matches typed characters against a code, keeping just the count matched so far.
 * CheckForCheatInput feeds the frame's strokes to CheckCharacter; a full match resets the count
 * and runs ActivateCheats, which raises the event and then applies what the data switches on.
 */
using Vantor.Damage;
using Vantor.Session;

namespace Vantor.Game.Runtime.Cheats;

/// <summary>Watches what is typed for one code.</summary>
public sealed class Cheat(CheatData data)
{
    private int _stringProgress;

    /// <summary>Raised before the code's effects.</summary>
    public event Action? OnCheatActivating;

    public CheatData Data => data;

    public void CheckForCheatInput()
    {
        foreach (var stroke in Keyboard.Strokes)
            if (stroke.Key == Key.None) CheckCharacter(stroke.Character.IsBmp ? (char)stroke.Character.Value : char.MaxValue);
    }

    /// <summary>A character that breaks the match does not begin a new one.</summary>
    public void CheckCharacter(char input)
    {
        // With the code AAB, typing a, a, a goes 1, 2, 0, so a following b matches nothing.
        _stringProgress = input == char.ToLowerInvariant(data.CheatCode[_stringProgress]) ? _stringProgress + 1 : 0;
        if (_stringProgress < data.CheatCode.Length) return;
        _stringProgress = 0;
        ActivateCheats();
    }

    public void ActivateCheats()
    {
        // A listener that throws is logged, and the effects below still follow.
        try
        {
            OnCheatActivating?.Invoke();
        }
        catch (Exception error)
        {
            Log.Error(nameof(Cheat), error);
        }
        if (data.SetGodMode)
        {
            foreach (var health in Scenes.FindAll<Health>(includeInactive: true))
                if (BelongsToPlayer(health.Object)) health.Invincible = true;
        }
        if (data.EndGame) Scenes.Find<GameController>()?.EndGame(true);
    }

    /// <summary>
    /// Climbs the parents until one is active and on the player's layer; running out of parents
    /// gives false.
    /// </summary>
    private static bool BelongsToPlayer(SceneObject? item) =>
        item.IsAlive() && (item is { Layer: GameLayers.Player, ActiveInHierarchy: true } || BelongsToPlayer(item.Parent));
}
