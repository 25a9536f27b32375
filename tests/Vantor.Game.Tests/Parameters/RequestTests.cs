/*
 * Tests how a request text becomes the parameters in use: applied over defaults, refused whole
 * when unusable, copied, and adjusted by the level's overrides. Most tests hand a text to
 * SetParameters on the shared Instance and read the result through its static views. Each test has
 * its own TestRun, released in Dispose. Encrypt wraps a text the way an encrypted request is sent.
 */
using Vantor.Parameters;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Game.Tests.Parameters;

public sealed class RequestTests : IDisposable
{
    private const string IV = "MDEyMzQ1Njc4OWFiY2RlZg==";

    private readonly TestRun _run = new();

    /// <summary>
    /// Read anew at each use, since setting parameters can put another level in place.
    /// </summary>
    private static LevelInfo Level => SingletonParameters.Level;

    public void Dispose() => _run.Dispose();

    /// <summary>
    /// Nulls for known members leave the defaults standing, and unknown members are ignored.
    /// SetParameters is not told whether a text is encrypted; it finds out from the text.
    /// </summary>
    [Theory]
    [InlineData("""{"levelInfo":{"name":"Dots"}}""")]
    [InlineData("""{"levelInfo":{"name":"Dots"}}""", true)]
    [InlineData("""{"unheard":{"of":[1]},"levelInfo":{"name":"Dots"}}""")]
    [InlineData("""{"gameInfo":null,"weapons":null,"levelInfo":{"name":"Dots","targets":null,"scene":null}}""")]
    public void A_request_text_is_applied_over_the_defaults(string text, bool isEncrypted = false)
    {
        Instance.SetParameters(isEncrypted ? Encrypt(text) : text);

        var expected = new RequestParameters();
        expected.levelInfo.name = "Dots";
        Assert.Equal(Json.Write(expected), Json.Write(Instance.Parameters));
    }

    /// <summary>
    /// The cases fail at different stages: no JSON object, a broken or mistyped one, a bad cipher
    /// text or iv, and a good cipher around a text that is no JSON. In the last one "{}" would be
    /// acceptable, so only the other pass phrase can cause the refusal.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("Dots")]
    [InlineData("[1,2]")]
    [InlineData("""{"levelInfo":{"name":"Do""")]
    [InlineData("""{"levelInfo":5}""")]
    [InlineData("""{"iv":"MDEyMzQ1Njc4OWFiY2RlZg==","value":"%%%"}""")]
    [InlineData("""{"iv":"short","value":"MDEyMzQ1Njc4OWFiY2RlZg=="}""")]
    [InlineData("Dots", true)]
    [InlineData("{}", true, "anotherphrase00")]
    public void A_text_that_cannot_be_used_is_refused_whole(string text, bool isEncrypted = false, string? passPhrase = null)
    {
        // Gives the failing call something to lose: afterwards the same record object and the same
        // text must still be there.
        Instance.SetParameters("""{"levelInfo":{"name":"Before"}}""");
        var (record, json) = (Instance.Parameters, Instance.JSON);

        var error = Record.Exception(() => Instance.SetParameters(isEncrypted ? Encrypt(text, passPhrase) : text));

        Assert.True(error is { Message.Length: > 0 });
        Assert.Same(record, Instance.Parameters);
        Assert.Equal("Before", Level.name);
        Assert.Equal(json, Instance.JSON);
    }

    [Fact]
    public void A_list_element_starts_from_its_own_defaults()
    {
        Instance.SetParameters("""{"weapons":[{"code":"a"},{"code":"b","attachment":{"scopeFOV":20}}],"levelInfo":{"targets":[{"targetHP":100}]}}""");

        Assert.Equal(["a", "b"], SingletonParameters.Weapons.Select(weapon => weapon.code));
        // The first weapon gives no attachment and gets a scopeFOV of 40; the second sets only
        // scopeFOV and still gets a scopeSensitivity of 0.9.
        Assert.Equal((30, 40f, 0.9f), (SingletonParameters.Weapons[0].currentAmmo, SingletonParameters.Weapons[0].attachment.scopeFOV, SingletonParameters.Weapons[1].attachment.scopeSensitivity));
        Assert.Equal((100f, 125f, true), (Level.targets[0].targetHP, Level.targets[0].trackingDetectionTime, Level.targets[0].canShoot));
    }

