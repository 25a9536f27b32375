/*
 * Checks that DataFolder and Preferences keep their files whole when the disk, another program or
 * a bad name gets in the way. Each test works in its own folder, which every run made by NewRun is
 * pointed at. Trouble is staged by swapping the Create function of the run's storage, or by an
 * obstacle on disk that Soon clears from a second thread. The settings tests start one run after
 * another on the same folder, so what the later run finds must have come from the disk.
 */
namespace Vantor.Engine.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each case, so no two cases share a folder, and Dispose
    /// removes it afterwards.
    /// </summary>
    private readonly OwnFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    private TestRun NewRun() => new(new RunOptions { DataFolder = _folder });

    private static void Soon(Action act) => new Thread(() =>
    {
        // The delay lets the call under test meet the obstacle first, so it can succeed only by
        // trying again.
        Thread.Sleep(50);
        try
        {
            act();
        }
        catch (IOException)
        {
            // The test has failed and taken its folder away. Thrown on a thread, this would end every other test too.
        }
    }).Start();

    /// <summary>Fails like a full disk, or a plug that is pulled, after some of the bytes.</summary>
    private sealed class FailingFile(string path, int room) : FileStream(path, FileMode.Create, FileAccess.Write)
    {
        public override void Write(ReadOnlySpan<byte> buffer)
        {
            // Room caps the bytes that get through before the failure: 0 lets nothing pass, 1000 a
            // part, and int.MaxValue the whole buffer, so that even a complete write which ends in
            // an error must count as failed.
            base.Write(buffer[..Math.Min(room, buffer.Length)]);
            throw new IOException("No space left on device");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1000)]
    [InlineData(int.MaxValue)]
    public void A_save_that_stops_halfway_leaves_the_old_text(int room)
    {
        var old = new string('a', 5000);
        using var run = NewRun();
        Assert.True(DataFolder.TryWrite("texts/one.json", old));

        var files = run.Run.Storage.Files;
        // Kept so that the working function can be put back, to show that one failed save does not
        // block the next.
        var create = files.Create;
        files.Create = path => new FailingFile(path, room);
        Assert.False(DataFolder.TryWrite("texts/one.json", new string('b', 6000)));
        Assert.True(DataFolder.TryRead("texts/one.json", out var text));
        Assert.Equal(old, text);
        // The old file must be the only one left, so the half-written one has been cleared away.
        Assert.Single(Directory.GetFiles(Path.Combine(_folder, "texts")));

        files.Create = create;
        Assert.True(DataFolder.TryWrite("texts/one.json", "c"));
        Assert.True(DataFolder.TryRead("texts/one.json", out text));
        Assert.Equal("c", text);
    }

    [Fact]
    public void A_file_that_is_in_the_way_for_a_moment_costs_no_save_and_one_that_stays_is_waited_for_once()
    {
        using var run = NewRun();
        // On Linux only a folder keeps a file from its name.
        var obstacle = Directory.CreateDirectory(Path.Combine(_folder, "one.json"));
        // TryWrite has to be still trying when the folder disappears after some 50 ms.
        Soon(obstacle.Delete);
        Assert.True(DataFolder.TryWrite("one.json", "a"));

        // This folder stays, so every write to its name must fail in the end.
        Directory.CreateDirectory(Path.Combine(_folder, "two.json"));
        Assert.False(DataFolder.TryWrite("two.json", "a"));
        var before = Environment.TickCount64;
        // The first failure above is not timed, as it may include the full wait. The five after it
        // share 2000 ms, which they would overrun if each waited long again.
        for (var i = 0; i < 5; i++) Assert.False(DataFolder.TryWrite("two.json", "a"));
        Assert.InRange(Environment.TickCount64 - before, 0, 2000);
        // GetFiles does not list folders, so two.json is absent, and any leftover of the failed
        // saves would show up here.
        Assert.Equal(["one.json"], Directory.GetFiles(_folder).Select(Path.GetFileName));
    }

    [Fact]
    public void A_first_save_whose_new_file_is_taken_away_is_there_all_the_same()
    {
        using var run = NewRun();
        run.Run.Storage.Files.Create = path =>
        {
            var file = new FileStream(path, FileMode.Create);
            // The file ending in .new loses its name as soon as it is open, so there is nothing to
            // move into place afterwards. The save still has to get its text to one.json, and
            // files with other names are left alone.
            if (path.EndsWith(".new", StringComparison.Ordinal)) File.Delete(path);
            return file;
        };
        Assert.True(DataFolder.TryWrite("one.json", "a"));
        Assert.True(DataFolder.TryRead("one.json", out var text));
        Assert.Equal("a", text);
    }

    [Fact]
    public void A_file_that_another_program_has_to_itself_for_a_moment_is_read_after_that()
    {
        using var run = NewRun();
        Assert.True(DataFolder.TryWrite("one.json", "a"));
        // FileShare.None shuts out every other opener until the stream is disposed, so the read
        // has to outlast it.
        var scanner = new FileStream(Path.Combine(_folder, "one.json"), FileMode.Open, FileAccess.Read, FileShare.None);
        Soon(scanner.Dispose);
        Assert.True(DataFolder.TryRead("one.json", out var text));
        Assert.Equal("a", text);
    }

    [Theory]
    [InlineData("../stolen")]
    [InlineData("a/../../stolen")]
    [InlineData("/tmp/stolen")]
    [InlineData("")]
    [InlineData("a/")]
    [InlineData(".")]
    [InlineData("a\0b")]
    public void Names_that_leave_the_folder_are_refused(string name)
    {
        using var run = NewRun();
        // The names climb out, start at the root, are empty, name a folder or hold a null
        // character. For example, a/../../stolen goes one level down and two up, which ends beside
        // the folder. All three calls must answer false and not throw.
        Assert.False(DataFolder.TryWrite(name, "x"));
        Assert.False(DataFolder.TryRead(name, out _));
        Assert.False(DataFolder.Delete(name));
    }

    [Fact]
    public void Settings_outlive_the_run_and_keep_their_kind()
    {
        using (NewRun())
        {
            Preferences.SetInt("whole", 1);
            Preferences.SetFloat("number", 1);
            Preferences.SetFloat("small", 1e-7f);
            Preferences.SetText("text", "1");
            Preferences.SetInt("gone", 1);
            Preferences.Delete("gone");
            Preferences.SetInt("changed", 1);
            // A later value may be of another kind and replaces the earlier one completely.
            Preferences.SetText("changed", "now a text");
            // NaN must be ignored: the second run still reads the 1 set before.
            Preferences.SetFloat("number", float.NaN);
        }
        using (NewRun())
        {
            // Values are not converted between kinds. An int asked for as a float or a text yields
            // the fallback, and a float of 1 is not taken for an int even after a trip through the
            // file.
            Assert.Equal((1, 9f, "none"), (Preferences.GetInt("whole"), Preferences.GetFloat("whole", 9), Preferences.GetText("whole", "none")));
            Assert.Equal((9, 1f, "none"), (Preferences.GetInt("number", 9), Preferences.GetFloat("number"), Preferences.GetText("number", "none")));
            Assert.Equal((9, 9f, "1"), (Preferences.GetInt("text", 9), Preferences.GetFloat("text", 9), Preferences.GetText("text")));
            Assert.Equal((1e-7f, false, "now a text"), (Preferences.GetFloat("small"), Preferences.Has("gone"), Preferences.GetText("changed")));
        }
    }

    [Fact]
    public void Changed_settings_reach_the_disk_while_the_run_goes_on()
    {
        using var run = NewRun();
        Preferences.SetInt("key", 5);
        var file = Path.Combine(_folder, "preferences.json");
        // The run stays open throughout, so the file cannot come from a save at its end. The loop
        // allows up to 1000 frames, each with a pause of at least a millisecond.
        for (var i = 0; i < 1000 && !File.Exists(file); i++)
        {
            run.Frame();
            Thread.Sleep(1);
        }
        Assert.Contains("\"key\": 5", File.ReadAllText(file));
    }

    [Fact]
    public void Settings_that_make_no_sense_are_set_aside_for_defaults()
    {
        var file = Path.Combine(_folder, "preferences.json");
        // The closing brace is missing, so the file cannot be parsed.
        File.WriteAllText(file, "{\"key\": 5");
        using (NewRun())
        {
            Assert.False(Preferences.Has("key"));
            Preferences.SetInt("other", 1);
        }
        // The unreadable text is kept word for word under a second name, so new settings can be
        // saved without destroying it.
        Assert.Equal("{\"key\": 5", File.ReadAllText(file + ".unreadable"));
        Assert.Contains("other", File.ReadAllText(file));
    }
}
