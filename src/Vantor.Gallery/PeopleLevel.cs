/*
 * Sets up shooting scenes without adding a session: AddShooter adds the request, menu, mixer,
 * player and HUD, and AddAgent adds an AgentReturn for each agent. Both levels call AddShooter
 * first, then add a room and their agents. At run time each AgentReturn spawns its template and
 * brings it back after death, so the levels just describe where and with what record.
 */
using System.Numerics;
using Vantor.Content.Agents;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Content.Session;
using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Parameters;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Gallery;

/// <summary>A level in which agents are shot at and come back.</summary>
internal abstract class ShootingLevel : Level
{
    protected static Transform Player => Scenes.FindByTag(Tags.Player)!.Transform;

    protected static void AddShooter(SceneBuilder scene, Vector3 direction, Action<LevelInfo>? setUp = null, bool isImmortal = false)
    {
        scene.Add<SingletonParameters>("Request", request =>
        {
            request._parameters.weapons = [WeaponRecords.Rifle(), WeaponRecords.Pistol(), WeaponRecords.Beam()];
            setUp?.Invoke(request._parameters.levelInfo);
        });
        scene.AddMenuController();
        scene.Add<AudioMixerManager>("Mixer");
        scene.AddPlayer(feet: default, direction, player => player._infiniteHealth = isImmortal);
        scene.AddAimHud();
        scene.AddHitEffects();
        HitHud.Add(scene.Canvas("Hits"));
    }

    /// <summary>
    /// Returns the component so that callers can still set _wall, _ghosts or _instruct. That is in
    /// time, because AgentReturn first reads them when it spawns, a frame after it has started.
    /// </summary>
    protected static AgentReturn AddAgent(SceneBuilder scene, Component template, Vector3 place, TargetInfo info) =>
        scene.Add<AgentReturn>($"{template.Object.Name}'s place", agents =>
            (agents._template, agents._info, agents.Transform.Position) = (template.Object, info, place));
}

/// <summary>Every kind of person: one that strafes, hops and ducks, one for a single shot, a defender, and those of capsule and ball.</summary>
internal sealed class PeopleLevel : ShootingLevel
{
    /// <summary>
    /// Places for these templates are measured at the top of the body: a person's height plus 0.02
    /// leaves the feet just clear of the floor. The defender goes by its feet and so gets 0.02
    /// alone.
    /// </summary>
    private const float Top = PersonTemplates.Height + 0.02f;

    public override string Name => "Gallery people";

    protected override void Build(SceneBuilder scene)
    {
        AddShooter(scene, Vector3.UnitZ, static level => level.targetShowDirectionIndicator = true);
        RangeHall.Add(scene);

        AddAgent(scene, PersonTemplates.Strafing.Value, new(-1, Top, 6), Strafer(speed: 5));
        AddAgent(scene, PersonTemplates.Flicking.Value, new(-3, Top, 10), new()
        {
            targetHP = 1, targetMoveSpeed = 2, targetHeadshotOnly = true, targetPrimaryDirectionPercentage = 50, targetMaxRunTime = 2,
        })._ghosts = scene.AddGhostSpawner();
        var defenders = AddAgent(scene, DefenderTemplates.Rifleman.Value, new(4, 0.02f, 8), new() { targetHP = 200 });
        // AgentReturn copies the place's rotation to each life, so turning the place turns the
        // defender.
        defenders.Transform.Forward = -Vector3.UnitX;
        // Runs at each spawn, before Init, so a returning defender gets its reaction times again.
        defenders._instruct = static board =>
        {
            board.Set("MinReactionTime", 1f);
            board.Set("MaxReactionTime", 2f);
        };
        AddAgent(scene, CapsulePeople.Strafing.Value, new(-4, Top, 16), Strafer(speed: 3))._ghosts = scene.AddGhostSpawner(Ghosts.Capsule);
        AddAgent(scene, CapsulePeople.Spawned.Value, new(4, Top, 18), Strafer(speed: 2));
    }

    private static TargetInfo Strafer(float speed) => new()
    {
        targetMoveSpeed = speed, targetGroundAcceleration = 14, targetHP = 400, jumpEnabled = true, targetCrouchEnabled = true,
        targetMinLongStrafeDistance = 2, targetMaxLongStrafeDistance = 4, targetUseShortStrafe = true, targetMaxShortStrafeDistance = 2,
    };
}

/// <summary>Tiles, disks and spheres that bounce off each other and the frame; one of them is shielded until it is tracked.</summary>
internal sealed class WallTargetsLevel : ShootingLevel
{
    /// <summary>
    /// Centred at 4.2, a height of 6.4 spans 1.0 to 7.4, which stays within the room's 8.6.
    /// </summary>
    public static readonly Vector2 Size = new(15, 6.4f);

    public override string Name => "Gallery wall targets";

    protected override void Build(SceneBuilder scene)
    {
        AddShooter(scene, new(0, 0.155f, 1), static level => level.timeAlive = 20_000);
        TargetWall.Add(scene);
        var wall = scene.Add("Wall's centre", static pivot =>
        {
            pivot.Transform.Position = new(0, 4.2f, TargetWall.Distance);
            pivot.AddWallFrame(Size);
        }).Transform;

        for (var i = 0; i < 9; i++)
        {
            // Nine columns 1.5 apart from x = -6 to 6, alternately 1.5 below and above the centre,
            // a third of a metre before the wall. For i = 1 that is -4.5 across and 1.5 up.
            var place = wall.Position + new Vector3((i - 4) * 1.5f, i % 2 * 3 - 1.5f, -1 / 3f);
            // Shapes cycle through 0, 1 and 2, and sizes grow from 0.8 to 1.12. _wall must be set
            // too, because AgentReturn hands it to a WallAgent's Init.
            AddAgent(scene, WallTemplates.Target.Value, place, new()
            {
                targetShapeID = i % 3, sphereSizeInput = 0.8f + i * 0.04f, targetHP = 120, targetMoveSpeed = 2.5f, canBeInvincible = i == 1,
                smoothTurning = true, minDirectionResetTimer = 2, maxDirectionResetTimer = 5, maxSpeedModifier = 0.5f,
            })._wall = wall;
        }
    }
}
