/*
 * Runs one figure at a time, begun by StartNewShape. The corners are placed, a step draws the
 * outline and hides it, and ActivateTarget then makes one corner live with its own countdown. A
 * hit, a miss or a time-out leads to MoveToNextTarget, which rates the line just aimed along,
 * restarts the aim tracker and activates the next corner, until the first has come round again. A
 * last step shows the coloured outline, finishes the corners, sends the score and raises OnReady.
 * The steps and handlers share _activeTargets and _currentTargetIndex, so two figures must not
 * overlap.
 */
using Vantor.Damage;
using Vantor.Player;
using Vantor.Session;
using Vantor.Targets;

namespace Vantor.Modes;

/// <summary>
/// Draws a figure, then has its corners shot in order and back to the first, with one shot and a time limit for each. The
/// straighter the aim goes from one hit to the next, the more the corners are worth.
/// </summary>
public sealed class ShapeTargetController : Component
{
    // Seconds of the displays before and after the tracing.
    private const float LineTime = 0.3f, ReviewTime = 2, CornerTime = 0.1f, TallyTime = 1;

    /// <summary>
    /// In seconds. UpdateTargetTimer copies it when a countdown begins, so a change counts from the
    /// next corner on.
    /// </summary>
    [Authored] internal float _timePerTarget;
    [Authored] internal float _minDeviance = 0.05f, _maxDeviance = 0.25f; // 0 is straight, 0.5 at right angles
    [Authored] internal float _minBonusMultiplier = 0.1f, _maxBonusMultiplier = 1;
    [Authored] internal float _timeOutMissBuffer = 1; // a shot so soon after a time-out was meant for that corner
    [Authored] internal MultipleHitTarget _targetPrefab = null!;
    [Authored] internal Color _inactiveTargetColor = Color.Yellow, _currentTargetColor = new(1, 0, 1), _nextTargetColor = new(0, 0, 1);
    [Authored] internal Color _outlineColor = Color.Yellow, _tracedLineColor = new(0, 1, 0), _brokenLineColor = Color.Red;
    [Authored] internal float _outlineWidth = 0.1f;
    [Authored] internal SegmentedLineRenderer _outlineRenderer = null!;
    [Authored] internal Line _aimLineRenderer = null!;
    [Authored] internal AimPositionTracker _aimTracker = null!;
    [Authored] internal Transform _timerUIParent = null!;
    [Authored] internal ProgressBar _timerUI = null!;

    private readonly List<MultipleHitTarget> _activeTargets = [];
    /// <summary>
    /// A figure of four corners ends with five scores, as the first corner is shot twice, and four
    /// multipliers, one for each line.
    /// </summary>
    private readonly List<float> _scores = [], _segmentMultipliers = [];
    private VertexShape? _currentShape;
    private int _currentTargetIndex = -1; // up to the number of corners, which is the first one again
    /// <summary>
    /// Set once the first corner is live and cleared by FinishShape; OnMiss ignores whatever comes
    /// outside that span.
    /// </summary>
    private bool _shapeActive;
    /// <summary>
    /// Both are kept because a line earns a bonus only if the corners at its two ends were hit.
    /// </summary>
    private bool _targetHit, _previousTargetHit;
    private double _lastTimeOut = double.NegativeInfinity;
    private Step? _targetTimer;
    /// <summary>
    /// Running totals over all figures, for the averages on display; StartNewShape leaves them
    /// alone.
    /// </summary>
    private float _totalShapeBonus, _totalLineBonus;
    private int _bonusShapeCount, _bonusLineCount;

    /// <summary>
    /// Raised before the index moves on, so CurrentTarget still gives the corner that was hit.
    /// </summary>
    public Signal<MultipleHitTarget> OnTargetHit { get; } = new();

    /// <summary>With whether it was the corner's time that ran out.</summary>
    public Signal<MultipleHitTarget, bool> OnTargetMiss { get; } = new();

    /// <summary>The outline has been drawn and the first corner is due.</summary>
    public Signal OnShapeStart { get; } = new();

