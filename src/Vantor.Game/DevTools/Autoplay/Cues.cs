using Vantor.Player;

namespace Vantor.DevTools;

/// <summary>
/// What a player would see to do in this frame. A <see cref="Guide"/> says it anew in every frame, and the
/// <see cref="Autoplayer"/> follows it as late and as roughly as its hand does.
/// </summary>
/// <remarks>Of several things to aim at, those of the lowest order come first, and of those the nearest to the view.</remarks>
public sealed class Cues
{
    /// <summary>The order of what is only looked at while there is nothing better to do.</summary>
    public const int Idle = int.MaxValue;

    private static readonly object _anywhere = new(), _direction = new();

    internal List<AimCue> Aims { get; } = [];
    internal BodyCue Body { get; private set; }

    /// <summary>Aim at it and click, again and again while it is offered.</summary>
    public void Shoot(Collider target, int order = 0) => Add(AimAction.Click, target, order);

    /// <summary>Follow it with the trigger held.</summary>
    public void Track(Collider target, int order = 0) => Add(AimAction.Hold, target, order);

    /// <summary>Follow it without a shot.</summary>
    public void LookAt(Collider target, int order = 0) => Add(AimAction.Look, target, order);

    /// <summary>The same for what has no collider of its own.</summary>
    /// <param name="thing">Tells it from the others, from frame to frame.</param>
    /// <param name="radius">In metres.</param>
    public void Aim(AimAction action, object thing, Vector3 point, float radius, int order = 0) => Aims.Add(new(action, thing, point, radius, order));

    /// <summary>Turn the view that way; with <see cref="AimAction.Click"/>, shoot there. The last one of a frame holds.</summary>
    public void Face(Vector3 direction, AimAction action = AimAction.Look, int order = Idle)
    {
        Aims.RemoveAll(static cue => cue.Thing == _direction);
        Aim(action, _direction, Camera.Main!.Transform.Position + Maths.Normalize(direction) * 1000, radius: 20, order);
    }

    /// <summary>Click, wherever the view points.</summary>
    public void Fire() => Aim(AimAction.Click, _anywhere, default, float.PositiveInfinity);

    /// <summary>Walk in a direction of the world. The feet follow a change one reaction later.</summary>
    public void Walk(Vector3 direction) => Body = Body with { Direction = direction, Place = null };

    /// <summary>Walk to a place and stop on it.</summary>
    public void WalkTo(Vector3 place) => Body = Body with { Direction = default, Place = place };

    /// <summary>Hold the key of an action, such as reloading, jumping or aiming down the sights.</summary>
    public void Press(KeyAction action) => Body = Body with { Keys = Body.Keys | Keys.Bit(action) };

    internal void Clear()
    {
        Aims.Clear();
        Body = default;
    }

    private void Add(AimAction action, Collider target, int order) => Aim(action, target, target.Bounds.Center, RadiusOf(target.Bounds), order);

    /// <summary>Of the largest circle that fits what is seen from the front; a flat tile is as wide as its face.</summary>
    internal static float RadiusOf(Bounds bounds) => MathF.Min(bounds.Extents.Y, MathF.Max(bounds.Extents.X, bounds.Extents.Z));
}

/// <summary>What the trigger does once the view is on a thing.</summary>
public enum AimAction { Look, Click, Hold }

internal readonly record struct AimCue(AimAction Action, object Thing, Vector3 Point, float Radius, int Order);

internal readonly record struct BodyCue(Vector3 Direction, Vector3? Place, uint Keys);
