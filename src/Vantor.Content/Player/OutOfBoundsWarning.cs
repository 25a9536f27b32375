using System.Numerics;
using Vantor.Content.Look;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Player;

namespace Vantor.Content.Player;

/// <summary>Tells players who have left the training ground to go back.</summary>
internal static class OutOfBoundsWarning
{
    /// <summary>Adds the warning. It shows wherever there is no training ground below the player.</summary>
    public static DeadZone AddOutOfBoundsWarning(this SceneBuilder scene)
    {
        // Found by these names.
        var plate = scene.Canvas("Warning", order: 1).HudPlate().Top(136).AsColumn(gap: 4, padding: (32, 16, 32, 20), align: Alignment.Center).Named("OutOfBounds");
        plate.Label("", Styles.Countdown).Named("OutOfBounds_counter");
        plate.Label("Go back to the training ground", Styles.Large).Named("OutOfBounds_info");
        return scene.Add<DeadZone>("Out of bounds");
    }

    /// <summary>Marks a part of the floor as training ground.</summary>
    public static void AddTrainingGround(this SceneBuilder scene, Vector3 middle, Vector2 size) => scene.Add("Training ground", ground =>
    {
        ground.Layer = GameLayers.InvisibleFloor;
        ground.Transform.Position = middle;
        ground.Add<BoxCollider>(box => (box.Center, box.Size) = (new(0, -0.05f, 0), new(size.X, 0.1f, size.Y)));
    });
}
