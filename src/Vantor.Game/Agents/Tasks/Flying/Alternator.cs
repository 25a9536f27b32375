/*
 * Gives a value from −1 to 1 that changes over time, in up and down phases of random length. `Run`
 * advances the current phase and calls `ForceSwitch` when it is over; that and `Initialize` both
 * start the next through `BeginPhase`. Durations are read when a phase begins but the wave type at
 * each `Run`, so a replaced `Configuration` changes the shape at once and the timing only from the
 * next phase.
 */
namespace Vantor.Agents;

public interface IValueOverTimeProvider<out T>
{
    void Initialize();

    T Run(float deltaTime);
}

/// <summary>Flips between up (1) and down (−1) after drawn times, and gives that as a square wave or as a ramp between the two.</summary>
public class Alternator : IValueOverTimeProvider<float>
{
    private float _currentTime, _currentTimeLimit;

    public Alternator(AlternatorData configuration)
    {
        Configuration = configuration;
        Initialize();
    }

    public event Action<int>? DirectionChanged;

    public AlternatorData Configuration { get; set; }
    public int Direction { get; private set; }

    /// <summary>Begins a phase in a drawn direction, without telling the listeners.</summary>
    public void Initialize()
    {
        // A draw of 0 gives 1, a draw of 1 gives −1.
        Direction = 1 - GameRandom.Range(0, 2) * 2;
        BeginPhase();
    }

    public float Run(float deltaTime)
    {
        _currentTime += deltaTime;
        // The ramp climbs from the opposite end to the current direction: a quarter through an up
        // phase it is −0.5. It is taken before the switch, so the last frame still gives the end
        // value, while the square wave already shows the new direction.
        var ramp = Maths.Lerp(-Direction, Direction, Maths.InverseLerp(0, _currentTimeLimit, _currentTime));
        if (_currentTime >= _currentTimeLimit) ForceSwitch();
        return Configuration.WaveType switch
        {
            AlternatorData.Wave.Triangle => ramp,
            AlternatorData.Wave.Square => Direction,
            _ => throw new ArgumentOutOfRangeException(nameof(Configuration)),
        };
    }

    public void ForceSwitch()
    {
        Direction = -Direction;
        DirectionChanged?.Invoke(Direction);
        BeginPhase();
    }

    public void RestartCurrentDirection() => _currentTime = 0;

    private void BeginPhase()
    {
        _currentTime = 0;
        _currentTimeLimit = Direction > 0
            ? GameRandom.Range(Configuration.MinimumUptime, Configuration.MaximumUptime)
            : GameRandom.Range(Configuration.MinimumDowntime, Configuration.MaximumDowntime);
    }

    public record struct AlternatorData(float MinimumUptime, float MaximumUptime, float MinimumDowntime, float MaximumDowntime, AlternatorData.Wave WaveType)
    {
        public enum Wave { Triangle, Square }
    }
}

public sealed class AlternatorConfiguration : IAsset
{
    [Authored] internal Alternator.AlternatorData _data = new(1, 1, 1, 1, Alternator.AlternatorData.Wave.Square);

    public Alternator.AlternatorData Data => _data;
}
