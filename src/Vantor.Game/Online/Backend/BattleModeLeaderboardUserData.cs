namespace Vantor.Online;

/// <summary>One row of a leaderboard.</summary>
public sealed class BattleModeLeaderboardUserData
{
    public string PlayFabId = "";
    public int Position; // from 1
    public int RespectPoints; // the rating
    public string Name = "";
    public string IsoCode = ""; // the country; "ZZ" when the player's system names none
    public int BattlesPlayed;
    public int BattlesWon;
}
