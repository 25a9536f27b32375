using System.Numerics;

namespace Vantor.Engine;

/// <summary>The colours of a sky: straight up, at half height, at the horizon and round the sun.</summary>
public sealed record SkyMaterial(string Name, Color Zenith, Color Middle, Color Horizon, Color SunGlow, Vector3 SunDirection);
