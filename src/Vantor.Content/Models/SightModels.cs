/*
 * Builds two sights, a red dot and a scope, each as a body, a pane of glass and a mark to aim
 * with. Body and glass share the coordinates of the mount, while the two marks are drawn round the
 * origin and have to be moved to RedDotCenter or TubeCenter to appear in the glass. TubeCenter
 * also sets the height of the scope's tube, side knob and glass, so these move together when it
 * changes.
 */
using System.Numerics;
using Vantor.Engine;
using static Vantor.Engine.MeshBuilder;

namespace Vantor.Content.Models;

/// <summary>Sights to be mounted on weapons. They stand on the rail at 0 and are looked through along z.</summary>
internal static class SightModels
{
    /// <summary>The middle of the red dot's glass.</summary>
    public static readonly Vector3 RedDotCenter = new(0, 0.0315f, 0.016f);

    /// <summary>A low base and a thin frame that holds the glass.</summary>
    public static readonly Asset<Mesh> RedDot = new(() =>
    {
        var model = new MeshBuilder();
        // The base reaches 3.5 mm below 0, so it sinks into the rail and hides small differences
        // in height between weapons.
        model.Of(GunFinishes.Dark).AddExtrusion(Rounded(
            [new(-0.044f, -0.0035f), new(-0.044f, 0.0085f), new(-0.034f, 0.015f), new(0.034f, 0.015f), new(0.044f, 0.0085f), new(0.044f, -0.0035f)], 0.003f),
            -0.0160f, 0.0160f, 0.0025f);
        model.AddRod(new(0.0150f, 0.007f, -0.012f), new(0.0210f, 0.007f, -0.012f), 0.0060f, 0.0055f, 0.001f, 14);
        model.AddRod(new(-0.0150f, 0.007f, 0.018f), new(-0.0185f, 0.007f, 0.018f), 0.0045f, 0.0045f, 0.001f, 12);
        // One closed outline makes an open arch: eight points up and over the outside, then eight
        // back along the inside. Its feet at y 0.0125 stand inside the base, whose top is at
        // 0.015.
        model.Of(GunFinishes.Steel).AddSection(Rounded(
            [new(-0.0165f, 0.0125f), new(-0.0200f, 0.0225f), new(-0.0200f, 0.0425f), new(-0.0135f, 0.0520f), new(0.0135f, 0.0520f),
             new(0.0200f, 0.0425f), new(0.0200f, 0.0225f), new(0.0165f, 0.0125f), new(0.0140f, 0.0125f), new(0.0172f, 0.0235f),
             new(0.0172f, 0.0410f), new(0.0120f, 0.0487f), new(-0.0120f, 0.0487f), new(-0.0172f, 0.0410f), new(-0.0172f, 0.0235f),
             new(-0.0140f, 0.0125f)], 0.0012f, 2), 0.006f, 0.026f, 0.0009f);
        return model.Build("Red dot sight", occlusionReach: 0.02f);
    });

    public static readonly Asset<Mesh> RedDotGlass = new(() =>
    {
        var pane = new MeshBuilder();
        // Follows the inner corners of the frame, at the middle of its depth, z 0.006 to 0.026.
        // The lower edge at 0.0145 is hidden in the base, so a change to the frame's inside has to
        // be made here too.
        pane.AddPane(
            [new(-0.0145f, 0.0145f), new(-0.0172f, 0.0235f), new(-0.0172f, 0.0410f), new(-0.0120f, 0.0487f),
             new(0.0120f, 0.0487f), new(0.0172f, 0.0410f), new(0.0172f, 0.0235f), new(0.0145f, 0.0145f)], 0.016f);
        return pane.Build("Sight glass");
    });

    /// <summary>Three pixels of light in the middle of the glass.</summary>
    public static readonly Asset<Mesh> Dot = new(() =>
    {
        var dot = new MeshBuilder();
        dot.Of(GunFinishes.SightDot).AddRod(default, new(0, 0, 0.0002f), 0.0008f, 0.0008f, 0, 12);
        return dot.Build("Sight dot");
    });

    /// <summary>
    /// The middle of the tube across, but at its rear end lengthwise: z -0.050 is where the rear
    /// ring has its middle.
    /// </summary>
    public static readonly Vector3 TubeCenter = new(0, 0.036f, -0.050f);

    /// <summary>An open tube with a wide front, so that little of the world is lost behind it.</summary>
    public static readonly Asset<Mesh> Tube = new(() =>
    {
        var model = new MeshBuilder();
        model.Of(GunFinishes.Dark);
        // The feet go up to y 0.020, past the tube's lowest point at 0.036 - 0.0172 = 0.0188, so
        // they hold it without a gap.
        foreach (var z in (ReadOnlySpan<float>)[-0.026f, 0.026f])
            model.AddBox(new(0, 0.008f, z), new(0.022f, 0.024f, 0.014f), 0.002f);
        // Turns pipes from the y axis to z and lifts them to the tube's height. Until the reset, y
        // in a pipe's position therefore means z: 0.052 is the wide front ring, -0.050 the rear
        // one.
        model.Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateTranslation(0, TubeCenter.Y, 0);
        model.Of(GunFinishes.Steel).AddPipe(default, 0.0172f, 0.094f, 0.0016f, 28, 0.0008f);
        model.Of(GunFinishes.Dark).AddPipe(new(0, 0.052f, 0), 0.0215f, 0.026f, 0.0020f, 28, 0.001f);
        model.AddPipe(new(0, -0.050f, 0), 0.0205f, 0.014f, 0.0018f, 28, 0.001f);
        // The knobs are given in the sight's own coordinates, so the turn has to end here.
        model.Place = Matrix4x4.Identity;
        model.Of(GunFinishes.Polymer).AddRod(new(0, 0.052f, 0), new(0, 0.060f, 0), 0.0075f, 0.0070f, 0.001f, 16);
        model.AddRod(new(0.016f, TubeCenter.Y, 0), new(0.024f, TubeCenter.Y, 0), 0.0075f, 0.0070f, 0.001f, 16);
        return model.Build("Scope", occlusionReach: 0.02f);
    });

    public static readonly Asset<Mesh> TubeGlass = new(() =>
    {
        var pane = new MeshBuilder();
        // A ring of 24 points, 15 degrees apart; the range stops at 23 because the next point
        // would repeat the first. The radius of 0.019 fits the front ring, in which the pane
        // stands at z 0.050.
        var rim = Enumerable.Range(0, 24).Select(i => MathF.SinCos(i * MathF.Tau / 24)).Select(c => new Vector2(c.Cos * 0.019f, c.Sin * 0.019f + TubeCenter.Y));
        pane.AddPane([.. rim], 0.050f);
        return pane.Build("Scope glass");
    });

    /// <summary>Thin lines that leave the middle free for a dot.</summary>
    public static readonly Asset<Mesh> Reticle = new(() =>
    {
        var lines = new MeshBuilder();
        lines.Of(GunFinishes.SightDot).AddRod(default, new(0, 0, 0.0002f), 0.0006f, 0.0006f, 0, 10);
        lines.Of(GunFinishes.DullDark);
        // Each bar is 11 mm long with its middle 10.5 mm out, so it runs from 5 to 16 mm and
        // leaves 10 mm free across the centre.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            lines.AddBox(new(side * 0.0105f, 0, 0), new(0.011f, 0.0006f, 0.0002f));
            lines.AddBox(new(0, side * 0.0105f, 0), new(0.0006f, 0.011f, 0.0002f));
        }
        return lines.Build("Reticle");
    });
}
