namespace Vantor.Online;

/// <summary>What the backend's clients need to know of a weapon that can be upgraded.</summary>
public interface IBattleWeapon
{
    /// <summary>The short code of its mode.</summary>
    string GameModeCode { get; }

    string GameModeName { get; }
    string DisplayName { get; }
}
