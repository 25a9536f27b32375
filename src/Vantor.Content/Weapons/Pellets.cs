using System.Numerics;
using Vantor.Engine;
using Vantor.Weapons;

namespace Vantor.Content.Weapons;

/// <summary>What a shotgun throws, and where.</summary>
internal static class Pellets
{
    private static readonly Color _hot = Color.Parse("#FFE6C2");

    public static readonly Asset<ProjectileBullet> Bullet = new(() => Template.Make<ProjectileBullet>("Pellet", static (item, bullet) =>
    {
        var seen = item.Child("Seen");
        bullet._visibleBullet = seen.Transform;
        bullet._lifeTime = 2;
        bullet._bulletTrail = seen.Add<Trail>(trail =>
        {
            (trail.Seconds, trail.Width) = (0.035f, Curve.Linear((0, 0.012f), (1, 0.004f)));
            (trail.StartColor, trail.EndColor) = (_hot.WithAlpha(0.7f), _hot.WithAlpha(0));
        });
    }));

    /// <summary>One in the middle, three round it and six on the rim: even enough to be relied on, never quite the same.</summary>
    public static readonly Asset<SceneObject> TenRound = new(() => Template.Make("Ten pellets", static item => item.Add<SpreadPattern>(pattern =>
    {
        pattern._iD = "ten";
        pattern._unitCirclePositions.Add(new(default, new(0.08f)));
        AddRing(pattern, 3, 0.42f, 90);
        AddRing(pattern, 6, 0.88f, 0);
    })));

    private static void AddRing(SpreadPattern pattern, int count, float radius, float start)
    {
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos((start + 360f * i / count) * Maths.DegreesToRadians);
            pattern._unitCirclePositions.Add(new(new Vector2(cosine, sine) * radius, new(0.12f)));
        }
    }
}
