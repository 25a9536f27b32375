/*
 * Fires a gun twice and samples the FireTime value that its view writes to the animator, to show
 * that a second shot starts the animation afresh.
 */
namespace Vantor.Weapons.Tests;

public sealed class GunViewTests
{
    [Theory]
    [InlineData(false, HelperCoroutines.AnimationType.PingPong, 0.5f, 1, 1)]
    [InlineData(true, HelperCoroutines.AnimationType.Linear, 0.3f, 0.4f, 0.6f)]
    [InlineData(true, HelperCoroutines.AnimationType.PingPong, 0.4f, 0.6f, 0.2f)]
    public void Each_shot_drives_the_animation_by_the_rate_of_fire_or_as_its_author_chose(
        bool isCustom, HelperCoroutines.AnimationType type, float early, float later, float atRest)
    {
        // 600 shots a minute leave 0.1 s per shot, in which the standard animation runs from 0 to
        // 1, ignoring type and range. The custom one takes 0.2 s within 0.2 to 0.6: linear ends at
        // 0.6, ping-pong returns to 0.2.
        using var range = new ShootingRange(static info => info.rateOfFire = 600);
        var view = range.Gun.View;
        var animator = view._animator = view.Object.Add<Animator>(static made => made.Graph = new AnimationGraph().Floats("FireTime").Triggers("Fire").Add("Idle"));
        (view._useCustomAnimation, view._animationType, view._animationRange) = (isCustom, type, new(0.2f, 0.6f));

        for (var shot = 0; shot < 2; shot++)
        {
            range.Gun.Fire();
            foreach (var (seconds, time) in ((double, float)[])[(0.05, early), (0.05, later), (0.2, atRest)])
            {
                range.Seconds(seconds);
                Assert.Equal(time, animator.GetFloat("FireTime"), 0.001f);
            }
        }
    }
}
