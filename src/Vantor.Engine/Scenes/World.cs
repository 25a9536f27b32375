/*
 * Runs the life of components: created, enabled, started, called in the frame phases, disabled and
 * destroyed. The flags in Component.State record how far each has come, and they are set before
 * the matching hook runs, so a hook that calls back in here finds the new state. Enable queues a
 * first start, RunDueStarts carries it out at the head of the next phase, and AddHooks then enters
 * the component in the hook lists. Destroy only queues; EndFrame removes what is due and then
 * advances the scene loads. Hooks may change the tree while it is walked, which shapes most loops
 * here.
 */
namespace Vantor.Engine;

/// <summary>The scenes of one run and the life of everything in them.</summary>
internal sealed partial class World
{
    private readonly Run _run;
    /// <summary>
    /// The three hook lists hold components that are both enabled and started; AddHooks fills them
    /// and Disable empties them.
    /// </summary>
    private readonly HookList<FixedHook> _fixedHooks = new();
    private readonly HookList<FrameHook> _frameHooks = new();
    private readonly HookList<AfterFrameHook> _afterFrameHooks = new();
    private readonly List<(object Item, double Due)> _dueLater = [];
    /// <summary>
    /// Two lists that swap roles: while _starting is walked, hooks can add to _toStart without
    /// disturbing the loop. The pair for destroying works the same way.
    /// </summary>
    private List<Component> _toStart = [];
    private List<Component> _starting = [];
    private List<object> _toDestroy = [];
    private List<object> _destroying = [];
    private int _lastId;
    private int _wakes; // trees that are waking right now

    public World(Run run)
    {
        _run = run;
        _kept = new Scene(this, "Kept across loads", SceneKind.Live);
        _templates = new Scene(this, "Templates", SceneKind.Template);
        ActiveScene = new Scene(this, "", SceneKind.Live);
        _searched.Add(_kept);
        // An empty scene is loaded from the beginning, so new objects have a place before the
        // first load.
        Enter(ActiveScene);
    }

    public StepSchedule Steps { get; } = new();

    /// <summary>Told when an object was hung below another one, or below none.</summary>
    public event Action<SceneObject>? ParentChange;

