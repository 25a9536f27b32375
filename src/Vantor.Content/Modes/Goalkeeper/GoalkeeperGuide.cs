using Vantor.DevTools;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>A ball that comes close goes before the others; one that is as good as in is let go.</summary>
internal sealed class GoalkeeperGuide : Guide
{
    private const float Urgent = 16, Lost = 4; // metres before the line

    protected override int OrderOf(SceneObject target) => target.Transform.Position.Z switch
    {
        < Lost => 2,
        < Urgent => 0,
        _ => 1,
    };
}