    [Fact]
    public void Texts_carry_every_field_in_order_and_enumerations_as_numbers()
    {
        var request = new RequestParameters();
        request.weapons[0].weaponType = WeaponInfo.WeaponType.Shotgun;
        var text = Json.Write(request);

        Assert.StartsWith("""{"iv":"Default","build":"editor","gameInfo":{"playID":"Default",""", text);
        Assert.Contains("\"weaponType\":3,", text);
        // This number is float.MaxValue, written in full so that it survives the round trip.
        Assert.Contains("\"minERICloseRangeLowerVerticalAngle\":3.4028235E+38,", text);
        Assert.Equal(text, Json.Write(request.DeepCopy()));
    }

    [Fact]
    public void A_copy_shares_nothing_with_its_source()
    {
        var request = new RequestParameters();
        var copy = request.DeepCopy();
        // Changes objects deep inside the copy, in a list element and below it; a shallow copy
        // would carry them back to the source.
        copy.weapons[0].attachment.modelID = 9;
        copy.levelInfo.angleRanges[0].minAngle = 1;

        Assert.Equal(Json.Write(new RequestParameters()), Json.Write(request));
    }

    [Fact]
    public void The_level_overrides_every_weapon()
    {
        Instance.SetParameters("""
            {
              "weapons": [{"triggerMode":"FullAuto"}, {"triggerMode":"Continuous"}],
              "levelInfo": {"triggerModeOverwrite":"SemiAuto","clipSizeOverwrite":0,"reloadTimeOverwrite":0,"enableHasAdsOverwrite":true,"playerAccelerationOverwrite":0}
            }
            """);

        // The trigger override replaces FullAuto but leaves a Continuous weapon as it is.
        Assert.Equal(["SemiAuto", "Continuous"], SingletonParameters.Weapons.Select(weapon => weapon.triggerMode));
        Assert.All(SingletonParameters.Weapons, weapon =>
            Assert.Equal((0, 0f, false, 70f), (weapon.currentAmmo, weapon.reloadTime, weapon.attachment.hasAds, weapon.playerSettings.acceleration)));
    }

    [Fact]
    public void Weapons_can_be_replaced_by_the_very_list_in_use()
    {
        var former = SingletonParameters.Weapons;
        var weapon = SingletonParameters.Weapons[0];

        // The list passed in is the one being replaced, so emptying it before its weapons were
        // taken over would lose them. The weapon object itself carries over, and the former list
        // ends up empty.
        Instance.SetWeaponParameters(former);

        Assert.Same(weapon, Assert.Single(SingletonParameters.Weapons));
        Assert.Empty(former);
    }

    [Fact]
    public void A_preset_is_copied_but_its_level_alone_is_shared()
    {
        var preset = new RequestParametersPreset();
        Instance.SetParametersFromPreset(preset);
        Assert.NotSame(preset.Parameters.levelInfo, Level);

        Instance.SetLevelParametersFromPreset(preset);
        // The level is the preset's own object here, so a later change to the level in use also
        // changes the preset.
        Assert.Same(preset.Parameters.levelInfo, Level);
    }

    [Fact]
    public void A_second_holder_gives_way_to_the_one_in_use()
    {
        // Reading Instance first makes sure that a holder is in use before the newcomer appears.
        var holder = Instance;
        var second = new SceneObject("Newcomer").Add<SingletonParameters>();
        _run.Frame();

        Assert.True(second.IsDestroyed);
        // Only the extra component is destroyed; its object may carry others and stays.
        Assert.False(second.Object.IsDestroyed);
        Assert.Same(holder, Instance);
    }

    /// <summary>
    /// Uses the configured pass phrase unless another is given, so the default result is one that
    /// SetParameters can decrypt.
    /// </summary>
    private static string Encrypt(string text, string? passPhrase = null) => Json.Write(new EncryptedParameters
    {
        iv = IV,
        value = CryptographyUtility.EncryptStringAES(text, passPhrase ?? Configuration.Current.PassPhrase, IV),
    });
}
