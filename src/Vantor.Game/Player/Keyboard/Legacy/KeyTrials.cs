namespace Vantor.Player;

/// <summary>Tries out the keys of the <see cref="GameManager"/>: its object takes a step in every frame in which one is held.</summary>
public sealed class Controller : Component
{
    private const float Step = 0.5f;

    protected override void OnUpdate()
    {
        if (GameManager.GM is not { } keys) return;
        Transform.Position += Step * new Vector3(Axis(keys.Left, keys.Right), Keyboard.WentDown(keys.Jump) ? 1 : 0, Axis(keys.Backward, keys.Forward));
    }

    private static float Axis(Key negative, Key positive) => (Keyboard.IsDown(positive) ? 1 : 0) - (Keyboard.IsDown(negative) ? 1 : 0);
}

/// <summary>Tries out the keys for the four directions: each shows or hides a box.</summary>
public sealed class Listener : Component
{
    [Authored] internal SceneObject? box1, box2, box3, box4;

    protected override void OnUpdate()
    {
        Switch(box1, KeyAction.up);
        Switch(box2, KeyAction.down);
        Switch(box3, KeyAction.left);
        Switch(box4, KeyAction.right);
    }

    private static void Switch(SceneObject? box, KeyAction action)
    {
        if (box.IsAlive() && KeyBindingManager.GetKeyDown(action)) box.SetActive(!box.ActiveSelf);
    }
}

/// <summary>What is left of the first page for keys; it assigns none.</summary>
public sealed class MenuScript : Component
{
    public void StartAssignment(string keyName) { }

    public void SendText(Label text) { }

    public IEnumerator<Wait> AssignKey(string keyName) { yield break; }

    public IEnumerator<Wait> WaitForKey()
    {
        while (!Keyboard.AnyWentDown) yield return Wait.Frame;
    }
}
