/*
 * Ties each stored list type to the fixed name that it passes to NamedObject. The constructors
 * without parameters start with a new empty list.
 */
using Vantor.Foundation;
using static Vantor.Online.MobileUserRecordScriptableObject;

namespace Vantor.Online;

// The lists of the player's and the price record as they are kept in the settings, each under its name.

internal sealed class GameModeListObject(List<Utils.GameModeIndexPair> list) : NamedObject<List<Utils.GameModeIndexPair>>(list, "game_modes")
{
    public GameModeListObject() : this([])
    {
    }
}

internal sealed class WeaponListObject(List<WeaponPurchasedLevel> list) : NamedObject<List<WeaponPurchasedLevel>>(list, "weapons")
{
    public WeaponListObject() : this([])
    {
    }
}

/// <summary>
/// Has the same name as GameModeListObject but other elements, so the name alone doesn't tell which
/// type to read.
/// </summary>
internal sealed class CurrencyExchangeListObject(List<CurrencyExchange> list) : NamedObject<List<CurrencyExchange>>(list, "game_modes")
{
    public CurrencyExchangeListObject() : this([])
    {
    }
}

/// <summary>
/// Shares "weapons" with WeaponListObject in the same way; the two can't be kept side by side under
/// their names.
/// </summary>
internal sealed class WeaponExchangeListObject(List<WeaponExchange> list) : NamedObject<List<WeaponExchange>>(list, "weapons")
{
    public WeaponExchangeListObject() : this([])
    {
    }
}

internal sealed class AdvertPlacementDataListObject(List<AdvertPlacementData> list) : NamedObject<List<AdvertPlacementData>>(list, "ad_rewards")
{
    public AdvertPlacementDataListObject() : this([])
    {
    }
}
