using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes.Movement.BombSite;
using Vantor.Targets;
using static Vantor.Modes.Movement.BombSite.SpawnPoint;
using static Vantor.Parameters.SingletonParameters.WeaponInfo;

namespace Vantor.Content.Modes;

/// <summary>The way through the container yard. Round each of its eight corners there may be a defender.</summary>
internal sealed class BombSiteLevel : Level
{
    private static readonly (WeaponTypes Weapon, Asset<Humanoid> Ahead, Asset<Humanoid> Behind)[] _kinds =
    [
        (WeaponTypes.AR, DefenderTemplates.Rifleman, DefenderTemplates.HiddenRifleman),
        (WeaponTypes.Shotgun, DefenderTemplates.Shotgunner, DefenderTemplates.HiddenShotgunner),
        (WeaponTypes.Sniper, DefenderTemplates.Sniper, DefenderTemplates.HiddenSniper),
    ];

    public override string Name => "S_BombSite";
    public override SceneryModel Place => ContainerYard.Model;

    protected override void Build(SceneBuilder scene)
    {
        var first = ContainerYard.Lanes[0];
        LevelBasics.Add(scene, feet: first.From, direction: first.Ahead);
        ContainerYard.Add(scene);
        AddLayout(scene, side: 1, ambushes: [2, 5, 7]);
        AddLayout(scene, side: -1, ambushes: [3, 6, 8]);
        scene.Add<EncounterManager>("Encounters");
        var spawns = scene.Add<GroupSpawnController>("Spawns");
        var session = scene.AddSession<BombSiteGameController>(session => session._spawnController = spawns);

        scene.Add<Trigger>("Site", site =>
        {
            (site.Object.Layer, site.Transform.Position, site._triggerMask) = (GameLayers.Trigger, ContainerYard.Site, Layers.Mask(GameLayers.Player));
            site.Object.Add<SphereCollider>(static ring => (ring.Center, ring.Radius, ring.IsTrigger) = (Vector3.UnitY, 1.8f, true));
            site.Entered.Bind(session, static session => session.OnBombReached());
        });
        scene.Add<BombSiteGuide>("Guide");
    }

    /// <param name="side">Mirrors where in their lanes the defenders stand.</param>
    /// <param name="ambushes">The lanes at whose beginning one may appear behind the player.</param>
    private static void AddLayout(SceneBuilder scene, int side, int[] ambushes) => scene.Add("Layout", layout =>
    {
        foreach (var lane in ContainerYard.Lanes.Skip(1))
        {
            var aside = side * lane.TurnIn;
            AddGroup(layout, group =>
            [
                .. AddPoints<ForwardSpawnPoint>(group, lane.At(9, 1.9f * aside), -lane.Ahead, DistanceType.Short),
                .. AddPoints<ForwardSpawnPoint>(group, lane.At(lane.Length * 0.62f, -1.5f * aside), -lane.Ahead, DistanceType.Medium),
                .. AddPoints<ForwardSpawnPoint>(group, lane.At(MathF.Min(lane.Length + 2, 30), 1.2f * aside), -lane.Ahead, DistanceType.Long),
            ]);
        }
        foreach (var lane in ambushes.Select(static i => ContainerYard.Lanes[i]))
            AddGroup(layout, group => [.. AddPoints<BackwardSpawnPoint>(group, lane.At(2, -2 * lane.TurnIn), lane.Ahead, DistanceType.Back)]);
    });

    private static void AddGroup(SceneObject layout, Func<SceneObject, SpawnPoint[]> addPoints) =>
        layout.Child("Spawn group").Add<SpawnGroup>(group => group._spawnPoints = addPoints(group.Object));

    /// <summary>One point for each kind of defender, so that a level may ask for any weapon at any distance.</summary>
    private static IEnumerable<SpawnPoint> AddPoints<T>(SceneObject group, Vector3 feet, Vector3 facing, DistanceType distance) where T : SpawnPoint, new()
    {
        var place = group.Child(distance.ToString());
        (place.Transform.Position, place.Transform.Forward) = (feet + Vector3.UnitY * 0.02f, facing);
        return _kinds.Select(kind => place.Add<T>(point =>
            (point._allowedWeaponTypes, point._distance, point._humanoidPrefab) = (kind.Weapon, distance, distance == DistanceType.Back ? kind.Behind : kind.Ahead)));
    }
}
