using System.Numerics;

namespace Vantor.Engine;

public enum LightType { Spot, Directional }

public enum LightShadows { None, Soft }

/// <summary>
/// A light that can change while the game runs. It shines along its forward axis and takes the place of the main light of
/// <see cref="SceneLighting"/> on models; the scenery's light is baked and stays. The one enabled last is in force.
/// </summary>
public sealed class Light : Component
{
    [field: Authored] public LightType Type { get; set; } = LightType.Directional;
    [field: Authored] public Color Color { get; set; } = Color.White;
    [field: Authored] public float Intensity { get; set; } = 1;

    /// <summary>A factor on the ambient light.</summary>
    [field: Authored] public float BounceIntensity { get; set; } = 1;

    [field: Authored] public LightShadows Shadows { get; set; } = LightShadows.Soft;

    /// <summary>Metres at which a spot has faded out.</summary>
    [field: Authored] public float Range { get; set; } = 10;

    /// <summary>Degrees across a spot's cone.</summary>
    [field: Authored] public float SpotAngle { get; set; } = 30;

    internal static Light? InForce => EnabledComponents<Light>.All is [.., var last] ? last : null;

    internal Vector3 Strength => new Vector3(Color.R, Color.G, Color.B) * Intensity;

    protected override void OnEnabled() => EnabledComponents<Light>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<Light>.All.Remove(this);
}
