/*
 * Runs the menu as a set of pages of which SwitchCanvas shows one, prepares it and remembers it in
 * _currentCanvas. OnStarted sets up the run once, reads the saved record unless a level has just
 * ended, and picks the first page. The pages share one record, _mobileRunTimeData, which SaveData
 * writes after a change of layout, on the way back and when the menu is disabled. Touch controls
 * must exist, because each switch of page hides them first.
 */
using Vantor.Menus;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Frontend;

/// <summary>
/// The older main menu, all in one: it switches its pages' objects itself, without the menu stack, and knows no locks or
/// prices. Of it the current game uses only <see cref="Save"/>.
/// </summary>
public sealed partial class MobileMenuController : Component
{
    /// <summary>
    /// Lets StartUp run for the first menu of a run only, since the menu can start again after a
    /// level.
    /// </summary>
    private static readonly PerRun<bool> _isStartUp = new(() => true);

    [Authored] internal MobileGameRunTimeScriptableObject _mobileRunTimeData = null!;
    [Authored] internal MobileGamePresetsScriptableObject _mobilePresetsData = null!;
    [Authored] internal SceneObject _homeCanvas = null!, _trainingCanvas = null!, _modesCanvas = null!, _controllerCanvas = null!;
    [Authored] internal SceneObject _endPlayCanvas = null!, _loadingCanvas = null!, _homeMediaPlayer = null!, _policyPanel = null!;
    [Authored] internal MobileGameSettings _settings = null!;

    /// <summary>Holds an <see cref="ICustomPlayEditor"/>.</summary>
    [Authored] internal SceneObject? _customModeCanvas;

    private MenuCanvas _currentCanvas = MenuCanvas.None;

    /// <summary>
    /// None counts as home in SwitchCanvas, but without the media player.
    /// </summary>
    public enum MenuCanvas
    {
        Home,
        Training,
        Modes,
        Controller,
        Settings,
        EndPlay,
        Loading,
        EditController,
        CustomMode,
        None,
    }

    public MenuCanvas CurrentCanvas => _currentCanvas;

    /// <summary>The window was minimised, and has not had the keyboard since.</summary>
    public bool AppPaused { get; private set; }

    private string FileName => _mobilePresetsData.InitalSettings.InitFileName;
    /// <summary>
    /// Looked up anew on each use, because StartUp puts a new object in the record.
    /// </summary>
    private MobileGameRunTimeScriptableObject.MobileMenuSelectedData Selection => _mobileRunTimeData.RunTimeMenuSelectedData;
    private static MobileController Controls => MobileController.Instance.OrNone() ?? throw new InvalidGameStateException("The older menu needs touch controls.");

    /// <summary>Writes the run-time data file, and leaves the settings to be written later.</summary>
    public static void Save() => MobileScriptableObjectHolder.Instance.OrNone()?.WriteRunTimeData();

    public void SaveData()
    {
        var line = $"persistentData Path>> File {FileName} SAVED /n ";
        Log.Info(line);
        Save();
        Log.Info(line + Json.Write(_mobileRunTimeData));
    }

    public void LoadData()
    {
        Log.Info($"persistentData Path>> Load json /n {PersistentString.LoadString(FileName)?.Value}");
        MobileScriptableObjectHolder.Instance.OrNone()?.LoadRunTimeData();
    }

    public void SwitchCanvas(MenuCanvas canvas)
    {
        // Hidden first, so that only the editor case below turns the controls on again.
        HideControls();
        // Set before the page is prepared: SetDifficulty fills the stats panel only if this is
        // already Modes.
        _currentCanvas = canvas;
        _homeMediaPlayer.SetActive(canvas == MenuCanvas.Home);
        _homeCanvas.SetActive(canvas is MenuCanvas.Home or MenuCanvas.None);
        _trainingCanvas.SetActive(canvas == MenuCanvas.Training);
        _modesCanvas.SetActive(canvas == MenuCanvas.Modes);
        _controllerCanvas.SetActive(canvas == MenuCanvas.Controller);
        _settings.Object.SetActive(canvas == MenuCanvas.Settings);
        _endPlayCanvas.SetActive(canvas == MenuCanvas.EndPlay);
        _loadingCanvas.SetActive(canvas == MenuCanvas.Loading);
        _customModeCanvas.OrNone()?.SetActive(canvas == MenuCanvas.CustomMode);
        Controls.EditController.Object.SetActive(canvas == MenuCanvas.EditController);
        switch (canvas)
        {
            case MenuCanvas.Training: PrepareTraining(); break;
            case MenuCanvas.Modes: PrepareModes(); break;
            case MenuCanvas.Controller: PrepareController(); break;
            case MenuCanvas.Settings: _settings.PrepareSettings(); break;
            case MenuCanvas.EndPlay: PrepareEndPlay(); break;
            case MenuCanvas.EditController: Controls.ToggleController(isPaused: false, isEditMode: true); break;
            // Without a canvas or an editor in it nothing happens, and SelectedMode is not even
            // evaluated.
            case MenuCanvas.CustomMode: _customModeCanvas.OrNone()?.GetInChildren<ICustomPlayEditor>()?.InitCustomPlayMenu(SelectedMode); break;
        }
    }

