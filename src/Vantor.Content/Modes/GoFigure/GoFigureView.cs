/*
 * Composes a still picture of a half-traced pentagon from balls and lines, with no session or
 * tracer. One loop draws each corner together with the side that leaves it, coloured by how far
 * the tracing is meant to have come.
 */
using System.Numerics;
using Vantor.Content.Look;
using Vantor.Content.Places;
using Vantor.Content.Views;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Go Figure!: a pentagon in the dial, traced half way.</summary>
internal sealed class GoFigureView : Level
{
    public override string Name => "View go figure";

    protected override void Build(SceneBuilder scene)
    {
        // Two traced sides mean three corners hit, the start included, so colors has to change
        // along with this number.
        const int traced = 2;
        Observatory.Add(scene);
        Vector3[] corners = [.. Figures.Pentagon.Select(static corner => new Vector3(0, Observatory.EyeHeight - 0.3f, 9) + corner * 8.4f)];
        Color[] colors = [Figures.Hit, Figures.Hit, Figures.Hit, Figures.Due, Figures.Next];
        for (var i = 0; i < corners.Length; i++)
        {
            // The remainder leads the last side back to corner 0.
            var (from, to, color) = (corners[i], corners[(i + 1) % corners.Length], i < traced ? Palette.Go : Figures.Waiting);
            scene.AddBall(from, 1, colors[i]);
            scene.Add<Line>("Side", line =>
            {
                // Leaves 13% free at both ends, to keep the sides off the balls.
                line.SetPoints([Vector3.Lerp(from, to, 0.13f), Vector3.Lerp(from, to, 0.87f)]);
                (line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (0.08f, 0.08f, color, color);
            });
        }
        scene.AddEye(new(0, Observatory.EyeHeight, 0), Vector3.UnitZ, fieldOfView: 66);
    }
}
