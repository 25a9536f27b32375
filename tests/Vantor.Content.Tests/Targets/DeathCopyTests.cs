/*
 * Kills a target twice, by a shot or by a direct Kill, and checks the dissolving copy that it
 * leaves. The body goes inactive while the copy stands in its place, then the copy vanishes and
 * the body becomes active again. The second round thus covers a body that has already died once.
 */
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Levels.Tests;

namespace Vantor.Targets.Tests;

public sealed class DeathCopyTests
{
    [Theory]
    [InlineData("Capsule", true)]
    [InlineData("Bot", false)]
    public void A_body_leaves_itself_dissolving_where_it_died(string name, bool isShot)
    {
        using var play = new Play("Gallery targets");
        play.Seconds(0.5);
        // Set by hand so that the comparison below shows the copy taking over the body's present
        // size.
        var body = Scenes.FindByName(name)!.Get<DynamicCapsule>()!;
        (body.Height, body.Radius) = (1.6f, 0.4f);

        for (var death = 0; death < 2; death++)
        {
            // Read before the damage, since the copy is compared with where the body stood at its
            // death.
            var place = body.Transform.Position;
            var damageable = body.Get<Damageable>()!;
            if (isShot) damageable.Damage(new DamageInfo(1000, body.Transform, null, place, default, null, DamageInfo.DamageEffectType.PIERCING));
            else damageable.Kill();
            play.Seconds(0.2);
            var copy = Assert.Single(FindCopies());
            Assert.False(body.Object.ActiveInHierarchy);
            Assert.Equal((place, 1.6f, 0.4f), (copy.Transform.Position, copy.Height, copy.Radius));
            // After 0.2 seconds the dissolve must be under way but unfinished; 0.4 seconds later
            // the copy is gone.
            Assert.InRange(copy.GetInChildren<Renderer>()!.Material.GetFloat("_Dissolve"), 0.2f, 0.7f);

            play.Seconds(0.4);
            Assert.Empty(FindCopies());
            play.Until(() => body.Object.ActiveInHierarchy);
        }
    }

    private static List<DynamicCapsule> FindCopies()
    {
        var bodies = new List<DynamicCapsule>();
        Scenes.FindAll(bodies);
        bodies.RemoveAll(static body => !body.Object.Name.EndsWith("_Copy", StringComparison.Ordinal));
        return bodies;
    }
}
