namespace Vantor.Engine;

/// <summary>Gives a scene its navigation mesh, which is built when the scene starts. A scene has one at most.</summary>
public sealed class NavigationSurface : Component
{
    [Authored] private NavigationSettings _settings;
    private NavigationMesh? _mesh;

    public NavigationSettings Settings
    {
        get => _settings;
        set => (_settings, _mesh) = (value, null);
    }

    public NavigationMesh Mesh => _mesh ??= new NavigationMesh(_settings);

    /// <summary>For when fixed colliders have come, gone or moved.</summary>
    public void Rebuild() => _mesh = new NavigationMesh(_settings);

    protected override void OnEnabled() => Run.Current.Navigation.Surface = this;

    protected override void OnStarted() => _ = Mesh;

    protected override void OnDisabled()
    {
        if (Run.Current.Navigation.Surface == this) Run.Current.Navigation.Surface = null;
    }
}
