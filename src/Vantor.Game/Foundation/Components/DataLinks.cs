namespace Vantor.Foundation;

/// <summary>Copies chosen data from one thing to others.</summary>
public interface IDataLink
{
    void TransferData();
}

/// <inheritdoc/>
public abstract class ComponentDataLink<T> : IDataLink where T : class
{
    internal T? _parent;
    internal List<T> _children = [];

    public virtual void TransferData()
    {
        if (!_parent.IsAlive())
            return;

        foreach (var child in _children)
        {
            if (child.IsAlive())
                TransferTo(_parent, child);
        }
    }

    protected abstract void TransferTo(T parent, T child);
}

/// <summary>Copies local position, rotation and scale, as chosen.</summary>
public sealed class ComponentDataLinkTransform : ComponentDataLink<Transform>
{
    public TransformLinkSettings LinkSettings = new();

    protected override void TransferTo(Transform parent, Transform child)
    {
        if (LinkSettings.TransferPosition)
            child.LocalPosition = parent.LocalPosition;
        if (LinkSettings.TransferRotation)
            child.LocalRotation = parent.LocalRotation;
        if (LinkSettings.TransferScale)
            child.LocalScale = parent.LocalScale;
    }

    public sealed class TransformLinkSettings
    {
        public bool TransferPosition = true;
        public bool TransferRotation;
        public bool TransferScale;
    }
}

/// <summary>Enables or disables components like their parent.</summary>
public class BehaviourDataLink<T> : ComponentDataLink<T> where T : Component
{
    protected override void TransferTo(T parent, T child) => child.Enabled = parent.Enabled;
}

/// <summary>Runs its links when the scene is built and again when it wakes; later changes are not followed.</summary>
public sealed class ComponentDataTransfer : Component, IDataLink
{
    [Authored] internal List<IDataLink?> _dataLinks = [];

    public void TransferData()
    {
        foreach (var link in _dataLinks)
            link?.TransferData();
    }

    protected override void OnPostProcessScene() => TransferData();

    protected override void OnCreated() => TransferData();
}