    /// <summary>Told when an active object was put on another layer.</summary>
    public event Action? LayerChange;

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
        // A start may enable further components. They form the next batch and still start within
        // this call, after the current batch.
        while (_toStart.Count > 0)
        {
            (_starting, _toStart) = (_toStart, _starting);
            SortByOrder(_starting);
            foreach (var component in _starting)
            {
                // Cleared before the check, so that a component disabled while it was queued can
                // be queued again when it is next enabled.
                component.State &= ~ComponentState.StartQueued;
                if (!Is(component, ComponentState.Enabled) || Is(component, ComponentState.Started)) continue;
                component.State |= ComponentState.Started;
                Guard(component, static c => c.CallStarted());
                // The hook may have disabled its own component. Enable then adds the frame hooks
                // later, because Started is already set.
                if (Is(component, ComponentState.Enabled)) AddHooks(component);
            }
            _starting.Clear();
        }
    }

    public void EndFrame()
    {
        // What was due to go is gone before a new scene is entered.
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
        // A component that isn't created yet is left alone here; EnableTree or ComponentAdded
        // enables it once it has been created.
        if (component.Enabled && component.Object.ActiveInHierarchy && Is(component, ComponentState.Created)) Enable(component);
        else if (!component.Enabled) Disable(component);
    }

    public void ComponentAdded(Component component)
    {
        // On an inactive object, or in a scene that isn't live, creation is left to a later Wake
        // or to the activation of the scene.
        if (!component.Object.ActiveInHierarchy || !RunsHooks(component.Object)) return;
        Create(component);
        // The activity is asked again, since the creation hook may have switched the object off.
        if (component.Enabled && component.Object.ActiveInHierarchy) Enable(component);
    }

    public void SetParent(SceneObject item, SceneObject? parent)
    {
        // The root list is left while Parent still shows the old place, and joined after the
        // attach. An object without a new parent stays in its scene. Waking and sleeping are left
        // to ParentChanged.
        var from = item.Scene;
        var into = parent?.Scene ?? from;
        if (item.Parent is null) from.RemoveRoot(item);
        item.Transform.Attach(parent?.Transform);
        if (parent is null) into.AddRoot(item);
        if (into != from) SetScene(item, into);
    }

    public void LayerChanged() => LayerChange?.Invoke();

    /// <summary>Wakes the object or lets it sleep as its new parent wants it, once it stands at its new place.</summary>
    public void ParentChanged(SceneObject item)
    {
        ParentChange?.Invoke(item);
        // An object that is on by itself but hangs below an inactive parent comes out as inactive.
        var active = item.ActiveSelf && (item.Parent?.ActiveInHierarchy ?? true);
        if (active != item.ActiveInHierarchy) ActiveChanged(item, active);
        // A hook may have taken it out of a tree that is just waking or falling asleep.
        else if (!active) Sleep(item);
        else if (_wakes > 0) Wake(item);
    }

    private static bool SetActiveInHierarchy(SceneObject item, bool active)
    {
        // Sets flags and runs no hooks. A child that is off by itself is passed over with its
        // whole subtree, as its parent makes no difference to it. The result tells whether
        // anything changed.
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
        // A count and not a flag, since a hook can wake another tree inside this one.
        // ParentChanged reads it.
        _wakes++;
        CreateTree(item);
        EnableTree(item);
        _wakes--;
    }

    private void CreateTree(SceneObject item)
    {
        if (!item.ActiveInHierarchy || !RunsHooks(item)) return;
        for (var i = 0; i < item.ComponentList.Count; i++) Create(item.ComponentList[i]);
        // The index moves on only if the child is still in its place. If child 0 hangs itself
        // elsewhere, the former child 1 is now at 0 and is visited next, not skipped.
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
        // An enabling hook may switch the object off, so its activity is checked again before each
        // component.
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
            // Skips a child that a hook has made active again in the meantime.
            if (!child.Object.ActiveInHierarchy) Sleep(child.Object);
            if (HasStayed(child, item, i)) i++;
        }
    }

    /// <summary>A hook may have hung a child elsewhere; then the next one is in its place.</summary>
    private static bool HasStayed(Transform child, SceneObject parent, int index) =>
        index < parent.Transform.ChildCount && parent.Transform[index] == child;

    private static void Create(Component component)
    {
        // A component on an active object is created even when it is disabled. The flag is set
        // before the hook, so a nested call can't create it twice.
        if (Is(component, ComponentState.Created | ComponentState.Going)) return;
        component.State |= ComponentState.Created;
        Guard(component, static c => c.CallCreated());
    }

    private void Enable(Component component)
    {
        if (Is(component, ComponentState.Enabled | ComponentState.Going) || !RunsHooks(component.Object)) return;
        component.State |= ComponentState.Enabled;
        // A component that has started before gets its frame hooks back at once; a new one waits
        // in the queue. Both happen before the enabling hook, so if that hook disables the
        // component, Disable can undo them.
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
        // Started stays set, so enabling the component again doesn't start it a second time.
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
        // Those that wait for another go first: its end would let them run on.
        while (steps.Find(static step => step.Wait.Kind == WaitKind.Step) is { } waiting) waiting.Stop();
        // Stopping one may take others off the list. If stopping the last of three leaves one,
        // index 1 is out of range and is passed over, and index 0 follows.
        for (var i = steps.Count - 1; i >= 0; i--)
            if (i < steps.Count) steps[i].Stop();
    }

    // ---- destroying ----

    public void Destroy(object item, float afterSeconds)
    {
        // Zero or less means the next time that due objects are destroyed. At a clock time of 10,
        // a delay of 2.5 makes the item due at 12.5.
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
            // The next entry moves into this place, so the index stays.
            _dueLater.RemoveAt(i);
        }
        // What destruction hooks queue without a delay goes in the same call, as a further batch.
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
        // From here on RunsHooks says no for this object, and a repeated request returns early. It
        // leaves its parent or scene last, so that its hooks still find it in its place.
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
        // The object's own components end before those of its children.
        for (var i = 0; i < item.Transform.ChildCount; i++) EndTree(item.Transform[i].Object);
        item.IsDestroyed = true;
    }

    private void Remove(Component component)
    {
        if (component.IsDestroyed) return;
        // Going is set first, so that no hook that runs during the removal can enable the
        // component again.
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
        // A component that was never created isn't told of its end, but is marked as destroyed all
        // the same.
        if (Is(component, ComponentState.Created)) Guard(component, static c => c.CallDestroyed());
        component.State |= ComponentState.Destroyed;
    }

    private static bool RunsHooks(SceneObject item) => item.Scene.Kind == SceneKind.Live && !item.IsGoing;

    /// <summary>
    /// True if at least one of the given flags is set, not only if all are.
    /// </summary>
    private static bool Is(Component component, ComponentState anyOf) => (component.State & anyOf) != 0;

    private static void SortByOrder(List<Component> components)
    {
        // Insertion keeps equals in place, and the list is nearly always in order already.
        for (var i = 1; i < components.Count; i++)
        {
            var moved = components[i];
            var at = i;
            // Orders 0, 5, 0 become 0, 0, 5: the last one passes the 5 and stops behind its equal,
            // so equals start in the order in which they were queued.
            for (; at > 0 && components[at - 1].Kind.Order > moved.Kind.Order; at--) components[at] = components[at - 1];
            components[at] = moved;
        }
    }

    private static void Guard(Component component, Action<Component> hook)
    {
        try
        {
            // A hook that throws is logged and doesn't keep other components from their turn. The
            // flags set before the call stay set.
            hook(component);
        }
        catch (Exception error)
        {
            Log.Error(component.ToString(), error);
        }
    }
}
