namespace Vantor.Engine.Tests;

public sealed class TextTests
{
    private static readonly TextStyle _style = new(20, FontWeight.Regular, Color.White, 24);

    /// <summary>
    /// Line height grows with the largest size in the line: 40 is twice the style's 20, so 24
    /// becomes 48. Smaller text does not shrink it, and an empty label still keeps one line. Tags
    /// that are not known stay as text.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain", 24)]
    [InlineData("a<color=#FF0000>b<color=#00FF00>c</color>d</color>e", "abcde", 24)]
    [InlineData("4<size=40>2</size>", "42", 48)]
    [InlineData("<size=50%>small</size> <b>bold</b>", "small bold", 24)]
    [InlineData("1 < 2 and <unknown> stays", "1 < 2 and <unknown> stays", 24)]
    [InlineData("two\nlines", "two\nlines", 48)]
    [InlineData("", "", 24)]
    public void Tags_change_the_look_and_are_not_read(string text, string readable, float height)
    {
        using var stage = new Stage();
        var label = stage.Canvas.Label(text, _style);
        stage.Frame();

        Assert.Equal(readable, label.PlainText);
        Assert.Equal(height, label.Rect.Size.Y);
    }

    /// <summary>
    /// From left to right the space at a break stays with the line before it. From right to left
    /// the first line is the end of the string, and the spaces at the breaks belong to no line.
    /// </summary>
    [Theory]
    [InlineData(false, "one two ", "three ", "four")]
    // Text in drawing order begins at its end.
    [InlineData(true, "four", "three", "one two")]
    public void Lines_tell_their_characters(bool isRightToLeft, params string[] lines)
    {
        using var stage = new Stage();
        var label = stage.Canvas.Label("one two three four", _style).Width(75);
        label.IsRightToLeft = isRightToLeft;
        label.Rect.UpdateNow();

        var found = Enumerable.Range(0, label.LineCount).Select(label.GetLine);
        Assert.Equal(lines, found.Select(line => label.Text.Substring(line.First, line.Count)));
    }

    [Fact]
    public void A_right_to_left_paragraph_is_flush_right()
    {
        using var stage = new Stage();
        var label = stage.Canvas.Label("one two three four", _style).Width(75);
        label.IsRightToLeft = true;
        label.Rect.UpdateNow();
        // Start plus width is the right end of a line. Rounding removes float noise, so equal ends
        // leave one distinct value.
        var ends = label.Layout.Lines.Select(line => MathF.Round(label.Layout.StartOf(line, 75, align: 0) + line.Width, 2));
        Assert.Single(ends.Distinct());
    }

    [Fact]
    public void A_mark_stands_over_the_middle_of_its_letter_and_takes_no_room()
    {
        using var stage = new Stage();
        // Character 0 is the W, 1 the combining accent and 2 the i.
        var label = stage.Canvas.Label("W\u0301i", _style);
        label.Rect.UpdateNow();
        var font = Typeface.Of(_style.Weight).At(_style.Size);
        Assert.Equal(font.Get('W').Advance / 2, label.Layout.PlaceOf(1).X + font.Get(0x301).MarkCentre!.Value, tolerance: 0.01f);
        // The i begins right after the W, so the accent adds no width.
        Assert.Equal(font.Get('W').Advance, label.Layout.PlaceOf(2).X, tolerance: 0.01f);
    }

    [Fact]
    public void Figures_are_even_and_letters_close_up()
    {
        using var stage = new Stage();

        // Digits share one width, so a running number does not jitter. The pair "To" is narrower
        // than its letters apart, because the o moves under the T.
        Assert.Equal(Width("111111"), Width("888888"));
        Assert.True(Width("To") < Width("T") + Width("o"));
        // Passes only where the system has a font with Arabic letters to fall back on.
        Assert.True(Width("العربية") > 40, "No font of the system has the letters.");

        float Width(string text)
        {
            var label = stage.Canvas.Label(text, _style);
            label.Rect.UpdateNow();
            return label.Rect.Size.X;
        }
    }

    [Fact]
    public void A_long_line_is_cut_to_its_width()
    {
        using var stage = new Stage();
        var label = stage.Canvas.Label("A name that is far too long", _style).Width(100);
        label.Truncates = true;
        stage.Frame();

        Assert.Equal(1, label.LineCount);
        // The lower bound makes sure that the cut leaves most of the width filled.
        Assert.InRange(label.Layout.Lines[0].Width, 60, 100);
    }
}
