/*
 * Reads eleven key bindings once, when GameManager is created, and moves an object by five of
 * them. GameManager keeps the first living instance in a value shared through GM; Controller asks
 * GM in each frame and stands still while there is none. Listener depends on neither: it polls
 * KeyBindingManager and flips one box for each direction.
 */
namespace Vantor.Player;

/// <summary>Keys of an earlier keyboard-only game, read from settings that nothing writes any more.</summary>
public sealed class GameManager : Component
{
    private static readonly PerRun<GameManager?> _instance = new(() => null);

    public static GameManager? GM => _instance.Value.OrNone();

    public Key Jump { get; private set; }
    public Key Forward { get; private set; }
    public Key Backward { get; private set; }
    public Key Left { get; private set; }
    public Key Right { get; private set; }
    public Key Crouch { get; private set; }
    public Key Fire { get; private set; }
    public Key Fire2 { get; private set; }
    public Key ADS { get; private set; }
    public Key Reload { get; private set; }
    public Key Sprint { get; private set; }

    protected override void OnCreated()
    {
        // The first living manager wins: a later one destroys its own object and returns before it
        // can replace the instance or read keys.
        if (GM.IsAlive() && GM != this)
        {
            Object.Destroy();
            return;
        }
        _instance.Value = this;
        Object.KeepAcrossLoads();
        Jump = Read("Jump", Key.Space);
        Forward = Read("Forward", Key.W);
        Backward = Read("Backward", Key.S);
        Left = Read("Left", Key.A);
        Right = Read("Right", Key.D);
        Crouch = Read("Crouch", Key.LeftControl);
        // The text is part of the setting's name, "Button_Primairy Fire", so changing a letter
        // reads a different setting.
        Fire = Read("Primairy Fire", Key.Mouse0);
        Fire2 = Read("Secundairy Fire", Key.Mouse2);
        ADS = Read("Scope", Key.Mouse1);
        Reload = Read("Reload", Key.R);
        Sprint = Read("Sprint", Key.LeftShift);
    }

    /// <summary>
    /// A missing or unknown name gives the usual key. Parsing is case-sensitive: for Reload, "E"
    /// gives Key.E, but "e" falls back to Key.R.
    /// </summary>
    private static Key Read(string name, Key usual) => Enum.TryParse<Key>(Preferences.GetText($"Button_{name}"), out var key) ? key : usual;
}

/// <summary>Moves its object by those keys, half a metre a frame.</summary>
public sealed class Controller : Component
{
    private const float Step = 0.5f;

    protected override void OnUpdate()
    {
        if (GameManager.GM is not { } keys) return;
        // Directions follow the world's axes, not the object's, and add up: Forward with Right
        // moves 0.5 along both Z and X, about 0.71 in all, while opposite keys cancel out.
        var way = Vector3.Zero;
        if (Engine.Keyboard.IsDown(keys.Forward)) way += Vector3.UnitZ;
        if (Engine.Keyboard.IsDown(keys.Backward)) way -= Vector3.UnitZ;
        if (Engine.Keyboard.IsDown(keys.Left)) way -= Vector3.UnitX;
        if (Engine.Keyboard.IsDown(keys.Right)) way += Vector3.UnitX;
        // Counts only in the frame of the press, so holding the key lifts the object once, by 0.5.
        if (Engine.Keyboard.WentDown(keys.Jump)) way += Vector3.UnitY;
        if (way != Vector3.Zero) Transform.Position += way * Step;
    }
}

/// <summary>Shows and hides four objects by the keys of the four directions.</summary>
public sealed class Listener : Component
{
    [Authored] internal SceneObject box1 = null!, box2 = null!, box3 = null!, box4 = null!;

    protected override void OnUpdate()
    {
        Toggle(KeyAction.up, box1);
        Toggle(KeyAction.down, box2);
        Toggle(KeyAction.left, box3);
        Toggle(KeyAction.right, box4);
    }

    private static void Toggle(KeyAction action, SceneObject box)
    {
        if (KeyBindingManager.GetKeyDown(action)) box.SetActive(!box.ActiveSelf);
    }
}
