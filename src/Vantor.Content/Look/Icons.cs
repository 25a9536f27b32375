/*
 * Draws the game's icons from path strings and circles, each held as a static Asset that is given
 * a function to make its drawing. Most go through Lines or Skill, which both end in Icon, where
 * the grid of 24 is set; the logo and the coins bypass it, with grids of 32 and 16 and colours of
 * their own. The strings use SVG path commands: capitals take absolute places, small letters go on
 * from the last point, and y grows downwards.
 */
using Vantor.Engine;

namespace Vantor.Content.Look;

/// <summary>Every icon of the game: lines of 2 on a grid of 24, drawn at 18, 20 or 24 in the colour of their text.</summary>
public static class Icons
{
    /// <summary>
    /// From (14.5, 5.5) to (8, 12), then by (6.5, 6.5) to (14.5, 18.5): the two ends mirror each
    /// other about y = 12.
    /// </summary>
    public static readonly Asset<Sprite> Back = Lines("M14.5 5.5 8 12l6.5 6.5");
    public static readonly Asset<Sprite> Down = Lines("M6.5 9.5 12 15l5.5-5.5");
    public static readonly Asset<Sprite> Close = Lines("M6.5 6.5l11 11M17.5 6.5l-11 11");
    public static readonly Asset<Sprite> Check = Lines("M5 12.6l4.6 4.6L19 7.6");
    public static readonly Asset<Sprite> Plus = Lines("M12 5.5v13M5.5 12h13");
    public static readonly Asset<Sprite> Minus = Lines("M5.5 12h13");
    public static readonly Asset<Sprite> Lock = Lines(
        "M7.5 10.5h9a2.5 2.5 0 0 1 2.5 2.5v4.5a2.5 2.5 0 0 1-2.5 2.5h-9A2.5 2.5 0 0 1 5 17.5V13a2.5 2.5 0 0 1 2.5-2.5z",
        "M8.2 10.5V8a3.8 3.8 0 0 1 7.6 0v2.5");
    /// <summary>
    /// The body is the same path as in Lock, so change both together or it will jump when one
    /// replaces the other. Only the shackle differs: its arc stops at (15.5, 6.5) instead of coming
    /// down to the body at 10.5.
    /// </summary>
    public static readonly Asset<Sprite> Unlock = Lines(
        "M7.5 10.5h9a2.5 2.5 0 0 1 2.5 2.5v4.5a2.5 2.5 0 0 1-2.5 2.5h-9A2.5 2.5 0 0 1 5 17.5V13a2.5 2.5 0 0 1 2.5-2.5z",
        "M8.2 10.5V8a3.8 3.8 0 0 1 7.3-1.5");
    public static readonly Asset<Sprite> Clock = Icon(icon => icon.Circle(12, 12, 8.5f).Lines("M12 7.3V12l3.2 2"));
    public static readonly Asset<Sprite> Edit = Lines("M5 19l.9-4L15.7 5.2a1.4 1.4 0 0 1 2 0l1.1 1.1a1.4 1.4 0 0 1 0 2L9 18.1z");
    public static readonly Asset<Sprite> Reroll = Lines(
        "M19.3 10A7.6 7.6 0 0 0 5.8 7.6", "M5.5 3.8v4.2h4.2", "M4.7 14a7.6 7.6 0 0 0 13.5 2.4", "M18.5 20.2V16h-4.2");
    /// <summary>
    /// Each line breaks off where a knob sits: the upper gap from 12.5 to 17.5 is the circle at 15
    /// with radius 2.5, the lower from 6.5 to 11.5 the one at 9. Move a knob and its gap together.
    /// </summary>
    public static readonly Asset<Sprite> Settings = Icon(icon => icon
        .Lines("M4 7.5h8.5M17.5 7.5H20M4 16.5h2.5M11.5 16.5H20").Circle(15, 7.5f, 2.5f).Circle(9, 16.5f, 2.5f));
    public static readonly Asset<Sprite> Chat = Lines(
        "M6 5h12a2 2 0 0 1 2 2v7.5a2 2 0 0 1-2 2h-6L7.5 20v-3.5H6a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2z");
    public static readonly Asset<Sprite> Account = Icon(icon => icon.Circle(12, 8, 3.7f).Lines("M4.8 19.8a7.3 7.3 0 0 1 14.4 0"));
    /// <summary>
    /// The bars share a foot at 19.5 and rise by 6, 15 and 10; the 3 replaces the usual line width.
    /// </summary>
    public static readonly Asset<Sprite> Ranking = Icon(icon => icon.Lines("M5.5 19.5v-6M12 19.5v-15M18.5 19.5v-10", 3));
    public static readonly Asset<Sprite> Gift = Lines(
        "M5 8.5h14a1 1 0 0 1 1 1v2a1 1 0 0 1-1 1H5a1 1 0 0 1-1-1v-2a1 1 0 0 1 1-1z",
        "M5.8 12.5V19a1 1 0 0 0 1 1h10.4a1 1 0 0 0 1-1v-6.5M12 8.5V20M12 8.3C9.5 8.3 7.3 7.2 7.7 5.5 8.2 3.3 11.4 4 12 8.3c.6-4.3 3.8-5 4.3-2.8.4 1.7-1.8 2.8-4.3 2.8z");
    /// <summary>
    /// The same path is filled and then outlined, so the shape grows by the part of the line that
    /// lies outside it.
    /// </summary>
    public static readonly Asset<Sprite> Play = Icon(icon => icon.Shape(PlayShape).Lines(PlayShape));
    public static readonly Asset<Sprite> Video = Lines(
        "M6 6h7a2.5 2.5 0 0 1 2.5 2.5v7A2.5 2.5 0 0 1 13 18H6a2.5 2.5 0 0 1-2.5-2.5v-7A2.5 2.5 0 0 1 6 6z", "M15.5 10.7l5-2.7v8l-5-2.7");
    public static readonly Asset<Sprite> Weapon = Lines(
        "M3.5 7h16.3a.7.7 0 0 1 .7.7v3.6h-8l-.9 2.9a1 1 0 0 1-1 .7H8.3L7 19.4H3.7L5.5 12 3.5 10.5z");
    /// <summary>
    /// The last stroke is only 0.1 long and so shows as the point of the exclamation mark; Info and
    /// Gamepad make their points this way too.
    /// </summary>
    public static readonly Asset<Sprite> Warning = Lines("M12 4.5l8.6 15H3.4z", "M12 10v4.3M12 16.9v.1");
    public static readonly Asset<Sprite> Offline = Lines(
        "M3 9.3a13 13 0 0 1 18 0M6.8 13.1a7.6 7.6 0 0 1 10.4 0M9.9 16.4l4.2 4.2M14.1 16.4l-4.2 4.2");
    public static readonly Asset<Sprite> Sound = Lines(
        "M4.5 9.8v4.4h3.2l4.3 3.6V6.2L7.7 9.8z", "M15.5 9a4.3 4.3 0 0 1 0 6M18 6.5a7.8 7.8 0 0 1 0 11");
    public static readonly Asset<Sprite> Gamepad = Lines(
        "M8 7.5h8c3 0 4.7 2.4 5 6 .2 2.5-.6 4-2 4-1.7 0-2.3-2.5-3.8-2.5H8.8C7.3 15 6.7 17.5 5 17.5c-1.4 0-2.2-1.5-2-4 .3-3.6 2-6 5-6z",
        "M8.5 9.8v3M7 11.3h3M15.5 11.3h.1");
    public static readonly Asset<Sprite> Show = Icon(icon => icon
        .Lines("M3 12c2-3.8 5.2-6 9-6s7 2.2 9 6c-2 3.8-5.2 6-9 6s-7-2.2-9-6z").Circle(12, 12, 2.6f));
    public static readonly Asset<Sprite> Pause = Icon(icon => icon.Lines("M8.5 6v12M15.5 6v12", 3));
    public static readonly Asset<Sprite> Restart = Lines("M6 6.5A8 8 0 1 1 4 12", "M5.5 2.8v4.2h4.2");
    /// <summary>
    /// The large arc runs round the bottom from (7.3, 6.8) to (16.7, 6.8), leaving the top open for
    /// the stem.
    /// </summary>
    public static readonly Asset<Sprite> Power = Lines("M12 4v7.5", "M7.3 6.8a7.5 7.5 0 1 0 9.4 0");
    public static readonly Asset<Sprite> Download = Lines("M12 4.5v10M7.5 10.5l4.5 4.5 4.5-4.5M5 19.5h14");
    public static readonly Asset<Sprite> Star = Lines(StarShape);
    public static readonly Asset<Sprite> Flag = Lines("M6 20.5V4", "M6 5h12l-3 4.2 3 4.3H6");
    public static readonly Asset<Sprite> Info = Icon(icon => icon.Circle(12, 12, 8.5f).Lines("M12 11.3v4.7M12 8v.1"));

