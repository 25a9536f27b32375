using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Weapons;

/// <summary>Makes a mark larger the further away it appears, so that a miss can be read across a hall.</summary>
internal sealed class FarMark : Component
{
    private const float TrueUpTo = 9; // metres

    protected override void OnEnabled()
    {
        if (Camera.Main is { } eye)
            Transform.LocalScale *= MathF.Max(1, Vector3.Distance(eye.Transform.Position, Transform.Position) / TrueUpTo);
    }
}
