using System.Numerics;
using Vantor.Engine;

namespace Vantor.Weapons;

/// <summary>How weapons move in the hand. Every shot starts its motion anew, whatever the last one was doing.</summary>
static class HandMotions
{
    static readonly Channel _back = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Z = -value });
    static readonly Channel _down = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Y = -value });
    static readonly Channel _rise = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { X = -value });
    static readonly Channel _roll = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { Z = value });

    /// <param name="kick">Metres back and degrees up that a shot moves the weapon.</param>
    /// <param name="rest">Seconds until it is still again.</param>
    /// <param name="slide">Metres that the part called "Slide" runs back; 0 when there is none.</param>
    /// <param name="reload">Seconds of the reload.</param>
    public static Asset<AnimationGraph> Of((float Back, float Rise) kick, float rest, float slide, float reload) => new(() =>
    {
        var fire = new Clip(rest)
            .Move("", _back, (0, 0), (0.016f, kick.Back), (rest, 0))
            .Move("", _rise, (0, 0), (0.024f, kick.Rise), (rest, 0));
        if (slide > 0) fire.Move("Slide", _back, Easing.Linear, (0, 0), (0.018f, slide), (0.034f, slide), (0.065f, 0));

        var change = new Clip(reload)
            .Move("", _down, Easing.InOut, (0, 0), (reload * 0.16f, 0.030f), (reload * 0.80f, 0.030f), (reload, 0))
            .Move("", _rise, Easing.InOut, (0, 0), (reload * 0.16f, 16), (reload * 0.46f, 13), (reload * 0.52f, 19), (reload * 0.80f, 14), (reload, 0))
            .Move("", _roll, Easing.InOut, (0, 0), (reload * 0.16f, 24), (reload * 0.80f, 22), (reload, 0));
        if (slide > 0)
            change.Move("Slide", _back, Easing.Linear, (0, 0), (0.02f, slide), (reload * 0.82f, slide), (reload * 0.82f + 0.03f, 0));

        return new AnimationGraph()
            .Floats("FireTime", "ReloadTime")
            .Bools("ADS")
            .Add("Unhide", new Clip(0.24f).Move("", _down, (0, 0.16f), (0.24f, 0)).Move("", _rise, (0, -28), (0.24f, 0)))
            .Add("Idle")
            .Add("Fire", fire)
            .Add("Reload", change)
            .Add("Hide", new Clip(0.26f).Move("", _down, Easing.InOut, (0, 0), (0.26f, 0.2f)).Move("", _rise, Easing.InOut, (0, 0), (0.26f, -30)))
            .After("Unhide", "Idle")
            .After("Fire", "Idle")
            .After("Reload", "Idle", blend: 0.05f)
            .When(static animator => animator.GetFloat("ReloadTime") >= 1, "Idle", from: "Reload", blend: 0.1f)
            .On("Fire", "Fire")
            .On("Reload", "Reload", blend: 0.05f)
            .On("Switch", "Hide");
    });
}
