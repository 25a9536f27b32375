/*
 * Checks scene components that switch, link, animate or validate other objects. Most tests build
 * objects directly in a Stage, set the authored fields in the Add callback, then call the
 * component or let frames pass. The tests of scene building pass a TestLevel instead, whose
 * callback fills local variables, so these may be read only after Load. Expected values are mostly
 * worked out from the authored numbers.
 */
using Vantor.Foundation.Legacy;
using Vantor.Game.Runtime.Components;

namespace Vantor.Foundation.Tests;

public sealed class ComponentTests
{
    [Fact]
    public void What_is_for_other_platforms_goes_while_the_scene_is_built()
    {
        var (objects, listed) = (new List<SceneObject>(), new List<Component>());
        PlatformDependentObjectList list = null!;
        using var stage = new Stage(60, new TestLevel("Level", scene =>
        {
            objects.Add(scene.Add<PlatformDependentUI>("Phone", only => only._platformList = [BuildPlatform.Android]).Object);
            objects.Add(scene.Add<PlatformDependentUI>("Browser", only => only._platformList = [BuildPlatform.WebGL]).Object);
            objects.Add(scene.Add<NotStandaloneDependentObject>("Desktop").Object);
            listed = [scene.Add<Plain>("First"), scene.Add<Plain>("Second")];
            list = scene.Add<PlatformDependentObjectList>("List", only =>
            {
                (only._platformList, only._isBlackList) = ([BuildPlatform.Android], true);
                (only.conditionObjects, only._disableAction) = ([.. listed], ConditionDependentBehaviour.DisableAction.RemoveComponent);
            });
        }));
        stage.Load("Level");
        stage.Frame();
        // Phone and Browser differ only in the platform they list, and only the one with Android
        // stays active.
        Assert.Equal([true, false, false], objects.Select(item => item.ActiveSelf));
        Assert.DoesNotContain(listed, item => item.IsAlive());
        // The list drops its entries together with the components it removed, so it holds no dead
        // references.
        Assert.Empty(list.conditionObjects);
    }

    [Fact]
    public void Whatever_receives_the_post_processing_is_called_once_and_empty_links_are_passed_over()
    {
        Receiver receiver = null!;
        SceneObject child = null!;
        using var stage = new Stage(60, new TestLevel("Level", scene =>
        {
            receiver = scene.Add<Receiver>("Receiver");
            var parent = scene.Add<Plain>("Parent", plain => plain.Transform.LocalPosition = Vector3.One);
            child = scene.Add<Plain>("Child").Object;
            // The null comes first, so a link that stopped the transfer would leave the child at
            // its old position.
            scene.Add<ComponentDataTransfer>("Links", transfer =>
                transfer._dataLinks = [null, new ComponentDataLinkTransform { _parent = parent.Transform, _children = [child.Transform] }]);
        }));
        stage.Load("Level");
        // The child takes over the local position of the linked parent without being attached to
        // it in this setup.
        Assert.Equal((1, Vector3.One), (receiver.Calls, child.Transform.LocalPosition));
    }

