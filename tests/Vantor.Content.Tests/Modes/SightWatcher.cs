using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Look;
using Vantor.Damage;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Gallery;
using Vantor.Modes;
using Vantor.Player;
using Vantor.Records;
using Vantor.Session;

namespace Vantor.Content.Tests;

/// <summary>Follows every target of a play in one view, and notes what keeps a player from seeing or hitting it.</summary>
internal sealed class SightWatcher(float fieldOfView, int width, int height) : ITrialWatcher
{
    private const float SteepestPitch = 84;

    /// <summary>A cover of more opacity hides what is behind it.</summary>
    private const float SeeThrough = 0.35f;

    /// <summary>A target that moves farther in a frame has been taken out anew.</summary>
    private const float Leap = 1;

    /// <summary>Seconds in which a ball flies over the player, a zombie passes a gravestone or a fall from a platform ends.</summary>
    private const float Moment = 1.5f;

    private readonly List<Collider> _found = [];
    private readonly List<(SceneObject Owner, Collider Shape, Vector3 Middle, float Radius)> _parts = [];
    private readonly List<(Rect Area, float Opacity)> _covers = [];
    private readonly Dictionary<SceneObject, (long Frame, Vector3 Place, double InReachAt)> _known = [];
    private GameController? _session;
    private ShapeTargetController? _tracer;
    private Image[] _plates = [];

    [Flags]
    private enum Sighting { None = 0, InReach = 1, Covered = 2, Hidden = 4, InAnother = 8 }

    /// <summary>They wait behind scenery until the player comes round it.</summary>
    public bool TargetsTakeCover { get; set; }

    /// <summary>Each kind once.</summary>
    public HashSet<string> Faults { get; } = [];

    public int Appeared { get; private set; }
    public bool HasReloaded { get; private set; }

    public void Prepare()
    {
        Screen.Resize(width, height);
        MobileScriptableObjectHolder.Settings.VFOV = fieldOfView;
    }

    public void Look(GameController session)
    {
        var eye = Camera.Main!;
        if (session != _session)
        {
            Assert.Equal(fieldOfView, eye.FieldOfView);
            (_session, _tracer) = (session, Scenes.Find<ShapeTargetController>());
            _plates = [.. Scenes.FindAll<Image>(includeInactive: true).Where(static image => image.Color == Palette.Plate && !image.Rect.Canvas!.IsInWorld)];
        }
        HasReloaded |= session.Player!.GunSelection.ActiveWeapon!.IsReloading;
        FindCovers(session.Player);
        FindParts();
        foreach (var target in _parts.GroupBy(static part => part.Owner))
            Judge(target.Key, target.Aggregate(Sighting.None, (seen, part) => seen | See(eye, part.Owner, part.Middle, part.Radius)));
    }

    private void FindCovers(PlayerController player)
    {
        _covers.Clear();
        var hands = ((FirstPersonPlayerView)player.View)._weaponCamera;
        var outline = player.GunSelection.ActiveWeapon!.Parameters.attachment.modelID > 0 ? Sampling.Weapon : Sampling.BareWeapon;
        foreach (var covered in outline) _covers.Add((covered.On(hands.PixelSize), hands.Opacity));
        foreach (var plate in _plates)
            if (plate.IsActiveAndEnabled) _covers.Add((plate.Rect.ScreenRect, plate.Rect.Opacity * plate.Tint.A));
    }

    /// <summary>Of a person, head and spine. The corners of a figure count before they can be hit.</summary>
    private void FindParts()
    {
        _parts.Clear();
        Physics.OverlapSphere(default, 10_000, _found, Layers.Mask(GameLayers.Target));
        if (_tracer.IsAlive()) _found.AddRange(_tracer.Corners.Where(static corner => corner.IsAlive() && !corner.Active).Select(static corner => corner.Get<Collider>()!));
        foreach (var shape in _found)
        {
            var health = shape.GetInParents<Health>();
            if (shape is LimbsCollider || health is { CurrentHealth: <= 0 }) continue;
            var bounds = shape.Bounds;
            _parts.Add((health.IsAlive() ? health.Object : shape.Object, shape, bounds.Center, MathF.Min(bounds.Size.Y, MathF.Max(bounds.Size.X, bounds.Size.Z)) / 2));
        }
    }

    private Sighting See(Camera eye, SceneObject owner, Vector3 middle, float radius)
    {
        var seen = Sighting.None;
        foreach (var other in _parts)
            if (other.Owner != owner && Vector3.Distance(other.Middle, middle) < 3 && Vector3.Distance(other.Shape.ClosestPoint(middle), middle) < radius / 2)
                seen |= Sighting.InAnother;
        if (Physics.Linecast(eye.Transform.Position, middle, out _, GameLayers.SolidMask, triggers: false)) return seen;

        var way = middle - eye.Transform.Position;
        if (MathF.Abs(90 - Maths.Angle(way, Vector3.UnitY)) < SteepestPitch && way.Length() < eye.Far) seen |= Sighting.InReach;
        var point = eye.WorldToScreen(middle);
        if (point.Z <= eye.Near || !new Rect(Vector2.Zero, eye.PixelSize).Contains(point.AsVector2())) return seen;
        foreach (var (area, opacity) in _covers)
            if (area.Contains(point.AsVector2())) seen |= opacity > SeeThrough ? Sighting.Covered | Sighting.Hidden : Sighting.Covered;
        return seen;
    }

    private void Judge(SceneObject target, Sighting seen)
    {
        var place = target.Transform.Position;
        var isNew = !_known.TryGetValue(target, out var last) || last.Frame != Time.Frame - 1 || Vector3.Distance(last.Place, place) > Leap;
        var inReachAt = isNew || seen.HasFlag(Sighting.InReach) ? Time.Now : last.InReachAt;
        _known[target] = (Time.Frame, place, inReachAt);
        if (isNew) Appeared++;

        // What takes no damage, like the mark to which the aim returns between rounds, has a fixed place.
        if (isNew && seen.HasFlag(Sighting.Covered) && target.GetInChildren<IDamageable>() is not null) Faults.Add("A target appears behind the weapon or the HUD.");
        if (seen.HasFlag(Sighting.Hidden)) Faults.Add("The weapon or the HUD hides a target.");
        if (seen.HasFlag(Sighting.InAnother)) Faults.Add("A target is inside another.");
        if (Time.Now - inReachAt > Moment && !TargetsTakeCover) Faults.Add("A target stays out of reach.");
    }
}
