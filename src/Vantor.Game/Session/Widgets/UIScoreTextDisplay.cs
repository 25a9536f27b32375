/*
 * Switches the first child object on for a headshot and off for other hit types, both when the
 * property is set and at start for the authored value.
 */
using Vantor.Damage;

namespace Vantor.Session;

/// <summary>Shows its first child for headshots only.</summary>
public sealed class UIScoreTextDisplay : Component
{
    [Authored] internal DamageInfo.DamageHitType _damageHitType;

    public DamageInfo.DamageHitType DamageHitType
    {
        get => _damageHitType;
        set
        {
            _damageHitType = value;
            Transform[0].Object.SetActive(value == DamageInfo.DamageHitType.HEADSHOT);
        }
    }

    protected override void OnStarted() => DamageHitType = _damageHitType;
}