    [Fact]
    public void A_setting_switches_objects_and_colours_through_authored_links()
    {
        using var stage = new Stage();
        // Both slots hold the same material, so the last assertion can tell whether colouring one
        // slot leaks into the other or into the shared material.
        var shared = new Material(ShadingModel.Flat, Color.White);
        var lamp = new SceneObject("Lamp").Add<MeshRenderer>(renderer => renderer.Materials = [shared, shared]);
        var color = new ToggleColor { _renderer = lamp, _onColor = Color.Red, _onColorHDR = Color.Green, _offColorHDR = Color.Blue };
        // GetMaximum gives the last valid slot, here 1.
        color._materialIndex = color.GetMaximum();
        color.EmmissionColor();
        var (level, wiring) = (new IntGameSetting("level", 4), new SceneObject("Wiring"));
        var colors = wiring.Add<BooleanActionExecutor>(executor => executor.Actions = [color]);
        var toggle = wiring.Add<BoolEventObjectToggle>(t => (t._useDisableList, t._disableComponentsList) = (true, [lamp]));
        var threshold = wiring.Add<IntToBoolEvent>(t => t._threshold._constantValue = 5);
        // The listeners have to be connected before the reference is added, because adding it
        // reports the loaded value at once. The chain runs from reference to threshold, which
        // turns the number into a bool for both the colours and the lamp.
        threshold.OnIntChanged.Add(colors.ExecuteActions);
        threshold.OnIntChanged.Add(toggle.OnToggle);
        var reference = wiring.Add<IntGameSettingReference>(r =>
        {
            (r._setting, r._useClamping, r._clampValue) = (level, true, (5, 9));
            r.SettingLoaded.Add(threshold.OnIntUpdate);
            r.SettingChanged.Add(threshold.OnIntUpdate);
        });
        // The loaded 4 is below the threshold of 5, so the lamp is off and has the off colour. The
        // clamp has not been applied yet.
        Assert.Equal((false, Color.Blue), (lamp.Enabled, lamp.Materials[1].Emission));

        // Refreshing clamps 4 to 5 and writes it back to the setting. The change passes through
        // the threshold, where 5 itself already counts as reached.
        reference.RefreshValue();
        Assert.Equal((5, true, Color.Green), (level.GetValue(), lamp.Enabled, lamp.Materials[1].Emission));
        // The swap is made in emission mode and exchanges only that pair: Blue becomes the on
        // colour there, while the main on colour is still Red below.
        color.SwapColors();
        Assert.Equal(Color.Blue, color.GetColor(true));
        color.MainColor();
        colors.ExecuteActions(true);
        Assert.Equal((Color.White, Color.Red, Color.White), (lamp.Materials[0].Color, lamp.Materials[1].Color, shared.Color));
    }

    [Fact]
    public void A_combination_of_settings_follows_each_of_them()
    {
        using var stage = new Stage();
        BoolGameSetting[] settings = [new("first", true), new("second", false)];
        var seen = new List<bool>();
        new SceneObject().Add<CompositeBoolGameSettingReference>(both => both._settings = settings).SettingChanged.Add(seen.Add);
        settings[1].SetValue(true);
        settings[0].SetValue(false);
        // The result is true only while both settings are. Adding the reference reports nothing
        // here, so the list holds just the two changes.
        Assert.Equal([true, false], seen);
    }

    [Fact]
    public void Things_that_go_by_time_stand_still_with_it()
    {
        using var stage = new Stage();
        var rotator = new SceneObject().Add<Rotator>(r => r._speed = 90);
        var doomed = new SceneObject().Add<DestroyTime>(d => d.destroyTimer = 1);
        var calls = 0;
        new SceneObject().Add<DelayedActionInvoker>().QueueEvent(() => calls++, 1);
        var sprites = new SceneObject().Add<SpriteAnimator>(a => (a.Frames, a.FramesPerSecond) = (new Sprite[3], 4));
        stage.Seconds(0.6);
        // Nothing may progress during this second. The timers of one second stand at 0.6, so they
        // would run out here if they ignored the scale.
        Time.Scale = 0;
        stage.Seconds(1);
        // 0.6 s at 4 frames a second is 2.4, so sprite 2 is showing.
        Assert.Equal((true, 0, 2), (doomed.IsAlive(), calls, sprites.CurrentFrame));
        Time.Scale = 1;
        stage.Seconds(0.5);
        // In all 1.1 s have counted: 4.4 sprite frames wrap around three sprites to index 1, and
        // the rotator has turned 1.1 × 90 = 99 degrees.
        Assert.Equal((false, 1, 1), (doomed.IsAlive(), calls, sprites.CurrentFrame));
        Assert.Equal(99, rotator.Transform.EulerAngles.Y, 2f);
    }

