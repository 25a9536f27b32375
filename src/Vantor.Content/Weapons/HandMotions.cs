using Vantor.Engine;

namespace Vantor.Weapons;

/// <summary>How a weapon moves in the hand. Every shot starts its motion anew, whatever the last one was doing.</summary>
sealed record HandMotions
{
    static readonly Channel _back = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Z = -value });
    static readonly Channel _down = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Y = -value });
    static readonly Channel _rise = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { X = -value });
    static readonly Channel _roll = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { Z = value });

    /// <summary>Metres back and degrees up that a shot moves the weapon.</summary>
    public (float Back, float Rise) Kick { get; init; }

    /// <summary>Seconds until it is still again.</summary>
    public float Rest { get; init; }

    /// <summary>How far the part called "Slide" runs back with a shot, when it is there and when it is home again.</summary>
    public (float Way, float Back, float Home) Slide { get; init; }

    /// <summary>When it starts to.</summary>
    public float SlideStart { get; init; }

    /// <summary>Seconds that a reload takes.</summary>
    public float Reload { get; init; }

    public AnimationGraph Graph() => new AnimationGraph()
        .Floats("FireTime", "ReloadTime")
        .Bools("ADS")
        .Add("Still", new Clip(0)) // as sights are fitted
        .Add("Unhide", new Clip(0.24f).Move("", _down, (0, 0.16f), (0.24f, 0)).Move("", _rise, (0, -28), (0.24f, 0)))
        .Add("Idle")
        .Add("Fire", Fire())
        .Add("Reload", Change())
        .Add("Hide", new Clip(0.26f).Move("", _down, Easing.InOut, (0, 0), (0.26f, 0.2f)).Move("", _rise, Easing.InOut, (0, 0), (0.26f, -30)))
        .After("Still", "Unhide")
        .After("Unhide", "Idle")
        .After("Fire", "Idle")
        .After("Reload", "Idle", blend: 0.05f)
        .When(static animator => animator.GetFloat("ReloadTime") >= 1, "Idle", from: "Reload", blend: 0.1f)
        .On("Fire", "Fire")
        .On("Reload", "Reload", blend: 0.05f)
        .On("Switch", "Hide");

    Clip Fire()
    {
        var fire = new Clip(MathF.Max(Rest, Slide.Home))
            .Move("", _back, (0, 0), (0.016f, Kick.Back), (Rest, 0))
            .Move("", _rise, (0, 0), (0.024f, Kick.Rise), (Rest, 0));
        if (Slide.Way > 0)
            fire.Move("Slide", _back, Easing.Linear, (0, 0), (SlideStart, 0), (Slide.Back, Slide.Way), ((Slide.Back + Slide.Home) / 2, Slide.Way), (Slide.Home, 0));
        return fire;
    }

    /// <summary>The weapon tilts inward and goes down to the other hand, jolts as the magazine goes in, and comes back.</summary>
    Clip Change()
    {
        var (start, inserted, end) = (Reload * 0.16f, Reload * 0.48f, Reload * 0.80f);
        var change = new Clip(Reload)
            .Move("", _down, Easing.InOut, (0, 0), (start, 0.022f), (inserted, 0.022f), (inserted + 0.05f, 0.012f), (end, 0.022f), (Reload, 0))
            .Move("", _rise, Easing.InOut, (0, 0), (start, 14), (end, 12), (Reload, 0))
            .Move("", _roll, Easing.InOut, (0, 0), (start, 26), (end, 24), (Reload, 0));
        if (Slide.Way > 0) change.Move("Slide", _back, Easing.Linear, (0, 0), (0.02f, Slide.Way), (end, Slide.Way), (end + 0.04f, 0));
        return change;
    }
}
