using System.Numerics;
using Vantor.Content.Models;
using Vantor.Engine;
using Vantor.Foundation;

namespace Vantor.Content.Views;

/// <summary>For scenes that are only there to be rendered as the menu's thumbnails.</summary>
internal static class ViewBuilding
{
    public static void AddEye(this SceneBuilder scene, Vector3 position, Vector3 direction, float fieldOfView = 60) => scene.Add<Camera>("Eye", camera =>
    {
        camera.Object.Tag = Tags.MainCamera;
        camera.Transform.Position = position;
        camera.Transform.Forward = direction;
        camera.FieldOfView = fieldOfView;
    });

    /// <summary>An opponent, caught in the middle of a run.</summary>
    /// <param name="phase">In the cycle of two steps, 0 to 2π.</param>
    public static void AddRunner(this SceneBuilder scene, Vector3 feet, Vector3 direction, float phase = 2.6f) => scene.Add("Runner", runner =>
    {
        (runner.Transform.Position, runner.Transform.Forward) = (feet, direction);
        runner.AddPerson(People.Opponent);
        runner.Add<StillPose>(pose => (pose._phase, pose._run) = (phase, 1));
    });

    /// <summary>A line that shows a way; it grows stronger towards its end.</summary>
    public static void AddStroke(this SceneBuilder scene, float width, Color color, float startOpacity, Vector3[] points) => scene.Add<Line>("Stroke", line =>
    {
        line.SetPoints(points);
        (line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (width, width, color.WithAlpha(startOpacity), color);
    });

    /// <summary>A round target.</summary>
    public static void AddBall(this SceneBuilder scene, Vector3 position, float size, Color color) => scene.Add("Target", target =>
    {
        var material = new Material(ShadingModel.Target, color) { Name = "Target" };
        target.Transform.Position = position;
        target.Transform.LocalScale = new(size);
        target.Add<BallRenderer>(b => b.Material = material);
        target.Add<Glow>(g => (g.Material, g.Strength) = (material, 0.5f));
    });
}
