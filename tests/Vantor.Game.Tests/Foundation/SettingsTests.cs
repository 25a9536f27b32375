/*
 * Checks what the game keeps between runs and how it reads it back: volumes, settings shown in
 * other units, named text files, encrypted texts and numbers written as text. Tests that touch
 * storage work inside a run with a data folder, and the volume test opens two runs in turn on one
 * folder to act out a restart. The encryption and parsing tests need no run.
 */
using System.Globalization;
using System.Security.Cryptography;

namespace Vantor.Foundation.Tests;

public sealed class SettingsTests
{
    private const string PassPhrase = "abcdefgh1234567";
    private const string IV = "AAECAwQFBgcICQoLDA0ODw==";

    [Fact]
    public void Volumes_act_at_once_and_are_there_after_a_restart()
    {
        using var folder = new OwnFolder();
        using (new TestRun(new RunOptions { DataFolder = folder }))
        {
            var manager = new SceneObject().Add<AudioMixerManager>();
            // Nothing is stored yet, so these are the defaults; a volume of 0.5 becomes 20 *
            // log10(0.5) = -6.02 decibels.
            Assert.Equal((1, 0.75f, 0.5f), (SettingsUtils.MasterVolume, SettingsUtils.MusicVolume, SettingsUtils.KillsVolume));
            Assert.Equal(-6.02f, manager.KillsAudioMixer!.Level, 0.01f);

            // 1.7 ends at level 0, the same as volume 1, so values above one are cut off; 0.1
            // gives -20.
            SettingsUtils.PlayerVolume = 1.7f;
            SettingsUtils.EventsVolume = 0.1f;
            manager.ApplyStoredVolumes();
            Assert.Equal((0, -20), (manager.PlayerAudioMixer!.Level, manager.EventAudioMixer!.Level));
        }

        using (new TestRun(new RunOptions { DataFolder = folder }))
        {
            var manager = new SceneObject().Add<AudioMixerManager>();
            Assert.Equal(-20, manager.GetAudioMixerGroup("EVENTS")!.Level);
            Assert.Same(manager.PlayerAudioMixer, manager.GetAudioMixerGroup("Character"));
            // "Character" is accepted as another name for the player's group, but an unknown name
            // throws instead of returning null.
            Assert.Throws<ArgumentOutOfRangeException>(() => manager.GetAudioMixerGroup("Event"));
        }
    }

    [Fact]
    public void References_show_settings_in_their_own_units()
    {
        using var stage = new Stage();
        var setting = new FloatGameSetting("aim", 50);
        var shown = new List<float>();
        var reference = new SceneObject().Add<FloatGameSettingReference>(reference =>
        {
            reference._setting = setting;
            reference._useModifier = true;
            // The stored number is 100 times the shown one. The default 50 shows as 0.5, and
            // SetValue(20) is first clamped to 10 and then stored as 1000.
            reference._modifierValue = 100;
            reference._useClamping = true;
            reference.SettingLoaded.Add(shown.Add);
            reference.SettingChanged.Add(shown.Add);
        });

        reference.SetValue(20);
        Assert.Equal(1000, Preferences.GetFloat("aim"));
        // While disabled the reference reports nothing. Enabling it loads the stored -5, which
        // clamps to 0, and that is the third entry.
        reference.Enabled = false;
        setting.SetValue(-5);
        reference.Enabled = true;
        setting.ResetValue();
        Assert.Equal([0.5f, 10, 0, 0.5f], shown);

        var flag = new BoolGameSetting("flag", true);
        Assert.True(flag.GetValue());
        // A negative number reads as false, although it is not zero.
        Preferences.SetInt("flag", -3);
        Assert.False(flag.GetValue());
    }

    [Fact]
    public void Named_texts_stay_in_their_folder()
    {
        using var stage = new Stage();
        Assert.True(new PersistentString("userId", "José\n").Save());
        Assert.Equal("José\n", File.ReadAllText(Path.Combine(DataFolder.Path, "persistentData", "userId.qorv")));
        Assert.Equal("José\n", PersistentString.LoadString("userId")!.Value);
        Assert.Null(PersistentString.LoadString("nobody"));

        Assert.True(new PersistentString("BW_x", "{}", PersistentString.ExtensionType.JSON).Save());
        // The text was saved under the JSON extension, so loading by name alone does not find it.
        Assert.Null(PersistentString.LoadString("BW_x"));

        // Names with a separator or a parent step are refused by a false or null result, not by an
        // exception.
        foreach (var name in new[] { "../preferences", "a/b", @"a\b", ".." })
        {
            Assert.False(new PersistentString(name, "x").Save());
            Assert.Null(PersistentString.LoadString(name));
        }
    }

    [Fact]
    public void Protected_texts_come_back_whole()
    {
        foreach (var text in new[] { "", "exactly16letters", "José 目标", "{\"a\": 1}" })
            Assert.Equal(text, CryptographyUtility.DecryptStringAES(CryptographyUtility.EncryptStringAES(text, PassPhrase, IV), PassPhrase, IV));

        // Padding always adds at least one byte. Empty text fills one 16-byte block, 24 characters
        // in Base64, while 16 letters need a second block: 32 bytes, 44 characters.
        Assert.Equal(24, CryptographyUtility.EncryptStringAES("", PassPhrase, IV).Length);
        Assert.Equal(44, CryptographyUtility.EncryptStringAES("exactly16letters", PassPhrase, IV).Length);

        // Made with another tool: openssl enc -aes-256-cbc -K $(sha256 of the phrase) -iv 000102...0f
        Assert.Equal("1U8AbjVMLaLdA2SJSw5P3J==", CryptographyUtility.EncryptStringAES("hello", PassPhrase, IV));
        Assert.Throws<CryptographicException>(() => CryptographyUtility.DecryptStringAES("1U8AbjVMLaLdA2SJSw5P3J==", "another", IV));
    }

    [Fact]
    public void Stored_numbers_read_the_same_on_every_device()
    {
        var culture = CultureInfo.CurrentCulture;
        // German writes decimals with a comma and groups thousands with a dot. Parsing must ignore
        // that, while the grouped number follows it.
        CultureInfo.CurrentCulture = new CultureInfo("de-DE");
        try
        {
            Assert.Equal(new Vector3(1.5f, 2, 3), Utils.ToVector3("(1.5,2,3)"));
            Assert.Equal(new Color(0.5f, 0.25f, 0), ColorExtensions.ParseColor("0.5,0.25"));
            Assert.Equal("1.234", Utils.IntToCommaSeparatedString(1234));
        }
        finally
        {
            // Restored even after a failed assertion, so that the German culture does not leak
            // into other code.
            CultureInfo.CurrentCulture = culture;
        }
    }
}
