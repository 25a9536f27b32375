using Vantor.Parameters;

namespace Vantor.Agents;

/// <summary>
/// A humanoid's view with a jointed <see cref="Figure"/> in place of capsule and ball. The figure crouches and leans by itself;
/// the two radii make its head larger and its body broader than at their usual values, hit shapes included.
/// </summary>
public sealed class FigureView : HumanoidView
{
    [Authored] internal Figure _figure = null!;
    [Authored] internal HumanoidSizeParameters _usualSize = new();
    [Authored] internal float _bodyScale = 1, _headScale = 1; // at the usual size
    private (float Head, float Body) _shownRadii;

    public override void UpdateMesh()
    {
        if (_shownRadii == (HeadRadius, BodyRadius)) return;
        _shownRadii = (HeadRadius, BodyRadius);
        var girth = BodyRadius / _usualSize.humanoidRadius;
        var breadth = new Vector3(girth, 1, girth);
        _figure.Gait.Transform.LocalScale = breadth * _bodyScale;
        HeadTransform.LocalScale = new Vector3(_headScale * HeadRadius / _usualSize.humanoidHeadRadius) / breadth;
    }
}
