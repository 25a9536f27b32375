/*
 * Queues scene loads and unloads, carries them out, and moves, merges and closes scenes. Load and
 * Unload add a SceneLoad to _loads, and AdvanceLoads takes it further at the end of later frames
 * until it is done. Activate builds the new scene in full before it closes the former ones, then
 * enters it, creates its components and enables them. While a scene or a template is being built,
 * _building decides where new objects go. The kind of a scene decides whether lifecycle hooks may
 * run in it, so the kind changes before the steps that depend on it.
 */
namespace Vantor.Engine;

// Scenes on their way in and out, and templates.
internal sealed partial class World
{
    /// <summary>
    /// Neither _kept nor _templates is in here, so a load that closes all of _scenes leaves them
    /// alone.
    /// </summary>
    private readonly List<Scene> _scenes = [];
    private readonly List<Scene> _searched = [];
    private readonly List<SceneLoad> _loads = [];
    private readonly Scene _kept;
    private readonly Scene _templates;
    private Scene? _building;

    public Scene ActiveScene { get; private set; }
    public IReadOnlyList<Scene> LoadedScenes => _scenes;
    public List<Scene> SearchedScenes => _searched;
    public Scene SceneForNewObjects => _building ?? ActiveScene;
    public Signal<Scene, Scene> ActiveSceneChanged { get; } = new();
    public Signal<Scene> LoadCompleted { get; } = new();

    /// <summary>
    /// An alias receives the whole request as its variant. Otherwise "Cave/night/2" looks up "Cave"
    /// with the variant "night/2", and plain "Cave" has the variant "".
    /// </summary>
    public Level? FindLevel(string request, out string variant)
    {
        var words = request.Split('/', 2);
        variant = request;
        if (_run.Game.Aliases.TryGetValue(words[0], out var level)) return level;
        variant = words is [_, var rest] ? rest : "";
        return _run.Game.FindLevel(words[0]);
    }

    public SceneLoad Load(string name, bool additional)
    {
        var load = new SceneLoad(name) { IsAdditional = additional };
        _loads.Add(load);
        return load;
    }

    public SceneLoad Unload(Scene scene)
    {
        var unload = new SceneLoad(scene.Name) { Unloads = scene };
        _loads.Add(unload);
        return unload;
    }

    public void SetActiveScene(Scene scene)
    {
        // The new scene must be in _scenes, so _kept and _templates can't become active.
        // ActiveScene changes before the signal, so listeners already find the new one.
        if (scene == ActiveScene) return;
        if (!_scenes.Contains(scene)) throw new InvalidOperationException($"Scene {scene.Name} is not loaded, so it can't be the active one.");
        var former = ActiveScene;
        ActiveScene = scene;
        ActiveSceneChanged.Raise(former, scene);
    }

    public void Merge(Scene from, Scene into)
    {
        while (from.Roots.Count > 0) MoveToScene(from.Roots[0], into);
        // The active role is handed on while both scenes are still loaded, so there is no moment
        // with an active scene that has left.
        if (ActiveScene == from) SetActiveScene(into);
        Leave(from);
    }

    public void Keep(SceneObject root) => MoveToScene(root, _kept);

    /// <summary>
    /// Changes the root lists and the Scene of the whole tree, but wakes nothing and puts nothing
    /// to sleep.
    /// </summary>
    public void MoveToScene(SceneObject root, Scene into)
    {
        if (root.Parent is not null) throw new InvalidOperationException($"{root.Path} hangs below another object. Only what has no parent goes to another scene.");
        if (root.Scene == into) return;
        root.Scene.RemoveRoot(root);
        into.AddRoot(root);
        SetScene(root, into);
    }

    /// <summary>
    /// The template's scene has the kind Template, for which RunsHooks says no: its components are
    /// post-processed, validated and checked, but not created or enabled. The finally block
    /// restores the former target even if build throws.
    /// </summary>
    public SceneObject BuildTemplate(string name, Action<SceneObject> build)
    {
        var former = _building;
        _building = _templates;
        try
        {
            var template = new SceneObject(name, _templates, null);
            build(template);
            Finish(template);
            return template;
        }
        finally
        {
            _building = former;
        }
    }

    /// <summary>Ends everything, in the order in which a scene ends.</summary>
    public void Close()
    {
        CloseScenes([.. _scenes]);
        CloseScenes([_kept]);
    }

    private void AdvanceLoads()
    {
        // Signals and hooks raised in here may queue further loads. Going by index allows that,
        // and the list is trimmed only after the loop.
        for (var i = 0; i < _loads.Count; i++)
        {
            var load = _loads[i];
            if (load.IsCancelled) load.IsDone = true;
            else if (load.Unloads is { } scene)
            {
                // An active scene must remain, so another loaded one takes over, or a new empty
                // one if this was the last.
                if (scene == ActiveScene) SetActiveScene(_scenes.Find(other => other != scene) ?? EnterEmpty());
                CloseScenes([scene]);
                Complete(load);
            }
            else if (load.Download is { Error: { } error })
            {
                load.Error = error;
                Complete(load);
            }
            else if (load.Download is { IsDone: false }) continue;
            // A frame at 0.9 lets the loading page be drawn before the work begins.
            else if (load.Progress < 0.9f) load.Progress = 0.9f;
            else if ((load.IsPrepared = IsReady(load)) && load.AllowActivation) Activate(load);
        }
        _loads.RemoveAll(static load => load.IsDone);
    }

