/*
 * Checks the rules of a GameController session on the practice level: how points add up, when
 * kills return ammunition, what a nested session leaves undone at its end, and how the screen
 * fader handles overlapping fades. Events go in over the Bus as the game's own parts would send
 * them, and the results are read from the session, the weapon and the scene.
 */
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Levels.Tests;
using Vantor.Player;

namespace Vantor.Session.Tests;

public sealed class SessionTests : IDisposable
{
    /// <summary>
    /// Each kill is set to return two rounds, which the ammunition test counts on.
    /// </summary>
    private readonly Play _play = new("S_Practice", setup: static request => request.levelInfo.bulletRegenPerKill = 2);
    private readonly GameController _session;

    public SessionTests()
    {
        _session = _play.Session;
        _play.Frames(2);
    }

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Points_from_elsewhere_count_and_a_cheat_leaves_one()
    {
        var updates = 0;
        _session.OnScoreUpdated.Add(() => updates++);
        Score(10);
        // Points count before play has begun, but listeners hear of no update until then.
        Assert.Equal((10, 0), (_session.Score, updates));

        _play.Fire();
        Score(2.5f);
        Assert.Equal((12.5f, 1), (_session.Score, updates));
        // 12.5 - 40 would be negative; the score stops at 0.
        Score(-40);
        Assert.Equal(0, _session.Score);

        _session.HasUsedCheatCode = true;
        // Setting the flag back does not undo the cheat: the 500 points below still leave a score
        // of 1.
        _session.HasUsedCheatCode = false;
        Score(500);
        Assert.Equal(1, _session.Score);

        static void Score(float points) => Bus.Send(EventNames.ADD_SCORE, points);
    }

    [Fact]
    public void Kills_give_rounds_back_but_accidents_do_not()
    {
        var weapon = Scenes.Find<PlayerController>()!.GunSelection.ActiveWeapon!;
        weapon.CurrentAmmo = 3;
        Kill(DamageInfo.DamageEffectType.PIERCING);
        Assert.Equal(5, weapon.CurrentAmmo);
        // The same lethal hit with another effect type; the rounds stay at 3 + 2 = 5.
        Kill(DamageInfo.DamageEffectType.ENVIRONMENT);
        Assert.Equal(5, weapon.CurrentAmmo);

        static void Kill(DamageInfo.DamageEffectType effect) =>
            Bus.Send(EventNames.ON_HIT, new DamageInfo(1, null, null, default, default, null, effect) { IsLethal = true });
    }

    [Fact]
    public void A_session_that_is_part_of_another_only_says_that_it_is_over()
    {
        var ends = 0;
        Bus.Listen<int>(EventNames.ON_END_GAME, _ => ends++);
        _play.Fire();
        _play.Frames(5);
        // Counted after the start, so that only posts made by the ending could change the number.
        var posts = _play.Posts.Count;
        // Set before EndGame, which then reports the end but posts nothing, opens no popup and
        // stays in the scene. The second call must not report again.
        _session.SkipEndGame = true;
        _session.EndGame(true);
        _session.EndGame(true);
        _play.Seconds(3);

        Assert.Equal(1, ends);
        Assert.Equal(GameController.GameStatus.ENDED, _session.Status);
        Assert.Equal(posts, _play.Posts.Count);
        Assert.Equal("S_Practice", Scenes.Active.Name);
        Assert.False(MenuController.Instance!.PopupVisible);
    }

    [Fact]
    public void A_newer_fade_takes_over_from_an_older_one()
    {
        var fader = Scenes.Find<ScreenFader>()!;
        fader.ToggleFade(fadeOut: true, delay: 1);
        _play.Seconds(0.9);
        // Within the delay the fader already counts as fading, though the texture is still clear.
        Assert.Equal((true, 0f), (fader.IsFading, fader.FadeTexture.Color.A));
        _play.Seconds(0.5);
        Assert.InRange(fader.FadeTexture.Color.A, 0.3f, 0.9f);

        // Called while the older fade is about halfway. The new one starts from near full cover
        // and not from the alpha reached, and the older one must not darken the screen again
        // afterwards.
        fader.ToggleFade(fadeOut: false);
        _play.Frames(1);
        Assert.True(fader.IsFading);
        Assert.InRange(fader.FadeTexture.Color.A, 0.9f, 1);
        _play.Seconds(2);
        Assert.Equal((false, false, 0f), (fader.IsFading, fader.IsFaded, fader.FadeTexture.Color.A));
    }
}
