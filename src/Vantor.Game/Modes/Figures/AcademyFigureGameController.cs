using Vantor.Parameters;
using Vantor.Player;
using Vantor.Session;
using Vantor.Spawning;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>
/// Puts the level's figures before the player, one for each look at the start marker and sized to the screen. The
/// <see cref="ShapeTargetController"/> has them traced and adds their scores.
/// </summary>
public sealed class AcademyFigureGameController : ModeController
{
    private const float OutlinePerSize = 0.133333f;
    private const float SizeWhenUnseen = 0.5f;
    private const float TraceAhead = 0.55f; // the traced path lies so far before the figure, in its sizes
    private const float SamplesAcrossView = 60;
    private const float ShrinkStep = 0.95f, LeastShare = 0.5f; // of a figure that is partly covered

    [Authored] internal ShapeTargetController _shapeController = null!;
    [Authored] internal LookAtDetector _lookAtDetector = null!;
    [Authored] internal CompositeForwardSpawnPositionHelper _spawnHelper = null!;
    [Authored] internal ForwardSpawnPositionHelper _templateHelper = null!;

    /// <summary>The first eleven in the order of <see cref="CountsOf"/>; any others keep their weights.</summary>
    [Authored] internal List<WeightedVertexShape> _shapePresets = [];

    private readonly WeightedIndexDistributor _shapeDistributor = new(), _rotationDistributor = new();
    private readonly Timer _killTimer = new();
    private AimPositionTracker _aimTracker = null!;
    private bool _isFigureOut; // from the look that asks for it until its end display is over

    protected override void OnStarted()
    {
        base.OnStarted();
        HideCountdownText();
        _lookAtDetector.OnLookAtEnter.AddOnce(StartGame);
        _lookAtDetector.OnLookAtEnter.Add(OnMarkerSeen);
        _lookAtDetector.OnLookAtEnter.AddOnce(EnableGameHUD);

        FillBags(Level);
        _shapeController.OnShapeStart.Add(OnShapeStarted);
        _shapeController.OnReady.Add(OnShapeControllerReady);
        _shapeController.OnTargetHit.Add(OnTargetHit);
        _shapeController.OnTargetMiss.Add(OnTargetMiss);
        _shapeController.OnShapeFinished.Add(OnShapeFinished);
        _shapeController.TimePerTarget = Level.timeAlive / 1000f;
        _shapeController.AimTracker.IntervalMode = AimPositionTracker.IntervalType.Angle;
        _spawnHelper.SetParameters(new(SingletonParameters.Instance.Parameters, Player), _templateHelper);
        _aimTracker = Object.Add<AimPositionTracker>(static tracker => (tracker.IntervalMode, tracker.HistoryLimit) = (AimPositionTracker.IntervalType.Manual, 1));
        Player!.MovementController.IsLocked = true;
        InitializeStat();
    }

    protected override void OnUpdate()
    {
        _killTimer.Tick(Time.Delta);
        _shapeController.AimTracker.AngleInterval = Eye.FieldOfView / SamplesAcrossView;
    }

    protected override void GameStatsToJSONObject(JsonWriter json)
    {
        base.GameStatsToJSONObject(json);
        json.Key(StatKeys.Score).Value(Score);
        json.WriteShots(_statsTracker);
        WriteMean(json, StatKeys.AvgKillTime);
    }

    private static int[] CountsOf(SingletonParameters.LevelInfo level) =>
    [
        level.numberOfTriangles, level.numberOfSquares, level.numberOfParallelograms, level.numberOfPentagons, level.numberOfHexagons,
        level.numberOfStars, level.numberOfCrossSquares, level.numberOfRectangles, level.numberOfCrossRectangles, level.numberOfTrapeziums,
        level.numberOfDodecagons,
    ];

    private void FillBags(SingletonParameters.LevelInfo level)
    {
        var counts = CountsOf(level);
        for (var kind = 0; kind < counts.Length; kind++) _shapePresets[kind].Weight = counts[kind];
        var figures = _shapePresets.Sum(static preset => (int)preset.Weight);
        _shapeDistributor.DistributeWeights(figures, _shapePresets, static preset => preset.Weight);
        _rotationDistributor.DistributeWeights(figures, [100 - level.rotationChance, level.rotationChance]);
    }

    private void InitializeStat()
    {
        StatsUI.AddNumber("Shapes Remaining", StatKeys.ShapesRemaining, _shapeDistributor.IndexCount, StatsUI.StatLocation.MainCenter);
        StatsUI.AddScore();
        StatsUI.AddBonus("Shape Bonus", StatKeys.ShapeBonus);
    }

