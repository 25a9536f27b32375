using System.Numerics;
using Vantor.Engine;

namespace Vantor.Content.Weapons;

/// <summary>How a weapon moves in the hand. Every shot starts its motion anew, whatever the last one was doing.</summary>
internal sealed record HandMotions
{
    private static readonly Channel _back = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Z = -value });
    private static readonly Channel _down = new(0, static (item, value) => item.Transform.LocalPosition = item.Transform.LocalPosition with { Y = -value });
    private static readonly Channel _rise = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { X = -value });
    private static readonly Channel _roll = new(0, static (item, value) => item.Transform.LocalEulerAngles = item.Transform.LocalEulerAngles with { Z = value });

    private static readonly Channel _isThere = new(0, static (item, value) => item.SetActive(value > 0.5f));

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

    /// <summary>How the weapon is held meanwhile: metres lower, degrees up and to the left.</summary>
    public (float Lower, float Tilt, float Lean) ChangePose { get; init; } = (0.022f, 14, 26);

    /// <summary>The way on which the part called "Magazine" leaves the weapon; none where no magazine is changed.</summary>
    public Vector3 Magazine { get; init; }

    /// <summary>
    /// The hand that changes it, and where from its usual place the magazine is in its grip. A hand that is there already
    /// comes only for the change.
    /// </summary>
    public (string Part, Vector3 Grip) Changer { get; init; }

    /// <summary>In place of a magazine, so many shells are pushed in one after the other.</summary>
    public int Shells { get; init; }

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

    private Clip Fire()
    {
        var fire = new Clip(MathF.Max(Rest, Slide.Home))
            .Move("", _back, (0, 0), (0.016f, Kick.Back), (Rest, 0))
            .Move("", _rise, (0, 0), (0.024f, Kick.Rise), (Rest, 0));
        if (Slide.Way > 0)
            fire.Move("Slide", _back, Easing.Linear, (0, 0), (SlideStart, 0), (Slide.Back, Slide.Way), ((Slide.Back + Slide.Home) / 2, Slide.Way), (Slide.Home, 0));
        return fire;
    }

    /// <summary>
    /// The weapon comes up and turns its well to the other hand, jolts as the new magazine goes in, and goes back.
    /// </summary>
    private Clip Change()
    {
        var (start, inserted, end) = (Reload * 0.16f, Reload * 0.50f, Reload * 0.80f);
        var (lower, tilt, lean) = ChangePose;
        var change = new Clip(Reload)
            .Move("", _down, Easing.InOut, (0, 0), (start, lower), (inserted, lower), (inserted + 0.05f, lower - 0.010f), (end, lower), (Reload, 0))
            .Move("", _rise, Easing.InOut, (0, 0), (start, tilt), (end, tilt - 2), (Reload, 0))
            .Move("", _roll, Easing.InOut, (0, 0), (start, lean), (end, lean * 0.9f), (Reload, 0));
        if (Shells > 0) PushShells(change, start, end);
        else if (Slide.Way > 0) change.Move("Slide", _back, Easing.Linear, (0, 0), (0.02f, Slide.Way), (end, Slide.Way), (end + 0.04f, 0));
        if (Magazine != default) MoveMagazine(change);
        return change;
    }

    /// <summary>The hand goes down for each shell and works the slide after the last.</summary>
    private void PushShells(Clip change, float start, float end)
    {
        var each = (end - start - 0.16f) / Shells;
        List<(float, float)> way = [(0, 0), (start, 1)];
        for (var shell = 0; shell < Shells; shell++) way.AddRange([(start + each * (shell + 0.6f), 2), (start + each * (shell + 1), 1)]);
        way.Add((end, 0));
        var pocket = Changer.Grip + new Vector3(-0.03f, -0.17f, -0.04f);
        change.Move(Changer.Part, Along(default, pocket, Changer.Grip), Easing.InOut, [.. way])
            .Move("Slide", _back, Easing.Linear, (0, 0), (end, 0), (end + 0.10f, Slide.Way), (end + 0.24f, 0));
    }

    private void MoveMagazine(Clip change)
    {
        var isCalled = Changer.Grip == default;
        var (free, away, back, inserted, gone) = (Reload * 0.13f, Reload * 0.25f, Reload * 0.34f, Reload * 0.50f, Reload * 0.70f);
        change.Move("Magazine", Along(default, Magazine), Easing.InOut, (0, 0), (free, 0), (away, 1), (back, 1), (inserted, 0));
        if (isCalled)
            change.Move(Changer.Part, _isThere, Easing.Step, (0, 0), (away, 1), (gone, 0))
                .Move(Changer.Part, Along(Magazine * 1.2f, default), Easing.InOut, (0, 0), (back, 0), (inserted, 1), (inserted + 0.06f, 1), (gone, 0));
        else
            change.Move(Changer.Part, Along(default, Changer.Grip, Changer.Grip + Magazine), Easing.InOut,
                (0, 0), (free, 1), (away, 2), (back, 2), (inserted, 1), (inserted + 0.08f, 1), (gone, 0));
    }

    /// <summary>Moves a part from one place to the next, each a whole number further.</summary>
    private static Channel Along(params Vector3[] places) => new(0, (item, value) =>
    {
        var from = Math.Clamp((int)value, 0, places.Length - 2);
        item.Transform.LocalPosition = Vector3.Lerp(places[from], places[from + 1], value - from);
    });
}
