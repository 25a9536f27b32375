using System.Numerics;
using Vantor.DevTools;
using Vantor.Engine;

namespace Vantor.Content.Modes;

/// <summary>Stands its ground, and turns first to whatever has come close.</summary>
internal sealed class ZombieGuide : Guide
{
    private const float Close = 9;

    protected override int OrderOf(SceneObject target) => Vector3.Distance(target.Transform.Position, Feet) < Close ? 0 : 1;
}
