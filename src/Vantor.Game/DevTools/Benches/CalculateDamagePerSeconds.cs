using Vantor.Parameters;

namespace Vantor.DevTools;

/// <summary>Logs for each weapon of the request the damage that its rate, magazine and reload time would give it.</summary>
public sealed class CalculateDamagePerSeconds : Component
{
    /// <summary>None for those in force.</summary>
    [Authored] public SingletonParameters? parameters;
    internal float _lastCalculateddamagePerHour;

    public void Calculate()
    {
        var request = (parameters.OrNone() ?? SingletonParameters.Instance).Parameters;
        var number = 0;
        foreach (var weapon in request.weapons)
        {
            var rate = weapon.triggerMode == "Continuous" ? weapon.energyBurnRate * 60 : weapon.rateOfFire;
            _lastCalculateddamagePerHour = Utils.CalculateDamageFromWeaponParameters(weapon.currentAmmo, rate, weapon.reloadTime, request.levelInfo.withAmmo);
            Log.Info(FormattableString.Invariant(
                $"CalculateDamagePerSeconds >> weapon {weapon.name} nr{++number}: Damage Per Hour = {_lastCalculateddamagePerHour}"));
        }
    }
}
