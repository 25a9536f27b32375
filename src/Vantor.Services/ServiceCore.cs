namespace Vantor.Services;

/// <summary>
/// The backend and the statistics service, the same inside the game and on a server. It keeps nothing but in its database,
/// reads no clock and trusts no request; any number of threads may call it.
/// </summary>
public sealed class ServiceCore
{
    private readonly Database _database;
    private readonly BackendService _backend;
    private readonly StatisticsService _statistics;

    public ServiceCore(Database database, ServiceOptions options)
    {
        _database = database;
        _backend = new BackendService(database, options);
        _statistics = new StatisticsService(database, options);
        Title = options.Title;
    }

    public TitleData Title { get; }

    /// <summary>Answers or refuses a request; a refused one has changed nothing. It throws only when the database fails.</summary>
    public async Task<ServiceResponse> Handle(ServiceRequest request)
    {
        try
        {
            if (request.Fields.Sum(static field => (long)field.Key.Length + field.Value.Length) > ServiceRequest.MaxSize)
                throw new Refusal(413, BackendErrorCode.TooLarge, "the request is too large");
            return new ServiceResponse(200, (request.Method, request.Path) switch
            {
                ("GET", ServicePaths.Version) => _statistics.DescribeVersion(request),
                ("GET", ServicePaths.Scores) => await _statistics.FindScore(request),
                ("POST", ServicePaths.Verify) => await _statistics.Verify(request),
                ("POST", ServicePaths.Scores) => await _statistics.TakeResult(request),
                ("POST", _) => await _backend.Answer(request),
                _ => throw Refusal.NotAvailable(),
            });
        }
        catch (Refusal refusal)
        {
            return refusal.ToResponse();
        }
    }

    /// <summary>Who has been given this realtime token, as they stand now; none when it is wrong or has run out.</summary>
    public Task<BattlePlayer?> CheckRealtimeToken(string token, DateTime now) => _database.Read(async sql =>
        await Tickets.Realtime.FindAccount(sql, token, now) is { } account ? BattlePlayer.Of(await Account.Read(sql, account)) : null);

    /// <summary>A connected player as they stand now, for the next search: the last battle has moved the rating.</summary>
    public Task<BattlePlayer> Refresh(BattlePlayer player) => _database.Read(async sql =>
        player.Account is { } account ? BattlePlayer.Of(await Account.Read(sql, account)) : player);

    /// <summary>
    /// Moves both ratings, counts the battle and opens both rewards, all or nothing. False, with nothing changed, when a battle
    /// of this id has been settled before.
    /// </summary>
    public Task<bool> SettleBattle(BattleOutcome outcome, DateTime now) => _database.Write(sql => Settlement.Apply(sql, outcome, now));
}
