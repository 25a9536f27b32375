using System.Numerics;
using Vantor.Engine;
using Vantor.Frontend;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Session;

namespace Vantor.Levels.Tests;

/// <summary>A level in play without a window, and a hand on mouse and keyboard. Every frame lasts a sixtieth of a second.</summary>
public sealed class Play : IDisposable
{
    private const int FramesPerSecond = 60;
    private const long GamepadId = 1;

    private readonly string _key, _vector;
    /// <param name="setup">Changes the request before the level is loaded.</param>
    public Play(string level, uint seed = 7, Action<SingletonParameters.RequestParameters>? setup = null)
    {
        var menu = new Menu(this);
        Run = new Run(new RunOptions
        {
            Seed = seed,
            FixedFrameTime = 1f / FramesPerSecond,
            Game = Content.Catalogue.Korvex with { Levels = [menu, .. Content.Catalogue.Korvex.Levels.Where(other => other.Name != menu.Name)] },
        });
        Run.Log.Written = (severity, text) =>
        {
            if (severity == LogLevel.Error) Errors.Add(text);
        };
        Run.Input.ConnectGamepad(GamepadId, "Gamepad", hasGyroscope: false);
        Run.Web.Route(APIConstants.EndPoints.BackOffice, TakePost);
        (_key, _vector) = (APIConstants.KEY, APIConstants.IV);
        Load(level);
        if (setup is null) return;
        setup(SingletonParameters.Instance.Parameters);
        Load(Scenes.Active.Name);
    }

    public Run Run { get; }
    public List<string> Errors { get; } = [];

    /// <summary>Lets every try to load the menu fail.</summary>
    public bool IsMenuBroken { get; set; }

    /// <summary>What the statistics service was told, in order.</summary>
    public List<JsonNode> Posts { get; } = [];

    public GameController Session => Scenes.Find<GameController>()!;

    public void Dispose() => Run.Dispose();

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Run.Frame();
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds * FramesPerSecond));

    /// <summary>Runs frames until the condition holds.</summary>
    public void Until(Func<bool> condition, double atMost = 10)
    {
        for (var left = atMost * FramesPerSecond; !condition(); left--)
        {
            Assert.True(left > 0, "What was waited for did not come.");
            Run.Frame();
        }
    }

    public void Aim() => Until(new AimingHand(Run).Move, atMost: 1);

    public void Fire() => Press(Key.Mouse0);

    public void Press(Control control)
    {
        Run.Input.Set(control, true, GamepadId);
        Run.Frame();
        Run.Input.Set(control, false, GamepadId);
        Run.Frame();
    }

    public void Click(string text)
    {
        Run.Input.PlaceMouse(Run.Interface.FindPlace(text) ?? throw new InvalidOperationException($"Nothing shows \"{text}\"."));
        Press(Key.Mouse0);
    }

    public void Load(string level)
    {
        var load = Scenes.Load(level);
        Until(() => load.IsDone);
        Assert.Null(load.Error);
    }

    private WebAnswer TakePost(WebCall call)
    {
        Posts.Add(JsonNode.Parse(Foundation.CryptographyUtility.DecryptStringAES(call.Fields["Value"], _key, _vector)));
        return new WebAnswer(200, "{}");
    }

    private sealed class Menu(Play play) : Level
    {
        public override string Name => MobileScriptableObjectHolder.MenuScene;

        protected override void Build(SceneBuilder scene)
        {
            if (play.IsMenuBroken) throw new InvalidOperationException("The menu is broken.");
        }
    }
}
