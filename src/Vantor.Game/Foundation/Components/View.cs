namespace Vantor.Foundation;

/// <summary>Shows something of its owner, whose changes it follows while it is enabled.</summary>
public abstract class View<TOwner> : Component where TOwner : Component
{
    protected TOwner? _owner;
    private bool _isOn;

    /// <summary>Gives the first active view on the owner's object or below it its owner; false when there is none.</summary>
    public static bool TryInitializeChild(TOwner owner)
    {
        var view = owner.GetInChildren<View<TOwner>>();
        if (!view.IsAlive())
            return false;
        view.Initialize(owner);
        return true;
    }

    public virtual void Initialize(TOwner owner)
    {
        if (_owner.IsAlive())
            throw new InvalidOperationException("This view has already been initialized");

        _owner = owner;
        // An owner that is just being created comes before this view's own turn, which may never come.
        if (_isOn)
            SubscribeToOwner(owner);
    }

    protected override void OnEnabled()
    {
        _isOn = true;
        if (_owner.IsAlive())
            SubscribeToOwner(_owner);
    }

    protected override void OnDisabled()
    {
        _isOn = false;
        if (_owner.IsAlive())
            UnsubscribeFromOwner(_owner);
    }

    protected abstract void SubscribeToOwner(TOwner owner);

    protected abstract void UnsubscribeFromOwner(TOwner owner);
}
