using System.Collections.Concurrent;
using System.Data.Common;
using System.Security.Cryptography;
using Vantor.Records;
using Vantor.Services;

namespace Vantor.Online;

/// <summary>
/// Hosts the services inside the game, so that it needs no network. One queue off the run's thread does all their work in
/// order; its first job opens the database.
/// </summary>
public sealed class LocalServices(Economy? economy) : Module
{
    public const string DatabaseFile = "services.db";

    /// <summary>Under a fixed frame time this frame waits for the database, so that a notice about it always comes at one time.</summary>
    internal const int FrameOfOpening = 10;

    // From the queue to the run's thread.
    private readonly ConcurrentQueue<Action> _notices = new();
    private Task<ServiceCore?>? _core;
    private Task _lastJob = Task.CompletedTask;
    private SqliteDatabase? _database;

    /// <summary>Runs a job when all earlier ones have ended. Call it on the run's thread; the job must not touch the run.</summary>
    /// <param name="job">Gets no core when there is no database to be had.</param>
    public Task<T> Enqueue<T>(Func<ServiceCore?, Task<T>> job)
    {
        var core = _core ??= Open();
        var result = _lastJob.ContinueWith(async _ => await job(await core), TaskScheduler.Default).Unwrap();
        _lastJob = result;
        return result;
    }

    /// <summary>Answers a request as of the run's time now.</summary>
    public Task<WebResponse> Answer(WebCall call)
    {
        var request = new ServiceRequest(call.Method, call.Path, call.Fields, call.Headers.GetValueOrDefault(ServiceRequest.TicketHeader), Time.UtcNow);
        return Enqueue(async core =>
        {
            if (core is null) return WebResponse.Unreachable("The services have no database.");
            try
            {
                var response = await core.Handle(request);
                return new WebResponse(response.Status, response.Text);
            }
            catch (DbException e)
            {
                _notices.Enqueue(() => NoteFailure(e.Message));
                return WebResponse.Unreachable(e.Message);
            }
        });
    }

    protected override void OnInstalled()
    {
        Run.Web.Origin(APIConstants.EndPoints.BackOffice).Service = Answer;
        DeviceSecret.Realm = "local";
    }

    protected override void OnBeforeUpdate()
    {
        // The first frame has the machine to itself; and a run that keeps nothing may never ask for anything.
        if (Time.Frame > 1 && Run.Options.DataFolder is not null) _core ??= Open();
        if (Run.Options.FixedFrameTime is not null)
        {
            if (Time.Frame < FrameOfOpening) return;
            if (Time.Frame == FrameOfOpening && _core is not null) Task.WaitAny(_core);
        }
        while (_notices.TryDequeue(out var notice)) notice();
    }

    /// <summary>What was sent in the last frame is still carried out.</summary>
    protected override void OnDispose()
    {
        if (_core is not null) Task.WaitAny(Task.WhenAll(_core, _lastJob));
        _database?.DisposeAsync().AsTask().Wait();
    }

    private Task<ServiceCore?> Open()
    {
        string[] modes = [.. MobileScriptableObjectHolder.Instance.OrNone()?.MobilePresets.GetPairsByCode().Keys.AsEnumerable() ?? []];
        var (passPhrase, vector) = (APIConstants.KEY, APIConstants.IV);
        var path = Run.Options.DataFolder is null ? SqliteDatabase.InMemory : Path.Combine(DataFolder.Path, DatabaseFile);
        return Task.Run(async () => (_database = await OpenDatabase(path)) is null ? null : new ServiceCore(_database, new ServiceOptions
        {
            Title = new TitleData(economy ?? new Economy(), modes),
            PassPhrase = passPhrase,
            InitializationVector = vector,
            Version = App.Version,
            RandomBytes = RandomNumberGenerator.GetBytes,
            Warn = Warn,
        }));
    }

    private async Task<SqliteDatabase?> OpenDatabase(string path)
    {
        try
        {
            if (path != SqliteDatabase.InMemory) Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            try
            {
                return await SqliteDatabase.Open(path);
            }
            catch (InvalidDataException damage) when (File.Exists(path))
            {
                var keptAs = Path.GetFileName(SqliteDatabase.SetAside(path));
                _notices.Enqueue(() => DataFolder.NoteSetAside(keptAs, damage.Message));
                return await SqliteDatabase.Open(path);
            }
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            _notices.Enqueue(() => NoteFailure(e.Message));
            return null;
        }
        catch (NotSupportedException e)
        {
            Warn($"\"{DatabaseFile}\" can't be used, so the game is offline: {e.Message}");
            _notices.Enqueue(AccountTrouble.NoteLaterVersion);
            return null;
        }
    }

    private static void NoteFailure(string reason)
    {
        Log.Once(DatabaseFile, $"\"{DatabaseFile}\" can't be used, so the game is offline: {reason}");
        AccountTrouble.NoteClosedFile();
    }

    private void Warn(string text) => _notices.Enqueue(() => Log.Warning(text));
}

public static class LocalServicesExtensions
{
    /// <summary>The game with the services inside it: on a file in its data folder, or in memory when it has none.</summary>
    /// <param name="economy">In place of the usual one.</param>
    public static GameDefinition WithLocalServices(this GameDefinition game, Economy? economy = null) =>
        game with { Setup = game.Setup + (() => Run.Current.Install(new LocalRealtime(Run.Current.Install(new LocalServices(economy))))) };
}