    public Signal OnSegmentStart { get; } = new();
    public Signal OnSegmentFinished { get; } = new();
    /// <summary>
    /// Raised before the review, when the score has not been sent yet.
    /// </summary>
    public Signal OnShapeFinished { get; } = new();

    /// <summary>The figure's score has been added, and the next may come.</summary>
    public Signal OnReady { get; } = new();

    public float TimePerTarget { get => _timePerTarget; set => _timePerTarget = value; }
    public float MinDeviance { get => _minDeviance; set => _minDeviance = value; }
    public float MaxDeviance { get => _maxDeviance; set => _maxDeviance = value; }
    public float MinBonusMultiplier { get => _minBonusMultiplier; set => _minBonusMultiplier = value; }
    public float MaxBonusMultiplier { get => _maxBonusMultiplier; set => _maxBonusMultiplier = value; }
    public MultipleHitTarget TargetPrefab { get => _targetPrefab; set => _targetPrefab = value; }
    public Color InactiveTargetColor { get => _inactiveTargetColor; set => _inactiveTargetColor = value; }
    public Color CurrentTargetColor { get => _currentTargetColor; set => _currentTargetColor = value; }
    public Color NextTargetColor { get => _nextTargetColor; set => _nextTargetColor = value; }
    public AimPositionTracker AimTracker => _aimTracker;
    public StatsUI? StatsUI => Hud.Find<StatsUI>(UIElementID.StatsUI);

    public float OutlineWidth
    {
        get => _outlineWidth;
        set
        {
            // The field and the renderer change together or not at all.
            if (_outlineRenderer.IsAlive()) _outlineRenderer.Width = _outlineWidth = value;
        }
    }

    /// <summary>In the order in which they are to be shot.</summary>
    public IReadOnlyList<MultipleHitTarget> Corners => _activeTargets;

    /// <summary>The corner that is due, or -1.</summary>
    public int CurrentTarget => _activeTargets.Count == 0 ? -1 : _currentTargetIndex % _activeTargets.Count;

    public bool IsTracing => _shapeActive;

    /// <summary>Not before the last figure has reported <see cref="OnReady"/>.</summary>
    /// <param name="size">Of its corners.</param>
    public void StartNewShape(VertexShape shape, float size)
    {
        _currentShape = shape;
        _aimLineRenderer.PointCount = 0;
        // This appends to _activeTargets, which is emptied only at the end of PlayEndAnimation; an
        // earlier call would mix the corners of two figures.
        PlaceTargetsOnShape(shape.Vertices, size);
        _currentTargetIndex = 0;
        _scores.Clear();
        _segmentMultipliers.Clear();
        StartStep(PlayStartAnimation(LineTime));
    }

    protected override void OnStarted() => Bus.Listen<MissInfo>(EventNames.ON_MISS, this, _ => OnMiss(timedOut: false));

    private MultipleHitTarget Corner(int index) => _activeTargets[index % _activeTargets.Count];

    private void PlaceTargetsOnShape(Vector3[] vertices, float size)
    {
        // The start is random but the order round the figure stays: four vertices with first at 2
        // are placed as 2, 3, 0, 1.
        var first = GameRandom.Range(0, vertices.Length);
        for (var i = 0; i < vertices.Length; i++)
        {
            var corner = _targetPrefab.Copy(vertices[(first + i) % vertices.Length], Quaternion.Identity);
            corner.Transform.LocalScale = new(size);
            corner.Transform.SetParent(Transform);
            (corner.Color, corner.Active) = (_inactiveTargetColor, false);
            _activeTargets.Add(corner);
        }
    }

    private IEnumerator<Wait> PlayStartAnimation(float secondsPerLine)
    {
        // Cleared first, since the segments are addressed by line number from 0.
        _outlineRenderer.Clear();
        _outlineRenderer.Enabled = true;
        for (var line = 0; line < _activeTargets.Count; line++)
        {
            var (from, to) = (Corner(line).Transform.Position, Corner(line + 1).Transform.Position);
            // The segment begins without length and grows in the loop below.
            _outlineRenderer.AddSegment((from, from));
            _outlineRenderer.SetSegmentColor(line, _outlineColor);
            for (var time = 0f; time < secondsPerLine; time += Time.Delta)
            {
                _outlineRenderer.SetSegmentPositions(line, (from, Vector3.Lerp(from, to, time / secondsPerLine)));
                yield return Wait.Frame;
            }
            // The loop ends before the fraction reaches 1, so the end point is set exactly here.
            _outlineRenderer.SetSegmentPositions(line, (from, to));
        }
        yield return Wait.Seconds(secondsPerLine);

        (_outlineRenderer.Enabled, _aimLineRenderer.Enabled) = (false, true);
        ActivateTarget(_currentTargetIndex);
        _shapeActive = true;
        OnShapeStart.Raise();
    }

