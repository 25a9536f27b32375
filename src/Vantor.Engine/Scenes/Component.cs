using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>
/// A field that an author sets (a serialized field). Copies of an object carry its value, everything else starts fresh.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>When a component's started, fixed, frame and after-frame hooks run; lower comes first, 0 is usual.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ExecutionOrderAttribute(int order) : Attribute
{
    public int Order => order;
}

/// <summary>
/// Behaviour of a scene object. Override only the hooks you need: the engine calls
/// frame hooks of no component that doesn't have them.
/// </summary>
public abstract class Component
{
    [Authored] private bool _enabled = true;
    internal ComponentKind Kind = null!;
    internal ComponentState State;
    internal Component? Twin;
    internal List<Step>? Steps;
    internal HookSlot FixedSlot, FrameSlot, AfterFrameSlot;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;

    /// <summary>The component's own switch; its object must be active too for it to run.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            Object?.World.EnabledChanged(this);
        }
    }

    public bool IsActiveAndEnabled => _enabled && Object.ActiveInHierarchy && !IsDestroyed;
    public bool IsDestroyed => (State & ComponentState.Destroyed) != 0;

    /// <summary>Once, when the object is first active, also when the component is disabled.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, after everything of the scene was created, before anything else reaches the component.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnFixedUpdate() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisabled() { }

    /// <summary>Once, if the component was ever created.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Another collider came into a trigger of this object, or one of this object's into a trigger. Contacts reach disabled
    /// components too, after the fixed step and before the frame hooks.
    /// </summary>
    protected virtual void OnTriggerEnter(Collider other) { }

    /// <summary>In each further fixed step in which it is still there.</summary>
    protected virtual void OnTriggerStay(Collider other) { }

    /// <summary>It left; not told when it was switched off inside.</summary>
    protected virtual void OnTriggerExit(Collider other) { }

    /// <summary>Once when two solids begin to touch, and at each bounce of a ball.</summary>
    protected virtual void OnContact(Contact contact) { }

    /// <summary>The character controller on this object ran into something.</summary>
    protected virtual void OnControllerHit(ControllerHit hit) { }

    /// <summary>Once, when the scene or template that holds the component has been built; no other hook ran yet.</summary>
    protected virtual void OnPostProcessScene() { }

    /// <summary>Fills in what can be derived from the authored fields, right after post-processing.</summary>
    protected virtual void Validate() { }

    /// <summary>Shows developers what the component is about, with <see cref="Gizmos"/>. Called in each frame while the developer tools are on.</summary>
    protected virtual void OnDrawGizmos() { }

    /// <summary>The same for details, while the object is within <see cref="GizmoOverlay.Selected"/>.</summary>
    protected virtual void OnDrawGizmosSelected() { }

    /// <summary>Shows windows and labels with <see cref="Gui"/>. Called in each frame while the developer tools are on.</summary>
    protected virtual void OnGui() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => Object.TryGet(out found);

    public T? GetInParents<T>(bool includeInactive = false) where T : class => Object.GetInParents<T>(includeInactive);

    public T? GetInChildren<T>(bool includeInactive = false) where T : class => Object.GetInChildren<T>(includeInactive);

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class =>
        Object.GetAllInChildren<T>(includeInactive);

    /// <summary>Removes this component at the end of the frame, or of the frame in which the time has passed.</summary>
    public void Destroy(float afterSeconds = 0) => Object.World.Destroy(this, afterSeconds);

    /// <summary>Starts a coroutine (a <see cref="Step"/>); it runs at once up to its first wait.</summary>
    public Step StartStep(IEnumerator<Wait> steps) => Object.World.Steps.Start(this, steps);

    public void StopSteps() => World.StopSteps(this);

    // The engine's way to the hooks, which are nobody else's to call.
    internal void CallCreated() => OnCreated();
    internal void CallEnabled() => OnEnabled();
    internal void CallStarted() => OnStarted();
    internal void CallFixedUpdate() => OnFixedUpdate();
    internal void CallUpdate() => OnUpdate();
    internal void CallLateUpdate() => OnLateUpdate();
    internal void CallDisabled() => OnDisabled();
    internal void CallDestroyed() => OnDestroyed();
    internal void CallTriggerEnter(Collider other) => OnTriggerEnter(other);
    internal void CallTriggerStay(Collider other) => OnTriggerStay(other);
    internal void CallTriggerExit(Collider other) => OnTriggerExit(other);
    internal void CallContact(in Contact contact) => OnContact(contact);
    internal void CallControllerHit(in ControllerHit hit) => OnControllerHit(hit);
    internal void CallPostProcessScene()
    {
        if (this is IScenePostProcessCallbackReceiver receiver) receiver.OnPostProcessScene();
        else OnPostProcessScene();
    }

    internal void CallValidate() => Validate();
    internal void CallDrawGizmos() => OnDrawGizmos();
    internal void CallDrawGizmosSelected() => OnDrawGizmosSelected();
    internal void CallGui() => OnGui();

    public override string ToString() => Object is null ? GetType().Name : $"{Object.Path} ({GetType().Name})";
}

[Flags]
internal enum ComponentState
{
    Created = 1,
    Enabled = 2,
    Started = 4,
    /// <summary>On its way out: nothing wakes it any more.</summary>
    Going = 8,
    Destroyed = 16,
    StartQueued = 32,
}
