/*
 * Reads its keys from the preferences when the first instance is created, then keeps that instance
 * across scene loads as GM. A later instance destroys its object before it reads anything, so
 * Controller works from one set. These keys are apart from the table of KeyBindingManager; a key
 * bound there changes nothing here.
 */
namespace Vantor.Player;

/// <summary>The keys of the first keyboard controls, each stored by its name under a setting of its own.</summary>
public sealed class GameManager : Component
{
    private static readonly PerRun<GameManager?> _instance = new(() => null);

    public static GameManager? GM => _instance.Value.OrNone();

    public Key Jump { get; set; }
    public Key Forward { get; set; }
    public Key Backward { get; set; }
    public Key Left { get; set; }
    public Key Right { get; set; }
    public Key Crouch { get; set; }
    public Key Fire { get; set; }
    public Key Fire2 { get; set; }
    public Key ADS { get; set; }
    public Key Reload { get; set; }
    public Key Sprint { get; set; }

    protected override void OnCreated()
    {
        if (GM.IsAlive())
        {
            Object.Destroy();
            return;
        }
        _instance.Value = this;
        Object.KeepAcrossLoads();
        Jump = Read("Button_Jump", Key.Space);
        Forward = Read("Button_Forward", Key.W);
        Backward = Read("Button_Backward", Key.S);
        Left = Read("Button_Left", Key.A);
        Right = Read("Button_Right", Key.D);
        Crouch = Read("Button_Crouch", Key.LeftControl);
        // The spelling is part of the stored name; under another, a saved key would be missed and
        // Mouse0 used.
        Fire = Read("Button_Primairy Fire", Key.Mouse0);
        Fire2 = Read("Button_Secundairy Fire", Key.Mouse2);
        ADS = Read("Button_Scope", Key.Mouse1);
        Reload = Read("Button_Reload", Key.R);
        Sprint = Read("Button_Sprint", Key.LeftShift);
    }

    /// <summary>
    /// TryParse accepts bare numbers too, so IsDefined turns away those that match no key.
    /// </summary>
    private static Key Read(string setting, Key usual) => Enum.TryParse<Key>(Preferences.GetText(setting), out var key) && Enum.IsDefined(key) ? key : usual;
}
