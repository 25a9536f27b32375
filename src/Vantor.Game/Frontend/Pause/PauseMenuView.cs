using Vantor.Parameters;

namespace Vantor.Frontend;

/// <summary>Tells on the pause page which level it is.</summary>
public sealed class PauseMenuView : Component
{
    [Authored] internal Label _gameModeText = null!;

    protected override void OnCreated() => _gameModeText.Text = SingletonParameters.Level.name;
}
