/*
 * Stores the arrangement of the touch controls as text and brings it back into play. Capture reads
 * the layouts as they stand, Save and Load convert positions between the current window and the
 * stored size, and ApplyCustomData writes the arrangement to the configs and has the controls
 * rebuilt. _customControllerData is the working copy and holds positions for the current window.
 * SaveDefaultControllers has to run before the first ApplyCustomData, or a changed arrangement
 * would be stored as the default.
 */
namespace Vantor.Player;

public sealed partial class MobileControllerCustomize
{
    private const string Name = "CustomControllerData";
    private const string isDefaultStr = "_Default";

    /// <summary>Notes the arrangement that the game came with. To be called before any other was brought into play.</summary>
    public void SaveDefaultControllers() => Save(Name + isDefaultStr, Capture());

    /// <summary>Brings the player's arrangement into play, if they made one.</summary>
    public void LoadCustomConfig()
    {
        if (LoadArrangement() is not { } arranged) return;
        _customControllerData = arranged;
        ApplyCustomData(isEditMode: false);
    }

    private static Vector2 Window => new(Screen.Width, Screen.Height);

    private static void Save(string name, ConfigSaveData data)
    {
        var stored = Canvas.DesignSize * Canvas.ScaleFor(Window);
        data.Move(Window, stored);
        new PersistentString(name, Json.Write(data, indented: true)).Save();
        // The caller goes on using this object, which for SaveConfig is the working arrangement,
        // so it has to return to window positions after the writing.
        data.Move(stored, Window);
    }

    private static ConfigSaveData? Load(string name)
    {
        if (PersistentString.LoadString(name)?.Value is not { } text) return null;
        // Text that parses but is no layout is refused as well, and either way the caller gets
        // null and falls back on something else.
        if (Json.TryRead<ConfigSaveData>(text, out var data) && data.IsLayout)
        {
            data.Move(data.FindStoredWindow(), Window);
            return data;
        }
        PersistentString.SetAside(name, "it holds no arrangement of the touch controls.");
        return null;
    }

    private void SaveConfig() => Save(Name, _customControllerData);

    /// <summary>The stored arrangement of the controls that there are now; none when nothing usable is stored.</summary>
    private ConfigSaveData? LoadArrangement()
    {
        if (Load(Name) is not { } saved) return null;
        // The result starts from the present controls, and a stored entry only replaces its match.
        // A control without a stored entry keeps its captured state, and a stored entry without a
        // control drops out.
        var arranged = Capture();
        for (var i = 0; i < arranged.List.Count; i++)
        {
            var controls = arranged.List[i].List;
            for (var j = 0; j < controls.Count; j++)
                if (saved.List[i].List.Find(controls[j].IsSameControl) is { } kept) controls[j] = Adopt(kept);
        }
        return arranged;
    }

    private ConfigSaveData LoadDefaults()
    {
        if (Load(Name + isDefaultStr) is { } defaults) return defaults;
        // Without stored defaults the configs are first put back by Restore and only then
        // captured, so that the player's changes don't end up in the defaults.
        foreach (var layout in Controller.ControllerConfigs)
            foreach (var config in layout.MobileInputConfigs) config.Restore();
        SaveDefaultControllers();
        return Capture();
    }

    /// <summary>Both layouts as they stand at the moment.</summary>
    private ConfigSaveData Capture()
    {
        Controller.CurrentLayout._HandednessGroup.UpdateNow();
        var data = new ConfigSaveData();
        foreach (var layout in Controller.ControllerConfigs)
        {
            // The id is the layout's position in ControllerConfigs: 0 is SplitScreen, 1 is
            // TapToShoot.
            var captured = new ConfigCustomData { Config = (MobileControllerConfig.ContollerConfigs)data.List.Count };
            foreach (var config in layout.MobileInputConfigs)
                if (!_ignoreActions.Contains(config.Action)) captured.List.Add(Capture(config));
            data.List.Add(captured);
        }
        return data;
    }

    private static ControllerCustomizeData Capture(MobileInputConfig config)
    {
        // SizeDelta keeps the handle's share of the frame for later resizing: a handle of 80 in a
        // frame of 200 gives 0.4.
        var control = new ControllerCustomizeData
        {
            Name = config.Name,
            Action = config.Action,
            Size = config.InputFrameSize,
            InnerSize = config.InputHandleSize,
            SizeDelta = config.InputHandleSize / config.InputFrameSize,
            IsLocked = config.IsLocked,
        };
        control.SetPosition(config.RestPosition, Controller.IsRightHanded);
        return Adopt(control);
    }

    /// <summary>Only controls that fire or aim turn the view, so only they can be kept from it.</summary>
    private static ControllerCustomizeData Adopt(ControllerCustomizeData control)
    {
        control.CanLocked = control.Action is KeyAction.primaryfire or KeyAction.aim or KeyAction.primaryfire2;
        control.CanInvisable = control.IsInvisable = false;
        return control;
    }

    private void ApplyCustomData(bool isEditMode)
    {
        _updateOnce = false;
        Controller.CurrentLayout._HandednessGroup.UpdateNow();
        foreach (var layout in _customControllerData.List)
            foreach (var control in layout.List)
                if (Controller.ControllerConfigs[(int)layout.Config].Find(control.Action) is { } config) Apply(control, config);

        // ToggleController hides the controls when isEditMode is false, so HideAllControllers is
        // cleared after it and before the rebuild. Input then stays paused until it is unpaused
        // elsewhere, as at the end of BeginPlay.
        Controller.ToggleController(isPaused: !isEditMode, isEditMode);
        Controller.HideAllControllers = false;
        Controller.ConfigureContols();
        foreach (var zones in _controllerZones)
        {
            zones.IsRighthanded = Controller.IsRightHanded;
            zones.Object.SetActive(zones.Config == Controller.CurrentConfig);
        }
        // The rebuild replaced the MobileInputObjects, so the selection has to look up its new
        // one.
        _selectedControllerEditor.Refresh();
    }

    private static void Apply(ControllerCustomizeData control, MobileInputConfig config)
    {
        config.RestPosition = control.GetPosition(Controller.IsRightHanded);
        config.Resize(control.Size, control.InnerSize);
        config.IsLocked = control.IsLocked;
    }
}
