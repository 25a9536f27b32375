namespace Vantor.Engine;

/// <summary>The scenes of one run and the life of everything in them.</summary>
internal sealed class World
{
    private readonly Run _run;
    private readonly HookList<FixedHook> _fixedHooks = new();
    private readonly HookList<FrameHook> _frameHooks = new();
    private readonly HookList<AfterFrameHook> _afterFrameHooks = new();
    private readonly List<Scene> _scenes = [];
    private readonly List<Scene> _searched = [];
    private readonly List<SceneLoad> _loads = [];
    private readonly List<(object Item, double Due)> _dueLater = [];
    private readonly Scene _kept;
    private readonly Scene _templates;
    private List<Component> _toStart = [];
    private List<Component> _starting = [];
    private List<object> _toDestroy = [];
    private List<object> _destroying = [];
    private Scene? _building;
    private int _lastId;
    private int _wakes; // trees that are waking right now

    public World(Run run)
    {
        _run = run;
        _kept = new Scene(this, "Kept across loads", SceneKind.Live);
        _templates = new Scene(this, "Templates", SceneKind.Template);
        ActiveScene = new Scene(this, "", SceneKind.Live);
        _searched.Add(_kept);
        Enter(ActiveScene);
    }

    public StepSchedule Steps { get; } = new();
    public Scene ActiveScene { get; private set; }
    public IReadOnlyList<Scene> LoadedScenes => _scenes;
    public List<Scene> SearchedScenes => _searched;
    public Scene SceneForNewObjects => _building ?? ActiveScene;
    public Signal<Scene, Scene> ActiveSceneChanged { get; } = new();
    public Signal<Scene> LoadCompleted { get; } = new();

    /// <summary>Told when an object was hung below another one, or below none.</summary>
    public event Action<SceneObject>? ParentChange;

    public int NextId() => ++_lastId;

    // ---- the phases of the frame ----

    public void RunFixedHooks()
    {
        RunDueStarts();
        _fixedHooks.Run();
    }

    public void RunFrameHooks()
    {
        RunDueStarts();
        _frameHooks.Run();
    }

    public void RunAfterFrameHooks()
    {
        RunDueStarts();
        _afterFrameHooks.Run();
    }

    public void RunDueStarts()
    {
        while (_toStart.Count > 0)
        {
            (_starting, _toStart) = (_toStart, _starting);
            SortByOrder(_starting);
            foreach (var component in _starting)
            {
                component.State &= ~ComponentState.StartQueued;
                if (!Is(component, ComponentState.Enabled) || Is(component, ComponentState.Started)) continue;
                component.State |= ComponentState.Started;
                Guard(component, static c => c.CallStarted());
                if (Is(component, ComponentState.Enabled)) AddHooks(component);
            }
            _starting.Clear();
        }
    }

    public void EndFrame()
    {
        DestroyWhatIsDue();
        AdvanceLoads();
    }

    // ---- switching on and off ----

    public void ActiveChanged(SceneObject item, bool active)
    {
        if (active)
        {
            if (!SetActiveInHierarchy(item, true)) return;
            Wake(item);
        }
        else
        {
            // The flags change first, so that nobody finds what is being switched off.
            SetActiveInHierarchy(item, false);
            Sleep(item);
        }
    }

    public void EnabledChanged(Component component)
    {
        if (component.Enabled && component.Object.ActiveInHierarchy && Is(component, ComponentState.Created)) Enable(component);
        else if (!component.Enabled) Disable(component);
    }

    public void ComponentAdded(Component component)
    {
        if (!component.Object.ActiveInHierarchy || !RunsHooks(component.Object)) return;
        Create(component);
        if (component.Enabled && component.Object.ActiveInHierarchy) Enable(component);
    }

    public void SetParent(SceneObject item, SceneObject? parent)
    {
        var from = item.Scene;
        var into = parent?.Scene ?? from;
        if (item.Parent is null) from.RemoveRoot(item);
        item.Transform.Attach(parent?.Transform);
        if (parent is null) into.AddRoot(item);
        if (into != from) SetScene(item, into);
    }

    /// <summary>Wakes the object or lets it sleep as its new parent wants it, once it stands at its new place.</summary>
    public void ParentChanged(SceneObject item)
    {
        ParentChange?.Invoke(item);
        var active = item.ActiveSelf && (item.Parent?.ActiveInHierarchy ?? true);
        if (active != item.ActiveInHierarchy) ActiveChanged(item, active);
        // A hook may have taken it out of a tree that is just waking or falling asleep.
        else if (!active) Sleep(item);
        else if (_wakes > 0) Wake(item);
    }

