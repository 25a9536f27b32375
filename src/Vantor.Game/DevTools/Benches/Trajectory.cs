using Vantor.Weapons;

namespace Vantor.DevTools;

/// <summary>The flight of a projectile, foreseen with the very steps that it will take.</summary>
internal readonly record struct Trajectory(Vector3 Start, Vector3 Velocity, Vector3? Gravity = null, float Mass = 0)
{
    private const float LongestFlight = 30;

    /// <summary>Seconds until it has fallen to a height, and a step more; about 30 and no point when it never does.</summary>
    public (float Seconds, Vector3? Point) FallTo(float height)
    {
        var (h, time, position, velocity) = (Time.FixedDelta, 0f, Start, Velocity);
        for (; time < LongestFlight; time += h)
        {
            var before = position.Y;
            (position, velocity) = BulletFlight.Next(h, position, velocity, Gravity, Mass);
            if (position.Y < before && position.Y <= height) return (time + 2 * h, position);
        }
        return (time, null);
    }

    public void Draw(Line line, float seconds)
    {
        var (h, position, velocity) = (Time.FixedDelta, Start, Velocity);
        line.PointCount = (int)MathF.Round(seconds / h);
        for (var i = 0; i < line.PointCount; i++)
        {
            line.SetPoint(i, position);
            (position, velocity) = BulletFlight.Next(h, position, velocity, Gravity, Mass);
        }
    }

    /// <summary>Sends a copy of a template from a place along its forward axis; solids and targets stop it.</summary>
    public static ProjectileBullet Launch(SceneObject template, Transform from, float speed, Transform? parent = null)
    {
        var bullet = template.Copy(from.Position, from.Rotation, parent.OrNone()?.Object).Get<ProjectileBullet>()!;
        bullet.CurrentVelocity = from.Forward * speed;
        bullet.LayerMasks(GameLayers.SolidMask, Layers.Mask(GameLayers.Target), miss: 0);
        return bullet;
    }
}
