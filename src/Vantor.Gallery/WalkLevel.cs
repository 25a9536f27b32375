/*
 * Builds a playable range out of shared parts: a request that carries the weapons and the level's
 * settings, then the menu, the aim display, the hall, the player and the targets. The targets are
 * made from one template and handed to a TargetReturn along with their places. A variant of the
 * level ends up in the global game parameters as the point of view, by way of a small component.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Session;
using Vantor.Targets;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>The range with a real player in it: walk, look and shoot.</summary>
internal sealed class WalkLevel : Level
{
    private static readonly Asset<Material> _material = new(() => new Material(ShadingModel.Target, Color.Parse("#FF6A48")) { Name = "Target" });

    private static readonly Asset<SceneObject> _target = new(() => Template.Make("Target", target =>
    {
        target.Layer = GameLayers.Target;
        target.Transform.LocalScale = new(0.8f);
        target.Add<SphereCollider>();
        target.Add<BallRenderer>(b => b.Material = _material);
        target.Add<Glow>(g => g.Material = _material);
        target.Add<Target>(t => t._doNotUpdateColor = true);
    }));

    /// <summary>
    /// The scene named here is the same text as Name below, so renaming the level means changing
    /// both.
    /// </summary>
    private static readonly Asset<RequestParametersPreset> _request = new(() => new()
    {
        Parameters = new RequestParameters
        {
            weapons = [WeaponRecords.Rifle(), WeaponRecords.Pistol(), WeaponRecords.Shotgun(), WeaponRecords.Beam(), WeaponRecords.Marksman()],
            levelInfo = new LevelInfo { scene = "Gallery walk", showTargetPositionIndicator = true },
        },
    });

    public override string Name => "Gallery walk";

    protected override void Build(SceneBuilder scene)
    {
        scene.Add<RequestOfScene>("Request", request => request._presets = [_request]);
        scene.AddMenuController();
        scene.AddAimHud();
        // Without a variant no component is added, and Game.pov keeps whatever value it had.
        if (scene.Variant.Length > 0) scene.Add<PointOfView>("Point of view", view => view._name = scene.Variant);
        RangeHall.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.Add<TargetReturn>("Targets", targets =>
        {
            targets._target = _target;
            // The player stands at the origin and faces +Z, so all five places lie ahead, from 8
            // to 18 away along Z.
            targets._places = [new(-3, 2.35f, 13), new(1.15f, 1.35f, 10.5f), new(3.4f, 3, 16), new(-1, 1.7f, 18), new(4.6f, 1.2f, 8)];
        });
    }
}

/// <summary>Has the player seen from the point of view that the level was asked for.</summary>
internal sealed class PointOfView : Component
{
    [Authored] internal string _name = "";

    protected override void OnCreated() => SingletonParameters.Game.pov = _name;
}