    public void ButtonHome() => SwitchCanvas(MenuCanvas.Home);

    public void ButtonTraining() => SwitchCanvas(MenuCanvas.Training);

    public void ButtonCustomMode() => SwitchCanvas(MenuCanvas.CustomMode);

    public void ButtonSettings() => SwitchCanvas(MenuCanvas.Settings);

    public void ButtonControls() => SwitchCanvas(MenuCanvas.Controller);

    public void ButtonBack()
    {
        // The pages form a small tree: from the editor, two steps back lead over Controller to
        // Home. Pages not named here lead straight home.
        SwitchCanvas(_currentCanvas switch
        {
            MenuCanvas.Modes => MenuCanvas.Training,
            MenuCanvas.EndPlay or MenuCanvas.CustomMode => MenuCanvas.Modes,
            MenuCanvas.EditController => MenuCanvas.Controller,
            _ => MenuCanvas.Home,
        });
        SaveData();
    }

    protected override void OnEnabled()
    {
        Run.Current.BackgroundChanged.Add(OnBackground);
        Run.Current.FocusChanged.Add(OnFocus);
    }

    protected override void OnDisabled()
    {
        Run.Current.BackgroundChanged.Remove(OnBackground);
        Run.Current.FocusChanged.Remove(OnFocus);
        // Saves when the menu goes away, such as for a level, but not once the run has quit.
        if (!Run.Current.HasQuit) SaveData();
    }

    protected override void OnStarted()
    {
        // Comes before ReadRecord, as StartUp replaces the selection that a saved file may fill.
        if (_isStartUp.Value) StartUp();
        _statusField.Object.SetActive(false);
        Time.Scale = 1;
        StartStep(MobileAPIHelper.RequestVersion(App.Version, ShowUpdate));

        // Kept in a local, as opening the EndPlay page clears the flag. After a level the record
        // in memory stands, and the file is not read over it.
        var hasEnded = _mobileRunTimeData.EndPlay;
        if (!hasEnded) ReadRecord();
        // Comes before the first page, since it may drop selections and levels that belong to
        // another order of cards.
        GetTrainingOrder();
        SwitchCanvas(hasEnded ? MenuCanvas.EndPlay : MenuCanvas.Home);
        SaveData();
        RequestConnection();

        var settings = _mobileRunTimeData.RunTimeSettingsData;
        GyroManager.Instance.EnableGyro(settings.UseGyro);
        if (Hud.Find<FPSCounter>(UIElementID.FPSCounter) is { } counter) counter.Show = settings.ShowFrameCounter;
        _policyPanel.SetActive(!_mobileRunTimeData.AcceptedPolicy);

        if (MobileScriptableObjectHolder.Instance.OrNone() is not { ExitFromPlay: true } holder) return;
        // Cleared at once so that it works for one start only; the modes page then replaces the
        // page opened above.
        holder.ExitFromPlay = false;
        ButtonMode((int)Selection.SelectedSkill);
    }

    protected override void OnUpdate()
    {
        _mobileRunTimeData.LoadTimer.Tick(Time.Delta);
        // The editor closes itself.
        if (_currentCanvas == MenuCanvas.EditController && !Controls.EditController.Object.ActiveSelf) ButtonBack();
    }

    private static void HideControls() => Controls.ToggleController(isPaused: true, isEditMode: false);

    private void StartUp()
    {
        _isStartUp.Value = false;
        // LandingSceneLoader returns to this scene when a level fails to load.
        MobileScriptableObjectHolder.MenuScene = Object.Scene.Name;
        Run.Current.FrameRate.MatchDisplay();
        _mobileRunTimeData.RunTimeMenuSelectedData = new();
    }

    private void ReadRecord()
    {
        var request = SingletonParameters.Instance.Parameters;
        if (PersistentString.LoadString(FileName) is not null)
        {
            Log.Info("persistentData Path>> File found");
            LoadData();
        }
        else
        {
            Log.Info("persistentData Path>> File NOT found");
            _mobileRunTimeData.ResetModeRuntimeData();
            _mobileRunTimeData.InitalizeFirstStartUp(_mobilePresetsData, ingame: false, isStartUp: true);
            ApplyLayout();
            // Only the second weapon goes: of three, the first and third remain.
            if (request.weapons.Count > 1) request.weapons.RemoveAt(1);
        }
        _mobileRunTimeData.RunTimeSettingsData.CopyTo(request);
    }

    /// <summary>
    /// Coming back to the foreground does not clear the flag; only OnFocus does, after it has seen
    /// it.
    /// </summary>
    private void OnBackground(bool isInBackground) => AppPaused |= isInBackground;

    private void OnFocus(bool hasFocus)
    {
        // Losing and regaining the keyboard alone asks for nothing: the window must have been
        // minimised in between.
        if (!hasFocus || !AppPaused) return;
        AppPaused = false;
        RequestConnection();
    }
}
