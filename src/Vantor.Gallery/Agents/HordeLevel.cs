using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Modes;
using Vantor.Content.Places;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Zombie at the height of a late wave, for as long as one likes; bench/hitches measures it.</summary>
internal sealed class HordeLevel : Level
{
    public override string Name => "Gallery horde";
    public override SceneryModel Place => Graveyard.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, ZombieWaves.Mode.Presets, feet: EveningField.OnGround(0, 0), direction: Vector3.UnitZ);
        var waves = ZombieLevel.AddWaves(scene);
        // One wave that never ends, mixed like the seventh, and of which the session itself places none but the first.
        (waves._zombieRounds.Rounds, waves._zombieRounds.MaxSpawnTime) = ([new() { Type1 = 540, Type2 = 240, Type3 = 210 }], float.PositiveInfinity);
        // From the five graves in the middle, so that most stay in view wherever the player turns to shoot.
        Vector3[] graves = [.. Graveyard.Graves.Skip(2).Take(5)];
        waves.SpawnPointsParent = scene.Add("Graves ahead", parent =>
        {
            parent.Transform.Position = graves[0];
            foreach (var grave in graves[1..]) parent.Child("Spawn point").Transform.Position = grave;
        }).Transform;
        scene.Add<Horde>("Horde", horde => (horde._waves, horde._graves) = (waves, graves));
    }
}
