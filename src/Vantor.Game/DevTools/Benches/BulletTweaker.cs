/*
 * Predicts a bullet's flight from the pose in which the player's eye started, and lets a tester
 * change its conditions by key while reading the results. OnStarted takes that pose and the
 * weapon's speed once. While _showShortCuts is on, each update redraws the two lines, sets the
 * target at its distance and then reads the keys, and OnGui prints the figures. The second target
 * swings whether it is on or not.
 */
using Vantor.Menus;
using Vantor.Weapons;
using static System.FormattableString;

namespace Vantor.DevTools;

/// <summary>The main bench for a weapon with bullets: its foreseen flight, keys that change it, and a read-out of what the shots did.</summary>
public sealed class BulletTweaker : Tweaker
{
    private const float Nearest = 5, Farthest = 500, Slowest = 5, ChangePerSecond = 20, GravityPerSecond = 0.2f;

    /// <summary>The height of the screen for which the read-out is laid out; on a lower one it shrinks.</summary>
    private const float ReadOutHeight = 900;

    [Authored] internal bool _showShortCuts;
    [Authored] internal bool _showLineRenders = true;
    [Authored] internal float _targetMovingDistanceOffset = 1.5f, _targetMovingSpeed = 2;
    [Authored] internal FPSLocker _fpsLocker = null!;
    private Line _projectilelineRenderer = null!, _aimLineRenderer = null!;
    private float _bulletSpeed = 250;
    private Vector3 _playerSpawnPos, _playerSpawnForward;
    /// <summary>
    /// World Z at which the foreseen shot lands. Only CalculateTimeToHitTarget sets it, and it
    /// keeps its former value when the flight yields no landing point.
    /// </summary>
    private float dropDistance;

    /// <summary>That of all bullets.</summary>
    public Vector3 windVelocity { get => BulletPhysics.windSpeed; set => BulletPhysics.windSpeed = value; }

    /// <summary>For the foreseen flight only; the weapon keeps its own.</summary>
    public float BulletSpeed { get => _bulletSpeed; set => _bulletSpeed = value; }

    /// <summary>
    /// Looked up at each use, so a change of weapon takes effect at once; it needs a weapon in
    /// hand, which rules out use before OnStarted.
    /// </summary>
    private GunFunctionality Weapon => _player.GunSelection.ActiveWeapon!;
    private GunFiring Firing => Weapon.FiringScript;
    /// <summary>
    /// Built anew at each read, so a changed speed, gravity or mass enters the next calculation
    /// without any refresh.
    /// </summary>
    private Trajectory Flight => new(_playerSpawnPos, _playerSpawnForward * _bulletSpeed, Firing.Gravity, Firing.BulletMass);

    public void ToggleLineRenders()
    {
        _showLineRenders = !_showLineRenders;
        _projectilelineRenderer.Enabled = _aimLineRenderer.Enabled = _showLineRenders;
    }

    /// <summary>Seconds until a shot from the spawn meets the ground.</summary>
    public float CalculateTimeToHitTarget()
    {
        var (seconds, point) = Flight.FallTo(0);
        if (point is { } ground) dropDistance = ground.Z;
        return seconds;
    }

    public void DrawTrajectoryPath()
    {
        // The aim line runs 1000 m straight on, without gravity, so the gap between the two lines
        // is the foreseen drop.
        _aimLineRenderer.SetPoints([_playerSpawnPos, _playerSpawnPos + _playerSpawnForward * 1000]);
        Flight.Draw(_projectilelineRenderer, CalculateTimeToHitTarget());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (_projectilelineRenderer, _aimLineRenderer) = (this.Require<Line>(), Transform[0].Object.Get<Line>()!);
        _projectilelineRenderer.Enabled = _aimLineRenderer.Enabled = _showLineRenders;
    }

