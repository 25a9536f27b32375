namespace Vantor.Foundation;

public enum WaveMovementType
{
    SineWave = 0,
    CosWave = 1,
    OffSetWave = 2,
    Helix = 3,
    Straight = 4,
    Custom = 5,
}

public enum WaveMovementSpeedType
{
    Constant = 0,
    Accelerate = 1,
    Decelerate = 2,
    Accelerate_To_Target = 3,
    Decelerate_To_Target = 4,
}

public enum WaveGrowthType
{
    Constant = 0,
    Grow = 1,
    Shrink = 2,
    Grow_To_Target = 3,
    Shrink_To_Target = 4,
}

/// <summary>How something moves along a wave: its shape, its forward speed and how both change.</summary>
public struct WaveFunction
{
    public float Amplitude;

    /// <summary>Divides the time since <see cref="HorizontalDisplacment"/> to give the phase.</summary>
    public float Period;

    /// <summary>Weight of the sine part, along the mover's up, and of the cosine part, along its right.</summary>
    public Vector2 UnitCircle;

    public float HorizontalDisplacment;
    public WaveMovementType MovementType;
    public WaveMovementSpeedType SpeedType;
    public float Speed;
    public float Acceleration;
    public float InitSpeed;
    public WaveGrowthType GrowthType;
    public float Growth;
    public float GrowthAmplitude;
    public bool IgnoreFloor;

    /// <summary>A copy that starts its wave anew.</summary>
    public WaveFunction(WaveFunction other)
    {
        this = other;
        HorizontalDisplacment = 0;
        (MovementType, UnitCircle) = other.MovementType == WaveMovementType.Custom
            ? (WaveMovementType.Custom, other.UnitCircle)
            : Shape(other.MovementType);
    }

    public WaveFunction(float amplitude, float period, Vector2 unitCircle, WaveMovementSpeedType speedType, float speed, float initSpeed,
        float acceleration, WaveGrowthType growthType, float growth, float growthAmplitude, bool ignoreFloor)
        : this(amplitude, period, WaveMovementType.SineWave, speedType, speed, initSpeed, acceleration, growthType, growth, growthAmplitude, ignoreFloor)
    {
        MovementType = WaveMovementType.Custom;
        UnitCircle = unitCircle;
    }

    public WaveFunction(float amplitude, float period, WaveMovementType movementType, WaveMovementSpeedType speedType, float speed, float initSpeed,
        float acceleration, WaveGrowthType growthType, float growth, float growthAmplitude, bool ignoreFloor)
    {
        Amplitude = amplitude;
        Period = period;
        (MovementType, UnitCircle) = Shape(movementType);
        SpeedType = speedType;
        Speed = speed;
        InitSpeed = initSpeed;
        Acceleration = acceleration;
        GrowthType = growthType;
        Growth = growth;
        GrowthAmplitude = growthAmplitude;
        IgnoreFloor = ignoreFloor;
    }

    // A custom shape without its unit circle, like any unknown one, is a sine wave.
    private static (WaveMovementType, Vector2) Shape(WaveMovementType type) => type switch
    {
        WaveMovementType.CosWave => (type, new Vector2(0, 1)),
        WaveMovementType.OffSetWave => (type, new Vector2(1, 0)),
        WaveMovementType.Helix => (type, new Vector2(1, 1)),
        WaveMovementType.Straight => (type, new Vector2(0, 0)),
        _ => (WaveMovementType.SineWave, new Vector2(1, 0)),
    };
}