    /// <summary>
    /// A name without a level counts as ready, so that BuildScene throws and the load ends with an
    /// error instead of waiting forever.
    /// </summary>
    private bool IsReady(SceneLoad load) => FindLevel(load.Name, out _) is not { } level || _run.IsReadyFor(level);

    private void Activate(SceneLoad load)
    {
        Scene scene;
        try
        {
            // Building comes before any closing: if it throws, the current scenes stay as they are
            // and the load completes with its Error set.
            scene = BuildScene(load.Name);
        }
        catch (Exception error)
        {
            load.Error = error;
            Log.Error($"Scene {load.Name}", error);
            Complete(load);
            return;
        }

        if (!load.IsAdditional)
        {
            var former = ActiveScene;
            CloseScenes([.. _scenes]);
            ActiveScene = scene;
            Enter(scene);
            ActiveSceneChanged.Raise(former, scene);
        }
        else Enter(scene);

        load.Scene = scene;
        // CreateTree and EnableTree skip objects whose scene isn't Live, so this must come first.
        scene.Kind = SceneKind.Live;
        // Hooks can add or move roots, hence the copy. The active objects of all these roots are
        // created before the first is enabled.
        var roots = scene.Roots.ToArray();
        foreach (var root in roots) CreateTree(root);
        foreach (var root in roots) EnableTree(root);
        DestroyWhatIsDue();
        _run.Clock.SceneLoaded();
        LoadCompleted.Raise(scene);
        Complete(load);
    }

    private static void Complete(SceneLoad load)
    {
        // The state is final before the signal, so listeners see a finished load. Failed loads and
        // unloads come through here too.
        load.Progress = 1;
        load.IsDone = true;
        load.Completed.Raise(load);
    }

    private Scene BuildScene(string request)
    {
        var level = FindLevel(request, out var variant)
            ?? throw new InvalidOperationException($"There is no scene named \"{request}\". The game's definition lists them all.");
        var scene = new Scene(this, level.Name, SceneKind.Building);
        var former = _building;
        _building = scene;
        try
        {
            level.BuildInto(new SceneBuilder(scene, variant));
            // The count is read anew each round, so a root that is appended while another is being
            // finished gets its turn as well.
            for (var i = 0; i < scene.Roots.Count; i++) Finish(scene.Roots[i]);
        }
        finally
        {
            _building = former;
        }
        return scene;
    }

    /// <summary>Lets the components fill themselves in, then checks that nothing required is missing.</summary>
    private static void Finish(SceneObject root)
    {
        // Three separate passes over the tree: a component is validated only after the whole tree
        // has filled itself in.
        ForAll(root, static component => component.CallPostProcessScene());
        ForAll(root, static component => component.CallValidate());
        ForAll(root, AuthoredCheck.Check);
    }

    private static void ForAll(SceneObject item, Action<Component> action)
    {
        for (var i = 0; i < item.ComponentList.Count; i++) action(item.ComponentList[i]);
        for (var i = 0; i < item.Transform.ChildCount; i++) ForAll(item.Transform[i].Object, action);
    }

    private void Enter(Scene scene)
    {
        _scenes.Add(scene);
        _searched.Add(scene);
    }

    private Scene EnterEmpty()
    {
        var scene = new Scene(this, "", SceneKind.Live);
        Enter(scene);
        return scene;
    }

    private void Leave(Scene scene)
    {
        _scenes.Remove(scene);
        _searched.Remove(scene);
    }

    /// <summary>Ends scenes together. What their objects still make while they go is neither woken nor left behind.</summary>
    private void CloseScenes(Scene[] scenes)
    {
        // With the kind Closing, RunsHooks refuses to create or enable what hooks still make. All
        // roots are then put to sleep before the first is removed, and removal repeats until no
        // scene has roots left.
        foreach (var scene in scenes) scene.Kind = SceneKind.Closing;
        foreach (var scene in scenes)
            foreach (var root in scene.Roots.ToArray())
                if (SetActiveInHierarchy(root, false)) Sleep(root);
        while (Array.Find(scenes, static scene => scene.Roots.Count > 0) is { } scene) Remove(scene.Roots[0]);
        foreach (var scene in scenes) Leave(scene);
    }

    private static void SetScene(SceneObject item, Scene scene)
    {
        item.Scene = scene;
        foreach (var child in item.Transform) SetScene(child.Object, scene);
    }
}
