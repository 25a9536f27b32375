/*
 * Checks what the local services keep in their folder from one run to the next, and what the
 * player is told when it is damaged, closed or lost. A restart is played by opening several runs
 * on the same OwnFolder, one after the other. Each must be disposed of before the next opens or a
 * file is touched, which is why many stand in a block of their own. The last tests use a single
 * run to cover the policy and tickets that run out.
 */
using Vantor.Content.Levels;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Online;
using Vantor.Records;
using Vantor.Services;
using Vantor.Session;
using static Vantor.Content.Tests.OnlineRun;

namespace Vantor.Content.Tests;

public sealed class LocalServicesTests : IDisposable
{
    private readonly OwnFolder _folder = new();

    private string DatabasePath => Path.Combine(_folder, LocalServices.DatabaseFile);

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void All_is_there_after_a_restart_also_without_the_local_records()
    {
        using (var first = new OnlineRun(_folder))
        {
            first.SignIn();
            Backend.RequestUpdateDisplayName("Asa");
            first.Load("qp-flick-spheres-1");
            PlayToTheEnd(first, score: 4321);
            // Sent in the last frame.
            Backend.RequestUnlockGameMode(CustomSpheres);
        }
        // Only the owner may read or write the secret. Windows has no such file modes, so the
        // check is left out there.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(_folder, DeviceSecret.FileName)));
        // Takes away the preferences and the local records, so whatever the second run knows must
        // come from the services' own files.
        File.Delete(Path.Combine(_folder, "preferences.json"));
        Directory.Delete(Path.Combine(_folder, "persistentData"), recursive: true);

        using var second = new OnlineRun(_folder);
        second.SignIn();
        // 400 is the starting 500 less 100 for the mode, so the purchase sent in the last frame
        // was stored.
        Assert.Equal(("Asa", 400, true), (UserRecord.NickName, UserRecord.TotalCoins, OwnsCustomSpheres));
        int? best = null;
        Backend.StartStep(MobileAPIHelper.RequestBestScore(AuthenticationUtility.GetUserID()!, "qp-flick-spheres-1", answer => best = answer?.user.score));
        second.Frames(3);
        Assert.Equal(4321, best);
    }

