using Vantor.Localization;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

/// <summary>
/// Runs the main menu: brings the records up to date at each load of its scene, decides which page opens, switches pages and
/// starts the chosen mode.
/// </summary>
public sealed partial class MobileMainMenuController : Component
{
    private static readonly PerRun<MobileMainMenuController?> _instance = new(() => null);

    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresetsData = null!;
    [Authored] internal MobileExpenseRecordScriptableObject _expenseRecordData = null!;
    [Authored] internal MobileUserRecordScriptableObject UserRecordData = null!;
    [Authored] internal Label? _statusField;

    /// <summary>Parent of the training page's cards.</summary>
    [Authored] internal Transform? _trainingCardsCanvas;

    private MenuController _menuController = null!;

    /// <summary>The enabled main menu; none while a level is loaded.</summary>
    public static MobileMainMenuController? Instance => _instance.Value.OrNone();

    /// <summary>Raised once in a run, when everything has been loaded.</summary>
    [field: Authored] public Signal FirstStartUp { get; } = new();

    public void GetUpdateRequest() => StartStep(MobileAPIHelper.RequestVersion(App.Version, ShowUpdate));

    public void GetConnectionRequest() => StartStep(MobileAPIHelper.RequestConnection(_ => ShowConnection()));

    public void ShowUpdate(MobileAPIHelper.MobileVersionControl? answer)
    {
        _mobileRunTimeData.VersionControl = App.Version;
        if (answer is null)
        {
            _mobileRunTimeData.APIstatus = APIStatus.NoConnection;
            return;
        }
        _mobileRunTimeData.VersionControlClient = answer.client_version.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (answer.action == "no_action_required") _mobileRunTimeData.VersionStatus = VersionStatus.UpToDate;
        // The menu asks after every session, and to be told once in a run is enough.
        else if (answer.action != "update_advised" || _mobileRunTimeData.VersionStatus != VersionStatus.UpdateAdvised)
            ShowUpdatePopUp(isRequired: answer.action != "update_advised");
    }

    public void ShowUpdatePopUp(bool isRequired)
    {
        _mobileRunTimeData.VersionStatus = isRequired ? VersionStatus.UpdateNecessary : VersionStatus.UpdateAdvised;
        _menuController.PushPopupElement(UIElementID.MobileUpdatePopUp);
    }

    public void ShowConnection()
    {
        if (!_statusField.IsAlive()) return;
        var connection = _mobileRunTimeData.APIstatus == APIStatus.NoConnection ? "No Connection" : $"Live[{App.Version}]";
        _statusField.Text = $"ID: {AuthenticationUtility.GetUserID()} - {connection}";
    }

    protected override void OnPostProcessScene() => _mobilePresetsData.OnPostProcessScene();

    protected override void OnEnabled() => _instance.Value = this;

    protected override void OnDisabled()
    {
        if (!Run.Current.HasQuit) SaveRunTimeData();
        if (_instance.Value == this) _instance.Value = null;
    }

    protected override void OnStarted()
    {
        AppData.RemoteLoadPath = SingletonParameters.GetRemotePath();
        Log.Info("Remote Path: " + AppData.RemoteLoadPath);
        _menuController = MenuController.Instance.OrNone() ?? throw new InvalidGameStateException("The main menu needs a MenuController.");
        _menuController.DisableAllFullscreenElements();
        if (Hud.Find<FPSCounter>(UIElementID.FPSCounter) is { } counter) counter.Show = _mobileRunTimeData.RunTimeSettingsData.ShowFrameCounter;
        if (AppData.MobileStartUp) StartUp();
        GetUpdateRequest();
        GetConnectionRequest();

        var first = FindFirstCanvas();
        SetUpTouchControls();
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        selection.SelectedModeID = selection.LastSelectedModes[(int)selection.SelectedSkill];
        SaveRunTimeData();
        if (!_mobileRunTimeData.AcceptedPolicy) _menuController.PushPopupElement(UIElementID.MobilePolicyPopUp);
        Bus.Send(EventNames.ON_POLICY_REQUEST, _mobileRunTimeData.AcceptedPolicy);
        SwitchCanvas(first);
        if (AppData.MobileStartUp) ApplySettings();
        AppData.MobileStartUp = false;
    }

    /// <summary>What happens once in a run.</summary>
    private void StartUp()
    {
        LocalizationUtils.SelectStartLocale();
        _expenseRecordData.LoadLocalData();
        UserRecordData.LoadLocalData();
        FirstStartUp.Raise();
    }

    /// <summary>Results after a session, the modes after leaving one, else the start-up page or, once that has been, home.</summary>
    private MainMenuCanvas FindFirstCanvas()
    {
        var holder = MobileScriptableObjectHolder.Instance;
        var hasLeftSession = holder.IsAlive() && holder.ExitFromPlay;
        if (holder.IsAlive()) holder.ExitFromPlay = false;
        if (holder.IsAlive()) SelectPlayedMode(holder);
        if (_mobileRunTimeData.EndPlay) return _mobileRunTimeData.BattleMode ? MainMenuCanvas.BattleModeEndPlay : MainMenuCanvas.EndPlay;

        SettingsUtils.MasterVolume = _mobileRunTimeData.RunTimeSettingsData.Volume;
        AudioMixerManager.Instance.OrNone()?.ApplyStoredVolumes();
        _mobileRunTimeData.RunTimeSettingsData.CopyTo(SingletonParameters.Instance.Parameters);
        GetTrainingOrder();
        return hasLeftSession ? MainMenuCanvas.Modes : AppData.MobileStartUp ? MainMenuCanvas.StartUpLoading : MainMenuCanvas.Home;
    }

    /// <summary>A level that was opened by its name was not chosen on the modes page.</summary>
    private void SelectPlayedMode(MobileScriptableObjectHolder holder)
    {
        var code = holder.CodeOpenedByName;
        holder.CodeOpenedByName = null;
        if (code is null || _mobilePresetsData.FindPreset(code) is not var (skill, mode, difficulty)) return;
        var selection = _mobileRunTimeData.RunTimeMenuSelectedData;
        (selection.SelectedSkill, selection.SelectedModeID, selection.SelectedDifficulty) = (skill, mode, difficulty);
        selection.LastSelectedModes[(int)skill] = mode;
        _mobileRunTimeData.GetRunTimeLevelData(skill, mode).LastSelectedDifficulty = difficulty;
    }

    /// <summary>Whoever goes by a setting hears of it without the player opening the page.</summary>
    private static void ApplySettings() => Hud.Find<MobileMenuGameSettingsController>(UIElementID.MobileMenuSettings)?.ApplySetting();

    /// <summary>Menus are touched directly; the controls of play stay away.</summary>
    private void SetUpTouchControls()
    {
        if (MobileController.Instance.OrNone() is not { } controls) return;
        var layout = _mobileRunTimeData.RunTimeContollerData;
        controls.CurrentConfig = layout.ControllerConfig;
        controls.IsRightHanded = layout.IsRightHanded;
        controls.ToggleController(isPaused: true, isEditMode: false);
    }
}
