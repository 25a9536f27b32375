/*
 * Gathers facts about the player and sends them to the backend as named events. The
 * WriteEventPlayer methods build a body, and WriteEvent turns it into JSON and passes it to
 * BackendClient. Login drives the session: OnLoginSuccess fixes the opening gold, keeps the login
 * result, asks for the start time and sends the registration event if its mark is missing;
 * quitting while logged in sends the session event. Gold changes and finished trainings first ask
 * for the server's time, and build their body when it arrives.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using Vantor.Records;
using Vantor.Services;
using Body = System.Collections.Generic.OrderedDictionary<string, object?>;

namespace Vantor.Online;

/// <summary>Writes what the player does into the backend's log of events. Nothing waits for them; a failure is only logged.</summary>
public sealed class PlayFabEventManager : SingletonMono<PlayFabEventManager>
{
    public const string GAME_PLAYER_REGISTERED_ACCOUNT = "game_player_registered_account";
    public const string GAME_PLAYER_STARTED_BATTLE = "game_player_started_battle";
    public const string GAME_PLAYER_PLAYED_SESSION = "game_player_played_session";
    public const string GAME_PLAYER_UPGRADED_WEAPON = "game_player_upgraded_weapon";
    public const string GAME_PLAYER_CHANGED_GOLD_BALANCE = "game_player_changed_gold_balance";
    public const string GAME_PLAYER_FINISHED_TRAINING = "game_player_finished_training";

    [Authored] internal MobileUserRecordScriptableObject _userRecord = null!;
    [Authored] internal MobileGameRunTimeScriptableObject _mobileGameRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobileGamePresetsData = null!;

    private readonly SessionData _gameSessionData = new();
    /// <summary>
    /// Filled when the server's time answers BeginTrainingEvent and cleared by the finishing event,
    /// so that one start is not used for two trainings.
    /// </summary>
    private SessionData? _trainingSessionData;
    /// <summary>
    /// Null until the first login, which is how OnLoginSuccess knows that the opening gold is still
    /// to be taken.
    /// </summary>
    private LoginResult? _loginResult;
    /// <summary>
    /// The local clock at set-up, kept so that a server time arriving later can be moved back to
    /// the start of the run.
    /// </summary>
    private double _setUpAt;

    public BattleModeEventData BattleModeEventData { get; set; } = new();
    public string PlayerName => _userRecord.NickName;
    public int TotalCoins => _userRecord.TotalCoins;
    public int PreviousCoins => _userRecord.PreviousCoins;

    protected override bool DontDestroyOnLoadSetting => true;

    /// <summary>
    /// Sent as a number; a setting other than 0 counts as 1.
    /// </summary>
    private static int NewGraphics => SettingsUtils.UsingContentBundleScenes == 0 ? 0 : 1;

    public static string GetEventName(WriteEventType eventType) => eventType switch
    {
        WriteEventType.RegisteredAccount => GAME_PLAYER_REGISTERED_ACCOUNT,
        WriteEventType.StartedBattle => GAME_PLAYER_STARTED_BATTLE,
        WriteEventType.PlayedSession => GAME_PLAYER_PLAYED_SESSION,
        WriteEventType.UpgradedWeapon => GAME_PLAYER_UPGRADED_WEAPON,
        WriteEventType.ChangedGoldBalance => GAME_PLAYER_CHANGED_GOLD_BALANCE,
        WriteEventType.FinishedTraining => GAME_PLAYER_FINISHED_TRAINING,
        _ => throw new ArgumentOutOfRangeException(nameof(eventType), eventType, null),
    };

    /// <param name="body">Texts, whole numbers, flags, times or none.</param>
    public static void WriteEvent(IEnumerable<KeyValuePair<string, object?>> body, WriteEventType eventType)
    {
        var json = new JsonWriter().Object();
        foreach (var (key, value) in body)
        {
            json.Key(key);
            // What is not an int, a bool or a DateTime goes out as its text, so a long or a double
            // would become a JSON string; that is why durations are cast to int first. A time gets
            // its Z without being converted, so it has to be in UTC already. Trailing zeros of the
            // milliseconds are dropped: 09:05:07.500 ends in "07.5Z", a full second in "07Z".
            _ = value switch
            {
                int number => json.Value(number),
                bool flag => json.Value(flag),
                DateTime time => json.Value(time.ToString("yyyy-MM-dd'T'HH:mm:ss.FFF'Z'", CultureInfo.InvariantCulture)),
                _ => json.Value(value?.ToString()),
            };
        }
        BackendClient.Send(BackendCalls.WriteEvent(GetEventName(eventType), json.End().ToString()),
            id => Log.Info($"[PLAYFAB]: Successfully sent event ({eventType}) with ID {id}."),
            static error => BackendClient.LogFailure(error, $"[PLAYFAB]: {error.Report()} "));
    }

    /// <summary>Dates the start of the run by the backend's clock, once.</summary>
    public void SetSessionStartTime()
    {
        if (_gameSessionData.StartTimeStamp is not null) return;
        // Takes off the time that has passed since set-up: set up at 2 s and answered at 5 s with
        // 12:00:05, the start is 12:00:02. The ??= keeps the first answer when two requests were
        // under way at once.
        PlayFabGameManager.RequestServerTime(now => _gameSessionData.StartTimeStamp ??= now.AddSeconds(_setUpAt - Time.Real));
    }

    public void CheckIfRegistrationEventHasBeenSentAlready()
    {
        // Without a login or its read-only data the mark can't be known, so nothing is sent. With
        // data, a missing mark or a text other than exactly "true" counts as not sent yet.
        if (_loginResult?.Payload?.ReadOnlyData is not { } data || data.GetValueOrDefault(DataKeys.RegistrationEventSent)?.Value == "true") return;
        WriteEventPlayerRegisteredAccount();
        PlayFabGameManager.Instance.RequestUpdateRegistrationEventSent();
    }

    public void BeginTrainingEvent()
    {
        if (PlayFabAuthService.IsLoggedIn) PlayFabGameManager.RequestServerTime(now => _trainingSessionData = new SessionData { StartTimeStamp = now });
    }

    public void WriteEventPlayerRegisteredAccount()
    {
        var profile = _loginResult?.Payload?.Profile;
        // The first location decides. With no profile, no location or an unknown code the region
        // is null, and the country and currency fields go out as null.
        var region = DeviceFacts.FindRegion(profile?.Locations.FirstOrDefault()?.CountryCode);
        WriteEvent(new Body
        {
            ["RegistrationTime"] = Stamp(profile?.Created),
            ["PlayerName"] = PlayerName,
            ["CountryCode"] = region?.TwoLetterISORegionName,
            ["Country"] = region?.EnglishName,
            ["Currency"] = region?.CurrencyEnglishName,
            ["Platform"] = DeviceFacts.Platform,
            ["DeviceModel"] = DeviceFacts.Model,
            ["DeviceMemory"] = DeviceFacts.MemoryMegabytes,
            ["SystemVersion"] = RuntimeInformation.OSDescription,
            ["ProcessorType"] = DeviceFacts.Processor,
            ["GraphicsDeviceName"] = DeviceFacts.GraphicsDevice,
            ["GraphicsDeviceType"] = "OpenGL",
            ["GraphicsDeviceMemorySize"] = 0, // OpenGL 3.3 has no way to ask
            ["Supports2DArrayTextures"] = true, // and always has these
        }, WriteEventType.RegisteredAccount);
    }

    public void WriteEventPlayerPlayedSession()
    {
        _gameSessionData.EndGoldBalance = TotalCoins;
        // With no live menu page, as in the middle of a game, the run-time flag names the last
        // window instead.
        var page = MenuController.Instance.OrNone()?.ActiveElement.OrNone();
        WriteEvent(new Body
        {
            ["PlayerName"] = PlayerName,
            ["StartTime"] = Stamp(_gameSessionData.StartTimeStamp),
            ["GoldBalanceBefore"] = _gameSessionData.StartGoldBalance,
            ["GoldBalanceAfter"] = _gameSessionData.EndGoldBalance,
            ["LastActiveWindow"] = page.IsAlive() ? InWords(page.ID) : _mobileGameRunTimeData.BattleMode ? "BattleMode" : "Training",
        }, WriteEventType.PlayedSession);
    }

    public void WriteEventPlayerStartedBattle(string battleId) => WriteEvent(new Body
    {
        ["PlayerName"] = PlayerName,
        ["BattleID"] = battleId,
        ["PlayerRating"] = _userRecord.EloRank,
        ["StartTime"] = BattleModeEventData.StartMatchingTimestampPlayerA,
        ["NewGraphics"] = NewGraphics,
    }, WriteEventType.StartedBattle);

    /// <summary>
    /// Call it once the record holds the new level and balance, as RequestUpgradeWeapon does after
    /// reading the weapon data. A weapon missing from the purchased levels is reported as level 1.
    /// The same purchase is then written a second time, as a change of gold.
    /// </summary>
    public void WriteEventPlayerUpgradedWeapon(IBattleWeapon weapon)
    {
        WriteEvent(new Body
        {
            ["PlayerName"] = PlayerName,
            ["GameMode"] = weapon.GameModeName,
            ["WeaponName"] = weapon.DisplayName,
            ["WeaponLevel"] = _userRecord.PurchasedWeaponPurchasedLevels.Find(bought => bought.GameModeCode == weapon.GameModeCode)?.Level ?? 1,
            ["GoldBalanceBefore"] = PreviousCoins,
            ["GoldBalanceAfter"] = TotalCoins,
            ["GoldBalanceChange"] = TotalCoins - PreviousCoins,
        }, WriteEventType.UpgradedWeapon);
        WriteEventPlayerChangedGoldBalance(GoldChangeEventType.WeaponUpgraded);
    }

    /// <summary>
    /// The coins are read when the server's time arrives, not when this is called. Spending gives a
    /// negative change: 500 before and 380 after is sent as -120.
    /// </summary>
    public void WriteEventPlayerChangedGoldBalance(GoldChangeEventType type) => PlayFabGameManager.RequestServerTime(now => WriteEvent(new Body
    {
        ["PlayerName"] = PlayerName,
        ["TransactionTime"] = Stamp(now),
        ["GoldBalanceBefore"] = PreviousCoins,
        ["GoldBalanceAfter"] = TotalCoins,
        ["GoldBalanceChange"] = TotalCoins - PreviousCoins,
        ["EventType"] = InWords(type),
    }, WriteEventType.ChangedGoldBalance));

    /// <summary>
    /// The duration is cut to whole seconds: from 12:00:00 to 12:01:30.7 gives 90, and a training
    /// without a start gives 0.
    /// </summary>
    public void WriteEventPlayerFinishedTraining() => PlayFabGameManager.RequestServerTime(now =>
    {
        // Without a start when the login came during the session.
        var training = _trainingSessionData ?? new SessionData();
        (training.EndTimeStamp, _trainingSessionData) = (now, null);
        // Selection and score are read only now that the answer is here, so both must still be
        // those of the finished training.
        var selection = _mobileGameRunTimeData.RunTimeMenuSelectedData;
        WriteEvent(new Body
        {
            ["PlayerName"] = PlayerName,
            ["StartTime"] = Stamp(training.StartTimeStamp),
            ["EndTime"] = Stamp(training.EndTimeStamp),
            ["Duration"] = (int)training.Duration.TotalSeconds,
            ["ModeName"] = _mobileGamePresetsData.GetPresetLevelData(selection.SelectedSkill, selection.SelectedModeID).Name,
            ["ModeVariant"] = selection.SelectedDifficulty.ToString(),
            ["Score"] = MobileScriptableObjectHolder.Instance.OrNone()?.EndStats.score ?? 0,
            ["NewGraphics"] = NewGraphics,
        }, WriteEventType.FinishedTraining);
    });

    protected override void InternalInitialize()
    {
        PlayFabAuthService.OnLoginSuccess += OnLoginSuccess;
        _setUpAt = Time.Real;
    }

    protected override void InternalOnApplicationQuit()
    {
        if (PlayFabAuthService.IsLoggedIn) WriteEventPlayerPlayedSession();
    }

    /// <summary>
    /// The event belongs to the service and not to this object; left attached, the handler would
    /// still be called after the object is destroyed.
    /// </summary>
    protected override void InternalOnDestroy() => PlayFabAuthService.OnLoginSuccess -= OnLoginSuccess;

    /// <summary>
    /// Makes the text here, so WriteEvent passes it on as it is and its own time format does not
    /// apply. "O" keeps seven decimals; null stays null.
    /// </summary>
    private static string? Stamp(DateTime? time) => time?.ToString("O", CultureInfo.InvariantCulture);

    /// <summary>"Weapon Upgraded" for WeaponUpgraded; capitals in a row stay together.</summary>
    private static string InWords(Enum value)
    {
        var name = value.ToString();
        return string.Concat(name.Select((letter, i) => i > 0 && char.IsUpper(letter) && !char.IsUpper(name[i - 1]) ? $" {letter}" : $"{letter}"));
    }

    private void OnLoginSuccess(LoginResult login)
    {
        // At set-up the record knows no gold yet.
        if (_loginResult is null) _gameSessionData.StartGoldBalance = login.Payload?.Currency?.GetValueOrDefault(DataKeys.Gold) ?? TotalCoins;
        // Stored after the opening gold, which depends on the old null, and before the
        // registration check, which reads the new result.
        _loginResult = login;
        SetSessionStartTime();
        CheckIfRegistrationEventHasBeenSentAlready();
    }

    /// <summary>A run of the app, or one training in it.</summary>
    public sealed class SessionData
    {
        public DateTime? StartTimeStamp, EndTimeStamp;
        public int StartGoldBalance, EndGoldBalance;

        /// <summary>
        /// The subtraction comes before the ??, and it gives null when either time is missing, so
        /// an unfinished or undated session lasts zero.
        /// </summary>
        public TimeSpan Duration => EndTimeStamp - StartTimeStamp ?? TimeSpan.Zero;
        public int SessionGoldGained => EndGoldBalance - StartGoldBalance;
    }
}
