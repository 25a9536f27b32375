using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Light, sky and fog of a scene, for everything that moves in it. Colours of lights are strengths and may exceed 1;
/// all others are as seen on the screen. The lighting enabled last is in force.
/// </summary>
public sealed class SceneLighting : Component
{
    /// <summary>What the fog turns far things into.</summary>
    [Authored] internal Color _fog = new(0.22f, 0.25f, 0.36f);

    /// <summary>How fast things fade into it, for each metre.</summary>
    [Authored] internal float _fogDensity = 0.015f;

    /// <summary>The most that fog can cover.</summary>
    [Authored] internal float _maxFog = 1;

    /// <summary>The fog when looking down, as from a tower, and how soon it begins; 0 for none.</summary>
    [Authored] internal Color _fogBelow;
    [Authored] internal float _fogBelowSoon;

    /// <summary>Colours of the sky straight up, at half height and at the horizon.</summary>
    [Authored] internal Color _zenith, _sky, _horizon;

    /// <summary>Light round the sun, and the direction towards it.</summary>
    [Authored] internal Color _sunGlow;
    [Authored] internal Vector3 _sunDirection = Vector3.UnitY;

    /// <summary>Whether there is a sky to draw; rooms have none.</summary>
    [Authored] internal bool _hasSky;

    /// <summary>Direction towards the main light and its strength.</summary>
    [Authored] internal Vector3 _keyDirection = new(-0.45f, 0.75f, -0.5f);
    [Authored] internal Vector3 _keyLight = new(1.5f, 1.45f, 1.4f);

    /// <summary>Ambient light from above and from below.</summary>
    [Authored] internal Vector3 _lightAbove = new(0.44f, 0.48f, 0.64f);
    [Authored] internal Vector3 _lightBelow = new(0.12f, 0.12f, 0.19f);

    /// <summary>Faint light along outlines.</summary>
    [Authored] internal Vector3 _rimLight = new(0.40f, 0.47f, 0.71f);

    /// <summary>What polished things mirror.</summary>
    [Authored] internal Vector3 _sheen = new(1.33f, 1.40f, 1.60f);

    /// <summary>Main light on the view model, seen from the player.</summary>
    [Authored] internal Vector3 _heldKeyDirection = new(-0.35f, 0.85f, -0.35f);
    [Authored] internal Vector3 _heldKeyLight = new(1.2f, 1.16f, 1.12f);

    /// <summary>Grid lines on floors and walls: their brightness and half their width in metres.</summary>
    [Authored] internal Color _lines = new(0.08f, 0.09f, 0.13f);
    [Authored] internal float _lineHalfWidth = 0.01f;

    /// <summary>How dark shadows of people are, and how far they reach.</summary>
    [Authored] internal float _shadow = 0.4f;
    [Authored] internal float _shadowReach = 3.2f;

    private SkyMaterial? _skyMaterial;

    public static SceneLighting? InForce => EnabledComponents<SceneLighting>.All is [.., var last] ? last : null;

    /// <summary>None in a room. Another sky brings its own fog, into which its horizon fades.</summary>
    public SkyMaterial? Sky
    {
        get => _hasSky ? _skyMaterial ??= new SkyMaterial(Object.Name, _zenith, _sky, _horizon, _sunGlow, _sunDirection) : null;
        set
        {
            (_skyMaterial, _hasSky) = (value, value is not null);
            if (value is null) return;
            (_, _zenith, _sky, _horizon, _sunGlow, _sunDirection) = value;
            _fog = _horizon;
        }
    }

    protected override void OnEnabled() => EnabledComponents<SceneLighting>.All.Add(this);

    protected override void OnDisabled() => EnabledComponents<SceneLighting>.All.Remove(this);
}
