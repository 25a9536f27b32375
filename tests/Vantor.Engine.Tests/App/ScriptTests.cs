/*
 * Runs input scripts against a small game and checks the report, the aiming and the refusal of bad
 * lines. Start builds a run with one level, Range, which holds a Player to aim with, a hidden
 * button and an Opener that shows the button later. The script's input reaches Player through the
 * engine's devices, and Player sends what it notices over the Bus into the report. Time goes in
 * fixed steps, so the same script and seed must give the same text.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

public sealed class ScriptTests
{
    /// <summary>
    /// A time with a plus counts from the line before, one without from the start. The button
    /// appears only after 2 seconds, so the wait at 1.3 really has to hold back the click that
    /// follows.
    /// </summary>
    private const string Practice = """
        # Everything a hand can do, one after the other.
        0.1   key w down
        0.2   mouse move 200 -30
        +0.1  mouse tap left
        0.4   aim
        +0    fire
        0.5   pad axis rightX 0.5
        0.6   touch 1 down 300 270
        0.7   touch 1 up 310 270
        0.8   key w up
        1     aim
        +0.2  fire
        1.3   wait "Play again" 5
        +0    click "Play again"
        +0.2  quit
        """;

    [Fact]
    public void The_same_script_and_seed_give_the_same_report()
    {
        var first = Play(Practice, seed: 7);
        Assert.Equal(first, Play(Practice, seed: 7));
        // The seed decides how far Player shifts its target at the start, and with it the angles
        // of the shots.
        Assert.NotEqual(first, Play(Practice, seed: 8));
        Assert.Contains("{\"t\":0.1,\"event\":\"KEY\",\"value\":\"W\"}", first);
        Assert.Contains("\"event\":\"AGAIN\"", first);
    }

    [Theory]
    [InlineData(0.022f, false)]
    [InlineData(0.4f, false)]
    [InlineData(-0.1f, true)]
    public void Aiming_finds_a_moving_target_at_any_sensitivity(float degreesPerCount, bool isFalling)
    {
        using var run = Start("0.3 aim\n+0 fire", seed: 1);
        // The scene is not there right after Load, and the player must be set up before the script
        // aims at 0.3 seconds.
        run.Until(() => Scenes.Find<Player>() is not null);
        var player = Scenes.Find<Player>()!;
        // A negative value turns the view against the mouse, as an inverted setting does, so
        // aiming has to cope with either sign.
        player.DegreesPerCount = degreesPerCount;
        player.Target = new Vector3(-7, 4, -12);
        player.TargetSpeed = isFalling ? new Vector3(2, -3, 0) : new Vector3(4, 0, 1);
        run.Until(() => run.Run.Script!.IsOver, atMost: 30);

        Assert.Equal(0, run.Run.Script!.FailedLines);
        // Single also proves that the script fired just once. The miss is an angle in degrees.
        Assert.InRange(Assert.Single(player.Misses), 0, 0.1f);
    }

    [Theory]
    [InlineData("0 click \"Nothing\"", "nothing to click shows 'Nothing'.")]
    [InlineData("0 wait \"Nothing\" 0.5", "nothing showed 'Nothing' within 0.5 s.")]
    public void A_line_that_cannot_be_done_is_reported_and_the_rest_goes_on(string line, string reason)
    {
        var report = new StringWriter();
        using var run = Start(line + "\n+0.1 key x tap", seed: 1, report);
        // 60 frames are one second, enough for the wait of 0.5 seconds to give up and for the key
        // after it.
        run.Frames(60);
        Assert.Equal(1, run.Run.Script!.FailedLines);
        Assert.Contains(reason, report.ToString());
        Assert.Contains("\"value\":\"X\"", report.ToString());
    }

    [Theory]
    [InlineData("soon click \"Train\"")]
    [InlineData("1")]
    [InlineData("1 jump")]
    [InlineData("1 key Enormous down")]
    [InlineData("1 key 65 down")]
    [InlineData("1 mouse move ten 3")]
    [InlineData("1 pad axis rightX")]
    public void A_script_that_makes_no_sense_is_refused_with_its_line(string line)
    {
        // The comment in front makes the bad line the second one, so the message shows that
        // comments count as lines.
        var error = Assert.Throws<StartException>(() => Script.Parse("# first\n" + line, "some.txt"));
        Assert.StartsWith("some.txt:2: ", error.Message);
    }

    private static string Play(string script, uint seed)
    {
        var report = new StringWriter();
        using var run = Start(script, seed, report);
        // The quit at the end of the script ends the loop; the limit keeps a stuck script from
        // running forever.
        run.Until(() => run.Run.HasQuit, atMost: 30);
        Assert.Equal(0, run.Run.Script!.FailedLines);
        return report.ToString();
    }

    private static TestRun Start(string script, uint seed, TextWriter? report = null)
    {
        // FindTarget reads the player anew at each call, so aiming sees where the target is now,
        // and null until the player exists.
        var run = new TestRun(new RunOptions
        {
            Game = new GameDefinition
            {
                Levels = [new Range()],
                FindTarget = () => Scenes.Find<Player>() is { } player ? player.Target : null,
            },
            Seed = seed,
            FixedFrameTime = 1 / 60f,
            Script = Script.Parse(script),
            Report = report,
        });
        Scenes.Load(0);
        return run;
    }

    private sealed class Range : Level
    {
        public override string Name => "Range";

        protected override void Build(SceneBuilder scene)
        {
            // The tag makes this object the main camera, though it has no Camera component.
            scene.Add<Player>("Player", player => player.Object.Tag = "MainCamera");
            var again = scene.Canvas("Results").Image(Color.White).At(300, 200, 160, 48);
            again.Label("Play again", new TextStyle(20, FontWeight.Regular, Color.Black, 24));
            again.Object.Add<Button>(button => button.Clicked.Bind(button, static b => Bus.Send("AGAIN", b)));
            // Hidden until Opener shows it, so that a wait has something to wait for.
            again.Object.SetActive(false);
            scene.Add<Opener>("Opener", opener => opener.Opened = again.Object);
        }
    }

    /// <summary>Shows something after a while.</summary>
    private sealed class Opener : Component
    {
        [Authored] internal SceneObject Opened = null!;

        protected override void OnUpdate()
        {
            if (Time.Now > 2) Opened.SetActive(true);
        }
    }

    /// <summary>Turns with the mouse as the game's camera does, and tells how far each shot was off.</summary>
    private sealed class Player : Component
    {
        public float DegreesPerCount = 0.065f;
        public Vector3 Target = new(0, 1, 10);
        public Vector3 TargetSpeed;
        public readonly List<float> Misses = [];
        private Vector2 _angles;

        /// <summary>
        /// Shifts the target by at most 3 units, drawn from the run's random numbers.
        /// </summary>
        protected override void OnStarted() => Target += GameRandom.InsideUnitSphere * 3;

        /// <summary>
        /// The order matters: the target moves and the view turns before the shot is measured, so
        /// motion and click of one frame count together. After the early return nothing but shots
        /// may follow.
        /// </summary>
        protected override void OnUpdate()
        {
            Target += TargetSpeed * Time.Delta;
            Turn(Mouse.Motion);
            foreach (var stroke in Keyboard.Strokes) Bus.Send("KEY", stroke.Key);
            foreach (var touch in Touches.All) Bus.Send("TOUCH", touch.Phase);
            if (Gamepads.Current is { IsInUse: true } pad) Bus.Send("PAD", pad.RightStick.X);
            if (!Mouse.WentDown(MouseButton.Left)) return;
            Misses.Add(Maths.Angle(Transform.Forward, Target - Transform.Position));
            Bus.Send("SHOT", Misses[^1]);
        }

        /// <summary>
        /// Motion that comes in later in the frame turns the view after OnUpdate, so it counts for
        /// the next shot and not for one already measured.
        /// </summary>
        protected override void OnLateUpdate() => Turn(Mouse.LateMotion);

        private void Turn(Vector2 motion)
        {
            // The angles add up here and the rotation is built anew from them, so no roll creeps
            // in. At 0.065 degrees per count, a move of 200 and -30 gives a yaw of 13 and a pitch
            // of 1.95 degrees.
            _angles += motion * DegreesPerCount;
            Transform.Rotation = Rotation.Euler(-_angles.Y, _angles.X, 0);
        }
    }
}