    // Only now does the player hold a weapon.
    protected override void OnStarted()
    {
        // Taken once: the foreseen flight stays at the spawn when the player walks off, and the
        // weapon's speed replaces the initial 250.
        var eye = _player.View.CameraController.Camera.Transform;
        (_playerSpawnPos, _playerSpawnForward, _bulletSpeed) = (eye.Position, eye.Forward, Firing.InitBulletVelocity);
        Distance = _distance;
    }

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.Alpha0)) _showShortCuts = !_showShortCuts;
        // With the read-out off, the other keys are dead and the lines keep their last points.
        if (!_showShortCuts) return;
        DrawTrajectoryPath();
        if (_target.Transform.Position.Z != _distance) _target.Transform.Position = _target.Transform.Position with { Z = _distance };
        // Read after the drawing, so a new speed or gravity shows in the line one frame later.
        TakeKeys();
    }

    /// <summary>
    /// Reckoned from the start position, so no error adds up. An offset of 1.5 and a speed of 2
    /// swing it 1.5 m to either side in about 3.1 seconds a cycle.
    /// </summary>
    protected override void OnLateUpdate() => _targetMoving.Transform.Position =
        _targetMovingStartPos + new Vector3(_targetMovingDistanceOffset * (float)Math.Sin(Time.Now * _targetMovingSpeed), 0, 0);

    protected override void OnGui()
    {
        var former = Gui.Scale;
        // A screen 720 high gives 0.8, one of 1080 stays at 1. The former scale is put back at the
        // end, so that later drawing is unaffected.
        Gui.Scale = MathF.Min(Screen.Height / ReadOutHeight, 1);
        var style = new GuiTextStyle(24, new Color(1, 0.4f, 0.4f));
        Gui.Label(new Rect(10, 100, 2000, 30), _showShortCuts
            ? $"Keys:: Tab: Clear hits || 0: Hide Shortcuts || 1: FPS lock({_fpsLocker.TargetFPS}) || 2: prediction line || 3: to spawn || 4: to target"
            : "Keys:: 0: Show Shortcuts", style);
        if (_showShortCuts)
        {
            Gui.Label(new Rect(10, 150, 2000, 30), "J/K: Target Distance || V/B: Bullet Speed || G/H: Custom Gravity || ", style);
            var lines = ReadOut();
            // Dividing by the scale turns pixels into layout units: 720 / 0.8 = 900, so the ten
            // lines run from 250 down to 700.
            for (var i = 0; i < lines.Length; i++)
                Gui.Label(new Rect(10, Screen.Height / Gui.Scale - 650 + 50 * i, 2000, 30), lines[i], style with { IsBold = true });
        }
        Gui.Scale = former;
    }

    private void TakeKeys()
    {
        // Scaled by the frame's time, so a held key changes values at the same pace at any frame
        // rate: 20 a second is about 0.33 in a frame of 1/60 s.
        var change = ChangePerSecond * Time.Delta;
        var pull = -Vector3.UnitY * (GravityPerSecond * Time.Delta);
        if (Keyboard.WentDown(Key.Alpha2)) ToggleLineRenders();
        if (Keyboard.WentDown(Key.Alpha3)) ResetPlayerPosition();
        if (Keyboard.WentDown(Key.Alpha4)) MovePlayerToTarget();
        if (Keyboard.IsDown(Key.J)) Distance = MathF.Min(Distance + change, Farthest);
        if (Keyboard.IsDown(Key.K)) Distance = MathF.Max(Distance - change, Nearest);
        if (Keyboard.IsDown(Key.V)) _bulletSpeed += change;
        if (Keyboard.IsDown(Key.B)) _bulletSpeed = MathF.Max(_bulletSpeed - change, Slowest);
        // Without a gravity of its own the weapon starts from the world's, and owns one from then
        // on. After X it owns zero, so G and H go on from there.
        if (Keyboard.IsDown(Key.G)) Firing.Gravity = (Firing.Gravity ?? Physics.Gravity) + pull;
        if (Keyboard.IsDown(Key.H)) Firing.Gravity = (Firing.Gravity ?? Physics.Gravity) - pull;
        if (Keyboard.WentDown(Key.X)) Firing.Gravity = Vector3.Zero;
        if (Keyboard.WentDown(Key.L)) _fpsLocker.LockFPS = !_fpsLocker.LockFPS;
    }

    private string[] ReadOut()
    {
        var firing = Firing;
        // Must come before the lines are built, since it also refreshes the dropDistance that they
        // print.
        var groundTime = CalculateTimeToHitTarget();
        var gravity = firing.Gravity is { } own ? Invariant($"({own.X:0.00}, {own.Y:0.00}, {own.Z:0.00})") : "";
        return
        [
            Invariant($"Live Distance: {HitTrackerTarget.Measure(firing.Origin, 10000) ?? 0:0.##} m"),
            _fpsLocker.LockFPS ? $"FPS Locker: {_fpsLocker.TargetFPS}" : Invariant($"FPS Locker: {1 / Time.UnscaledDelta:0.00}"),
            Invariant($"Ground Distance: {MathF.Round(dropDistance, 1):0.000} m"),
            Invariant($"Ground Time: {MathF.Round(groundTime * 1000, 1):0.00} ms"),
            Invariant($"Mass: {firing.BulletMass} >> Coefficent {BulletPhysics.Coefficent} >> G: {gravity}"),
            Invariant($"Distance: {MathF.Abs(_target.Transform.Position.Z):0.##} m"),
            Invariant($"Bullet Velocity: {firing.InitBulletVelocity} m/s"),
            Invariant($"Bullet Drop: {_target.Drop:0.000} m  >> RPM: {Weapon.Parameters.rateOfFire}"),
            Invariant($"Bullet Time: {firing.LastBulletTime * 1000:0.00} ms"),
            Invariant($"Accuracy: {_target.DistanceFromCenter:0.00} m >> {_target.AccuracyFromCenter:0.00}%"),
        ];
    }
}
