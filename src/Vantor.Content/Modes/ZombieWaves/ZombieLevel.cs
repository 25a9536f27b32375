/*
 * Builds the playable zombie scene. Build adds the basics with the player at the centre, then
 * AddWaves adds the graveyard, the navigation surface, the tower, the graves, the health bar and
 * the session that ties them together. AddWaves is public and returns the session's controller, so
 * another scene can hold the same game without this level's player set-up.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Content.Pages;
using Vantor.Content.Places;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Modes;
using Vantor.Targets;

namespace Vantor.Content.Modes;

/// <summary>The player stands in the middle of a graveyard, and may walk in it.</summary>
internal sealed class ZombieLevel : Level
{
    public override string Name => "S_Zombie";
    public override SceneryModel Place => Graveyard.Model;

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, feet: EveningField.OnGround(0, 0), direction: Vector3.UnitZ);
        AddWaves(scene);
    }

    /// <summary>Adds the graveyard and the session that is played in it.</summary>
    public static ZombieGameController AddWaves(SceneBuilder scene)
    {
        Graveyard.Add(scene);
        // The area is a square 2 * Radius + 2 wide, which leaves a margin of 1 beyond the
        // graveyard's radius on each side.
        scene.Add<NavigationSurface>("Navigation", static surface => surface.Settings =
            new(new Bounds(default, new(2 * Graveyard.Radius + 2, 20, 2 * Graveyard.Radius + 2)), Layers.Mask(GameLayers.Floor), Layers.Mask(GameLayers.Scenery))
            {
                AgentRadius = 0.6f,
            });

        var tower = scene.Add("Tower", static tower => tower.Transform.Position = EveningField.Tower);
        // The parent itself stands on the first grave and its children on the rest. Code that
        // reads the children alone would miss one grave, and an empty list of graves makes First
        // throw.
        var graves = scene.Add("Spawn points", static parent =>
        {
            parent.Transform.Position = Graveyard.Graves.First();
            foreach (var grave in Graveyard.Graves.Skip(1)) parent.Child("Spawn point").Transform.Position = grave;
        });

        // The session keeps a reference to this text, and its argument, the wave number, is set
        // only after the session has been added.
        var announcement = PageBuilding.Text("countDown_getReadyForWave");
        var healthBar = AddHealthBar(scene);
        var waves = scene.AddSession<ZombieGameController>(session =>
        {
            (session.EnemyNormal, session.EnemyHulk, session.EnemyTank) = (ZombieTemplates.Runner, ZombieTemplates.Hulk, ZombieTemplates.Tank);
            (session._towerTransform, session.SpawnPointsParent, session._playerHealthBarUI) = (tower.Transform, graves.Transform, healthBar);
            session._countdownWavesLocalizedStrings = new() { GetReadyForWave = announcement };
            // The rounds grow by three zombies at a time: 5, 8, 11, 14 and 17 in total.
            // EndlessData is a separate mix of 4 runners, 2 hulks and 2 tanks.
            session._zombieRounds = new()
            {
                Rounds = [Wave(5, 0, 0), Wave(7, 1, 0), Wave(8, 2, 1), Wave(9, 3, 2), Wave(10, 4, 3)],
                EndlessData = Wave(4, 2, 2),
                MinSpawnTime = 0.3f,
            };
        });
        announcement.Arguments = [scene.Add<ZombieWaveVariable>("Wave number", static wave => wave._globalDataValueScripableObject = new() { _defaultHintColor = Palette.Text })];
        scene.Add<ZombieGuide>("Guide", static guide => guide._aimsAtHeads = true);
        return waves;
    }

    /// <summary>
    /// The order of the arguments is runners, hulks, tanks, so Wave(8, 2, 1) sets Type1 = 8, Type2
    /// = 2 and Type3 = 1.
    /// </summary>
    private static ZombieGameController.ZombieRoundData Wave(int runners, int hulks, int tanks) =>
        new() { Type1 = runners, Type2 = hulks, Type3 = tanks, SpawnTimeReduction = 0.15f };

    /// <summary>Bottom left, across from the rounds.</summary>
    private static HealthBarUI AddHealthBar(SceneBuilder scene)
    {
        // The width of 196 less 16 of padding at either side leaves the 164 that the bar takes.
        // Change them together.
        var plate = scene.Canvas("Health").HudPlate().BottomLeft(40, 32).Width(196).AsColumn(gap: 8, padding: (16, 14)).Named("Health");
        var fill = plate.Image(Palette.Unlit, 6).Width(164).Height(12).Image(Palette.Go, 6).Fill();
        (fill.IsFilled, fill.FillAmount) = (true, 1);
        plate.Label("Health", Styles.Caption);
        return plate.Object.Add<HealthBarUI>(bar => (bar._healthBar, bar._valueGradient) = (fill, AgentParts.HealthLeft));
    }
}
