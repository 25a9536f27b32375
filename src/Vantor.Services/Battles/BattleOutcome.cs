namespace Vantor.Services;

public enum BattleResult
{
    Victory,
    Defeat,
    Draw,
}

/// <summary>Somebody in a battle.</summary>
/// <param name="Account">The store's key; none for the practice partner, of whom nothing is kept.</param>
/// <param name="PlayerId">What clients know the player by.</param>
/// <param name="Name">The display name.</param>
/// <param name="Rating">When the match began.</param>
public sealed record BattlePlayer(long? Account, string PlayerId, string Name, int Rating)
{
    internal static BattlePlayer Of(Account account) => new(account.Id, account.PlayerId, account.Name, account.Rating);
}

/// <summary>How the referee has decided a battle.</summary>
/// <param name="BattleId">Never used twice, also not after a restart.</param>
/// <param name="First">One player.</param>
/// <param name="Second">The other.</param>
/// <param name="Result">That of the first.</param>
/// <param name="IsForfeit">The loser has surrendered or gone.</param>
public sealed record BattleOutcome(string BattleId, BattlePlayer First, BattlePlayer Second, BattleResult Result, bool IsForfeit = false);