    [Fact]
    public void A_group_shows_the_level_for_its_distance_and_coarse_levels_get_the_fine_one_s_light()
    {
        using var stage = new Stage();
        new SceneObject { Tag = Camera.MainTag }.Add<Camera>(camera => camera.FieldOfView = 90);
        var model = new SceneObject("Model");
        var (fine, coarse, spare) = (Part(), Part(), Part());
        fine.BakedLight = new Vector3(0.5f);
        model.Add<LodGroup>(group => group.Levels = [new(0.2f, fine), new(0.05f, coarse, spare)]);
        // With a 90 degree view, an object of size 2 fills 1/distance of the height. The limits
        // 0.2 and 0.05 therefore lie at 5 m and 20 m, which the distances 4.9, 5.1 and 21
        // straddle.
        model.Add<LODGroupOverride>(size => size._lodSize = 2);
        coarse.Object.Add<LightmappedLOD>();
        // The coarse part takes the fine level's light as soon as the component is added, so the
        // fine light must be set before. The spare part, without the component, keeps its own.
        Assert.Equal([fine.BakedLight, Vector3.One], [coarse.BakedLight, spare.BakedLight]);
        spare.Object.Add<StealLightmap>(thief => thief._lightmappedObject = fine);
        Assert.Equal(fine.BakedLight, spare.BakedLight);

        Assert.Equal([(true, false), (false, true), (false, false)], new[] { 4.9f, 5.1f, 21 }.Select(distance =>
        {
            model.Transform.Position = Vector3.UnitZ * distance;
            stage.Frames(2);
            return (fine.Enabled, coarse.Enabled);
        }));

        MeshRenderer Part() => model.Child("Part").Add<MeshRenderer>();
    }

    [Fact]
    public void Bloom_is_scaled_from_what_was_authored()
    {
        using var stage = new Stage();
        var volume = new SceneObject().Add<PostProcessVolume>(v => v.Bloom = new() { Intensity = 3 });
        var helper = volume.Object.Add<PostProcessVolumeHelper>();
        helper.ScaleBloomIntensity(0);
        // Scaling starts from the authored 3 each time, giving 6. Scaling the current value would
        // stay at 0 after the call before.
        helper.ScaleBloomIntensity(2);
        // The volume has no ambient occlusion; the call must cope with that and not create any.
        helper.ToggleAO(false);
        Assert.Equal((6f, null), (volume.Bloom!.Intensity, volume.AmbientOcclusion));
    }

    [Theory]
    [InlineData(false, true, "-+-")]
    [InlineData(true, true, "++-")]
    [InlineData(true, false, "-++")]
    public void A_number_switches_objects_on_its_side_of_the_value(bool usesThreshold, bool isUpTo, string belowAtAbove)
    {
        using var stage = new Stage();
        var lamp = new SceneObject("Lamp");
        // Without the threshold only 3 itself switches the lamp on. With it, the last flag selects
        // the side: set, the lamp is on up to 3, and clear, from 3 upwards. The value 3 belongs to
        // either side.
        var link = new SceneObject().Add<IntToSetActive>(l =>
            (l._sceneObjects, l._activationValue, l._useValueThreshold, l._activeIfLargerOrEqualThenThreshold) = ([lamp], 3, usesThreshold, isUpTo));
        var seen = "";
        for (var value = 2; value <= 4; value++)
        {
            link.OnValueUpdate(value);
            seen += lamp.ActiveSelf ? '+' : '-';
        }
        Assert.Equal(belowAtAbove, seen);
    }

    [Fact]
    public void A_copy_of_an_effect_tells_its_own_listeners_once_that_it_has_stopped()
    {
        using var stage = new Stage();
        var template = Template.Make<ParticleEffect>("Sparks", static (sparks, _) => sparks.Add<ParticleSystemCallbackHandler>());
        // Only one copy has a listener and is played; the other shows that copies do not start
        // each other.
        var (effect, other) = (template.Copy(), template.Copy());
        var stops = 0;
        effect.Get<ParticleSystemCallbackHandler>()!.OnSystemStopped.Add(() => stops++);
        for (var round = 0; round < 2; round++)
        {
            effect.Play();
            stage.Until(() => !effect.IsPlaying && !other.IsPlaying);
        }
        // The effect is played twice, but the handler reports only the first stop.
        Assert.Equal(1, stops);
    }

