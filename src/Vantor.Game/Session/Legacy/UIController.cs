namespace Vantor.Session;

/// <summary>The earlier HUD's registry. The menu stack has taken its place, so it removes itself.</summary>
public sealed class UIController : Component
{
    public static UIController? Instance => null;

    public bool isActive { get; set; }
    [field: Authored] public StatsUI? statsUI { get; set; }
    [field: Authored] public GameOverMenu? gameOverMenu { get; set; }
    [field: Authored] public FPSCounter? fpsDisplay { get; set; }

    protected override void OnCreated() => Destroy();
}
