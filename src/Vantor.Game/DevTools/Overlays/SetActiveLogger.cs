namespace Vantor.Core.Runtime.Diagnostics;

/// <summary>Logs when its object is switched on and off.</summary>
public sealed class SetActiveLogger : Component, IEditorOnly
{
    protected override void OnEnabled() => Log.Info("Enabling " + Object.Name);

    protected override void OnDisabled() => Log.Info("Disabling " + Object.Name);
}
