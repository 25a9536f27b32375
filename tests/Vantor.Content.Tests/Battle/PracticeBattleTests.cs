using System.Numerics;
using Vantor.Battle;
using Vantor.Content.Battle;
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Frontend;
using Vantor.Gallery;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Services;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Weapons;
using static Vantor.Frontend.MobileMainMenuController;

namespace Vantor.Content.Tests;

/// <summary>Battles inside the game, against the practice partner.</summary>
public sealed class PracticeBattleTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    public static TheoryData<string> Modes => [.. BattleRecords.Modes.Select(static mode => GameCodes.ModeKey(mode.Codes.First())!)];

    private static BattleModePlayData Battle => BattleRecords.Play;
    private static GunFunctionality Weapon => Duel.Session!.Player!.GunSelection.ActiveWeapon!;

    public void Dispose() => _folder.Dispose();

    [Theory]
    [MemberData(nameof(Modes))]
    public void Every_battle_mode_is_fought_to_its_end(string mode)
    {
        using var visit = Visit(mode);
        EnterLevel(visit);
        Assert.InRange(Weapon.CurrentAmmo, 30, 100);
        visit.Autoplay(Hand.Usual, until: static () => SharedRecords.RunTime.Value.EndPlay);
        visit.Until(static () => Battle.IsSettled, atMost: 35);

        Assert.Equal("Practice partner", Battle.OtherPlayer.Nickname);
        Assert.InRange(Battle.LocalPlayer.Score / (float)Battle.OtherPlayer.Score, 0.6f, 12);
        Assert.Equal(0, GunFiring.NumberOfFirstShots);
    }

    [Theory]
    [InlineData("click-figures")]
    [InlineData("flick-single")]
    public void Scores_and_surrender_do_not_wait_for_a_player_who_has_to_begin_the_session(string mode)
    {
        using var visit = Visit(mode);
        EnterLevel(visit);
        Assert.Equal((GameController.GameStatus.NOT_STARTED, true), (Duel.Session!.Status, visit.Shows("Practice partner")));
        visit.Seconds(10);
        visit.Press(Key.Escape);
        Assert.Equal((GameController.GameStatus.NOT_STARTED, UIElementID.MobileSurrender), (Duel.Session.Status, MenuVisit.Shown));
        Scenes.Find<BattleModeSurrenderButtonController>()!.Surrender();
        visit.Until(static () => Battle.IsSettled);
    }

    [Fact]
    public void The_partner_has_its_rows_for_every_battle_mode()
    {
        using var visit = new MenuVisit(_folder);
        var table = PartnerTable.Read();
        Assert.All(BattleRecords.Data.Value.BattleWeaponInfoList, weapon => Assert.True(
            Enumerable.Range(0, BattleProtocol.Difficulties).All(difficulty => table.ContainsKey(((Vector2)weapon.GameModeCodeIndexPair, difficulty))),
            $"\"bench/modes --partner {weapon.GameModeCode}\" writes them."));
    }

    [Theory]
    [InlineData("a-click-bounce-1")]
    [InlineData("a-click-bounce-2")]
    [InlineData("a-click-goalkeeper-1")]
    [InlineData("a-click-goalkeeper-2")]
    [InlineData("a-flick-single-1")]
    [InlineData("a-flick-single-2")]
    [InlineData("a-flick-wall-1")]
    [InlineData("a-flick-wall-2")]
    public void A_beginner_is_a_match_for_the_partner_of_rating_0(string code)
    {
        using var table = new StreamReader(typeof(PartnerTable).Assembly.GetManifestResourceStream(PartnerTable.FileName)!);
        var (partner, beginner) = (PartnerTable.Parse(table.ReadToEnd())[code], Hand.Weak with { IsBeginner = true });

        var score = Enumerable.Range(1, 6).AsParallel().Average(seed => Trial.Play(code, beginner, (uint)seed, asBattle: true).Stats.score);

        Assert.Equal(0, (score - partner.Weak.Score) / (partner.Usual.Score - partner.Weak.Score), 0.25);
    }

    [Fact]
    public void No_target_may_appear_behind_the_scores()
    {
        using var visit = Visit();
        EnterLevel(visit);
        var plate = Scenes.Find<BattleModeHUDView>()!.GetInChildren<SeeThroughPlate>()!._plate.Rect.ScreenRect;
        var corner = Camera.Main!.ScreenToWorld(new Vector3(plate.Position + Vector2.One, 100));

        Assert.False(Scenes.Find<ScreenPositionValidator>()!.IsPositionValid(corner));
    }

    [Fact]
    public void The_second_half_of_a_double_click_calls_no_search_off()
    {
        using var visit = Visit();
        visit.Click("Battle");
        visit.Input.PlaceMouse(visit.Interface.FindPlace("Cancel")!.Value);
        visit.Input.SetMouseButton(MouseButton.Left, true);
        visit.Input.SetMouseButton(MouseButton.Left, false);
        visit.Frames();
        Assert.Equal(UIElementID.MobileBattleModeMenu, MenuVisit.Shown);
        visit.Click("Cancel");
        Assert.Equal(UIElementID.MobileMenuHome, MenuVisit.Shown);
    }

    [Fact]
    public void The_pause_key_offers_to_surrender_and_stops_nothing()
    {
        using var visit = Visit();
        EnterLevel(visit);
        visit.Press(Key.Escape);
        Assert.Equal(UIElementID.None, MenuVisit.Shown);

        Scenes.Find<FPSCheckerController>(includeInactive: true)!.Popup();
        Screen.IsFullScreen = true;
        visit.Frames();
        Screen.IsFullScreen = false;
        visit.Seconds(10);
        Assert.Equal(UIElementID.None, MenuVisit.Shown);

        visit.Press(Key.Escape);
        Assert.Equal((UIElementID.MobileSurrender, 1, false), (MenuVisit.Shown, Time.Scale, Pointer.IsCaptured));
        visit.Press(Key.Escape);
        Assert.Equal((UIElementID.None, true), (MenuVisit.Shown, Pointer.IsCaptured));
    }

    [Fact]
    public void A_clock_that_is_set_hurries_no_battle()
    {
        using var visit = Visit();
        EnterLevel(visit);
        for (var day = 0; day < 3; day++)
        {
            visit.Run.Clock.Start += TimeSpan.FromDays(1);
            visit.Seconds(1);
        }
        Assert.Equal((false, -1), (Battle.IsSettled, Battle.OtherPlayer.BestScore));
    }

    [Fact]
    public void The_end_page_settles_once_and_leaves_no_results_behind()
    {
        using var visit = Visit();
        EnterLevel(visit);
        var (gold, offers) = (SharedRecords.Player.Value.TotalCoins, 0);
        Bus.Listen<AdvertPlacementData>(EventNames.ON_ADVERT_POPUP, _ => offers++);
        Scenes.Find<BattleModeController>()!.Surrender();
        visit.Until(static () => Battle.IsSettled && !BackendClient.IsBusy);
        visit.Frames();
        var (reward, result) = (Scenes.Find<MobileAdvertMenuController>()!.Get<LayoutRect>()!.ScreenRect, Scenes.Find<BattleModeEndScreenView>()!);
        Assert.All([result.Get<Label>()!, result._localPlayerScore], label => Assert.False(reward.Overlaps(label.Rect.ScreenRect)));
        Assert.True(visit.Shows("That is yours to keep.\nFive seconds of advice add 25 more."));
        MenuController.Instance!.DisableAllPopupElements();
        Instance!.SwitchCanvas(MainMenuCanvas.Settings);
        Instance.ButtonBack();
        visit.Frames();
        Assert.Equal((true, 1, gold + 10), (visit.Shows("Defeat"), offers, SharedRecords.Player.Value.TotalCoins));

        visit.Press(Key.Escape);
        Assert.Equal((UIElementID.MobileMenuHome, false, false), (MenuVisit.Shown, RealtimeClient.Current.IsConnected, SharedRecords.RunTime.Value.EndPlay));
    }

    [Fact]
    public void An_upgrade_from_the_locker_is_in_hand_in_the_next_battle()
    {
        using var visit = Visit();
        visit.Click("Weapons");
        visit.Seconds(0.5);
        Assert.True(visit.Shows($"{1.2:0.00}")); // with the comma of those who have it
        visit.Click("Upgrade");
        Assert.Equal((0, true), (SharedRecords.Player.Value.TotalCoins, visit.Shows("750")));
        visit.Click("Upgrade");
        Assert.Equal(UIElementID.MobileAdvertPopUp, MenuVisit.Shown);
        visit.Press(Key.Escape);
        visit.Press(Key.Escape);

        (SharedRecords.RunTime.Value.RunTimeSettingsData.RawSensitivity, SharedRecords.RunTime.Value.RunTimeSettingsData.Sensitivity) = (3, 1);
        EnterLevel(visit);
        Assert.Equal((32, 1.15f, 102), (Weapon.CurrentAmmo, Weapon.Parameters.reloadTime, Weapon.Parameters.weaponDamagePerBullet));
        Assert.Equal(3, SingletonParameters.Game.HipfireSensitivity);
    }

    [Fact]
    public void The_locker_stops_selling_at_level_ten()
    {
        using var visit = Visit(gold: 20_000);
        visit.Click("Weapons");
        visit.Seconds(0.5);
        for (var level = 1; level < 10; level++) visit.Click("Upgrade");
        Assert.Equal((false, true, 6500), (visit.Shows("Upgrade"), visit.Shows("48"), SharedRecords.Player.Value.TotalCoins));
    }

    [Fact]
    public void The_locker_sells_a_mode_and_nothing_for_a_weapon_that_changes_nothing()
    {
        using var visit = Visit();
        visit.Click("Weapons");
        visit.Seconds(0.5);
        visit.Click("Mantis");
        Assert.Contains(new Utils.GameModeIndexPair(1, Utils.TrainingSkills.Clicking), SharedRecords.Player.Value.PurchasedGameModes);
        Assert.Equal(1, Scenes.Find<MobileBattleWeaponMenuController>()!.SelectedIndex);

        Scenes.Find<MobileBattleWeaponMenuController>()!.TrySwitchWeapon(BattleRecords.Data.Value.BattleWeaponInfoList.FindIndex(static weapon => weapon.GameModeName == "Iron Ball"));
        visit.Frames();
        Assert.Equal((false, false, true), (visit.Shows("Upgrade"), visit.Shows("Damage per shot"), visit.Shows("Maxed out")));
    }

    [Fact]
    public void A_level_that_cannot_be_fetched_ends_the_battle()
    {
        using var visit = Visit();
        visit.Click("Battle");
        visit.Until(static () => Battle.Level is not null);
        SingletonParameters.Level.scene = "Missing";
        visit.Until(static () => MenuVisit.Shown == UIElementID.ErrorMessage, atMost: 12);
        Assert.Equal((MainMenuCanvas.Home, false), (Instance!.CurrentMainMenuCanvas, Scenes.Find<AsynchronousSceneLoader>()!.LevelLoadInProgress));
        visit.ExpectError("Missing");
        visit.ExpectError("The level can't be loaded");
    }

    [Theory]
    [InlineData(50, "C0 BETWEEN 0 AND 150")]
    [InlineData(10500, "C0 BETWEEN 10000 AND 10000")]
    public void Brackets_stay_within_the_ratings(int rating, string filter)
    {
        using var visit = new MenuVisit(_folder);
        Assert.Equal(filter, BattleModeManager.Instance!.GetSqlLobbyFilter(BattleModeManager.Bracket.BracketOne, rating));
    }

    [Theory]
    [InlineData("<size=900>Big</size>\n<b", "Bigb")]
    [InlineData("a\u202Eb\0", "ab")]
    [InlineData("abcdefghijklmnopqrstuvwxyz", "abcdefghijklmnopqrstuvwxy")]
    public void A_name_can_only_be_read(string sent, string shown) => Assert.Equal(shown, PlayerNames.Clean(sent));

    private static void EnterLevel(MenuVisit visit)
    {
        visit.Click("Battle");
        visit.Until(static () => Duel.Session is { Player: not null }, atMost: 20);
        visit.Frames();
    }

    private MenuVisit Visit(string mode = "click-wall", int gold = 500)
    {
        var economy = Duel.Owning(mode);
        economy.StartingGold = gold;
        var visit = new MenuVisit(_folder, economy: economy);
        visit.Until(static () => MenuVisit.Shown == UIElementID.MobileMenuHome && PlayFabAuthService.IsLoggedIn && !BackendClient.IsBusy);
        visit.Frames();
        return visit;
    }
}
