using Vantor.Agents;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Targets;

namespace Vantor.Content.Agents;

/// <summary>What stays where a person died: a pale copy of the last pose, which nobody takes for a target.</summary>
internal static class Ghosts
{
    private static readonly Asset<Material> _light = new(() =>
        new Material(ShadingModel.Body, new Color(0.1f, 0.1f, 0.15f, 0.4f)) { Name = "Ghost", Emission = new Color(0.55f, 0.68f, 1.3f) });

    private static readonly ParticleStyle _spot = new()
    {
        Burst = 1, Lifetime = (1, 1), Speed = (0, 0), Size = (0.16f, 0.16f), EndSize = 0.8f, Drag = 0, Core = 0.5f,
    };

    private static readonly Asset<WaitAndDisable> _marker = new(() => Template.Make<WaitAndDisable>("Hit location", static (marker, timer) =>
    {
        timer.WaitTime = 1;
        marker.Tag = Tags.HitDecal;
        marker.Add<ParticleEffect>(spot => spot.Style = _spot);
    }));

    /// <summary>Gone before it can be in the way of the next target.</summary>
    public static readonly Asset<WaitAndDisable> Brief = OfFigure("Brief ghost", seconds: 0.45f, Curve.Linear((0, 0.5f), (0.3f, 0.24f), (1, 0)));

    /// <summary>Stays long enough for the player to see where the shot went.</summary>
    public static readonly Asset<WaitAndDisable> Lasting = OfFigure("Ghost", seconds: 1, Curve.Linear((0, 0.55f), (0.15f, 0.36f), (0.7f, 0.3f), (1, 0)));

    /// <summary>For people of capsule and ball.</summary>
    public static readonly Asset<WaitAndDisable> Capsule = new(() => Template.Make<WaitAndDisable>("Capsule ghost", static (ghost, timer) =>
    {
        timer.WaitTime = 1;
        var parent = ghost.Child("Body parent");
        var body = parent.Child("Body").Add<DynamicCapsuleMesh>(capsule => capsule._material = _light);
        var head = parent.Child("Head").Add<MeshRenderer>(r => (r.Mesh, r.Material) = (CapsulePeople.Ball, _light));
        ghost.Add<DummyHuman>(dummy => (dummy._bodyParent, dummy._body, dummy._head) = (parent.Transform, body, head.Transform));
    }));

    /// <summary>For a lesson that leaves ghosts itself: teal for a headshot, white for a hit, red for a miss.</summary>
    public static HumanoidFeedbackSpawner AddGhostSpawner(this SceneBuilder scene, WaitAndDisable? ghost = null) =>
        scene.Add<HumanoidFeedbackSpawner>("Ghosts", spawner =>
        {
            (spawner._dummyPrefab, spawner._hitMarker, spawner._updateColor) = (ghost.OrNone() ?? Lasting, _marker, true);
            spawner._critHitHDRColor = new Color(0.02f, 1.2f, 0.55f);
            spawner._normalHitHDRColor = new Color(0.8f, 0.9f, 1.3f);
            spawner._missHDRColor = new Color(1.5f, 0.03f, 0.07f);
        });

    private static Asset<WaitAndDisable> OfFigure(string name, float seconds, Curve opacity) => new(() => Template.Make<WaitAndDisable>(name, (ghost, timer) =>
    {
        timer.WaitTime = seconds;
        var gait = ghost.AddPerson(_light, hasShadow: false);
        gait.Enabled = false;
        ghost.Add<DummyFigure>(dummy => (dummy._gait, dummy._renderer, dummy._timer, dummy._opacity) = (gait, gait.Get<Renderer>()!, timer, opacity));
    }));
}
