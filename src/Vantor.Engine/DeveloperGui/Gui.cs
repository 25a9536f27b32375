using System.Numerics;
using ImGuiNET;

namespace Vantor.Engine;

/// <summary>How a label looks.</summary>
public readonly record struct GuiTextStyle(float FontSize, Color Color, bool IsBold = false);

/// <summary>Sizes that a window keeps whatever it holds, which then scrolls; 0 for none.</summary>
public sealed class GuiWindowStyle
{
    public float FixedWidth { get; set; }
    public float FixedHeight { get; set; }
}

/// <summary>
/// The immediate-mode interface of the developer tools, for use in <see cref="Component.OnGui"/>. Places count from the top
/// left, in units of <see cref="Scale"/> pixels. Buttons, toggles and labels without a place belong inside a window.
/// </summary>
public static class Gui
{
    private const float WindowFontSize = 12, Padding = 6, Spacing = 4;

    private const ImGuiWindowFlags WindowFlags = ImGuiWindowFlags.AlwaysAutoResize | ImGuiWindowFlags.NoMove
        | ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.HorizontalScrollbar | ImGuiWindowFlags.NoNav;

    /// <summary>Pixels in a unit. Each pass begins with 1.</summary>
    public static float Scale { get => Overlay.Scale; set => Overlay.Scale = value; }

    /// <summary>The style of placed labels that name none. It is shared: a change holds for all later ones.</summary>
    public static GuiTextStyle LabelStyle { get => Overlay.LabelStyle; set => Overlay.LabelStyle = value; }

    private static GuiOverlay Overlay => Run.Current.Gui is { IsInPass: true } overlay
        ? overlay
        : throw new InvalidOperationException("The developer interface can only be used in OnGui.");

    /// <summary>Shows a window that is at least as large as the rectangle, and grows with what it holds.</summary>
    /// <returns>Its place and the size it needs, also when the style makes it smaller.</returns>
    public static Rect Window(int id, Rect rect, Action<int> content, string title, GuiWindowStyle? style = null)
    {
        if (Overlay.Open() is not { } context) return rect;
        var scale = Scale;
        ImGui.PushFont(context.Font(WindowFontSize * scale, isBold: false));
        ImGui.PushStyleVar(ImGuiStyleVar.WindowPadding, new Vector2(Padding * scale));
        ImGui.PushStyleVar(ImGuiStyleVar.FramePadding, new Vector2(Padding, Spacing / 2) * scale);
        ImGui.PushStyleVar(ImGuiStyleVar.ItemSpacing, new Vector2(Spacing * scale));
        var least = Vector2.Max(rect.Size * scale, new(ImGui.CalcTextSize(title).X + 2 * Padding * scale, 0));
        var (width, height) = (Limits(least.X, style?.FixedWidth), Limits(least.Y, style?.FixedHeight));
        ImGui.SetNextWindowPos(rect.Position * scale);
        ImGui.SetNextWindowSizeConstraints(new(width.Least, height.Least), new(width.Most, height.Most));
        ImGui.Begin($"{title}###{id}", WindowFlags);
        Overlay.AddWindow(new Rect(ImGui.GetWindowPos(), ImGui.GetWindowSize()));
        ImGui.BeginGroup();
        Vector2 needed;
        try
        {
            content(id);
        }
        finally
        {
            ImGui.EndGroup();
            needed = ImGui.GetItemRectSize() + new Vector2(2 * Padding * scale) + new Vector2(0, ImGui.GetFrameHeight());
            ImGui.End();
            ImGui.PopStyleVar(3);
            ImGui.PopFont();
        }
        return new Rect(rect.Position, Vector2.Max(needed, least) / scale);

        (float Least, float Most) Limits(float size, float? fixedSize) =>
            fixedSize is > 0 and var units ? (units * scale, units * scale) : (size, float.MaxValue);
    }

    /// <summary>What follows stands side by side until the result is disposed. Scripts name its buttons as "name text".</summary>
    public static Row Horizontal(string name)
    {
        ImGui.PushID(name);
        Overlay.Row = (name, 0);
        return default;
    }

    /// <summary>Answers whether it was pressed. Outside a row it is as wide as its window.</summary>
    public static bool Button(string text)
    {
        var row = Overlay.Row?.Name;
        var width = ImGui.CalcTextSize(text).X + 2 * Padding * Scale;
        NextItem();
        var isPressed = ImGui.Button(text, new(row is null ? MathF.Max(width, ImGui.GetContentRegionAvail().X) : width, 0));
        NoteItem(row is null ? text : $"{row} {text}");
        return isPressed;
    }

    /// <summary>Answers the value, or its opposite when it was pressed.</summary>
    public static bool Toggle(bool value, string text)
    {
        NextItem();
        ImGui.Checkbox(text, ref value);
        NoteItem(text);
        return value;
    }

    /// <summary>A text in a window; it never wraps.</summary>
    public static void Label(string text)
    {
        NextItem();
        ImGui.TextUnformatted(text);
        NoteItem(text);
    }

    /// <summary>A text over the game and under all windows, cut off at the rectangle's edges.</summary>
    public static void Label(Rect rect, string text, GuiTextStyle? style = null)
    {
        if (Overlay.Open() is not { } context) return;
        var (size, color, isBold) = style ?? LabelStyle;
        var (font, place) = (context.Font(size * Scale, isBold), Vector2.Round(rect.Position * Scale));
        var list = ImGui.GetBackgroundDrawList();
        list.PushClipRect(place, place + rect.Size * Scale, intersect_with_current_clip_rect: true);
        list.AddText(font, font.FontSize, place + Vector2.One, ImGui.GetColorU32(Color.Black.WithAlpha(color.A).ToVector()), text);
        list.AddText(font, font.FontSize, place, ImGui.GetColorU32(color.ToVector()), text);
        list.PopClipRect();
        Overlay.AddItem(text, place);
    }

    private static void NextItem()
    {
        if (Overlay.Row is not var (name, count)) return;
        if (count > 0) ImGui.SameLine();
        Overlay.Row = (name, count + 1);
    }

    private static void NoteItem(string name) => Overlay.AddItem(name, (ImGui.GetItemRectMin() + ImGui.GetItemRectMax()) / 2);

    /// <summary>Ends a row.</summary>
    public readonly struct Row : IDisposable
    {
        public void Dispose()
        {
            Overlay.Row = null;
            ImGui.PopID();
        }
    }
}
