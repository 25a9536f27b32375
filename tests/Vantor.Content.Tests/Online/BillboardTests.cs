/*
 * Builds a small level with the billboard components, loads it and checks one frame later that the
 * billboard object is gone and that the service object has lost its billboard components.
 */
using Vantor.Engine;
using Vantor.Online;

namespace Vantor.Content.Tests;

public sealed class BillboardTests
{
    [Fact]
    public void Billboards_are_gone_when_their_scene_has_loaded()
    {
        using var run = new TestRun(new RunOptions { Game = new() { Levels = [new Street()] } });
        run.Load("Street");
        run.Frame();
        Assert.Null(Scenes.FindByName("Billboard"));
        // The appended Transform makes the comparison hold whether or not Components lists it, so
        // only a leftover component can fail.
        Assert.Equal([typeof(Transform)], Scenes.FindByName("Service")!.Components.Select(static component => component.GetType()).Append(typeof(Transform)).Distinct());
    }

    private sealed class Street : Level
    {
        public override string Name => "Street";

        protected override void Build(SceneBuilder scene)
        {
            scene.Add<BillboardAdvertView>("Billboard").Object.Add<BillboardAdvertObjectToggle>();
            var service = scene.Add<BillboardAdvertManager>("Service").Object;
            service.Add<BillboardAdvertPlatformManager>();
            service.Add<BillboardAdvertFeatureToggle>();
        }
    }
}
