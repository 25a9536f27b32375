/*
 * Checks the score popups that appear over targets: their lines, their place, their end and their
 * size. One test spawns a popup straight from a template on a bare object, the other lets a ball
 * be saved by damage and finds the popup that results. Both rely on a popup being gone within a
 * second.
 */
using System.Numerics;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Levels.Tests;

namespace Vantor.Targets.Tests;

public sealed class ScorePopupTests
{
    [Theory]
    [InlineData(DamageInfo.DamageHitType.NORMAL, null, "500")]
    [InlineData(DamageInfo.DamageHitType.HEADSHOT, null, "500|sign")]
    [InlineData(DamageInfo.DamageHitType.HEADSHOT, 0.125f, "500|+12% Speed")]
    public void A_popup_shows_its_lines_above_its_owner_and_goes(DamageInfo.DamageHitType hit, float? bonus, string lines)
    {
        using var play = new Play("Gallery walk");
        var owner = new SceneObject("Owner");
        owner.Transform.Position = new(1, 2, 9);
        var template = owner.AddScorePopup();
        var popup = template.SpawnScore(500, hit, bonus, HeightOffset: 1, bonusName: "Speed")!;
        // The owner goes before the first frame, so the popup must keep its place and finish
        // without it.
        owner.Destroy();
        play.Frames(3);

        // The owner's height of 2 plus a HeightOffset of 1 gives 3.
        Assert.Equal(new Vector3(1, 3, 9), popup.Transform.Position);
        // A graphic that is no Label counts as "sign", so a headshot without a bonus reads
        // "500|sign"; a bonus of 0.125 is shown as +12%.
        Assert.Equal(lines, string.Join('|', popup.GetAllInChildren<Graphic>().Select(static line => (line as Label)?.PlainText ?? "sign")));
        play.Seconds(1);
        Assert.False(popup.IsAlive());
    }

    [Fact]
    public void A_saved_ball_of_any_size_shows_its_points_equally_large()
    {
        using var play = new Play("Gallery walk");
        var sizes = new List<float>();
        foreach (var size in (float[])[0.2f, 2])
        {
            var ball = TargetTemplates.GoalBall.Value.Copy(new Vector3(0, 4, 20), Quaternion.Identity);
            ball.Init(size);
            ball.Init(new Vector3(0, 4, 0), minHeight: 0, maxHeight: 100);
            ball.Damage(new DamageInfo(1, ball.Transform, null, default, default, null, DamageInfo.DamageEffectType.PIERCING));
            var popup = Scenes.Find<ScoreDisplay>()!;
            Assert.Equal("2000", popup.ScoreMesh.Text);
            sizes.Add(popup.Transform.Scale.X);
            // Lets this popup go, or the next round's Find could return it instead of the new one.
            play.Seconds(1);
        }
        // The balls differ tenfold in size, yet the popup's scale must not follow them.
        Assert.Equal(sizes[0], sizes[1], 1e-5f);
    }
}
