using System.Numerics;
using Vantor.Core.Runtime.Utilities;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Utilities;

namespace Vantor.Foundation.Tests;

public sealed class GizmoTests
{
    [Fact]
    public void Without_the_developer_tools_nothing_is_asked_or_kept()
    {
        using var run = new TestRun();
        var drawn = 0;
        new SceneObject().Add<Sketch>().Draw = () => drawn++;
        run.Frame();

        Assert.Equal(0, Garbage.Of(() =>
        {
            DebugLines.DrawLine(Vector3.Zero, Vector3.One, seconds: 5);
            ExtendedDebug.DrawArrow(Vector3.Zero, Vector3.One);
            run.Frame();
        }));
        Assert.Equal(0, drawn);
    }

    [Fact]
    public void Debug_lines_last_for_their_frame_or_their_time()
    {
        using var run = Developing();
        new SceneObject().Add<ShowForward>();
        DebugLines.DrawLine(Vector3.Zero, Vector3.One, seconds: 1);

        run.Seconds(0.9);
        Assert.Equal(4, run.Run.Gizmos!.Lines.Count);
        run.Seconds(0.2);
        Assert.Equal(3, run.Run.Gizmos.Lines.Count);
    }

    [Fact]
    public void A_selection_keeps_the_details_of_others_out_and_no_hook_inherits_a_pen()
    {
        using var run = Developing();
        new SceneObject().Add<Sketch>().Draw = () => (Gizmos.Matrix, Gizmos.Color) = (Matrix4x4.CreateScale(9), Color.Red);
        var chosen = new SceneObject();
        chosen.Child("Below").Add<DebugCircle>(circle => (circle._radius, circle._onlyWhenSelected) = (2, true));
        new SceneObject().Add<DebugCircle>(circle => circle._onlyWhenSelected = true);
        run.Run.Gizmos!.Selected = chosen;

        run.Frame();

        Assert.Equal(32, run.Run.Gizmos.Lines.Count);
        Assert.All(run.Run.Gizmos.Lines, line => Assert.Equal((2, Color.White), (MathF.Round(line.From.Length(), 3), line.Color)));
    }

    [Theory]
    [InlineData("capsule", 1, 3, 1)]
    [InlineData("lying capsule", 3, 1, 1)]
    [InlineData("cylinder", 1, 1, 2)]
    [InlineData("rectangle", 1, 2, 0)]
    [InlineData("floor square", 2, 0, 2)]
    [InlineData("octahedron", 2, 2, 2)]
    [InlineData("cylinder about an axis", 2, 1, 1)]
    public void Shapes_fill_their_boxes_and_leave_the_matrix_alone(string shape, float x, float y, float z)
    {
        using var run = Developing();
        var center = new Vector3(5, 6, 7);
        switch (shape)
        {
            case "capsule": GizmosX.DrawWireCapsule(center, 1, 6); break;
            case "lying capsule": GizmosX.DrawWireCapsule(center, 1, 6, Rotation.Euler(0, 0, 90)); break;
            case "cylinder": GizmosX.DrawWireCylinder(center, 1, 4, Rotation.Euler(90, 0, 0)); break;
            case "rectangle": GizmosX.DrawRectangle(center, Vector3.UnitZ, 1, 2); break;
            case "floor square": GizmosX.DrawSquare(center, Vector3.UnitY * 2); break;
            case "octahedron": GizmosX.DrawWireOctahedron(center, 2); break;
            default: ExtendedGizmos.DrawCylinder(center, 1, 4, 8, Vector3.UnitX); break;
        }

        var points = run.Run.Gizmos!.Lines.SelectMany(line => new[] { line.From - center, line.To - center }).ToList();
        Assert.Equal(0, Vector3.Distance(new Vector3(x, y, z), points.Aggregate(Vector3.Max)), 0.001);
        Assert.Equal(0, Vector3.Distance(-new Vector3(x, y, z), points.Aggregate(Vector3.Min)), 0.001);
        Assert.True(Gizmos.Matrix.IsIdentity);
    }

    [Theory]
    [InlineData(360, 50, 357)]
    [InlineData(5, 20, 5)] // a step of 0 would never get there
    public void Arcs_turn_right_in_whole_degrees(float angle, int segments, float end)
    {
        using var run = Developing();
        GizmosX.DrawWireArc(Vector3.Zero, 1, angle, segments);
        Assert.Equal(end, Maths.Repeat(Maths.SignedAngle(Vector3.UnitZ, run.Run.Gizmos!.Lines[^1].To, Vector3.UnitY), 360), 0.01);
    }

    private static TestRun Developing() => new(new RunOptions { IsDeveloper = true });

    private sealed class Sketch : Component
    {
        public Action? Draw { get; set; }

        protected override void OnDrawGizmos() => Draw?.Invoke();
    }
}
