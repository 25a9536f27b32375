/*
 * Supplies factors for look input, worked out anew at each read, so a change of device, weapon or
 * aim shows at once. Both derived classes override the getter alone: a value assigned to them
 * lands in the base property and doesn't alter what they return.
 */
using Vantor.Game.Runtime.Data;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Player;

/// <summary>A factor on look input.</summary>
public interface ISensitivityProvider
{
    float Sensitivity { get; }
}

public class SensitivityProvider : ISensitivityProvider
{
    public virtual float Sensitivity { get; set; } = 1;
}

/// <summary>The player's own sensitivity, less while aiming through a sight.</summary>
public sealed class PlayerSensitivityProvider(PlayerController player) : SensitivityProvider
{
    public override float Sensitivity
    {
        get
        {
            // A gamepad has settings of its own.
            if (InputMaster.Instance.LastInputType == InputMaster.InputManagerType.Controller) return 1;
            // With a hipfire sensitivity of 2 and a scope factor of 0.5, aiming gives 1. Without a
            // weapon in hand the hipfire value stands.
            var sensitivity = SingletonParameters.Game.HipfireSensitivity;
            return PlayerState.ADSActive && player.GunSelection.ActiveWeapon is { } weapon
                ? sensitivity * weapon.Parameters.attachment.scopeSensitivity
                : sensitivity;
        }
    }
}

public sealed class GyroSensitivityProvider : SensitivityProvider
{
    public override float Sensitivity
    {
        get
        {
            // The aimed value scales the plain one: 3 and 0.5 give 1.5.
            var settings = MobileScriptableObjectHolder.Settings;
            return PlayerState.ADSActive ? settings.GyroSensitivity * settings.GyroAdsSensitivity : settings.GyroSensitivity;
        }
    }
}
