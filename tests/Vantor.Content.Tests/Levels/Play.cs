using Vantor.Content.Pages;
using Vantor.Content.Tests;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Parameters;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Levels.Tests;

/// <summary>A level in play.</summary>
public sealed class Play : GameRun
{
    private readonly string _key, _vector;

    /// <param name="setup">Changes the request before the level is loaded.</param>
    public Play(string level, uint seed = 7, Action<SingletonParameters.RequestParameters>? setup = null) : base(new RunOptions
    {
        Seed = seed,
        FixedFrameTime = 1 / 60f,
        Game = GalleryCatalogue.Korvex with { Levels = [new Menu(), .. GalleryCatalogue.Korvex.Levels.Where(static level => level is not LandingLevel)] },
    })
    {
        Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        Web.Route(APIConstants.EndPoints.BackOffice, TakePost);
        (_key, _vector) = (APIConstants.KEY, APIConstants.IV);
        Load(level);
        if (setup is null) return;
        setup(SingletonParameters.Instance.Parameters);
        Load(Scenes.Active.Name);
    }

    /// <summary>Lets every try to load the menu fail.</summary>
    public bool IsMenuBroken { set => ((Menu)Run.Options.Game.Levels[0]).IsBroken = value; }

    /// <summary>What the statistics service was told, in order.</summary>
    public List<JsonNode> Posts { get; } = [];

    public GameController Session => Scenes.Find<GameController>()!;

    public void Aim() => Until(new ScriptAimer(Run).Move, atMost: 1);

    /// <summary>Lets the scripted player play to the end, or until something holds.</summary>
    public void Autoplay(Hand hand, Func<bool>? until = null, double atMost = 300)
    {
        var player = new Autoplayer(hand);
        Until(() => until?.Invoke() == true || player.Play(), atMost);
        player.Release();
    }

    public void Fire() => Press(Key.Mouse0);

    public void Click(string text)
    {
        Input.PlaceMouse(Interface.FindPlace(text) ?? throw new InvalidOperationException($"Nothing shows \"{text}\"."));
        Press(Key.Mouse0);
    }

    private WebResponse TakePost(WebCall call)
    {
        Posts.Add(JsonNode.Parse(Foundation.CryptographyUtility.DecryptStringAES(call.Fields["Value"], _key, _vector)));
        return new WebResponse(200, "{}");
    }

    private sealed class Menu : Level
    {
        public bool IsBroken { get; set; }

        public override string Name => MobileScriptableObjectHolder.MainMenuScene;

        protected override void Build(SceneBuilder scene)
        {
            if (IsBroken) throw new InvalidOperationException("The menu is broken.");
        }
    }
}