    private void ActivateTarget(int index)
    {
        var corner = Corner(index);
        // Only the corner that is due has this handler. MoveToNextTarget removes it, so the first
        // corner can take it again for the closing shot without counting a hit twice.
        corner.OnHit.Add(OnHit);
        (corner.Active, corner.Color) = (true, _currentTargetColor);
        // With four corners, index 3 marks corner 0 as the next; index 4 is the closing shot and
        // marks nothing.
        if (index < _activeTargets.Count) Corner(index + 1).Color = _nextTargetColor;
        _targetTimer = StartStep(UpdateTargetTimer(corner));
    }

    private IEnumerator<Wait> UpdateTargetTimer(MultipleHitTarget corner)
    {
        (_timerUI.Enabled, _timerUI.MinValue, _timerUI.MaxValue) = (true, 0, _timePerTarget);
        _timerUIParent.SetParent(corner.Transform);
        _timerUIParent.Reset();
        var left = _timePerTarget;
        // At least one frame passes even with no time allowed, so a corner cannot time out within
        // the call that activates it.
        do
        {
            _timerUI.CurrentValue = left;
            yield return Wait.Frame;
            left -= Time.Delta;
        }
        while (left > 0);
        // Cleared before OnMiss, or MoveToNextTarget would stop the very step that is calling it.
        // Clearing it afterwards would lose the countdown of the next corner.
        _targetTimer = null;
        OnMiss(timedOut: true);
    }

    private void OnHit()
    {
        var corner = Corner(_currentTargetIndex);
        _scores.Add(corner.Score);
        OnTargetHit.Raise(corner);
        MoveToNextTarget(wasHit: true);
    }

    /// <summary>
    /// Stray shots and ended countdowns both come here. Listeners hear of a forgiven shot too, but
    /// it adds no score and leaves the corner due.
    /// </summary>
    private void OnMiss(bool timedOut)
    {
        if (!_shapeActive) return;
        var corner = Corner(_currentTargetIndex);
        OnTargetMiss.Raise(corner, timedOut);
        // With a buffer of 1, a time-out at 10 s forgives a stray shot at 10.6 s. Another at 10.8
        // s counts, because the first has reset _lastTimeOut. The test must therefore come before
        // the next line.
        var isForgiven = !timedOut && Time.Now < _lastTimeOut + _timeOutMissBuffer;
        _lastTimeOut = timedOut ? Time.Now : double.NegativeInfinity;
        if (isForgiven) return;
        _scores.Add(0);
        corner.RegisterMiss();
        MoveToNextTarget(wasHit: false);
    }

    private void MoveToNextTarget(bool wasHit)
    {
        Corner(_currentTargetIndex).OnHit.Remove(OnHit);
        (_previousTargetHit, _targetHit) = (_targetHit, wasHit);
        _targetTimer?.Stop();
        // At index 0 no line has been aimed along yet. This has to precede StartSegment, which
        // clears the path being measured.
        if (_currentTargetIndex > 0) FinishSegment(_currentTargetIndex - 1);
        _timerUIParent.SetParent(Transform);
        // The index equals the count only when the first corner has had its second turn.
        if (_currentTargetIndex == _activeTargets.Count)
        {
            FinishShape();
            return;
        }
        StartSegment();
        ActivateTarget(++_currentTargetIndex);
        _aimTracker.TrackCurrentPosition();
    }

    private void StartSegment()
    {
        _aimTracker.Clear();
        _aimTracker.Enabled = true;
        // The path starts where the aim is as the last corner is settled; FinishSegment adds the
        // point where it ends.
        _aimTracker.TrackCurrentPosition();
        OnSegmentStart.Raise();
    }

