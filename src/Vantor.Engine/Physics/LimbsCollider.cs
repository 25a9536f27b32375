using System.Numerics;

namespace Vantor.Engine;

/// <summary>A capsule that moves with a joint; its ends and radius are in the joint's space.</summary>
public readonly record struct Limb(Transform Joint, Vector3 From, Vector3 To, float Radius);

/// <summary>
/// The hit shape of a jointed body: a compound of capsules. It stands in the scene as one box, and looks where its joints are
/// only when a query gets into that box, so that moving limbs cost nothing.
/// </summary>
public sealed class LimbsCollider : Collider
{
    [Authored] private Limb[] _limbs = [];
    [Authored] private float _reach = 1;
    private readonly LimbsShape _body = new();

    public LimbsCollider() => IsQueryOnly = true;

    public Limb[] Limbs { get => _limbs; set => _limbs = value; }

    /// <summary>No limb ever gets further from this object, before its scale.</summary>
    public float Reach { get => _reach; set => Set(ref _reach, value); }

    /// <summary>Tight around the limbs as they are now.</summary>
    public override Bounds Bounds
    {
        get
        {
            var (min, max) = (Transform.Position, Transform.Position);
            foreach (var limb in _limbs)
            {
                var (from, to) = (limb.Joint.TransformPoint(limb.From), limb.Joint.TransformPoint(limb.To));
                var radius = new Vector3(limb.Radius * limb.Joint.Scale.X);
                (min, max) = (Vector3.Min(min, Vector3.Min(from, to) - radius), Vector3.Max(max, Vector3.Max(from, to) + radius));
            }
            return new Bounds((min + max) / 2, max - min);
        }
    }

    private protected override Shape Place(out Pose pose)
    {
        var scale = Transform.Scale;
        pose = new Pose(Transform.Position);
        (_body.Limbs, _body.Origin, _body.Reach) = (_limbs, pose.Origin, _reach * MathF.Max(scale.X, scale.Y));
        return _body;
    }

    /// <summary>Answers limb by limb, with one capsule that is put on each in turn.</summary>
    private sealed class LimbsShape : Shape
    {
        public Limb[] Limbs = [];
        public Vector3 Origin;
        public float Reach;
        private readonly RoundShape _capsule = new();

        public override void Project(Vector3 axis, out float middle, out float half) => (middle, half) = (0, Reach);

        public override bool Raycast(Vector3 origin, Vector3 direction, float reach, ref RayHit hit)
        {
            // A ray at this collider alone has not been through the broad phase.
            if (!new SweptBox(origin, Vector3.Zero, direction, reach).Meets(Vector3.Zero, new Vector3(Reach))) return false;
            var found = false;
            foreach (var limb in Limbs)
            {
                var pose = PutOn(limb);
                if (!_capsule.Raycast(pose.PointToLocal(origin), pose.DirectionToLocal(direction), reach, ref hit)) continue;
                (hit.Point, hit.Normal, reach, found) = (pose.PointToWorld(hit.Point), pose.DirectionToWorld(hit.Normal), hit.Distance, true);
            }
            return found;
        }

        public override bool Sweep(in Segment segment, float radius, Vector3 direction, float reach, bool mayStartInside, ref RayHit hit)
        {
            var found = false;
            foreach (var limb in Limbs)
            {
                var pose = PutOn(limb);
                if (!_capsule.Sweep(pose.ToLocal(segment), radius, pose.DirectionToLocal(direction), reach, mayStartInside, ref hit)) continue;
                (hit.Point, hit.Normal, reach, found) = (pose.PointToWorld(hit.Point), pose.DirectionToWorld(hit.Normal), hit.Distance, true);
            }
            return found;
        }

        public override float Gap(in Segment segment, float reach, out Vector3 point, out Vector3 normal)
        {
            var least = float.MaxValue;
            point = normal = default;
            foreach (var limb in Limbs)
            {
                var pose = PutOn(limb);
                var gap = _capsule.Gap(pose.ToLocal(segment), reach, out var nearest, out var away);
                if (gap < least) (least, point, normal) = (gap, pose.PointToWorld(nearest), pose.DirectionToWorld(away));
            }
            return least;
        }

        protected override Vector3 Nearest(Vector3 point) => Gap(new Segment(point, point), float.MaxValue, out var nearest, out _) > 0 ? nearest : point;

        protected override float Depth(Vector3 point, out Vector3 wayOut) => -Gap(new Segment(point, point), float.MaxValue, out _, out wayOut);

        private Pose PutOn(in Limb limb)
        {
            var (from, to) = (limb.Joint.TransformPoint(limb.From), limb.Joint.TransformPoint(limb.To));
            (_capsule.HalfLength, _capsule.Radius) = (Vector3.Distance(from, to) / 2, limb.Radius * limb.Joint.Scale.X);
            return new Pose((from + to) / 2 - Origin, Rotation.FromTo(Vector3.UnitY, to - from));
        }
    }
}
