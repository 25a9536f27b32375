using Vantor.Content.Pages;
using Vantor.Content.Tests;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Online;
using Vantor.Parameters;
using Vantor.Records;

namespace Vantor.Levels.Tests;

/// <summary>A level in play, by a player who is signed in.</summary>
public sealed class Play : GameRun
{
    /// <param name="setup">Changes the request before the level is loaded.</param>
    /// <param name="ownLevels">Levels that only the test has.</param>
    public Play(string level, uint seed = 7, Action<SingletonParameters.RequestParameters>? setup = null, params Level[] ownLevels) : base(new RunOptions
    {
        Seed = seed,
        FixedFrameTime = 1 / 60f,
        Game = GalleryCatalogue.Korvex.WithLocalServices() with { Levels = [new Menu(), .. ownLevels, .. GalleryCatalogue.Korvex.Levels.Where(static level => level is not LandingLevel)] },
    })
    {
        Input.ConnectGamepad(1, "Gamepad", hasGyroscope: false);
        Web.Origin(APIConstants.EndPoints.BackOffice).Service = TakePost;
        SignIn();
        Load(level);
        if (setup is null) return;
        setup(SingletonParameters.Instance.Parameters);
        Load(Scenes.Active.Name);
    }

    /// <summary>Lets every try to load the menu fail.</summary>
    public bool IsMenuBroken { set => ((Menu)Run.Options.Game.Levels[0]).IsBroken = value; }

    /// <summary>What the statistics service was told, in order.</summary>
    public List<JsonNode> Posts { get; } = [];

    public void Aim() => Until(new ScriptAimer(Run).Move, atMost: 1);

    public void Fire() => Press(Key.Mouse0);

    private Task<WebResponse> TakePost(WebCall call)
    {
        if (call.Fields.TryGetValue("Value", out var value))
            Posts.Add(JsonNode.Parse(Services.CryptographyUtility.DecryptStringAES(value, APIConstants.KEY, APIConstants.IV)));
        return Run.Find<LocalServices>()!.Answer(call);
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
