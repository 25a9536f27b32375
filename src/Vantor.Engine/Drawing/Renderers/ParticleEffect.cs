using System.Numerics;

namespace Vantor.Engine;

/// <summary>What becomes of an effect's object when its last particle is gone.</summary>
public enum ParticleStopAction
{
    None,
    Disable,
    Destroy,
}

/// <summary>
/// A particle system: a burst or stream of soft billboards. Where each particle is follows from the effect's age alone, so an
/// effect that nobody sees costs nothing but its clock.
/// </summary>
public sealed class ParticleEffect : Renderer
{
    [Authored] private ParticleStyle _style = new();
    [Authored] private Color _startColor = Color.White;
    [Authored] private ParticleStopAction _stopAction;
    [Authored] private bool _playsOnStart = true;
    [Authored] private Signal _stopped = new();
    private float _age;
    private float _stoppedAt;
    private uint _seed;

    public ParticleStyle Style { get => _style; set => _style = value; }
    public Color StartColor { get => _startColor; set => _startColor = value; }
    public ParticleStopAction StopAction { get => _stopAction; set => _stopAction = value; }
    public bool PlaysOnStart { get => _playsOnStart; set => _playsOnStart = value; }

    /// <summary>Raised each time the last particle has gone.</summary>
    public Signal Stopped => _stopped;

    public bool IsPlaying { get; private set; }

    public override Bounds Bounds
    {
        get
        {
            var reach = _style.Radius + _style.Speed.Most * _style.Lifetime.Most + _style.Size.Most;
            return new Bounds(Transform.Position, new Vector3(reach * 2 * Transform.Scale.X));
        }
    }

    /// <summary>Starts anew, with all effects below its object.</summary>
    public void Play()
    {
        _seed = Run.Current.EffectsRandom.Next();
        _age = 0;
        _stoppedAt = _style.Loops ? float.MaxValue : _style.Duration;
        IsPlaying = true;
        foreach (var child in Transform) child.Object.GetInChildren<ParticleEffect>()?.Play();
    }

    /// <summary>Sends out no more; what flies goes on to its end.</summary>
    public void Stop()
    {
        _stoppedAt = Math.Min(_stoppedAt, _age);
        foreach (var child in Transform) child.Object.GetInChildren<ParticleEffect>()?.Stop();
    }

    internal override void AddTo(DrawList list)
    {
        if (!IsPlaying || !list.View.Sees(Bounds)) return;
        for (var i = 0; i < _style.Burst; i++) Add(list, i, _age);
        if (_style.Rate <= 0) return;
        // Of a long stream only the last ones can still be alive.
        var last = (int)(Math.Min(_age, _stoppedAt) * _style.Rate);
        var first = Math.Max(0, (int)((_age - _style.Lifetime.Most) * _style.Rate));
        for (var i = first; i < last; i++) Add(list, _style.Burst + i, _age - i / _style.Rate);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_playsOnStart) Play();
    }

    protected override void OnUpdate()
    {
        if (!IsPlaying) return;
        _age += Time.Delta;
        if (_age < _stoppedAt + _style.Lifetime.Most) return;
        IsPlaying = false;
        _stopped.Raise();
        if (_stopAction == ParticleStopAction.Disable) Object.SetActive(false);
        else if (_stopAction == ParticleStopAction.Destroy) Object.Destroy();
    }

    private void Add(DrawList list, int number, float age)
    {
        var dice = new Dice(_seed + (uint)number * 0x9E3779B9);
        var lifetime = dice.Between(_style.Lifetime);
        if (age < 0 || age >= lifetime) return;
        var share = age / lifetime;
        var direction = Transform.TransformDirection(dice.Direction(_style.Spread));
        var speed = dice.Between(_style.Speed);
        var size = dice.Between(_style.Size) * Maths.Lerp(1, _style.EndSize, share) * Transform.Scale.X;

        var slowed = _style.Drag > 0 ? (1 - MathF.Exp(-_style.Drag * age)) / _style.Drag : age;
        var place = Transform.Position + direction * ((_style.Radius + speed * slowed) * Transform.Scale.X)
            - new Vector3(0, _style.Gravity * age * age / 2, 0);
        var color = _startColor * Material.Color;
        var strength = color.A * (1 - share * share);
        var tint = new Color(color.R * strength, color.G * strength, color.B * strength, _style.IsAdditive ? 0 : strength);

        if (_style.Stretch <= 0)
        {
            list.AddFacing(place, size / 2, tint, _style.Core);
            return;
        }
        var length = speed * MathF.Exp(-_style.Drag * age) * _style.Stretch / 2 + size / 2;
        var across = Maths.Normalize(Vector3.Cross(direction, list.View.Eye - place));
        list.Air.Add(new SpotDraw(place, direction * length, across * (size / 2), tint, new Vector2(_style.Core), IsRound: true));
    }

    /// <summary>A few random numbers that are the same each time a particle is drawn.</summary>
    private struct Dice(uint seed)
    {
        private uint _state = seed;

        public float Between((float Least, float Most) range) => range.Least + (range.Most - range.Least) * Next();

        /// <summary>A direction up to so many degrees from up, evenly spread.</summary>
        public Vector3 Direction(float spread)
        {
            var up = 1 - Next() * (1 - MathF.Cos(spread * Maths.DegreesToRadians));
            var (sine, cosine) = MathF.SinCos(Next() * MathF.Tau);
            var aside = MathF.Sqrt(Math.Max(0, 1 - up * up));
            return new Vector3(cosine * aside, up, sine * aside);
        }

        private float Next()
        {
            _state += 0x6D2B79F5;
            var mixed = (_state ^ _state >> 15) * (_state | 1);
            mixed ^= mixed + (mixed ^ mixed >> 7) * (mixed | 61);
            return ((mixed ^ mixed >> 14) >> 8) / 16777216f;
        }
    }
}