    [Fact]
    public void Edited_local_records_count_for_nothing_and_a_run_without_a_menu_loses_none()
    {
        using (var first = new OnlineRun(_folder))
        {
            first.SignIn();
            // The count of levels is to survive. The gold and the mode set below it are to give
            // way to what the services have on record.
            UserRecord.TrainingLevelsPlayed = 37;
            UserRecord.UpdateTotalCoins(99_999);
            UserRecord.PurchasedGameModes.Find(CustomSpheres.Equals)!.AvailableDifficulties[Utils.Difficulties.Custom] = true;
        }
        // Opens and closes without a login. If such a run wrote empty records on closing, the 37
        // would be lost.
        new OnlineRun(_folder).Dispose();

        using var third = new OnlineRun(_folder);
        third.SignIn();
        Assert.Equal((37, 500, false), (UserRecord.TrainingLevelsPlayed, UserRecord.TotalCoins, OwnsCustomSpheres));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(8192)]
    public void A_damaged_database_is_set_aside_and_the_player_is_told(int damagedFrom)
    {
        using (var first = new OnlineRun(_folder)) first.SignIn();
        var damaged = File.ReadAllBytes(DatabasePath);
        // Offset 0 destroys the SQLite header, while 8192 leaves it whole and spoils what lies
        // behind it. The file must be at least 16384 bytes long for the second case, or AsSpan
        // throws.
        damaged.AsSpan(damagedFrom, 8192).Fill(0x5A);
        File.WriteAllBytes(DatabasePath, damaged);

        using var menu = new MenuVisit(_folder);
        menu.Until(() => menu.Shows("Saved data is damaged"));
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("services.db.unreadable") && label.Text.Contains("start anew"));
        // The damaged file is kept byte for byte under the new name, while the login below already
        // works with a fresh database.
        Assert.Equal(damaged, File.ReadAllBytes(DatabasePath + ".unreadable"));
        Assert.True(PlayFabAuthService.IsLoggedIn);
        menu.Click("Okay");
        Assert.Equal(UIElementID.MobileMenuHome, MenuVisit.Shown);
    }

    [Theory]
    [InlineData(LocalServices.DatabaseFile, "Nothing can be saved")]
    [InlineData(DeviceSecret.FileName, "Nothing can be saved")]
    [InlineData("create trigger full_disk before insert on ticket begin select raise(abort, 'the disk is full'); end", "Nothing can be saved")]
    [InlineData("insert into schema_step values (99)", "Update the game")]
    public async Task A_sound_account_that_cannot_be_used_stays_and_the_player_is_told_why(string fileOrChange, string title)
    {
        using (var first = new OnlineRun(_folder)) first.SignIn();
        // The theory passes either a file name or an SQL statement. A statement joined to the
        // folder names no existing file, so it goes to the other branch.
        if (Path.Combine(_folder, fileOrChange) is var file && File.Exists(file))
        {
            // As good as one that is closed to the user, and closed to root too.
            File.Delete(file);
            Directory.CreateDirectory(file);
        }
        else
        {
            await using var database = await SqliteDatabase.Open(DatabasePath);
            // Execute takes a formattable string, so the plain text is wrapped as one without
            // arguments. Braces in a statement would be read as placeholders.
            await database.Write(sql => sql.Execute(System.Runtime.CompilerServices.FormattableStringFactory.Create(fileOrChange)));
        }

        using var menu = new MenuVisit(_folder);
        menu.Until(() => menu.Shows(title));
        menu.Click("Okay");
        // Leaves time for further login attempts, none of which may succeed or open the message
        // again over the home menu.
        menu.Seconds(5);
        Assert.Equal((UIElementID.MobileMenuHome, false), (MenuVisit.Shown, PlayFabAuthService.IsLoggedIn));
        // Asking for something that needs the account gives the reason again instead of failing
        // silently.
        menu.Click("Free gold");
        Assert.True(menu.Shows(title));
        // The database is sound, so it must not be set aside as a damaged one would be.
        Assert.Empty(Directory.GetFiles(_folder, "*.unreadable"));
        if (title == "Nothing can be saved") menu.ExpectError(title, times: 2);
    }

    [Theory]
    [InlineData(DeviceSecret.FileName)]
    [InlineData(LocalServices.DatabaseFile)]
    public void Who_has_lost_their_account_is_told_once_and_which_file_brings_it_back(string file)
    {
        const string news = "This is a new account";
        var (path, copy) = (Path.Combine(_folder, file), Path.Combine(_folder, "copy"));
        // The first start in an empty folder also makes a new account, but nothing was lost, so
        // there is no news.
        Assert.False(IsTold());
        File.Move(path, copy);
        Assert.True(IsTold());
        Assert.False(IsTold());
        // The starts in between have made a new file at this path, hence the overwrite. With the
        // old one back, the old account is found again.
        File.Move(copy, path, overwrite: true);
        Assert.False(IsTold());

        // Runs a whole visit and closes it before returning, so the files are free to be moved
        // between two calls.
        bool IsTold()
        {
            using var menu = new MenuVisit(_folder);
            menu.Until(() => PlayFabAuthService.IsLoggedIn);
            menu.Frames();
            return menu.Shows(news) && Scenes.FindAll<Label>().Exists(label => label.Text.Contains($"a copy of {file}"));
        }
    }

    [Fact]
    public void Offline_the_menu_has_the_stored_values_and_catches_up_within_seconds()
    {
        using (var first = new OnlineRun(_folder))
        {
            first.SignIn();
            first.Outcome((ok, error) => Backend.RequestUnlockGameMode(CustomSpheres, ok, error));
        }
        // Goes through Run.Current because menu cannot be used inside its own initializer.
        using var menu = new MenuVisit(_folder, () => Run.Current.Web.IsOffline = true);
        menu.Seconds(7);
        Assert.Equal((UIElementID.MobileMenuHome, 400, true), (MenuVisit.Shown, UserRecord.TotalCoins, OwnsCustomSpheres));
        // Seven seconds offline may leave only one warning, however often the login is tried.
        Assert.Single(menu.Warnings, warning => warning.Contains("authentication"));
        menu.Web.IsOffline = false;
        menu.Until(() => PlayFabAuthService.IsLoggedIn && !BackendClient.IsBusy, atMost: 3);

        // The gift is paid, but its answer is lost on the way.
        var origin = menu.Web.Origin(APIConstants.EndPoints.BackOffice);
        var service = origin.Service!;
        // The real service still does its work and pays. Only its answer is replaced, so the
        // client takes the request for failed.
        origin.Service = call => service(call).ContinueWith(_ => WebResponse.Unreachable("Lost"), TaskScheduler.Default);
        Backend.RequestDailyFreeGold();
        // Put back right after the request, so only a call already handed over is affected and the
        // following ones get through.
        origin.Service = service;
        // 400 + 200 = 600. The client must find out about the gift by itself, as nothing here asks
        // again.
        menu.Until(() => UserRecord.TotalCoins == 600, atMost: 3);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_run_that_begins_with_a_level_posts_only_when_the_policy_is_accepted(bool isAccepted)
    {
        using var run = new OnlineRun();
        SharedRecords.RunTime.Value.AcceptedPolicy = isAccepted;
        run.Load("qp-flick-spheres-1");
        PlayToTheEnd(run, score: 4321);

        // Without the policy no score goes out, and the play counts as offline. The score is shown
        // on screen in both cases.
        Assert.Equal(isAccepted ? 2 : 0, run.Calls.Count(call => call.Fields.ContainsKey("Value")));
        Assert.Equal(!isAccepted, MobileScriptableObjectHolder.Instance!.PlayWasOffline);
        run.Until(() => Scenes.FindAll<Label>().Exists(label => label.Text == "4 321"));
    }

    [Fact]
    public void A_ticket_that_has_run_out_costs_neither_a_session_nor_a_purchase()
    {
        using var run = new OnlineRun();
        run.SignIn();
        run.Load("qp-flick-spheres-1");
        LeaveOpenForDays();
        PlayToTheEnd(run, score: 4321);
        // The ticket ran out in the middle of the level, yet the session's 25 still arrives.
        run.Until(static () => UserRecord.TotalCoins == 525);
        // One login at the start and one to renew the ticket. More would mean that several calls
        // had each renewed it.
        Assert.Equal((2, false), (run.Calls.Count(static call => call.Path == ServicePaths.DeviceLogin), MobileScriptableObjectHolder.Instance!.PlayWasOffline));

        LeaveOpenForDays();
        Assert.Equal("success", run.Outcome(static (ok, error) => Backend.RequestUnlockGameMode(CustomSpheres, ok, error)));
        Assert.Equal(425, UserRecord.TotalCoins);

        // Moves the clock on by three days without playing any frames, as if the game had been
        // left open.
        static void LeaveOpenForDays() => Run.Current.Clock.Start += TimeSpan.FromDays(3);
    }

    /// <summary>
    /// Expects a loaded level with a GameController, and returns when the menu scene is active
    /// again.
    /// </summary>
    private static void PlayToTheEnd(GameRun run, int score)
    {
        var session = Scenes.Find<GameController>()!;
        run.Frames(5);
        run.Press(Key.Mouse0);
        // The score is added only once the session has started, and as a float, the type this
        // event is sent with.
        run.Until(() => session.Status == GameController.GameStatus.STARTED);
        Bus.Send(EventNames.ADD_SCORE, (float)score);
        session.EndGame(postScore: true);
        run.Until(() => Scenes.Active.Name == MobileScriptableObjectHolder.MenuScene);
    }
}
