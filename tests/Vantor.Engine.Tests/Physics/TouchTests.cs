/*
 * Checks which messages colliders send to components: enter, stay and exit for triggers, contacts
 * for solids. Each test builds a small world in a Playground, hangs a Listener on the objects of
 * interest and runs frames. The listeners write lines into the shared _heard list in the order in
 * which they are told, and Expect compares that list with the wanted text and empties it. So each
 * check covers only what was heard since the list was last emptied.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class TouchTests : IDisposable
{
    private static readonly PerRun<List<string>> _heard = new(() => []);

    private readonly Playground _ground = new();

    public void Dispose() => _ground.Dispose();

    /// <summary>Writes down what its object is told.</summary>
    private sealed class Listener : Component
    {
        public Action<Collider>? Entered;

        private void Note(string what, Collider other) => _heard.Value.Add($"{Object.Name} {what} {other.Object.Name}");

        protected override void OnTriggerEnter(Collider other)
        {
            Note("enter", other);
            Entered?.Invoke(other);
        }

        protected override void OnTriggerStay(Collider other) => Note("stay", other);
        protected override void OnTriggerExit(Collider other) => Note("exit", other);

        /// <summary>
        /// The normal points towards the one who is told: a wall to the right of its target hears
        /// (1 0 0), the target hears (-1 0 0). Rounding to whole numbers lets a slightly tilted
        /// normal still give the same text.
        /// </summary>
        protected override void OnContact(Contact contact)
        {
            // Adding 0 turns -0 into 0.
            var normal = Vector3.Round(contact.Normal) + Vector3.Zero;
            Note(FormattableString.Invariant($"contact ({normal.X} {normal.Y} {normal.Z})"), contact.Collider);
        }
    }

    private Listener Listen(Component component, string name)
    {
        component.Object.Name = name;
        return component.Object.Add<Listener>();
    }

    private void Expect(string expected)
    {
        Assert.Equal(expected, string.Join(", ", _heard.Value));
        _heard.Value.Clear();
    }

    /// <summary>
    /// The zone reaches to x = 1 and the target is 0.5 to each side, so they overlap while x is
    /// below 1.5: 5 is outside, and 1, 0.5 and 0 are inside.
    /// </summary>
    [Fact]
    public void Things_moved_by_code_enter_stay_and_leave()
    {
        var zone = _ground.Box(Vector3.Zero, Vector3.One * 2);
        zone.IsTrigger = true;
        Listen(zone, "zone");
        var target = _ground.Box(new Vector3(5, 0, 0), Vector3.One);
        Listen(target, "target");
        _ground.Frame();
        Expect("");

        Place(1);
        Expect("zone enter target, target enter zone");
        _ground.Frame();
        Expect("zone stay target, target stay zone");
        Place(5);
        Expect("zone exit target, target exit zone");

        // Switched off inside: no farewell. On again: a new visit.
        Place(0);
        target.Object.SetActive(false);
        _heard.Value.Clear();
        _ground.Frame();
        Expect("");
        target.Object.SetActive(true);
        Place(0.5f);
        Expect("zone enter target, target enter zone");

        Physics.IgnoreCollision(zone, target);
        Place(0);
        // Drops whatever the frame right after the change has brought; what counts is that a
        // further move inside the zone is silent.
        _heard.Value.Clear();
        Place(0.1f);
        Expect("");

        // Runs a frame after the move, so that its messages are in the list when the caller
        // checks.
        void Place(float x)
        {
            target.Transform.Position = new Vector3(x, 0, 0);
            _ground.Frame();
        }
    }

    [Fact]
    public void Solids_moved_by_code_tell_the_shortest_way_out_once()
    {
        var wall = _ground.Box(Vector3.Zero, new Vector3(1, 10, 10));
        Listen(wall, "wall");
        var target = _ground.Box(new Vector3(-3, 0, 0), Vector3.One);
        Listen(target, "target");
        // The wall's face is at x = -0.5 and the target's at -0.4, going on to -0.36. The overlap
        // in x is thus 0.1 to 0.14 but a full 1 in y and z, which makes x the shortest way out.
        // Five overlapping frames must give a single contact for each side.
        for (var i = 0; i < 5; i++)
        {
            target.Transform.Position = new Vector3(-0.9f + i * 0.01f, 0, 0);
            _ground.Frame();
        }
        Expect("wall contact (1 0 0) target, target contact (-1 0 0) wall");
    }

    [Fact]
    public void Every_bounce_is_a_contact_and_a_resting_ball_makes_one()
    {
        Listen(_ground.Floor(), "floor");
        var ball = _ground.Ball(new Vector3(0, 1, 0), bounciness: 0.7f);
        var listener = ball.Object.Add<Listener>();
        ball.Object.Name = "ball";
        // A disabled component is still told of contacts: the expected text holds the ball's lines
        // too.
        listener.Enabled = false;
        _ground.Seconds(1.2f);
        const string Bounce = "floor contact (0 -1 0) ball, ball contact (0 1 0) floor";
        Expect($"{Bounce}, {Bounce}, {Bounce}");
        // Each bounce keeps 0.7 of the speed, so the flights shrink quickly. Five seconds let the
        // ball come to rest, and the second after that must be silent.
        _ground.Seconds(5);
        _heard.Value.Clear();
        _ground.Seconds(1);
        Expect("");
    }

    [Fact]
    public void A_fast_ball_misses_no_thin_trigger()
    {
        // The zones are 0.05 thin, 0.71 apart and end at about z = 30.7. At 60 units a second even
        // a step of 1/60 s covers a whole unit, so looking only at the end of each step would miss
        // zones.
        var zones = new List<Listener>();
        for (var i = 0; i < 40; i++)
        {
            var zone = _ground.Box(new Vector3(0, 0, 3 + i * 0.71f), new Vector3(4, 4, 0.05f));
            zone.IsTrigger = true;
            zones.Add(Listen(zone, $"{i}"));
        }
        var ball = _ground.Ball(Vector3.Zero, 0.05f);
        ball.UsesGravity = false;
        ball.Velocity = new Vector3(0, 0, 60);
        _ground.Seconds(1);
        // Compares the order as well as the number of visits. The ball was given no name, so it is
        // heard as "SphereCollider".
        Assert.Equal(zones.Select(zone => $"{zone.Object.Name} enter SphereCollider"),
            _heard.Value.Where(line => line.Contains("enter")));
    }

    [Fact]
    public void The_body_above_hears_for_its_colliders_and_can_be_launched_at_once()
    {
        var pad = _ground.Box(Vector3.Zero, Vector3.One);
        pad.IsTrigger = true;
        var launched = Listen(pad, "pad");
        // Runs inside the trigger message itself. The falling speed is cleared first, so that the
        // impulse alone decides the result: 10 / mass 2 = 5 upwards.
        launched.Entered = other =>
        {
            other.Body!.Velocity = Vector3.Zero;
            other.Body.AddForce(new Vector3(0, 10, 0), ForceMode.Impulse);
        };
        var body = new SceneObject("body").Add<Body>();
        body.Mass = 2;
        body.Transform.Position = new Vector3(0, 3, 0);
        body.Object.Add<Listener>();
        body.Object.Child("part").Add<SphereCollider>();
        while (_heard.Value.Count == 0)
            _ground.Frame();
        // The pad hears the object that holds the collider, "part", while the listener on the body
        // above it is told in the collider's place. The exact speed below also shows that no
        // gravity was added after the launch.
        Expect("pad enter part, body enter pad");
        Assert.Equal(new Vector3(0, 5, 0), body.Velocity);
    }
}
