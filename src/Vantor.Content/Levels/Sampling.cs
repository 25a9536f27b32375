using System.Numerics;
using Vantor.Engine;
using Vantor.Spawning;

namespace Vantor.Content.Levels;

/// <summary>What the samplers of all modes have in common.</summary>
internal static class Sampling
{
    /// <summary>The hands have a view of their own, so they cover the same at every field of view.</summary>
    public static readonly CoveredArea[] Weapon =
    [
        new(new Vector2(0.5f, 0.5f), Rect.FromEdges(left: 0.16f, bottom: -0.5f, right: 0.65f, top: -0.15f), IsInterface: false),
        new(new Vector2(0.5f, 0.5f), Rect.FromEdges(left: 0.24f, bottom: -0.15f, right: 0.4f, top: -0.1f), IsInterface: false), // its sight
    ];

    /// <summary>The closer outline of one with only its iron sight, in steps.</summary>
    public static readonly CoveredArea[] BareWeapon =
    [
        new(new Vector2(0.5f, 0.5f), Rect.FromEdges(left: 0.16f, bottom: -0.5f, right: 0.32f, top: -0.17f), IsInterface: false),
        new(new Vector2(0.5f, 0.5f), Rect.FromEdges(left: 0.32f, bottom: -0.5f, right: 0.44f, top: -0.23f), IsInterface: false),
        new(new Vector2(0.5f, 0.5f), Rect.FromEdges(left: 0.44f, bottom: -0.5f, right: 0.65f, top: -0.34f), IsInterface: false),
    ];

    /// <summary>The score and the clock, the figure at the left, the frame rate, and the rounds.</summary>
    public static readonly CoveredArea[] Hud =
    [
        new(new Vector2(0.5f, 1), Rect.FromEdges(left: -234, bottom: -96, right: 234, top: 0), IsInterface: true),
        new(new Vector2(0, 1), Rect.FromEdges(left: 0, bottom: -96, right: 196, top: 0), IsInterface: true),
        new(new Vector2(1, 1), Rect.FromEdges(left: -252, bottom: -80, right: 0, top: 0), IsInterface: true),
        new(new Vector2(1, 0), Rect.FromEdges(left: -236, bottom: 0, right: 0, top: 180), IsInterface: true),
    ];

    /// <summary>
    /// Makes a sampler refuse places that would be behind the weapon or the HUD. Call it on the one that the mode asks:
    /// the composite, if there is one.
    /// </summary>
    /// <param name="radius">Of what appears there; for a person, of the head.</param>
    public static T KeepInSight<T>(this T sampler, float radius = 0.3f) where T : SpawnPositionHelper
    {
        sampler.PositionValidators.Add(sampler.Object.Add<ScreenPositionValidator>(v => (v._covered, v.Radius) = ([.. Weapon, .. Hud], radius)));
        return sampler;
    }

    /// <summary>Makes a sampler refuse places so near to a target that is out.</summary>
    public static T KeepApart<T>(this T sampler, float radius) where T : SpawnPositionHelper
    {
        sampler.PositionValidators.Add(sampler.Object.Add<FreeSpaceValidator>(v => v._radius = radius));
        return sampler;
    }
}
