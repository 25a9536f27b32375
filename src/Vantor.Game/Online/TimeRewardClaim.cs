namespace Vantor.Online;

/// <summary>The free gold of a day, claimed in several portions with a wait after each.</summary>
public sealed class TimeRewardClaim
{
    public List<int> GoldValues = [111, 222, 333];
    public List<TimeSpan> TimeBetweenClaims = [TimeSpan.FromMinutes(2), TimeSpan.FromMinutes(2)];
    public TimeSpan TimeUntilNextClaim; // none left: it can be claimed
    public int ClaimsRemaining;

    public int TotalAllowedClaims => GoldValues.Count;

    /// <summary>The wait that follows the claim just taken.</summary>
    public TimeSpan GetNextWaitTime() =>
        TimeBetweenClaims.Count == 0 ? TimeSpan.Zero : TimeBetweenClaims[Math.Clamp(TotalAllowedClaims - ClaimsRemaining - 1, 0, TimeBetweenClaims.Count - 1)];
}
