using Vantor.Content.Weapons;
using Vantor.Engine;
using Vantor.Parameters;
using static Vantor.Parameters.SingletonParameters;

namespace Vantor.Content.Levels;

/// <summary>The requests of the mode "Quick Spheres", from easy to hard.</summary>
public static class QuickSpheres
{
    private static readonly Asset<RequestParametersPreset[]> _presets = new(() =>
    [
        Preset(1, targets: 1, timeAlive: 2000, between: 500, size: 8, margin: 25),
        Preset(2, targets: 2, timeAlive: 1500, between: 500, size: 5, margin: 15),
        Preset(3, targets: 3, timeAlive: 1000, between: 300, size: 3.5f, margin: 10),
    ]);

    public static RequestParametersPreset[] Presets => _presets;

    /// <param name="targets">Spheres in one draw.</param>
    /// <param name="timeAlive">How long a sphere stays, in milliseconds.</param>
    /// <param name="between">Milliseconds from one draw to the next.</param>
    /// <param name="size">Of a sphere, in percent of the mode's base size.</param>
    /// <param name="margin">What stays free at each edge of the screen, in percent.</param>
    private static RequestParametersPreset Preset(int variant, int targets, float timeAlive, float between, float size, float margin) => new()
    {
        Parameters = new RequestParameters
        {
            weapons = [WeaponRecords.Pistol()],
            levelInfo = new LevelInfo
            {
                game_mode = $"qp-flick-spheres-{variant}",
                game_variant = variant,
                name = "Quick Spheres",
                nameSub = "Flicking",
                scene = "S_Flicking",
                numberOfDraws = 30,
                amountOfTargetsInOneDraw = targets,
                timeAlive = timeAlive,
                timeBetweenSpawns = between,
                sphereSizeInput = size,
                horizontalPercentageSpawnFrame = margin,
                verticalPercentageSpawnFrame = margin,
                lockPlayer = true,
                bulletRegenPerKill = 1, // only misses bring the next reload nearer, which would cost whole draws
            },
        },
    };
}
