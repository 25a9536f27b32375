/*
 * Runs small simulated scenes to check how singletons are found or made, how a static hook
 * forwards frame and application events, and in what order an event asset answers. The last two
 * tests write strings to a list and compare it as a whole, so a missing call, an extra one or a
 * changed order fails.
 */
namespace Vantor.Foundation.Tests;

public sealed class RuntimeTests
{
    [Fact]
    public void A_singleton_is_found_or_made_and_later_ones_give_way()
    {
        using var stage = new Stage(60,
            new TestLevel("First", scene => scene.Add<Keeper>("Keeper", keeper => keeper._dontDestroyOnLoad = true)),
            new TestLevel("Second", scene =>
            {
                // The first Keeper outlives the scene change, so this one arrives second and has
                // to go without counting as another awakening.
                scene.Add<Keeper>("Newcomer");
                scene.Add<SceneBound>("Bound");
            }));
        stage.Load("First");
        var keeper = Keeper.Instance;
        Assert.Equal("Keeper", keeper.Object.Name);
        // The first level holds no SceneBound, so asking for the instance creates an object named
        // after the full type name.
        var made = SceneBound.Instance;
        Assert.Equal("Vantor.Foundation.Tests.RuntimeTests+SceneBound (Singleton)", made.Object.Name);

        stage.Load("Second");
        Assert.Same(keeper, Keeper.Instance);
        Assert.Equal(1, keeper.Awakenings);
        Assert.Null(Scenes.FindByName("Newcomer"));
        Assert.False(made.IsAlive());
        Assert.Equal("Bound", SceneBound.Instance.Object.Name);

        Keeper.DestroySingleton();
        Assert.False(Keeper.Exists);
    }

    [Fact]
    public void The_hook_passes_the_engines_calls_on()
    {
        var log = new List<string>();
        using (var stage = new Stage())
        {
            void Once()
            {
                log.Add("update");
                // Unsubscribing from inside the call must work: two frames run below, yet "update"
                // is logged once.
                MonoHook.UpdateEvent -= Once;
            }

            MonoHook.UpdateEvent += Once;
            MonoHook.OnApplicationFocusEvent += hasFocus => log.Add($"focus {hasFocus}");
            MonoHook.OnApplicationPauseEvent += isPaused => log.Add($"pause {isPaused}");
            MonoHook.OnApplicationQuitEvent += () => log.Add("quit");
            stage.Frames(2);
            stage.Run.FocusChanged.Raise(false);
            stage.Run.BackgroundChanged.Raise(true);
        }

        // Checked after the using block, because "quit" is only raised when the stage is disposed.
        Assert.Equal(["update", "focus False", "pause True", "quit"], log);
    }

    [Fact]
    public void An_event_asset_answers_listeners_first_and_the_latest_of_each_first()
    {
        using var stage = new Stage();
        var log = new List<string>();
        var announcement = new GameEvent();
        foreach (var name in new[] { "A", "B" })
        {
            new SceneObject(name).Add<GameEventListener>(listener =>
            {
                listener.Event = announcement;
                listener.Response.Add(() => log.Add(name));
            });
        }

        void Once()
        {
            log.Add("once");
            announcement.UnregisterListener(Once);
        }

        announcement.RegisterListener(Once);
        // A repeated registration adds no second call.
        announcement.RegisterListener(Once);
        announcement.Invoke();
        Scenes.FindByName("A")!.SetActive(false);
        announcement.Invoke();
        // The first Invoke gives B, A, once; in the second, A is inactive and Once has removed
        // itself, which leaves B.
        Assert.Equal(["B", "A", "once", "B"], log);
    }

    private sealed class Keeper : SingletonMono<Keeper>
    {
        public int Awakenings { get; private set; }

        protected override void OnAwake() => Awakenings++;
    }

    private sealed class SceneBound : SingletonMono<SceneBound>;
}
