/*
 * Draws a cloud of 400 dots for one spawn position sampler at a time. Build hangs each sampler on
 * an inactive child of the SamplerShow object, and the order of the calls is the order in which
 * Tab goes through them. SamplerShow switches exactly one child on and finds the sampler by
 * searching its children, so the rest must stay inactive. Show draws all the dots again at once,
 * and after that OnUpdate renews one dot a frame.
 */
using System.Numerics;
using Vantor.Content.Levels;
using Vantor.Content.Places;
using Vantor.Content.Targets;
using Vantor.DevTools;
using Vantor.Engine;
using Vantor.Foundation;
using Vantor.Game.ShapeHelpers;
using Vantor.Parameters;
using Vantor.Spawning;

namespace Vantor.Gallery;

/// <summary>Each sampler with a cloud of its draws; Tab shows the next. With --developer their gizmos show too.</summary>
internal sealed class SamplersLevel : Level
{
    private static readonly Asset<RequestParametersPreset[]> _presets = new(() => SpawnerLevel.Presets("Samplers", "Gallery samplers"));

    public override string Name => "Gallery samplers";

    protected override void Build(SceneBuilder scene)
    {
        LevelBasics.Add(scene, _presets, feet: default, direction: Vector3.UnitZ);
        RangeHall.Add(scene);
        var show = scene.Add<SamplerShow>("Samplers").Object;
        // Half a dot's size, 0.035, is the margin to keep in sight, so that a dot at the edge is
        // seen whole.
        Add<ScreenspaceSpawnPositionHelper>(show, default, border =>
        {
            Array.Fill(border._segmentWeights, 1);
            (border.HorizontalSpawnMargins, border.VerticalSpawnMargins, border.DistanceRanges) = (new(3, 25), new(3, 25), [new(2.2f, 2.4f, 1)]);
        }).KeepInSight(SamplerShow.DotSize / 2);
        Add<HollowSphereSpawnHelper>(show, new(0, 0.8f, 9), sphere =>
        {
            (sphere.SegmentRadii, sphere.LimitAngle, sphere.AngleLimit) = ([2, 2.5f, 4, 5], true, 200);
            (sphere.UpperInnerAngleLimit, sphere.LowerInnerAngleLimit, sphere.UpperOuterAngleLimit, sphere.LowerOuterAngleLimit) = (20, -5, 40, 10);
            // Comes last in the setup, when the radii and angles are in.
            sphere.ValidateSegments();
        });
        Add<TrapezoidalDiscSpawnHelper>(show, new(0, 3, 10), disc => (disc.SegmentRadii, disc.InnerHeight, disc.OuterHeight) = ([2, 4], 0.3f, 1.5f));
        Add<LocalFrameSpawnHelper>(show, new(0, 2.6f, 4), frame =>
        {
            // The wall is a child 5 ahead of the frame, which puts it at Z 9; the distance range
            // is 5 to 5 to agree with it.
            frame._overrideSpawnBounds = frame.Object.Child("Wall").Add<BoxCollider>(wall => (wall.Transform.LocalPosition, wall.Size) = (new(0, 0, 5), new(10, 4.6f, 0.1f)));
            (frame.HorizontalTargetSpawnMargins, frame.VerticalTargetSpawnMargins, frame.DistanceRanges) = (new(1, 40), new(1, 40), [new(5, 5, 1)]);
        });
        Add<CellSpawnPositionHelper>(show, new(-4.5f, 0.5f, 8), cells =>
        {
            (cells._firstCorner, cells._secondCorner) = (cells.Transform, cells.Object.Child("Corner").Transform);
            // The corner is a child, so this is an offset: the box runs from (-4.5, 0.5, 8) to
            // (4.5, 4.5, 9). Its three columns are 3 wide each, and the weights 1, 0 and 4 leave
            // the middle one empty and give the right one four draws in five.
            cells._secondCorner.LocalPosition = new Vector3(9, 4, 1);
            (cells._cellCount, cells._spawnWeightsX, cells._spawnWeightsY, cells._spawnMargins) = ((3, 2, 1), [1, 0, 4], [1, 1], new Vector3(0.3f));
        });
        Add<ForwardSpawnPositionHelper>(show, new(-5, 2.5f, 7), line =>
        {
            // Turned to face along X before the ranges count: from X -5 they cover -4 to -2 and 1
            // to 4, with a gap between.
            line.Transform.Forward = Vector3.UnitX;
            line._ranges = [new(new FloatRange(1, 3), 1), new(new FloatRange(6, 9), 1)];
            line.Object.Add<ShowForward>(arrow => arrow._distance = 0.8f);
            line.Object.Add<DebugCircle>(circle => circle._radius = 0.6f);
            line.Object.Add<ShapeHelper>(shape => shape._shapeHelper = new Game.ShapeHelpers.BoxShape());
        });
    }

    private static T Add<T>(SceneObject show, Vector3 place, Action<T> setup) where T : SpawnPositionHelper, new()
    {
        var item = show.Child(typeof(T).Name);
        item.Transform.Position = place;
        // Switched off before the sampler is added, so that none is active until Show picks one.
        item.SetActive(false);
        return item.Add(setup);
    }

    /// <summary>Shows one of its children at a time, and moves one dot a frame to a new draw.</summary>
    private sealed class SamplerShow : Component
    {
        public const float DotSize = 0.07f;

        private const int Dots = 400;

        private readonly List<Transform> _dots = [];
        private int _shown;

        protected override void OnStarted()
        {
            for (var i = 0; i < Dots; i++)
            {
                // The dots are not made children of the show: Tab counts its children and Show
                // indexes them, so each must be a sampler.
                var dot = new SceneObject("Dot").Add<BallRenderer>(ball => ball.Material = TargetParts.Glowing).Transform;
                dot.LocalScale = new Vector3(DotSize);
                _dots.Add(dot);
            }
            // Up to this first Show all samplers are inactive, and a dot moved before then finds
            // none and is hidden.
            this.InvokeNextFrame(() => Show(0));
        }

        protected override void OnUpdate()
        {
            if (Keyboard.WentDown(Key.Tab)) Show((_shown + 1) % Transform.ChildCount);
            // At one dot a frame the whole cloud is renewed every 400 frames, some 6.7 seconds at
            // 60 frames a second.
            Move(_dots[(int)(Time.Frame % Dots)]);
        }

        private void Show(int index)
        {
            // The old child goes off before the new one comes on, so the search never meets two.
            // On the first call both are child 0, which ends up on.
            Transform[_shown].Object.SetActive(false);
            Transform[_shown = index].Object.SetActive(true);
            // The result is dropped: the call is made for its effect on the sampler, ahead of the
            // draws below.
            GetInChildren<LocalFrameSpawnHelper>()?.GetSpawnDistance();
            _dots.ForEach(Move);
        }

        private void Move(Transform dot)
        {
            var place = GetInChildren<SpawnPositionHelper>()?.GetSpawnPosition();
            // No draw, or no active sampler, hides the dot rather than leaving it at an old place.
            dot.Object.SetActive(place is not null);
            dot.Position = place ?? default;
        }
    }
}