    private static bool SetActiveInHierarchy(SceneObject item, bool active)
    {
        if (item.ActiveInHierarchy == active) return false;
        item.ActiveInHierarchy = active;
        foreach (var child in item.Transform)
            if (child.Object.ActiveSelf) SetActiveInHierarchy(child.Object, active);
        return true;
    }

    /// <summary>Creates everything that is on, parents first, and only then enables what is still on.</summary>
    private void Wake(SceneObject item)
    {
        if (!RunsHooks(item)) return;
        _wakes++;
        CreateTree(item);
        EnableTree(item);
        _wakes--;
    }

    private void CreateTree(SceneObject item)
    {
        if (!item.ActiveInHierarchy || !RunsHooks(item)) return;
        for (var i = 0; i < item.ComponentList.Count; i++) Create(item.ComponentList[i]);
        for (var i = 0; i < item.Transform.ChildCount;)
        {
            var child = item.Transform[i];
            CreateTree(child.Object);
            if (HasStayed(child, item, i)) i++;
        }
    }

    private void EnableTree(SceneObject item)
    {
        if (!item.ActiveInHierarchy || !RunsHooks(item)) return;
        for (var i = 0; i < item.ComponentList.Count && item.ActiveInHierarchy; i++)
        {
            var component = item.ComponentList[i];
            if (component.Enabled && Is(component, ComponentState.Created)) Enable(component);
        }
        for (var i = 0; i < item.Transform.ChildCount;)
        {
            var child = item.Transform[i];
            EnableTree(child.Object);
            if (HasStayed(child, item, i)) i++;
        }
    }

    private static void Sleep(SceneObject item)
    {
        for (var i = 0; i < item.ComponentList.Count; i++)
        {
            var component = item.ComponentList[i];
            StopSteps(component);
            component.Object.World.Disable(component);
        }
        for (var i = 0; i < item.Transform.ChildCount;)
        {
            var child = item.Transform[i];
            if (!child.Object.ActiveInHierarchy) Sleep(child.Object);
            if (HasStayed(child, item, i)) i++;
        }
    }

    /// <summary>A hook may have hung a child elsewhere; then the next one is in its place.</summary>
    private static bool HasStayed(Transform child, SceneObject parent, int index) =>
        index < parent.Transform.ChildCount && parent.Transform[index] == child;

    private static void Create(Component component)
    {
        if (Is(component, ComponentState.Created | ComponentState.Going)) return;
        component.State |= ComponentState.Created;
        Guard(component, static c => c.CallCreated());
    }

    private void Enable(Component component)
    {
        if (Is(component, ComponentState.Enabled | ComponentState.Going) || !RunsHooks(component.Object)) return;
        component.State |= ComponentState.Enabled;
        if (Is(component, ComponentState.Started)) AddHooks(component);
        else if (!Is(component, ComponentState.StartQueued))
        {
            component.State |= ComponentState.StartQueued;
            _toStart.Add(component);
        }
        Guard(component, static c => c.CallEnabled());
    }

    private void AddHooks(Component component)
    {
        var kind = component.Kind;
        if (kind.HasFixedHook) _fixedHooks.Add(component);
        if (kind.HasFrameHook) _frameHooks.Add(component);
        if (kind.HasAfterFrameHook) _afterFrameHooks.Add(component);
    }

    private void Disable(Component component)
    {
        if (!Is(component, ComponentState.Enabled)) return;
        component.State &= ~ComponentState.Enabled;
        _fixedHooks.Remove(component);
        _frameHooks.Remove(component);
        _afterFrameHooks.Remove(component);
        Guard(component, static c => c.CallDisabled());
    }

    public static void StopSteps(Component component)
    {
        if (component.Steps is not { Count: > 0 } steps) return;
        for (var i = steps.Count - 1; i >= 0; i--)
            if (i < steps.Count) steps[i].Stop();
    }

    // ---- destroying ----

    public void Destroy(object item, float afterSeconds)
    {
        if (afterSeconds > 0) _dueLater.Add((item, _run.Clock.Now + afterSeconds));
        else _toDestroy.Add(item);
    }

    private void DestroyWhatIsDue()
    {
        for (var i = 0; i < _dueLater.Count;)
        {
            if (_run.Clock.Now < _dueLater[i].Due)
            {
                i++;
                continue;
            }
            _toDestroy.Add(_dueLater[i].Item);
            _dueLater.RemoveAt(i);
        }
        while (_toDestroy.Count > 0)
        {
            (_destroying, _toDestroy) = (_toDestroy, _destroying);
            foreach (var item in _destroying)
            {
                if (item is SceneObject sceneObject) Remove(sceneObject);
                else Remove((Component)item);
            }
            _destroying.Clear();
        }
    }

