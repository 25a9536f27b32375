/*
 * Tests the automatic player, which turns a guide's cues into input with the reaction time and
 * aiming error of a Hand. Some tests play a mode as it is; the others call Open, which silences
 * the mode's ball and guide and puts in a TestGuide whose Says delegate gives whatever cues the
 * test wants. The condition passed to Autoplay has two uses: it samples the view or the player's
 * position while the run goes on, and it decides when the run stops.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Weapons;
using Vantor.Damage;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Levels.Tests;
using Vantor.Parameters;
using Vantor.Player;

namespace Vantor.Content.Tests;

public sealed class AutoplayerTests
{
    private static Transform Eye => Camera.Main!.Transform;

    [Theory]
    [InlineData(30)]
    [InlineData(240)]
    public void The_frame_rate_makes_the_hand_no_better_or_worse(int rate)
    {
        var (usual, other) = (Trial.Play("qp-flick-spheres-1", Hand.Weak).Stats, Trial.Play("qp-flick-spheres-1", Hand.Weak, 1, rate).Stats);

        // The kill times may differ by one frame at 30 frames per second, the slower of the two
        // rates, and the accuracies by five points.
        Assert.Equal(usual.avgKillTime, other.avgKillTime, 1 / 30f);
        Assert.Equal(usual.accuracy, other.accuracy, 5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_reloads_once_for_each_empty_magazine(bool reloadsByItself)
    {
        // Ammunition is switched on for both cases. With autoReload off the hand has to reload by
        // itself; with it on the weapon does so.
        using var play = new Play("a-click-wall-1", setup: request =>
            (request.levelInfo.withAmmo, request.weapons[0].autoReload) = (true, reloadsByItself));
        play.Seconds(0.5);
        var weapon = play.Session.Player!.GunSelection.ActiveWeapon!;
        var roundsLeft = new List<float>();
        // The rounds left are noted at the moment a reload starts, so a reload begun too early
        // would leave a number above zero in the list.
        weapon.OnReloadStart.Add(() => roundsLeft.Add(weapon.CurrentAmmo));

        play.Autoplay(Hand.Usual, () => roundsLeft.Count == 3);

        Assert.Equal([0, 0, 0], roundsLeft);
    }

    [Fact]
    public void It_stays_on_a_steady_run_and_answers_a_turn_one_reaction_late()
    {
        using var play = Open(out var guide);
        var turn = Time.Now + 3;
        // The runner's x is -12 three seconds before the turn, reaches 0 at 4 m/s exactly at the
        // turn, and then goes back the way it came at the same speed.
        Vector3 Runner() => new(-4 * (float)Math.Abs(Time.Now - turn), 2, 20);
        guide.Says = cues => cues.Aim(AimAction.Look, guide, Runner(), 0.3f);
        var (before, answered, last) = (0f, 0.0, 0f);

        play.Autoplay(new Hand(0.3f, Error: 0), () =>
        {
            // Up to the turn the angle is overwritten on each call, so the last value before it
            // remains. Afterwards the first moment at which the view swings back towards negative
            // x is taken as the answer; 0 means not answered yet.
            if (Time.Now < turn) before = Maths.Angle(Eye.Forward, Runner() - Eye.Position);
            else if (answered == 0 && Eye.Forward.X < last) answered = Time.Now;
            // Must follow the comparison above, which needs the value of the previous call.
            last = Eye.Forward.X;
            return Time.Now > turn + 1;
        });

        Assert.InRange(before, 0, 0.25f);
        // The reaction is 0.3 s, so the answer may come slightly early by rounding or up to 0.05 s
        // late, but not at once.
        Assert.InRange(answered - turn, 0.29, 0.35);
        Assert.InRange(Maths.Angle(Eye.Forward, Runner() - Eye.Position), 0, 0.25f);
    }

    [Fact]
    public void Its_aim_strays_by_the_error_of_its_hand()
    {
        using var play = Open(out var guide);
        guide.Says = static cues => cues.Face(Vector3.UnitZ);
        var strays = new List<float>();

        play.Autoplay(Hand.Weak, () =>
        {
            // The guide asks for +Z, so the x of the forward vector is the sine of the sideways
            // stray. At such small angles that equals the angle in radians, which is then turned
            // into degrees.
            strays.Add(Eye.Forward.X * Maths.RadiansToDegrees);
            return strays.Count > 150 * 60;
        });

        // The root mean square is taken about zero, not about the mean, so a constant pull to one
        // side would count as error too.
        Assert.Equal(Hand.Weak.Error, MathF.Sqrt(strays.Average(static stray => stray * stray)), 0.1f);
    }

    [Fact]
    public void It_shoots_things_in_their_order_also_behind_its_back_and_below()
    {
        using var play = Open(out var guide);
        List<(string Name, Vector3 Place)> left = [("behind", new(3, 2, -9)), ("below", new(0, 0, 0.4f)), ("ahead", new(0.5f, 1.7f, 9))];
        guide.Says = cues =>
        {
            // The position in the list is passed as the order. When a thing is removed the others
            // move up, so the next one due has index 0.
            foreach (var (index, thing) in left.Index()) cues.Aim(AimAction.Click, thing.Name, thing.Place, 0.1f, index);
        };
        // Each shot must point within half a degree of the first thing left, which is then struck
        // off. A shot at a later one fails here, although the cues offer all the remaining things
        // at once.
        play.Session.Player!.GunSelection.ActiveWeapon!.OnFire.Add(_ =>
        {
            Assert.InRange(Maths.Angle(Eye.Forward, left[0].Place - Eye.Position), 0, 0.5f);
            left.RemoveAt(0);
        });

        play.Autoplay(Hand.Strong, () => left.Count == 0, atMost: 3);
    }

    [Fact]
    public void It_walks_a_route_by_the_keys_that_are_bound_while_it_looks_elsewhere()
    {
        using var play = Open(out var guide);
        // The route starts towards negative x, so it can only be walked if the hand looks up the
        // key now bound to left.
        KeyBindingManager.UpdateDictionary(KeyAction.left, Key.J);
        Vector3 corner = new(-8, 0, 2), end = new(-6, 0, -9);
        var (route, player) = (new Route(corner, end), play.Session.Player!.Transform);
        guide.Says = cues =>
        {
            // The walking cues come from the route and the looking cue from a fixed point far
            // ahead. The second leg, from z 2 to z -9, is therefore walked backwards.
            route.Follow(cues, player.Position);
            cues.Aim(AimAction.Look, guide, new(0, 2, 25), 1);
        };
        var (nearest, until) = (float.MaxValue, Time.Now + 10);

        play.Autoplay(Hand.Weak, () =>
        {
            // Height is left out. The smallest distance is kept because the player only passes the
            // corner, whereas at the end of the route it must come to rest.
            nearest = MathF.Min(nearest, (player.Position - corner).Flattened().Length());
            return Time.Now > until;
        });

        Assert.InRange(nearest, 0, 1);
        Assert.InRange((player.Position - end).Flattened().Length(), 0, 0.6f);
    }

    [Theory]
    [InlineData(false, DamageInfo.DamageHitType.NORMAL)]
    [InlineData(true, DamageInfo.DamageHitType.HEADSHOT)]
    public void Left_to_itself_it_holds_a_rifle_on_body_or_head_through_a_reload_and_spares_what_is_hidden(bool heads, DamageInfo.DamageHitType hit)
    {
        using var play = Open(out var unused, static request => (request.weapons, request.levelInfo.withAmmo) = ([WeaponRecords.Rifle()], true));
        // With the mode's guide and the test guide both switched off, the plain Guide added next
        // is the one that gives cues.
        unused.Object.SetActive(false);
        new SceneObject("Guide").Add<Guide>(guide => guide._aimsAtHeads = heads);
        var rifle = play.Session.Player!.GunSelection.ActiveWeapon!;
        var (hidden, open) = (Person(new(0, 1, 9)), Person(new(-6, 1, 9)));
        new SceneObject("Place").AddSolid("Wall", GameLayers.Scenery, new(0, 2, 7), new(3, 4, 1));
        var hits = new List<DamageInfo.DamageHitType>();
        Bus.Listen<DamageInfo>(EventNames.ON_HIT, play.Session, damage => hits.Add(damage.HitType));

        // The run needs five more hits than the rifle's currentAmmo parameter, which one magazine
        // cannot give, so a reload must fall within it.
        play.Autoplay(Hand.Strong, () => hits.Count > rifle.Parameters.currentAmmo + 5, atMost: 12);

        Assert.Equal([hit], hits.Distinct());
        Assert.Equal((true, false), (open.CurrentHealth < open.MaxHealth, hidden.CurrentHealth < hidden.MaxHealth));

        static Health Person(Vector3 place)
        {
            var body = new SceneObject("Person") { Layer = GameLayers.Target };
            body.Transform.Position = place;
            body.Add<SphereCollider>();
            // The health is far beyond what the run can take away, so the person in the open stays
            // a target throughout.
            var health = body.Add<Health>(static health => health._maxHealth = 1e5f);
            body.Add<Damageable>();
            body.Child("Head", static head =>
            {
                (head.Layer, head.Tag, head.Transform.LocalPosition) = (GameLayers.Target, Tags.EnemyHead, new(0, 0.7f, 0));
                head.Add<SphereCollider>(static skull => skull.Radius = 0.15f);
                head.Add<DamageableComponent>(static part => part._isWeak = true);
            });
            return health;
        }
    }

    /// <summary>An open court without its ball, and a guide that says what the test wants.</summary>
    private static Play Open(out TestGuide guide, Action<SingletonParameters.RequestParameters>? setup = null)
    {
        var play = new Play("qp-track-sphere-1", setup: setup);
        Scenes.Find<Vantor.Modes.TrackMouseOver>()!.Object.SetActive(false);
        // Has to come before the TestGuide is added: that class is a Guide as well, and this
        // lookup could find it instead.
        Scenes.Find<Guide>()!.Object.SetActive(false);
        guide = new SceneObject("Test guide").Add<TestGuide>();
        play.Frames(10);
        return play;
    }

    private sealed class TestGuide : Guide
    {
        /// <summary>
        /// The default does nothing but can be called, which matters because Open runs ten frames
        /// before a test assigns its own.
        /// </summary>
        public Action<Cues> Says { get; set; } = static _ => { };

        protected override void Start(Cues cues) => Says(cues);

        protected override void Play(Cues cues) => Says(cues);
    }
}
