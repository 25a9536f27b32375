using System.Diagnostics.CodeAnalysis;
using Vantor.Services;
using Rows = System.Collections.Generic.List<Vantor.Online.BattleModeLeaderboardUserData>;

namespace Vantor.Online;

// The board of battle ratings.
public sealed partial class PlayFabGameManager
{
    private const int TopRows = 100, RowsAround = 20, RowsAbovePlayer = RowsAround / 2;

    /// <summary>The player's battles, as of the last answer about their rank.</summary>
    public (int Played, int Won) Battles { get; private set; }

    public static BattleModeLeaderboardUserData ProcessLeaderboardData(LeaderboardEntry entry)
    {
        Wire.TryRead<AvatarUrlData>(entry.Profile?.AvatarUrl, out var battles);
        return new BattleModeLeaderboardUserData
        {
            PlayFabId = entry.PlayerId,
            Position = entry.Position + 1,
            RespectPoints = entry.Value,
            Name = entry.DisplayName,
            IsoCode = entry.Profile?.Locations.FirstOrDefault()?.CountryCode ?? "AF",
            BattlesPlayed = battles?.BattlesPlayed ?? 0,
            BattlesWon = battles?.BattlesWon ?? 0,
        };
    }

    public static bool TryGetPlayerFromLeaderboard(Rows rows, [NotNullWhen(true)] out BattleModeLeaderboardUserData? player) =>
        (player = rows.Find(static row => row.PlayFabId == PlayFabAuthService.PlayFabId)) is not null;

    /// <summary>Reads the player's rating and position into the record.</summary>
    public void RequestGetBattleModeRanking(Action? onSuccess = null, Action? onError = null) =>
        Ask(BackendCalls.LeaderboardAroundPlayer(STATISTIC_NAME, 1), entries =>
        {
            var own = entries.Find(static entry => entry.PlayerId == PlayFabAuthService.PlayFabId);
            UpdateLeaderboardPlayerData(own, offset: 1);
            (own is null ? onError : onSuccess)?.Invoke();
        }, null, onError);

    public void RequestGetLeaderboardTop100(Action<Rows>? onSuccess, Action? onError = null) =>
        Ask(BackendCalls.Leaderboard(STATISTIC_NAME, TopRows), entries =>
        {
            if (entries.Count == 0) onError?.Invoke();
            else onSuccess?.Invoke(entries.ConvertAll(ProcessLeaderboardData));
        }, null, onError);

    /// <summary>Puts the player in front of the top rows, and behind them those that lead up to a player further down.</summary>
    /// <param name="rowsBefore">Not used: the window is always the same.</param>
    /// <param name="rowsAfter">Likewise.</param>
    public void RequestAddLeaderboardAroundPlayer(int rowsBefore, int rowsAfter, Rows rows, Action<Rows>? onSuccess, Action? onError = null) =>
        Ask(BackendCalls.LeaderboardAroundPlayer(STATISTIC_NAME, RowsAround), entries =>
        {
            var window = entries.ConvertAll(ProcessLeaderboardData);
            if (!TryGetPlayerFromLeaderboard(window, out var player))
            {
                onError?.Invoke();
                return;
            }
            rows.Insert(0, player);
            if (player.Position > TopRows + RowsAbovePlayer) rows.AddRange(window.Take(RowsAbovePlayer + 1));
            else if (player.Position > TopRows) rows.AddRange(window.Where(static row => row.Position > TopRows).Take(RowsAbovePlayer));
            UpdateLeaderboardPlayerData(entries[window.IndexOf(player)], offset: 1);
            onSuccess?.Invoke(rows);
        }, null, onError);

    /// <summary>What the board's page shows: the player's row, the top 100, then the neighbours of a player below them.</summary>
    public void RequestGetLeaderboardGlobal(Action<Rows>? onSuccess, Action? onError = null) => RequestGetLeaderboardTop100(rows =>
    {
        if (TryGetPlayerFromLeaderboard(rows, out var player)) onSuccess?.Invoke([player, .. rows]);
        else RequestAddLeaderboardAroundPlayer(RowsAbovePlayer, RowsAround - RowsAbovePlayer - 1, rows, onSuccess, onError);
    }, onError);

    /// <summary>The backend keeps no board for each country.</summary>
    public void RequestLeaderboardLocal() => throw new NotImplementedException(nameof(RequestLeaderboardLocal));

    /// <param name="offset">1 for a position that counts from 0.</param>
    public void UpdateLeaderboardPlayerData(LeaderboardEntry? entry, int offset)
    {
        if (entry is null) return;
        var row = ProcessLeaderboardData(entry);
        Battles = (row.BattlesPlayed, row.BattlesWon);
        _mobileUserRecord.UpdateTotalEloRank(entry.Value);
        _mobileUserRecord.UpdateTotalRankPosition(entry.Position + offset);
    }
}
