using Vantor.Parameters;

namespace Vantor.Modes;

/// <summary>A sphere that wanders and hops once the crosshair has found it, and measures how long the crosshair rests on it.</summary>
public sealed class TrackMouseOver : Component
{
    private const int Arrives = 0, Leaves = 1;
    private const float RiseTime = 0.2f;

    /// <summary>A hop rises this many times as fast as the sphere wanders.</summary>
    private const float RiseSpeed = 2;

    /// <summary>Metres that its way keeps from the player: nobody can follow what passes through their head.</summary>
    private const float Berth = 8;
    private const int TriesForAWay = 16;

    [Authored] internal AudioClip[] _sounds = []; // the crosshair arrives, leaves
    [Authored] internal int _targetMask;
    [Authored] internal Color _hoveredColor = new(0, 1, 0);
    [Authored] internal Color _lostColor = new(1, 0, 0);

    private Renderer _renderer = null!;
    private AudioSource _audioSource = null!;
    private Camera? _camera;
    private Vector3 _newPosition = new(10, 4, 20);
    private double _elapsedSeconds;
    private float _moveSpeed;
    private float _lift, _liftSpeed; // of the hop, above the way
    private bool _foundTarget, _targetMoving, _targetHovered;
    private bool _enableJump, _jump, _jumping;
    private double _jumpedAt;

    public float SecondsTracked => (float)_elapsedSeconds;

    public bool GetTargetMoving() => _targetMoving;

    public bool GetFoundTarget() => _foundTarget;

    /// <summary>From c to d as x goes from a to b, and no further.</summary>
    public static float Remap(float x, float a, float b, float c, float d) => Maths.Lerp(c, d, (x - a) / (b - a));

    /// <summary>Picks a new destination, unless a hop is rising.</summary>
    public void MoveTarget()
    {
        if (_jumping) return;
        for (var i = 0; i < TriesForAWay; i++)
        {
            _newPosition = new Vector3(GameRandom.Range(-100, 100), GameRandom.Range(1, 6), GameRandom.Range(-100, 100));
            if (KeepsItsBerth()) return;
        }
    }

    public void Jump() => _jump = _enableJump;

    /// <summary>Ends the rise of a hop; the sphere then falls back to its way.</summary>
    public void ComeBackDown() => (_liftSpeed, _jumping) = (0, false);

    public void PlaySound(int clip, bool loop)
    {
        (_audioSource.Clip, _audioSource.Loop) = (_sounds[clip], loop);
        _audioSource.Play();
    }

    protected override void OnCreated()
    {
        (_renderer, _audioSource) = (Get<Renderer>()!, Get<AudioSource>()!);
        _renderer.OwnMaterial().Color = _lostColor;
    }

    protected override void OnStarted()
    {
        var level = SingletonParameters.Level;
        (_moveSpeed, _enableJump, _newPosition) = (level.targetMoveSpeed, level.jumpEnabled, Transform.Position);
        _camera = Camera.Main;
        Transform.LocalScale = new(ModeSpawning.SphereSize);
    }

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;
        if (_foundTarget && !_targetMoving) StartMoving();
        Measure();
        var way = Maths.MoveTowards(Transform.Position - Vector3.UnitY * _lift, _newPosition, _moveSpeed * Time.Delta);
        Hop();
        Transform.Position = way + Vector3.UnitY * _lift;
    }

    private void StartMoving()
    {
        _targetMoving = true;
        StartStep(Repeat(MoveTarget, 1, Remap(_moveSpeed, 0.1f, 15, 2.5f, 1)));
        StartStep(Repeat(Jump, GameRandom.Range(1f, 3f), GameRandom.Range(1f, 3f)));
    }

    private static IEnumerator<Wait> Repeat(Action action, float first, float interval)
    {
        for (var due = Time.Now + first; ; due += interval)
        {
            while (Time.Now < due) yield return Wait.Frame;
            action();
        }
    }

    private void Measure()
    {
        var isHovered = _camera.IsAlive() && Physics.Raycast(_camera.Transform.Position, _camera.Transform.Forward, out _, 10000, _targetMask);
        if (isHovered) (_foundTarget, _elapsedSeconds) = (true, _elapsedSeconds + Time.Delta);
        if (isHovered == _targetHovered) return;
        _targetHovered = isHovered;
        PlaySound(isHovered ? Arrives : Leaves, loop: false);
        _renderer.OwnMaterial().Color = isHovered ? _hoveredColor : _lostColor;
    }

    /// <summary>Goes by frames, as the wandering does: a body's fixed steps would make the two jitter against each other.</summary>
    private void Hop()
    {
        var seconds = Time.Delta;
        if (_jumping)
        {
            var rising = Math.Clamp((float)(_jumpedAt + RiseTime - Time.Now) + seconds, 0, seconds);
            _lift += _liftSpeed * rising;
            seconds -= rising;
            if (seconds > 0) ComeBackDown();
        }
        if (!_jumping && _lift > 0)
        {
            _lift = MathF.Max(0, _lift + (_liftSpeed + Physics.Gravity.Y * seconds / 2) * seconds);
            _liftSpeed += Physics.Gravity.Y * seconds;
        }
        if (_jump) (_jump, _jumping, _jumpedAt, _liftSpeed) = (false, true, Time.Now, RiseSpeed * _moveSpeed);
    }

    private bool KeepsItsBerth()
    {
        if (!_camera.IsAlive()) return true;
        var toPlayer = (_camera.Transform.Position - Transform.Position).Flattened();
        var heading = Maths.Normalize((_newPosition - Transform.Position).Flattened());
        // A hop may cost it one turn, so the way of two legs counts.
        var along = Math.Clamp(Vector3.Dot(toPlayer, heading), 0, 2 * _moveSpeed * Remap(_moveSpeed, 0.1f, 15, 2.5f, 1));
        return along == 0 || Vector3.Distance(toPlayer, heading * along) >= Berth;
    }
}
