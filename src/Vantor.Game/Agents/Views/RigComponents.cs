using Vantor.Player;

namespace Vantor.Agents;

/// <summary>Puts a person's hands on the two objects of the scene that are named for them.</summary>
public sealed class AssignHandPositionsIK : Component
{
    private ArmAiming _solver = null!;

    /// <summary>Changes nothing unless both are there.</summary>
    public void SetHandsPositions()
    {
        if (Scenes.FindByName("LeftHandPos") is not { } left || Scenes.FindByName("RightHandPos") is not { } right) return;
        (_solver.LeftHandTarget, _solver.RightHandTarget) = (left.Transform, right.Transform);
    }

    protected override void OnCreated() => _solver = this.Require<ArmAiming>();
}

/// <summary>Starts the animator of a player's model at its own pace.</summary>
public sealed class ThirdPersonAnimations : Component
{
    public Camera? Camera { get; private set; }
    public PlayerMovement? Movement { get; private set; }

    protected override void OnStarted()
    {
        (Camera, Movement) = (Camera.Main, GetInParents<PlayerMovement>());
        this.Require<Animator>().SetFloat("MovementSpeed", 1);
    }
}

/// <summary>Shows developers the joints of a skeleton.</summary>
public sealed class VisibleJoints : Component
{
    [Authored] internal Transform? rootNode;
    [Authored] internal Transform[] childNodes = []; // none: the root and all below it

    protected override void OnDrawGizmosSelected()
    {
        if (!rootNode.IsAlive()) return;
        if (childNodes.Length == 0) childNodes = [.. WithDescendants(rootNode)];

        foreach (var node in childNodes)
        {
            var isRoot = node == rootNode;
            using var _ = new ExtendedGizmos.DrawingScope(isRoot ? Color.Green : Color.Blue);
            Gizmos.DrawWireCube(node.Position, new Vector3(isRoot ? 0.1f : 0.01f));
            if (!isRoot && node.Parent is { } parent) Gizmos.DrawLine(node.Position, parent.Position);
        }
    }

    private static IEnumerable<Transform> WithDescendants(Transform node) => node.Children.SelectMany(WithDescendants).Prepend(node);
}