    private void FinishSegment(int line)
    {
        _aimTracker.TrackCurrentPosition();
        var isTraced = _previousTargetHit && _targetHit;
        // A broken line is not measured but still stores 0, so that it lowers the figure's
        // average.
        var multiplier = isTraced ? MultiplierFor(MeasureDeviation(line)) : 0;
        _segmentMultipliers.Add(multiplier);
        ShowLineBonus(multiplier);
        // The outline is hidden during the tracing, so this colour is not seen until
        // PlayEndAnimation.
        _outlineRenderer.SetSegmentColor(line, isTraced ? _tracedLineColor : _brokenLineColor);
        _aimLineRenderer.AppendPositions(_aimTracker.TrackedPositions);
        OnSegmentFinished.Raise();
    }

    /// <summary>Compares the aim's path with the line, both as seen when looking at the middle of the figure.</summary>
    private float MeasureDeviation(int line)
    {
        var camera = _aimTracker.Camera!;
        var rotation = camera.Transform.LocalRotation;
        // The camera is turned only for the projection and put back before the method returns,
        // with no frame in between. Line and path are thus flattened from one direction, wherever
        // the player was looking.
        camera.Transform.LookAt(_currentShape!.Transform.Position);
        var ideal = OnScreen([Corner(line).Transform.Position, Corner(line + 1).Transform.Position]);
        var traced = OnScreen(_aimTracker.TrackedPositions);
        camera.Transform.LocalRotation = rotation;
        return new LineComparison(ideal, traced, LineComparison.ComparisonType.DotAverageDeviation).Value;

        // The spread fills the array at once; a lazy query would project after the rotation had
        // been restored. Depth is dropped so that only the course on the screen counts.
        Vector3[] OnScreen(IEnumerable<Vector3> points) => [.. camera.WorldToScreenPoints(points).Select(static point => point with { Z = 0 })];
    }

    /// <summary>
    /// With the default settings a deviation of 0.15 lies halfway and gives 0.55. Just under 0.25
    /// still gives about 0.1, while 0.25 itself gives nothing.
    /// </summary>
    private float MultiplierFor(float deviation) => deviation < _maxDeviance
        ? Maths.Lerp(_maxBonusMultiplier, _minBonusMultiplier, Maths.InverseLerp(_minDeviance, _maxDeviance, deviation))
        : 0;

    private void ShowLineBonus(float multiplier)
    {
        _totalLineBonus += multiplier;
        // The average of all lines so far in percent, broken ones included: 1 followed by 0.5
        // shows 75.
        StatsUI.Show(StatKeys.LineBonus, _totalLineBonus / ++_bonusLineCount * 100);
    }

    private void FinishShape()
    {
        (_shapeActive, _timerUI.Enabled, _currentTargetIndex) = (false, false, -1);
        OnShapeFinished.Raise();
        StartStep(PlayEndAnimation());
    }

    private IEnumerator<Wait> PlayEndAnimation()
    {
        _outlineRenderer.Enabled = true;
        yield return Wait.Seconds(ReviewTime);
        _aimLineRenderer.Enabled = false;
        foreach (var corner in _activeTargets)
        {
            corner.Finish();
            // There are as many lines as corners, so taking the first one each time removes them
            // all in the order of drawing.
            _outlineRenderer.RemoveSegment(0);
            yield return Wait.Seconds(CornerTime);
        }
        yield return Wait.Seconds(TallyTime);

        var bonus = _segmentMultipliers.Average();
        _totalShapeBonus += bonus;
        StatsUI.Show(StatKeys.ShapeBonus, _totalShapeBonus / ++_bonusShapeCount * 100);
        // Corner scores that add up to 500, with an average multiplier of 0.55, send 775.
        Bus.Send(EventNames.ADD_SCORE, _scores.Sum() * (1 + bonus));
        _activeTargets.Clear();
        _currentShape = null;
        // Comes last because a listener may call StartNewShape at once, and clearing after that
        // would wipe out the new figure.
        OnReady.Raise();
    }
}
