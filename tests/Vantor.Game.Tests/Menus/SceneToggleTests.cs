/*
 * Builds a level whose list carries feature toggles and a reorder component, then checks which
 * children are left and in what order. Four items are made, each named by a toggle; the item's
 * name tells what should become of it. The test reads the hierarchy after loading and running one
 * frame.
 */
using Vantor.Engine;
using Vantor.Frontend;

namespace Vantor.Game.Tests.Menus;

public sealed class SceneToggleTests
{
    [Fact]
    public void A_built_scene_has_lost_what_its_toggles_name_and_has_the_authored_order()
    {
        using var run = new TestRun(new RunOptions { Game = new GameDefinition { Levels = [new Toggled()] } });
        run.Load("Toggled");
        run.Frame();
        Assert.Equal(["Kept", "Stripped"], Scenes.FindByName("List")!.GetAllInChildren<LayoutRect>().Select(static item => item.Object.Name));
        Assert.Null(Scenes.Find<GameRestart>());
    }

    private sealed class Toggled : Level
    {
        public override string Name => "Toggled";

        protected override void Build(SceneBuilder scene)
        {
            var list = scene.Add("List");
            var (stripped, removed, kept, unbundled) = (Item("Stripped"), Item("Removed"), Item("Kept"), Item("Unbundled"));
            // Only Kept is named, so it moves to the front, and Stripped follows although it was
            // made first.
            list.Add<LayoutGroupReorder>(order => order.childOrder = [kept.Transform]);
            list.Add<ContentBundleFeatureToggle>(toggle => toggle._noneContentBundleObjects = [unbundled]);
            // With _destroyIfToggleEnabled left unset the named object survives; the next toggle
            // sets it, and its object goes.
            list.Add<MenuControllerFeatureToggle>(toggle => toggle._sceneObjectsToBeDestroyed = [kept]);
            list.Add<MenuControllerFeatureToggle>(toggle => (toggle._destroyIfToggleEnabled, toggle._sceneObjectsToBeDestroyed) = (true, [removed]));
            list.Add<MenuControllerFeatureToggle>(toggle =>
            {
                // With _destroyComponents set, the listed component is destroyed but the listed
                // object stays, which is why Stripped is still in the list without its
                // GameRestart.
                toggle._destroyIfToggleEnabled = toggle._destroyComponents = true;
                (toggle._componentsToBeDestroyed, toggle._sceneObjectsToBeDestroyed) = ([stripped.Add<GameRestart>()], [stripped]);
            });

            SceneObject Item(string name) => list.Child(name).Add<LayoutRect>().Object;
        }
    }
}
