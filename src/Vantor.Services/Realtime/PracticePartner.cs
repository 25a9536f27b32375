using System.Numerics;

namespace Vantor.Services;

/// <summary>
/// The opponent of somebody who plays without a server. To the room it is one more player: it hears messages and, when it is
/// woken, has some to send. Its rating is near the player's, and its score that of such a rating on a good or a bad day.
/// </summary>
public sealed class PracticePartner
{
    public const string Name = "Practice partner";

    /// <summary>How long a player waits alone before it comes.</summary>
    public static readonly TimeSpan Delay = TimeSpan.FromSeconds(3);

    private const int RatingSpread = 25;
    private const double FormSpread = 120, MostSlips = 0.005;
    private const double SpinSeconds = 2, LoadSeconds = 0.3, SecondsPerScore = 0.6;

    private readonly IReadOnlyDictionary<(Vector2 Mode, int Difficulty), PartnerScores> _table;
    private readonly Random _random;
    private readonly Queue<(DateTime Time, ClientMessage Message)> _plan = [];
    private PartnerScores? _scores;

    /// <param name="opponent">Who is waiting.</param>
    /// <param name="table">By packed mode and difficulty.</param>
    /// <param name="random">Its own from now on.</param>
    public PracticePartner(BattlePlayer opponent, IReadOnlyDictionary<(Vector2 Mode, int Difficulty), PartnerScores> table, Random random)
    {
        (_table, _random) = (table, random);
        Player = new BattlePlayer(null, "", Name, Math.Max(0, opponent.Rating + random.Next(-RatingSpread, RatingSpread + 1)));
    }

    public BattlePlayer Player { get; }

    public DateTime? WakeAt => _plan.TryPeek(out var next) ? next.Time : null;

    /// <summary>What it joins with: those of the player's modes that it has scores for.</summary>
    public Properties Offer(Vector2[] modes) => new()
    {
        [BattleProtocol.AvailableModes] = Array.FindAll(modes, mode => Enumerable.Range(0, BattleProtocol.Difficulties).All(difficulty => _table.ContainsKey((mode, difficulty)))),
    };

    /// <summary>The next thing it says, if that is due.</summary>
    public ClientMessage? Wake(DateTime now) => now >= WakeAt ? _plan.Dequeue().Message : null;

    public void Receive(ServiceMessage message, DateTime now)
    {
        switch (message)
        {
            case ServiceMessage.Invoked { Call: { Name: BattleCalls.SelectMode, Arguments: [Vector2 mode, int difficulty] } }:
                _scores = _table[(mode, difficulty)];
                PlanOnly(now.AddSeconds(SpinSeconds), BattleCalls.Make(BattleCalls.ReadyForGameStartRPC));
                break;
            case ServiceMessage.Invoked { Call.Name: BattleCalls.StartSceneLoad }:
                PlanOnly(now.AddSeconds(LoadSeconds), BattleCalls.Make(BattleCalls.OnPlayerFinishedLoadingLevel));
                break;
            case ServiceMessage.Invoked { Call.Name: BattleCalls.ActivateLevelRPC }:
                PlanSession(now);
                break;
            case ServiceMessage.PlayerLeft:
                PlanOnly(now, new ClientMessage.LeaveRoom());
                break;
        }
    }

    private void PlanOnly(DateTime time, ClientMessage message)
    {
        _plan.Clear();
        _plan.Enqueue((time, message));
    }

    private void PlanSession(DateTime start)
    {
        var (score, from, until) = _scores!.At(Math.Min(Player.Rating, PartnerScores.StrongRating) + Spread() * FormSpread);
        score *= 1 - _random.NextDouble() * MostSlips;
        PlanScore(start, _scores.Initial);

        // Uneven gains at uneven times, from the first points to the very end.
        var steps = Math.Max(2, (int)((until - from) / SecondsPerScore));
        var gains = Enumerable.Range(0, steps).Select(_ => 0.3 + _random.NextDouble()).ToArray();
        var (total, reached) = (gains.Sum(), 0.0);
        for (var step = 1; step <= steps; step++)
        {
            reached += gains[step - 1];
            var time = start.AddSeconds(double.Lerp(from, until, Math.Min(1, (step - 1 + 0.7 * _random.NextDouble()) / (steps - 1))));
            PlanScore(time, double.Lerp(_scores.Initial, score, reached / total));
        }
        _plan.Enqueue((start.AddSeconds(until), BattleCalls.Make(BattleCalls.OnPlayerGameEnded)));
    }

    private void PlanScore(DateTime time, double score)
    {
        var gained = (int)Math.Round((score - _scores!.Initial) / _scores.Step) * _scores.Step;
        _plan.Enqueue((time, new ClientMessage.SetPlayerProperties(new() { [BattleProtocol.Score] = (int)_scores.Initial + gained })));
    }

    // About normal: a mean of 0, a deviation of 1, and never beyond 3.
    private double Spread() => 2 * (_random.NextDouble() + _random.NextDouble() + _random.NextDouble()) - 3;
}
