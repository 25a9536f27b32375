/*
 * Sets up a range where the player can try four weapons on three spheres that come back after
 * being shot. The weapons are handed over through a SingletonParameters object, as a training
 * request would do, and TargetReturn does the rest once the scene starts.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using Vantor.Places;
using Vantor.Player;
using Vantor.Targets;
using Vantor.Weapons;

namespace Vantor.Gallery;

/// <summary>Every kind of target, to be shot at with every weapon.</summary>
sealed class TargetsLevel : Level
{
    public override string Name => "Gallery targets";

    protected override void Build(SceneBuilder scene)
    {
        // Added ahead of the player, so that the weapons are already named when the player is
        // made.
        scene.Add<SingletonParameters>("Request", request =>
            request._parameters.weapons = [WeaponRecords.Pistol(), WeaponRecords.Shotgun(), WeaponRecords.Rifle(), WeaponRecords.Beam()]);
        scene.Add<AudioMixerManager>("Mixer");
        RangeHall.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.AddAimHud();
        scene.AddHitEffects();
        scene.Add<TargetReturn>("Targets", targets =>
        {
            targets._target = TargetTemplates.Sphere.Value.Object;
            targets._places = [new(-1.6f, 1.7f, 9), new(0, 1.7f, 9), new(1.6f, 1.7f, 9)];
        });
    }
}
