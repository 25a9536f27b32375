/*
 * Applies the Elo formula to a pair of ratings. RatingAfter is the way in for battles: it makes a
 * calculator, updates it once and rounds the player's side. UpdateRatings changes the ratings in
 * place, so a second call on the same calculator continues from the new ones.
 */
namespace Vantor.Services;

/// <summary>How a game between two players moves their ratings.</summary>
public sealed class EloRatingCalculator(float playerRating, float opponentRating, float kFactor)
{
    public const float SCORE_WON = 1, SCORE_DRAW = 0.5f, SCORE_LOST = 0;

    /// <summary>The most that one battle moves a rating.</summary>
    public const float BattleKFactor = 20;

    public delegate float CalculateKFactor(float rating);

    public enum GameResult
    {
        Won,
        Draw,
        Lost,
    }

    public float PlayerRating { get; private set; } = playerRating;
    public float PlayerRatingChange { get; private set; }
    public float OpponentRating { get; private set; } = opponentRating;
    public float OpponentRatingChange { get; private set; }

    /// <summary>
    /// Equal ratings give 0.5. A player 400 points ahead gets 1 / (0.1 + 1), about 0.91, and one
    /// 400 behind about 0.09.
    /// </summary>
    public static float GetExpectedScore(float playerRating, float opponentRating) => 1 / (MathF.Pow(10, (opponentRating - playerRating) / 400) + 1);

    /// <summary>A player's rating after a battle: whole, halves to the even neighbour, never below 0.</summary>
    public static int RatingAfter(int rating, int opponentRating, BattleResult result)
    {
        // With equal ratings of 1000 a victory gives 20 * (1 - 0.5) = 10, so 1010. A defeat at 5
        // against 5 would give -5 and ends at 0.
        var calculator = new EloRatingCalculator(Math.Max(rating, 0), Math.Max(opponentRating, 0), BattleKFactor);
        calculator.UpdateRatings(ToGameResult(result));
        return Math.Max(0, (int)MathF.Round(calculator.PlayerRating));
    }

    public static GameResult ToGameResult(BattleResult result) => result switch
    {
        BattleResult.Victory => GameResult.Won,
        BattleResult.Defeat => GameResult.Lost,
        BattleResult.Draw => GameResult.Draw,
        _ => throw new ArgumentOutOfRangeException(nameof(result), result, null),
    };

    /// <summary>
    /// The lambda ignores the rating, so both players get the same K factor, and it also selects
    /// the overload below.
    /// </summary>
    public void UpdateRatings(GameResult gameResult, float? kOverride = null) => UpdateRatings(gameResult, _ => GetKFactor(kOverride));

    /// <summary>With a K factor for each player, by their rating before the game.</summary>
    public void UpdateRatings(GameResult gameResult, CalculateKFactor? calculateKFactor)
    {
        // Taken once, before either rating moves. Both scores and both expectations add up to 1,
        // so the opponent's surprise is the same number negated.
        var surprise = GetRatingChange(gameResult, applyKFactor: false);
        // Without a delegate, or if it returns null through the other overload, the constructor's
        // K factor applies. With two different factors the changes no longer cancel out.
        PlayerRatingChange = surprise * GetKFactor(calculateKFactor?.Invoke(PlayerRating));
        OpponentRatingChange = -surprise * GetKFactor(calculateKFactor?.Invoke(OpponentRating));
        PlayerRating += PlayerRatingChange;
        OpponentRating += OpponentRatingChange;
    }

    internal float GetRatingChange(GameResult gameResult, bool applyKFactor, float? kOverride = null)
    {
        var score = gameResult switch
        {
            GameResult.Won => SCORE_WON,
            GameResult.Draw => SCORE_DRAW,
            GameResult.Lost => SCORE_LOST,
            _ => throw new ArgumentOutOfRangeException(nameof(gameResult), gameResult, null),
        };
        return (applyKFactor ? GetKFactor(kOverride) : 1) * (score - GetExpectedScore(PlayerRating, OpponentRating));
    }

    internal float GetKFactor(float? kOverride = null) => kOverride ?? kFactor;
}
