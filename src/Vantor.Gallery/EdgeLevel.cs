/*
 * Starts the player at the origin of a hall, in the middle of a 12 by 8 training ground, with a
 * warning for leaving the bounds.
 */
using System.Numerics;
using Vantor.Content.Places;
using Vantor.Content.Player;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>A hall whose far part is out of bounds.</summary>
internal sealed class EdgeLevel : Level
{
    public override string Name => "Gallery edge";

    protected override void Build(SceneBuilder scene)
    {
        RangeHall.Add(scene);
        scene.AddPlayer(feet: default, direction: Vector3.UnitZ);
        scene.AddTrainingGround(middle: default, size: new(12, 8));
        scene.AddOutOfBoundsWarning();
    }
}
