using System.Numerics;
using Vantor.Agents;
using Vantor.Content.Look;
using Vantor.Content.Models;
using Vantor.Content.Targets;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;
using Vantor.Targets;

namespace Vantor.Content.Agents;

/// <summary>The crimson people that are there to be aimed at.</summary>
internal static class PersonTemplates
{
    /// <summary>Samplers give points at the top of the head, and rings lie so far below them.</summary>
    public const float Height = 1.7f;

    private static readonly Asset<Material> _greyedOut = new(() => new Material(ShadingModel.Body, Color.Parse("#4A5482")) { Name = "Body that doesn't count" });
    private static readonly Asset<Material> _arrowColor = new(() => new Material(ShadingModel.Target, Color.White) { Name = "Arrow" });
    private static readonly Asset<Material> _platformColor = new(() => new Material(ShadingModel.Body, Color.Parse("#5A6494")) { Name = "Platform" });

    private static readonly Asset<Mesh> _arrow = new(() =>
    {
        var arrow = new MeshBuilder();
        arrow.AddRod(new(0, 0, -0.22f), new(0, 0, 0.06f), 0.03f, 0.03f, bevel: 0.005f, segments: 10);
        arrow.AddRod(new(0, 0, 0.04f), new(0, 0, 0.24f), 0.09f, 0.012f, bevel: 0.005f, segments: 12);
        return arrow.Build("Arrow");
    });

    private static readonly Asset<Mesh> _platform = new(() =>
    {
        var platform = new MeshBuilder();
        platform.Of(Color.White, tint: 1).AddRod(new(0, -0.09f, 0), new(0, -0.01f, 0), 0.55f, 0.65f, bevel: 0.015f, segments: 28);
        return platform.Build("Platform");
    });

    private static readonly Asset<ParticleEffect> _burst = new(() => Template.Make<ParticleEffect>("Person's burst", static (_, effect) =>
        (effect.Style, effect.PlaysOnStart) = (TargetParts.Burst with { Burst = 16, Radius = 0.1f, Size = (0.03f, 0.07f) }, false)));

    /// <summary>For the tracking lessons: with a health bar, and a ghost of its own. Its origin is at the top of its head.</summary>
    public static readonly Asset<TrackingHumanoid> Strafing = Make<TrackingHumanoid>("Strafing person", PersonGraphs.Strafe, static (person, figure) =>
    {
        person.AddHealthBarAndGhost(figure);
        var platform = figure.Figure.Object.Child("Platform");
        platform.SetActive(false);
        platform.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_platform, _platformColor));
        person.Object.Add<HumanoidPlatform>(p => p._platform = platform.Transform);
        figure.Trunk.Add<DissolveMaterialTarget>();
    });

    /// <summary>For one shot; its lesson leaves the ghost. Its origin is at the top of its head.</summary>
    public static readonly Asset<FlickingHumanoid> Flicking = Make<FlickingHumanoid>("Flicking person", PersonGraphs.FlickRun, static (person, figure) =>
    {
        (person._bodyParts, person._disabledMaterial) = ([figure.Body.Object, figure.Trunk], _greyedOut);
        person._hitSound = Sounds.KillTarget;
        person.Object.Add<GlobalBlackBoardFindPlayer>();
    });

    /// <summary>A person that walks by a graph, keeps its face to the player and tells when it is tracked.</summary>
    /// <param name="finish">Adds what only this kind has.</param>
    /// <param name="originAtFeet">Else it is at the top of the head.</param>
    public static Asset<T> Make<T>(string name, BehaviourGraph graph, Action<T, FigureParts> finish, float height = Height, bool originAtFeet = false)
        where T : TrackingHumanoid, new() => new(() => Template.Make<T>(name, (item, person) =>
    {
        var feet = originAtFeet ? 0 : -height;
        var motor = person.AddStrafing(graph, height, feet);
        var figure = new FigureParts(item, People.Opponent, height, feet);
        figure.Figure._facesPlayer = true;
        person._view = figure.Figure.Object.Add<FigureView>(view =>
        {
            (view._figure, view._characterController) = (figure.Figure, motor._controller);
            (view._head, view._footTransform) = (figure.Head.Transform, figure.Figure.Transform);
            (view._bodyScale, view._headScale, view._updateSizeFromDatabase) = (figure.Scale, FigureParts.HeadScale, true);
            (view._headRadius, view._bodyRadius) = (view._usualSize.humanoidHeadRadius, view._usualSize.humanoidRadius);
        });
        person.OnDamageReceived.Bind(figure.Flash, static (flash, damage) => flash.OnDamageReceived(damage));
        item.AddTracking(motor, figure.Trunk, figure.Head.Object);
        person.AddDirectionArrow(figure.EyeLevel);
        finish(person, figure);
    }));

    /// <summary>For people that take more than one shot.</summary>
    public static void AddHealthBarAndGhost(this TrackingHumanoid person, FigureParts figure)
    {
        (person._healthDisplay, person._healthHeightOffset) = (figure.EyeLevel.AddHealthBar(person.Health), 0.48f);
        (person._hitParticles, person.HitParticleColor) = (_burst, Palette.Target);
        person.Object.AddGhost(person.Death);
    }

    /// <summary>All of a tracking humanoid but its looks.</summary>
    public static CharacterControllerMotor AddStrafing(this TrackingHumanoid person, BehaviourGraph graph, float height, float feet)
    {
        var item = person.Object;
        item.AddMind(graph);
        var motor = item.AddWalking(height, feet);
        (person._motor, person.Health) = (motor, item.Add<Health>());
        item.Add<AgentMotionDetector>(d => (d._motor, d._detectionMethod, d._detectionPoint) = (motor, DetectionMethod.Angluar, DetectionPoint.NearStop));
        return motor;
    }

    private static void AddDirectionArrow(this Agent person, SceneObject eyeLevel)
    {
        var arrow = eyeLevel.Child("Direction arrow");
        arrow.SetActive(false);
        arrow.Transform.LocalPosition = new Vector3(0, 0.7f, 0);
        arrow.Add<MeshRenderer>(r => (r.Mesh, r.Material) = (_arrow, _arrowColor));
        person.Object.Add<AgentVelocityIndicator>(indicator =>
        {
            (indicator._agent, indicator._billboard, indicator._billboardVisual) = (person, arrow.Add<Billboard>(), arrow);
            (indicator._velocityShowThreshold, indicator._useLerp) = (90, false);
        });
    }
}