    private void OnMarkerSeen()
    {
        if (_isFigureOut || EndIfNoneLeft()) return;
        _isFigureOut = true;
        StartStep(StartShape());
    }

    private IEnumerator<Wait> StartShape()
    {
        Vector3? drawn;
        do
        {
            drawn = _spawnHelper.GetSpawnPosition();
            yield return Wait.Frame;
        }
        while (drawn is null);

        var (position, frame) = (drawn.Value, _shapeController.Transform);
        var shape = _shapePresets[_shapeDistributor.Pop()].Object;
        (frame.Position, frame.LocalScale) = (position, Vector3.One);
        shape.Transform.SetParent(frame);
        shape.Transform.LocalPosition = Vector3.Zero;
        shape.Transform.LocalEulerAngles = new(0, 0, _rotationDistributor.Pop() == 1 ? GameRandom.Range(0f, 360f) : 0);

        var bounds = shape.GetWorldBounds();
        var (scale, size) = DrawSizes(MeasureOnScreen(bounds));
        frame.Position -= new Vector3(0, bounds.Center.Y - position.Y, 0);
        scale = ShrinkIntoSight(shape, scale);
        _shapeController.OutlineWidth = size * OutlinePerSize;
        _shapeController.AimTracker.TrackingDistance = Vector3.Distance(position, Eye.Transform.Position) - TraceAhead * scale;
        _shapeController.StartNewShape(shape, size);
        _lookAtDetector.Enabled = false;
    }

    /// <summary>Gives the figure its scale, or less where a corner would appear behind the weapon or the HUD.</summary>
    private float ShrinkIntoSight(VertexShape shape, float scale)
    {
        for (var least = scale * LeastShare; ; scale *= ShrinkStep)
        {
            _shapeController.Transform.LocalScale = new(scale);
            if (scale <= least || shape.Vertices.All(_spawnHelper.IsInSight)) return scale;
        }
    }

    /// <summary>In pixels, through the view that the level is laid out for.</summary>
    private Vector2 MeasureOnScreen(Bounds bounds)
    {
        var (eye, fieldOfView) = (Eye, Eye.FieldOfView);
        eye.FieldOfView = ERIUtility.GetPlayerFOVFromSpawnMode(Player, Level.fovSpawnType);
        var seen = Utils.GetScreenSpaceBounds(bounds, eye);
        eye.FieldOfView = fieldOfView;
        return seen.Size;
    }

    /// <summary>What makes the figure fill the screen but for a margin, and the size of its corners: the smaller a figure, the smaller they are.</summary>
    private (float Scale, float CornerSize) DrawSizes(Vector2 seen)
    {
        if (seen == Vector2.Zero) return (1, SizeWhenUnseen);
        var smallness = GameRandom.Value;
        var margin = Level.scaleChance > GameRandom.Range(0, 100)
            ? Maths.Lerp(Level.minVerticalSpawnMargin, Level.maxVerticalSpawnMargin, smallness)
            : Level.defaultVerticalSpawnMargin;
        var room = (Eye.PixelSize - Vector2.One) * (100 - 2 * margin) / 100;
        var scale = seen.Y < seen.X / Utils.GetFullScreenAspect() ? room.X / seen.X : room.Y / seen.Y;
        return (scale, Maths.Lerp(Level.maxSphereSize, Level.minSphereSize, smallness));
    }

    private void OnShapeStarted()
    {
        _aimTracker.TrackCurrentPosition();
        _lookAtDetector.Object.SetActive(false);
        _killTimer.Start(reset: true);
    }

    private void OnTargetHit(MultipleHitTarget corner) => _statsTracker.CountHit(_aimTracker);

    private void OnTargetMiss(MultipleHitTarget corner, bool timedOut) => _statsTracker.CountMiss(_aimTracker, corner);

    private void OnShapeFinished()
    {
        _killTimer.Pause();
        StatsUI.Show(StatKeys.ShapesRemaining, _shapeDistributor.IndexCount);
        _statsTracker.RegisterTime(StatKeys.AvgKillTime, _killTimer.CurrentTime);
    }

    private void OnShapeControllerReady()
    {
        _isFigureOut = false;
        if (EndIfNoneLeft()) return;
        _lookAtDetector.Object.SetActive(true);
        _lookAtDetector.Enabled = true;
    }

    private bool EndIfNoneLeft()
    {
        if (_shapeDistributor.IndexCount > 0) return false;
        StartStep(EndGameAfterSeconds(0));
        return true;
    }

    /// <summary>A kind of figure, weighted by how many of it the session has.</summary>
    public sealed class WeightedVertexShape(VertexShape shape, float weight) : WeightedObject<VertexShape>(shape, weight);
}
