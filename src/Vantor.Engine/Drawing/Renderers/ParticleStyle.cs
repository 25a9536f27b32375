namespace Vantor.Engine;

/// <summary>How the particles of an effect fly and look. Angles are in degrees, the rest in metres and seconds.</summary>
public sealed record ParticleStyle : IAsset
{
    /// <summary>How many fly off at once.</summary>
    public int Burst { get; init; } = 12;

    /// <summary>How many more follow each second, for <see cref="Duration"/>.</summary>
    public float Rate { get; init; }

    public float Duration { get; init; }

    /// <summary>Go on for ever, until stopped.</summary>
    public bool Loops { get; init; }

    public (float Least, float Most) Lifetime { get; init; } = (0.25f, 0.45f);
    public (float Least, float Most) Speed { get; init; } = (1, 3);
    public (float Least, float Most) Size { get; init; } = (0.03f, 0.06f);

    /// <summary>Size at the end of a particle's life, as a share of that at its start.</summary>
    public float EndSize { get; init; }

    /// <summary>How far from the object's up axis they may fly; 180 is all round.</summary>
    public float Spread { get; init; } = 180;

    /// <summary>Distance from the middle at which they begin.</summary>
    public float Radius { get; init; }

    /// <summary>Pull downwards.</summary>
    public float Gravity { get; init; }

    /// <summary>How fast the air slows them.</summary>
    public float Drag { get; init; } = 3;

    /// <summary>Each is drawn out along its way by what it covers in this time.</summary>
    public float Stretch { get; init; }

    /// <summary>Additive blending; otherwise alpha blending.</summary>
    public bool IsAdditive { get; init; } = true;

    /// <summary>Share of a particle that is not soft.</summary>
    public float Core { get; init; } = 0.3f;
}