    private void Remove(SceneObject item)
    {
        if (item.IsDestroyed || item.IsGoing) return;
        item.IsGoing = true;
        if (SetActiveInHierarchy(item, false)) Sleep(item);
        EndTree(item);
        if (item.Parent is null) item.Scene.RemoveRoot(item);
        else item.Transform.Attach(null);
    }

    private static void EndTree(SceneObject item)
    {
        item.IsGoing = true;
        for (var i = 0; i < item.ComponentList.Count; i++) End(item.ComponentList[i]);
        for (var i = 0; i < item.Transform.ChildCount; i++) EndTree(item.Transform[i].Object);
        item.IsDestroyed = true;
    }

    private void Remove(Component component)
    {
        if (component.IsDestroyed) return;
        component.State |= ComponentState.Going;
        StopSteps(component);
        Disable(component);
        End(component);
        component.Object.ComponentList.Remove(component);
    }

    private static void End(Component component)
    {
        if (component.IsDestroyed) return;
        component.State |= ComponentState.Going;
        if (Is(component, ComponentState.Created)) Guard(component, static c => c.CallDestroyed());
        component.State |= ComponentState.Destroyed;
    }

    // ---- scenes ----

    public Level? FindLevel(string request, out string variant)
    {
        request = _run.Game.Translate?.Invoke(request) ?? request;
        var slash = request.IndexOf('/');
        variant = slash < 0 ? "" : request[(slash + 1)..];
        return _run.Game.FindLevel(slash < 0 ? request : request[..slash]);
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
        if (scene == ActiveScene) return;
        if (!_scenes.Contains(scene)) throw new InvalidOperationException($"Scene {scene.Name} is not loaded.");
        var former = ActiveScene;
        ActiveScene = scene;
        ActiveSceneChanged.Raise(former, scene);
    }

    public void Merge(Scene from, Scene into)
    {
        while (from.Roots.Count > 0) MoveToScene(from.Roots[0], into);
        if (ActiveScene == from) SetActiveScene(into);
        Leave(from);
    }

    public void Keep(SceneObject root) => MoveToScene(root, _kept);

    public void MoveToScene(SceneObject root, Scene into)
    {
        if (root.Parent is not null) throw new InvalidOperationException($"{root.Path} hangs below another object.");
        if (root.Scene == into) return;
        root.Scene.RemoveRoot(root);
        into.AddRoot(root);
        SetScene(root, into);
    }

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
        for (var i = 0; i < _loads.Count; i++)
        {
            var load = _loads[i];
            if (load.IsCancelled) load.IsDone = true;
            else if (load.Unloads is { } scene)
            {
                if (scene == ActiveScene) SetActiveScene(_scenes.Find(other => other != scene) ?? EnterEmpty());
                CloseScenes([scene]);
                Complete(load);
            }
            // A frame at 0.9 lets the loading page be drawn before the work begins.
            else if (load.Progress < 0.9f) load.Progress = 0.9f;
            else if (IsReady(load) && load.AllowActivation) Activate(load);
        }
        _loads.RemoveAll(static load => load.IsDone);
    }

    private bool IsReady(SceneLoad load) => FindLevel(load.Name, out _) is not { } level || _run.IsReadyFor(level);

    private void Activate(SceneLoad load)
    {
        Scene scene;
        try
        {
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
        scene.Kind = SceneKind.Live;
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
        load.Progress = 1;
        load.IsDone = true;
        load.Completed.Raise(load);
    }

    private Scene BuildScene(string request)
    {
        var level = FindLevel(request, out var variant)
            ?? throw new InvalidOperationException($"There is no scene named \"{request}\".");
        var scene = new Scene(this, level.Name, SceneKind.Building);
        var former = _building;
        _building = scene;
        try
        {
            level.BuildInto(new SceneBuilder(scene, variant));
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

    private static bool RunsHooks(SceneObject item) => item.Scene.Kind == SceneKind.Live && !item.IsGoing;

    private static bool Is(Component component, ComponentState anyOf) => (component.State & anyOf) != 0;

    private static void SortByOrder(List<Component> components)
    {
        // Insertion keeps equals in place, and the list is nearly always in order already.
        for (var i = 1; i < components.Count; i++)
        {
            var moved = components[i];
            var at = i;
            for (; at > 0 && components[at - 1].Kind.Order > moved.Kind.Order; at--) components[at] = components[at - 1];
            components[at] = moved;
        }
    }

    private static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception error)
        {
            Log.Error(component.ToString(), error);
        }
    }
}
