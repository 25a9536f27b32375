/*
 * Turns the object once, at start, to face along the wind; a zero wind has no direction, so it
 * gives the identity rotation.
 */
using Vantor.Weapons;

namespace Vantor.Session;

/// <summary>Points where the wind carries bullets.</summary>
public sealed class WindDirectionIndicator : Component
{
    protected override void OnStarted()
    {
        var wind = Maths.Normalize(BulletPhysics.windSpeed);
        Transform.Rotation = wind == Vector3.Zero ? Quaternion.Identity : Rotation.LookRotation(wind, Vector3.UnitY);
    }
}
