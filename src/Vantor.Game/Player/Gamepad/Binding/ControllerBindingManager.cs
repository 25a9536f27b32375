namespace Vantor.Player;

/// <summary>Keeps the gamepad buttons that the player chose, from one run to the next.</summary>
public sealed class ControllerBindingManager : SingletonMono<ControllerBindingManager>
{
    [Authored] internal InputReader _inputReader = null!;
    [Authored] internal StringGameSetting? _bindingSetting;

    public InputReader InputReader => _inputReader;

    /// <summary>Some action has another control now.</summary>
    public Signal BindingsChanged { get; } = new();

    /// <summary>Everything is as it was delivered.</summary>
    [field: Authored] public Signal GlobalReset { get; } = new();

    protected override bool DontDestroyOnLoadSetting => true;

    private ActionMap Actions => _inputReader.GameInputs.Player.Map;

    /// <summary>The overrides that were last stored or loaded.</summary>
    public string RebindingJson { get; private set; } = "";

    public void LoadSavedRebindingOverrides(bool apply)
    {
        if (_bindingSetting?.GetValue() is not { Length: > 0 } stored) return;
        RebindingJson = stored;
        if (apply) ApplySavedRebindingOverrides();
    }

    /// <summary>Brings back what was stored, if anything was.</summary>
    public void ApplySavedRebindingOverrides()
    {
        if (_bindingSetting?.GetValue() is not { Length: > 0 } stored) return;
        Actions.LoadOverrides(RebindingJson = stored);
        Announce();
    }

    public string SaveRebindingOverrides()
    {
        var overrides = RebindingJson = FetchCurrentRebindingOverrides();
        _bindingSetting?.SetValue(overrides);
        Announce();
        return overrides;
    }

    public string FetchCurrentRebindingOverrides() => Actions.SaveOverrides();

    /// <summary>Every binding of play as it is in force, as JSON, for inspection.</summary>
    public string FetchCurrentBinding() => Actions.DescribeBindings();

    public void ResetToAllDefaultBindings()
    {
        Actions.RemoveOverrides();
        GlobalReset.Raise();
        SaveRebindingOverrides();
    }

    /// <summary>Another action that the same button works, if there is one.</summary>
    public InputAction? FindConflict(InputAction action)
    {
        foreach (var other in Actions.Actions)
            if (other != action && other.Bindings.Any(binding => Shares(binding, action))) return other;
        return null;
    }

    protected override void OnAwake() => LoadSavedRebindingOverrides(apply: true);

    private static bool Shares(ActionBinding binding, InputAction action) =>
        !binding.Control.IsNone && action.Bindings.Any(own => own.Control == binding.Control);

    private void Announce()
    {
        FireTriggers.Update();
        BindingsChanged.Raise();
    }
}