    // ---- skills: the dot is the target, the lines are your aim ----
    public static readonly Asset<Sprite> Clicking = Skill(12, 12, "M12 3.5v3M12 17.5v3M3.5 12h3M17.5 12h3");
    /// <summary>
    /// Line, arrow tip and dot lie on one diagonal, where x + y = 24: 4.5 + 19.5, 12.5 + 11.5 and
    /// 17.3 + 6.7. A dot moved off it is no longer what the arrow points at.
    /// </summary>
    public static readonly Asset<Sprite> Flicking = Skill(17.3f, 6.7f, "M4.5 19.5l7.7-7.7M7.7 11.5h4.8v4.8");
    public static readonly Asset<Sprite> Tracking = Skill(18, 8.5f, "M3 13.5c1.3-3.5 3.7-3.5 5 0s3.7 3.5 5 0c.3-.8.7-1.4 1.1-1.8");
    public static readonly Asset<Sprite> AimStrafing = Skill(12, 6.7f, "M4 16.5h16M7 13.5l-3 3 3 3M17 13.5l3 3-3 3");
    public static readonly Asset<Sprite> Survival = Skill(12, 12, "M3.5 9l3 3-3 3M20.5 9l-3 3 3 3M9 3.5l3 3 3-3M9 20.5l3-3 3 3");
    /// <summary>
    /// Calls Icon directly because it needs a second, open target, and Skill draws just one dot.
    /// </summary>
    public static readonly Asset<Sprite> TargetSwitching = Icon(icon => icon
        .Dot(5.7f, 14.5f, 3.2f).Circle(18.3f, 14.5f, 2.3f).Lines("M6.5 8.3C9 4.8 14 4.6 17 8M17.3 4.3v4h-4"));

