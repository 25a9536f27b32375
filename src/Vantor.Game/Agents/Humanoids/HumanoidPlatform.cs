namespace Vantor.Agents;

/// <summary>The small platform that shows under a humanoid who stands high above the floor.</summary>
public sealed class HumanoidPlatform : Component
{
    [Authored] internal Transform _platform = null!;

    public bool UsePlatform { get => _platform.Object.ActiveInHierarchy; set => _platform.Object.SetActive(value); }
}
