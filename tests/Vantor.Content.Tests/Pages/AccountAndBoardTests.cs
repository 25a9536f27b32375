using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Pages;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Menus;
using Vantor.Online;
using Vantor.Services;
using Vantor.UI;
using static Vantor.Menus.RankContent;

namespace Vantor.Content.Tests;

public sealed class AccountAndBoardTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Theory]
    [InlineData(0, Ranks.UnRanked, Ranks.Beginner_I, Bracket.UnRanked)]
    [InlineData(100, Ranks.Beginner_I, Ranks.Beginner_II, Bracket.Beginner)]
    [InlineData(300, Ranks.Beginner_III, Ranks.Advanced_I, Bracket.Beginner)]
    [InlineData(301, Ranks.Advanced_I, Ranks.Advanced_II, Bracket.Advanced)]
    [InlineData(2100, Ranks.Master_III, Ranks.Legend, Bracket.Master)]
    [InlineData(9000, Ranks.BigBoss, Ranks.BigBoss, Bracket.Legend)]
    public void Both_ends_of_a_range_belong_to_its_rank(int rating, Ranks rank, Ranks next, Bracket bracket)
    {
        using var run = new TestRun();
        var table = RankTable.Content.Value;
        Assert.Equal((rank, next, bracket), (table.GetRankInfo(rating).Rank, table.GetNextRankInfo(rating).Rank, table.GetBracketInfo(rating).Bracket));
    }

    [Theory]
    [InlineData("US", "united-states")]
    [InlineData("GW", "guineabissau")]
    [InlineData("TT", "trinidad-and-tobago")]
    [InlineData("ZZ", "unknown")]
    [InlineData("<b>", "unknown")]
    public void A_flag_is_found_by_its_country_s_name(string code, string name)
    {
        using var run = new TestRun();
        Assert.Equal(name, RankTable.Content.Value.GetCountryFlag(code)!.Name);
    }

    [Fact]
    public void A_name_is_cleaned_sent_and_shown_and_a_refused_one_is_taken_back()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Account");
        var view = Scenes.Find<MobileAccountMenuView>()!;
        view._inputField.Text = "a٣b!";
        Assert.Equal(("ab", false), (view._inputField.Text, view._submit.Interactable));
        view._inputField.BeginEditing();
        menu.Press(Key.Return);
        Assert.False(menu.Shows("That name is not allowed."));
        view._inputField.BeginEditing();
        view._inputField.Text = "Northbyte";
        menu.Press(Key.Return);
        Assert.True(menu.Shows("Your name is changed."));

        menu.Web.IsOffline = true;
        view._inputField.Text = "Southbit";
        menu.Click("Submit");
        Assert.Equal(("Northbyte", true), (view._inputField.Text, menu.Shows("This needs a connection.")));
        menu.Click("Close");
        Assert.True(menu.Shows("Northbyte"));
    }

    [Fact]
    public void The_board_has_a_gap_after_the_top_hundred_and_comes_back_with_the_connection()
    {
        using var menu = new MenuVisit(_folder);
        // The older account comes first, so the player who signs in last stands last.
        for (var i = 0; i < 115; i++)
            BackendClient.Send(BackendCalls.CustomIdLogin(new(PayloadParts.Profile, "DE"), $"{i:D40}"), null, error => Assert.Fail(error.Report()));
        BackendClient.Send(BackendCalls.CustomIdLogin(new(PayloadParts.Profile, "DE"), new string('z', 40)),
            login => (BackendClient.Ticket, PlayFabAuthService.PlayFabId) = (login.SessionTicket, login.PlayerId), null);
        menu.Frames();
        menu.Click("Leaderboard");
        var card = Scenes.Find<MobileLeaderBoardCard>()!;
        Assert.Equal("117", card._userIndex._positionText.Text);
        Assert.Equal(["100", "gap", "107"], Places().Skip(99).Take(3));
        for (var i = 0; i < 30; i++) menu.Press(Key.DownArrow);
        Assert.True(menu.Shows("30") && !menu.Shows("2"));

        // A server nearby answers a frame after the page has opened.
        var list = card._content.GetInParents<ControllerUIEventScrollFollow>()!.Object;
        list.SetActive(false);
        list.SetActive(true);
        menu.Frame();
        card.UpdateView();
        menu.Frames();
        for (var i = 0; i < 10; i++) menu.Press(Key.DownArrow);
        Assert.True(menu.Shows(Focus.Selected!.Get<MobileLeaderBoardIndex>()!._positionText.Text), "The focus is out of sight.");

        menu.Web.IsOffline = true;
        card.UpdateCard();
        menu.Frames();
        Assert.Equal((0, true), (Places().Count(), menu.Shows("This needs a connection.")));
        menu.Web.IsOffline = false;
        menu.Seconds(3);
        Assert.Equal(112, Places().Count());

        IEnumerable<string> Places() =>
            Enumerable.Range(0, card._content.Transform.ChildCount).Select(i => card._content.Transform[i].Object.Get<MobileLeaderBoardIndex>()?._positionText.Text ?? "gap");
    }

    /// <summary>A mode that was renamed or got another code would report nothing, or to another's board.</summary>
    [Fact]
    public void Each_of_the_forty_boards_is_that_of_its_mode()
    {
        using var run = new TestRun(new RunOptions { Game = Catalogue.Korvex });
        var presets = TrainingModes.All.Value;
        Assert.Equal(40, GooglePlayLeaderboards.All.Count);
        Assert.All(GooglePlayLeaderboards.All, board =>
        {
            var (skill, mode, difficulty) = presets.FindPreset(board.Id)!.Value;
            Assert.Equal(board.Id, GooglePlayLeaderboards.GetLeaderboardId(skill.ToString(), presets.GetPresetLevelData(skill, mode).Name, difficulty.ToString()));
        });
    }

    [Fact]
    public void The_games_service_signs_in_after_the_policy_and_no_reported_number_gets_onto_a_board()
    {
        using var menu = new MenuVisit(_folder, hasAccepted: false);
        var games = Scenes.Find<GooglePlayManager>()!;
        Assert.Equal((false, true), (games.IsAuthenticated, SignInEvents.IsAnswerAwaited));
        menu.Click("I agree");
        menu.Click("Accept");
        Assert.Equal((true, UIElementID.MobileMenuHome), (games.IsAuthenticated, MenuVisit.Shown));

        menu.Click("Train");
        menu.Click("Clicking");
        Bus.Send(EventNames.ON_MOBILE_SCORE, 999_999);
        menu.Click("Ranking");
        Assert.True(menu.Shows("Sphere clash – Easy") && menu.Shows("Nobody has a score here yet."));
        menu.Click("All leaderboards");
        menu.Click("Flicking: Quick Spheres – Hard");
        Assert.True(menu.Shows("Quick Spheres – Hard"));
    }

    [Fact]
    public void The_first_purchase_is_no_gain_to_the_purse()
    {
        using var menu = new MenuVisit(_folder);
        menu.Click("Train");
        SharedRecords.Player.Value.ModifyTotalCoins(-50);
        menu.Frames(2);
        Assert.Equal(MobileTotalCoinDisplay.Spend, Scenes.Find<MobileTotalCoinDisplay>()!._animator!.CurrentState);
    }
}
