/*
 * Creates the scene objects through which the game reaches its online services: backend, player
 * events, adverts and sign-in. Add gives them their assets from SharedRecords and
 * TrainingModes.All, so they work with the same assets as the holder that SharedRecords adds.
 * Sign-in is added last, when the other clients are already in place.
 */
using Vantor.Content.Modes;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;

namespace Vantor.Content.Levels;

/// <summary>The clients of the services. They are there from the start of a run to its end, before any scene asks for them.</summary>
internal static class OnlineClients
{
    /// <summary>
    /// Handed to the adverts client as its ad-finished event, so code that waits for the end of an
    /// advert has to use this same asset.
    /// </summary>
    public static readonly Asset<GameEvent> AdvertFinished = new(() => new());

    public static void Add()
    {
        new SceneObject("Backend").Add<PlayFabGameManager>(backend =>
        {
            backend._mobileGamePresets = TrainingModes.All;
            backend._mobileExpenseRecord = SharedRecords.Prices;
            backend._mobileUserRecord = SharedRecords.Player;
        });
        new SceneObject("Player events").Add<PlayFabEventManager>(events =>
        {
            events._userRecord = SharedRecords.Player;
            events._mobileGameRunTimeData = SharedRecords.RunTime;
            events._mobileGamePresetsData = TrainingModes.All;
        });
        new SceneObject("Adverts").Add<PlayFabAdsManager>(adverts =>
        {
            (adverts._mobileUserRecord, adverts._onAdFinishedGameEvent) = (SharedRecords.Player, AdvertFinished);
            adverts._interstitialAdPlacement = new() { AdUnitId = new() { Id = "interstitial", TestId = "test-interstitial" } };
            adverts._rewardedAdPlacement = new() { AdUnitId = new() { Id = "rewarded", TestId = "test-rewarded" } };
        });
        Pages.Reminders.AddConsole();
        new SceneObject("Sign-in").Add<PlayFabAuthenticator>(login => login._runTimeData = SharedRecords.RunTime).Object.KeepAcrossLoads();
    }
}
