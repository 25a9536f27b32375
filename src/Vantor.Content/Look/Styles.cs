/*
 * Holds the text styles that labels across the pages and the HUD are given, so a change here
 * reaches each label that uses the style. Sizes rise through the first group; the HUD group
 * follows its own order. Colours come from Palette, and a caller that needs another one derives it
 * with In, as the text fields do with Value.
 */
using Vantor.Engine;

namespace Vantor.Content.Look;

/// <summary>Every text style of the game, smallest first.</summary>
public static class Styles
{
    /// <summary>Nothing is ever smaller.</summary>
    public static readonly TextStyle Caption = new(13, FontWeight.Medium, Palette.Text2, 16);

    public static readonly TextStyle CaptionStrong = new(13, FontWeight.SemiBold, Palette.Text, 16);
    public static readonly TextStyle Body = new(15, FontWeight.Regular, Palette.Text, 22);
    public static readonly TextStyle Control = new(15, FontWeight.SemiBold, Palette.Text, 20);
    /// <summary>
    /// Differs from Control in weight alone, so a value and a control's label can share a row.
    /// </summary>
    public static readonly TextStyle Value = new(15, FontWeight.Medium, Palette.Text, 20);
    public static readonly TextStyle Lead = new(18, FontWeight.Regular, Palette.Text2, 24);
    public static readonly TextStyle Large = new(18, FontWeight.SemiBold, Palette.Text, 24);
    public static readonly TextStyle Title = new(24, FontWeight.SemiBold, Palette.Text, 32);
    public static readonly TextStyle Headline = new(40, FontWeight.Bold, Palette.Text, 48, -0.6f);
    /// <summary>
    /// MenuEntry uses this only for entries with a line about them, set in Lead; the others get
    /// Title.
    /// </summary>
    public static readonly TextStyle Menu = new(56, FontWeight.Bold, Palette.Text, 60, -1.2f);
    public static readonly TextStyle Score = new(72, FontWeight.Bold, Palette.Text, 72, -2);
    public static readonly TextStyle Result = new(88, FontWeight.Bold, Palette.Text, 88, -3);

    // ---- the HUD ----
    public static readonly TextStyle Figure = new(28, FontWeight.Bold, Palette.Text, 32, -0.3f);
    /// <summary>
    /// Here alone the fourth argument, 34, is below the size, 36.
    /// </summary>
    public static readonly TextStyle MainFigure = new(36, FontWeight.Bold, Palette.Text, 34, -0.3f);
    public static readonly TextStyle Unit = new(15, FontWeight.SemiBold, Palette.Text2, 20);
    public static readonly TextStyle Rounds = new(48, FontWeight.Bold, Palette.Text, 52, -1);
    public static readonly TextStyle Countdown = new(72, FontWeight.Bold, Palette.Text, 72);
}
