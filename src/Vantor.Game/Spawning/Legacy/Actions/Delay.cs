/*
 * An action that only waits: Start asks the provider for a number of seconds, and EndAfter hands
 * back once they have passed. The type merely selects which provider OnDelayTypeChanged creates;
 * the wait itself depends on the provider alone.
 */
namespace Vantor.Game.SpawnSystem;

/// <summary>Waits as long as its provider says.</summary>
public sealed class Delay : SpawnAction
{
    [Authored] internal DelayType _delayType = DelayType.Constant;
    [Authored] internal IDelayProvider _delayProvider = new ConstantDelayProvider();

    public enum DelayType
    {
        Constant = 0,
        Random = 1,
    }

    /// <summary>Makes a new provider of the chosen type.</summary>
    public void OnDelayTypeChanged() => _delayProvider = _delayType switch
    {
        DelayType.Constant => new ConstantDelayProvider(),
        DelayType.Random => new RandomDelayProvider(),
        _ => throw new ArgumentOutOfRangeException(nameof(_delayType), _delayType, null),
    };

    /// <summary>
    /// The provider is asked at each start, so a random delay inside a repeat is drawn anew for
    /// each pass.
    /// </summary>
    protected override void Start() => EndAfter(_delayProvider.GetDelay());
}

public interface IDelayProvider
{
    /// <summary>In seconds.</summary>
    float GetDelay();
}

public sealed class ConstantDelayProvider : IDelayProvider
{
    [Authored] internal float _delay;

    public float GetDelay() => _delay;
}

public sealed class RandomDelayProvider : IDelayProvider
{
    [Authored] internal Vector2 _delayRange;

    public float GetDelay() => GameRandom.Range(_delayRange.X, _delayRange.Y);

    /// <summary>Puts the range in order, at or above 0.</summary>
    public void ValidateRange()
    {
        _delayRange.X = MathF.Max(MathF.Min(_delayRange.X, _delayRange.Y), 0);
        // Reads X after the line above has raised it, so (-3, -1) becomes (0, 0) and not (0, -1).
        _delayRange.Y = MathF.Max(_delayRange.X, _delayRange.Y);
    }
}