    [Fact]
    public void A_level_switches_the_parts_of_its_surroundings_that_it_names()
    {
        using var stage = new Stage();
        var (night, rain) = (new SceneObject("Night"), new SceneObject("Rain"));
        // Fog has no matching element in the surroundings and must be passed over without harm to
        // the others.
        new SceneObject().Add<EnvironmentalSceneVariantController>(logic => logic._environmentalSceneVariants = [new("night", false), new("fog", false)]);
        new SceneObject().Add<EnvironmentalSceneVariantProvider>(place => place._environmentalSceneVariantElements = [Part(night), Part(rain)]);
        stage.Frames(2);
        // Rain is not named by the level, so it stays active even though its own element carries
        // false.
        Assert.Equal((false, true), (night.ActiveSelf, rain.ActiveSelf));

        static EnvironmentalSceneVariantElement Part(SceneObject item) => new() { _environmentalScene = new(item.Name, false), _sceneObjects = [item] };
    }

    [Fact]
    public void A_bouncing_target_gains_worth_on_the_floor_only()
    {
        using var stage = new Stage();
        var floor = new SceneObject("Floor") { Tag = Tags.Floor }.Add<BoxCollider>();
        var ball = new SceneObject("Ball");
        ball.Transform.Position = new Vector3(0, 2, 0);
        var worth = ball.Add<ScoreHolder>(holder => holder._startingScore = 100);
        ball.Add<BounceScoreModifier>(modifier => (modifier._scoreHolder, modifier._value, modifier._floorTag) = (worth, 0.1f, Tags.Floor));
        ball.Add<SphereCollider>();
        ball.Add<Body>();
        // Waiting for the first change stops the run at the first contact, before another bounce
        // can add more.
        stage.Until(() => worth.Score != 100);
        // The value 0.1 is a share of the score: 100 plus a tenth is 110.
        Assert.Equal(110, worth.Score);

        // The same collider gets another tag, so the second drop differs from the first in nothing
        // but what the ball is told it hit.
        floor.Object.Tag = Tags.Wall;
        ball.Transform.Position = new Vector3(0, 2, 0);
        stage.Seconds(2);
        Assert.Equal(110, worth.Score);
    }

    [Fact]
    public void Empty_references_are_filled_from_the_children()
    {
        using var stage = new Stage();
        var root = new SceneObject("Root");
        var hand = root.Child("Arm").Child("Hand").Add<Plain>();
        var (bone, component) = ((Transform?)null, (Plain?)null);
        // Names are tried in the order given: Paw is not found and Hand wins, although Arm is
        // higher in the hierarchy.
        Validation.FillTransform(root.Transform, ref bone, "_bone", overwrite: false, "Paw", "Hand", "Arm");
        // The reference is already filled and overwrite is false, so Arm is not taken.
        Validation.FillTransform(root.Transform, ref bone, "_bone", overwrite: false, "Arm");
        // Overwriting with a name that is not found logs the expected error and leaves the old
        // reference in place.
        Validation.FillTransform(root.Transform, ref bone, "_bone", overwrite: true, "Paw");
        stage.ExpectError("Couldn't find an object to assign to _bone.");
        Validation.FillComponent(root.Transform, ref component, "_plain", overwrite: false, inChildren: true);
        Assert.Same(hand.Transform, bone);
        Assert.Same(hand, component);
    }

    private sealed class Receiver : Component, IScenePostProcessCallbackReceiver
    {
        public int Calls { get; private set; }

        void IScenePostProcessCallbackReceiver.OnPostProcessScene() => Calls++;
    }
}
