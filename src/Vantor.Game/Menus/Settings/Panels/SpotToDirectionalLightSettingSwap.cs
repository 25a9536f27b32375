/*
 * Holds two prepared set-ups for each light and copies one of them onto it when SwapLightSettings
 * is called. The values common to both come through the base record, and each derived record
 * supplies its own light type, so only range and angle need a separate step. Nothing is read back
 * from the light, so changes made to the copied properties elsewhere are lost at the next swap.
 */
namespace Vantor.Menus;

/// <summary>Switches lights between two set-ups: as spots, and as light from one direction.</summary>
public sealed class SpotToDirectionalLightSettingSwap : Component
{
    [Authored] internal List<SwapLight> _lights = [];

    public sealed record SwapLight(Light Light, SpotLightSettings SpotSettings, DirectionLightSettings DirectionalSettings);

    public void SwapLightSettings(bool spot)
    {
        foreach (var (light, asSpot, asDirectional) in _lights)
        {
            // The type is written out because the two records convert only to their shared base,
            // not to each other; "var" would not compile.
            LightSettings settings = spot ? asSpot : asDirectional;
            light.Transform.LocalPosition = settings.Position;
            // Position is local but rotation is in the world, so a turned parent moves the light
            // without changing where it points.
            light.Transform.Rotation = Rotation.Euler(settings.Rotation.X, settings.Rotation.Y, settings.Rotation.Z);
            (light.Type, light.Color, light.Shadows) = (settings.LightType, settings.Color, settings.ShadowMode);
            (light.Intensity, light.BounceIntensity) = (settings.Intensity, settings.IntensityMultiplier);
            // Only spots have these values. After a swap to directional the light keeps its old
            // range and angle until the next swap back.
            if (spot) (light.Range, light.SpotAngle) = (asSpot.Range, asSpot.Angle);
        }
    }
}

public abstract record LightSettings
{
    /// <summary>Within the light's parent.</summary>
    public Vector3 Position { get; init; }

    /// <summary>In the world, in degrees about each axis.</summary>
    public Vector3 Rotation { get; init; }

    public Color Color { get; init; } = Color.White;
    public float Intensity { get; init; } = 1;

    /// <summary>Of the light that surfaces throw back.</summary>
    public float IntensityMultiplier { get; init; } = 1;

    public LightShadows ShadowMode { get; init; }
    /// <summary>
    /// Fixed by the derived record, so a set-up can't be authored with a type that doesn't match
    /// its values.
    /// </summary>
    public abstract LightType LightType { get; }
}

public sealed record SpotLightSettings(float Range, float Angle) : LightSettings
{
    public override LightType LightType => LightType.Spot;
}

public sealed record DirectionLightSettings : LightSettings
{
    public override LightType LightType => LightType.Directional;
}