    /// <summary>The mark: a K whose joint is the target.</summary>
    public static readonly Asset<Sprite> Logo = new(() => new LineDrawing(32)
        .Shape("M5 4h5v24H5zM17 11.2L23.7 4H30L20.1 14.6zM20.1 17.4L30 28h-6.3L17 20.8z")
        .Dot(15.2f, 16, 3.4f, Palette.Target));

    public static readonly Asset<Sprite> Coin = new(() => Money(Palette.Gold, Color.Parse("#7A4E00")));

    /// <summary>The coin on a gold button.</summary>
    public static readonly Asset<Sprite> DarkCoin = new(() => Money(Palette.Ink, Palette.Gold));

    /// <summary>
    /// Has to stay a constant: Star reads it further up, and static fields are set from top to
    /// bottom, so a readonly field here would still be null then.
    /// </summary>
    internal const string StarShape = "M12 4l2.4 5.1 5.6.7-4.1 3.9 1.1 5.5-5-2.7-5 2.7 1.1-5.5L4 9.8l5.6-.7z";
    private const string PlayShape = "M8 5.8v12.4a.6.6 0 0 0 .9.5l10-6.2a.6.6 0 0 0 0-1l-10-6.2a.6.6 0 0 0-.9.5z";

    /// <summary>
    /// The disc's radius of 7.5 around (8, 8) leaves 0.5 free at each edge of the grid of 16.
    /// </summary>
    private static LineDrawing Money(Color disc, Color letter) => new LineDrawing(16)
        .Dot(8, 8, 7.5f, disc).Lines("M6 4.8v6.4M10.6 4.8L7.4 8l3.2 3.2", 1.7f, letter);

    /// <summary>
    /// Takes the target's centre on the grid of 24; the shared radius of 3.2 keeps targets alike
    /// from skill to skill.
    /// </summary>
    private static Asset<Sprite> Skill(float x, float y, string lines) => Icon(icon => icon.Dot(x, y, 3.2f).Lines(lines));

    /// <summary>
    /// Adds each string to the same drawing, in the order given, with the drawing's usual width and
    /// colour. An icon that needs a circle, a fill or another width calls Icon instead.
    /// </summary>
    private static Asset<Sprite> Lines(params string[] lines) => Icon(icon =>
    {
        foreach (var line in lines) icon.Lines(line);
    });

    private static Asset<Sprite> Icon(Action<LineDrawing> draw) => new(() =>
    {
        var icon = new LineDrawing(24);
        draw(icon);
        return icon;
    });
}
