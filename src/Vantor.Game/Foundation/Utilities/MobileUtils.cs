/*
 * Holds the states of an advert option and the sides and results of a battle, and opens the
 * configured store link; HasStoreLink tells beforehand whether the browser can open it.
 */
namespace Vantor.Foundation;

public static partial class MobileUtils
{
    public enum AdvertOptionState
    {
        CanView,
        Viewing,
        HasViewed,
    }

    public enum BattleModePlayerType
    {
        Player,
        Opponent,
    }

    public enum BattleModeResult
    {
        Win,
        Lost,
        Draw,
        None,
    }

    public static bool HasStoreLink => Browser.CanOpen(Configuration.Current.StoreLink);

    /// <summary>Opens the game's page in its store, if it has one.</summary>
    public static void OpenStoreLink() => Browser.Open(Configuration.Current.StoreLink);
}
