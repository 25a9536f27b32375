/*
 * Collects the lines and faces that GizmoPass draws. OnInput empties both lists and puts back the
 * debug lines whose time isn't up; OnLayout then lets components add theirs through Gizmos, which
 * writes here by AddLine and AddFace. Matrix and Color are a pen that the hooks share, so it is
 * reset before each one.
 */
using System.Numerics;

namespace Vantor.Engine;

public readonly record struct GizmoLine(Vector3 From, Vector3 To, Color Color);

public readonly record struct GizmoFace(Vector3 A, Vector3 B, Vector3 C, Color Color);

/// <summary>Gathers each frame's gizmos and debug lines. Only runs with the developer tools have one.</summary>
public sealed class GizmoOverlay : Module
{
    private readonly List<GizmoLine> _lines = [];
    private readonly List<GizmoFace> _faces = [];
    private readonly List<(GizmoLine Line, double Until)> _lasting = [];
    private readonly List<Component> _components = [];

    public bool IsShown { get; set; } = true;

    /// <summary>Narrows the detailed gizmos to one object and what is below it; with none, all show theirs.</summary>
    public SceneObject? Selected { get; set; }

    /// <summary>What has been drawn since the frame began, in world space.</summary>
    public IReadOnlyList<GizmoLine> Lines => _lines;

    public IReadOnlyList<GizmoFace> Faces => _faces;

    internal Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    internal Color Color { get; set; } = Color.White;

    internal void AddLine(Vector3 from, Vector3 to) => _lines.Add(new GizmoLine(Place(from), Place(to), Color));

    internal void AddFace(Vector3 a, Vector3 b, Vector3 c) => _faces.Add(new GizmoFace(Place(a), Place(b), Place(c), Color));

    /// <summary>
    /// The line is in world space already, so the pen doesn't touch it. With 2 seconds at time 10
    /// it is kept until 12, and the first OnInput at or after that drops it.
    /// </summary>
    internal void AddDebugLine(GizmoLine line, float seconds)
    {
        _lines.Add(line);
        if (seconds > 0) _lasting.Add((line, Run.Clock.Now + seconds));
    }

    protected override void OnInstalled() => Scenes.ActiveChanged.Add((_, _) => _lasting.Clear());

    protected override void OnInput()
    {
        _lines.Clear();
        _faces.Clear();
        _lasting.RemoveAll(static entry => entry.Until <= Run.Current.Clock.Now);
        foreach (var (line, _) in _lasting) _lines.Add(line);
    }

    protected override void OnLayout()
    {
        if (!IsShown) return;
        Scenes.FindAll(_components);
        foreach (var component in _components)
        {
            try
            {
                ResetPen();
                component.CallDrawGizmos();
                if (Selected.IsAlive() && !component.Transform.IsChildOf(Selected.Transform)) continue;
                // The first hook may have left its own matrix or colour.
                ResetPen();
                component.CallDrawGizmosSelected();
            }
            catch (Exception error)
            {
                // One component's error is logged and the rest still draw; what it added before
                // failing stays.
                Log.Error(component.ToString(), error);
            }
        }
        _components.Clear();
        ResetPen();
    }

    private void ResetPen() => (Matrix, Color) = (Matrix4x4.Identity, Color.White);

    /// <summary>
    /// Applied as a point is added, so a later change of Matrix leaves earlier shapes where they
    /// are.
    /// </summary>
    private Vector3 Place(Vector3 point) => Vector3.Transform(point, Matrix);
}
