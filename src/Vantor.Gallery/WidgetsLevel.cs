/*
 * Lays out one page: on the left a grid with a row for each kind of widget and a column for each
 * state, on the right a column of colours, texts, icons, shapes and sizes. In Build the local Show
 * makes a new widget for each state, and Pose forces the state on it, so that states which
 * normally need a pointer or the focus are seen side by side. The methods that take the side
 * column each append a block to it, so their order of calls is the order on the page.
 */
using Vantor.Content.Look;
using Vantor.Engine;

namespace Vantor.Gallery;

/// <summary>Every widget in every state, with the colours, texts and icons they are made of.</summary>
internal sealed class WidgetsLevel : Level
{
    /// <summary>
    /// The last of five columns starts at 136 + 4 * 128 = 648 and ends 104 later at 752, clear of
    /// the side column at 808. The eleventh row starts at 50 + 10 * 54 = 590.
    /// </summary>
    private const float ColumnWidth = 128, RowHeight = 54, Left = 136, Top = 50;

    /// <summary>
    /// The order here is the order of the columns. A sixth state would reach from 776 to 880 and
    /// run into the side column.
    /// </summary>
    private static readonly (string Name, ControlState State)[] _states =
    [
        ("Normal", ControlState.Normal), ("Hover", ControlState.Highlighted), ("Pressed", ControlState.Pressed),
        ("Focused", ControlState.Selected), ("Disabled", ControlState.Disabled),
    ];

    public override string Name => "Gallery widgets";

    protected override void Build(SceneBuilder scene)
    {
        var page = scene.Page("Widgets");
        for (var i = 0; i < _states.Length; i++)
            page.Label(_states[i].Name, Styles.Caption.In(Palette.Text3)).At(Left + i * ColumnWidth, 24).Width(104).Align = TextAlign.Center;

        // Show captures this and raises it once a call, so the calls below stand in the order of
        // the rows.
        var row = 0;
        Show("Main button", cell => cell.MainButton("Play", size: ButtonSize.Compact));
        Show("Button", cell => cell.Button("All modes", size: ButtonSize.Compact));
        Show("Price button", cell => cell.PriceButton("150"));
        Show("Quiet button", cell => cell.QuietButton("Settings", Icons.Settings, ButtonSize.Compact));
        // Only the first segment is returned and posed; Pose reaches the second through their
        // group.
        Show("Segment", cell => cell.Segments("Easy", "Hard").Fill().Members[0]);
        Show("List row", cell => List(cell).ListRow("Skyfall"));
        Show("Switch", cell => cell.Switch(isOn: true));
        Show("Slider", cell => cell.Slider(0, 1, 0.6f));
        Show("Dropdown", cell => cell.Dropdown("High", "Medium", "Low"));
        Show("Text field", cell => cell.TextField("1.35"));
        Show("Tick box", cell => cell.TickBox(isOn: true));

        var side = page.Column(gap: 20).At(808, 24).Width(440);
        AddColours(side);
        AddTexts(side);
        AddIcons(side);
        AddShapes(side);
        AddScale(side);

        // Calls make once for each state, with a new cell every time; make must put its widget
        // into that cell and return the part to be posed.
        void Show(string name, Func<Widget, Selectable> make)
        {
            var top = Top + row++ * RowHeight;
            page.Label(name, Styles.Caption).At(32, top).Height(40);
            for (var i = 0; i < _states.Length; i++)
            {
                var cell = page.Child(name).At(Left + i * ColumnWidth, top, 104, 40);
                var widget = make(cell);
                if (widget is not Toggle) widget.Centre().Width(104);
                // A toggle keeps its own width and is centred only if it sits directly in the
                // cell. One that sits deeper, like the list row in the column from List, stays
                // where its parent puts it.
                if (widget.Transform.Parent == cell.Transform) widget.Centre();
                Pose(widget, _states[i].State);
                // Of tabs and rows the focused one is also the chosen one.
                if (name is "Tab" or "List row") ((Toggle)widget).SetSilently(_states[i].State == ControlState.Selected);
            }
        }
    }

    private static void Pose(Selectable widget, ControlState state)
    {
        widget.PosedState = state;
        if (state == ControlState.Selected) AddRing(widget);
        // A pressed text field is shown in the middle of typing: its editing frame is on, the text
        // is one digit short of "1.35", and a white bar of 2 by 20 serves as the caret.
        if (widget is TextField { EditingFrame: { } edge } field && state == ControlState.Pressed)
        {
            edge.Object.SetActive(true);
            field.Text = "1.3";
            field.Label!.Image(Color.White).Left(22).Size(2, 20);
        }
        // The hand is on the choice that isn't made yet; and all of them are off together.
        if (widget is not Toggle { Group: { } group } || group.Members.Count < 2) return;
        // With "Easy" and "Hard", the hover column takes the pose off Easy and gives it to Hard,
        // and the disabled column poses both. In the other states only Easy is posed.
        if (state == ControlState.Highlighted) widget.PosedState = null;
        if (state is ControlState.Highlighted or ControlState.Disabled) group.Members[1].PosedState = state;
    }

    /// <summary>
    /// Each cell gets a group of its own, so the chosen row in one column has no bearing on the
    /// rows in the others.
    /// </summary>
    private static ToggleGroup List(Widget cell) => cell.Column().Fill().Object.Add<ToggleGroup>();

    /// <summary>The ring that marks the focus, drawn by hand: there is only one real focus.</summary>
    private static void AddRing(Selectable widget)
    {
        // The margins are negated to put the ring outside the widget: a RingMargin of 3 on one
        // side moves that edge out by 5. The widget's Target has to be an Image, as the corner
        // radius is taken from it.
        var margin = widget.RingMargin;
        var ring = widget.Image(Color.Clear, (widget.Target as Image)!.Radius + 5).Floating().Fill(
            (-margin.Left - 2, -margin.Top - 2, -margin.Right - 2, -margin.Bottom - 2));
        (ring.Frame, ring.FrameColor, ring.TakesPointer) = (2, Color.White, false);
    }

    private static void AddColours(Widget side)
    {
        // IsLight is set by hand and not worked out from the colour. It decides between dark and
        // light ink, so a wrong value makes the card hard to read.
        var grid = side.Grid(5, gap: 8);
        (string Name, Color Color, bool IsLight)[] colours =
        [
            ("Page", Palette.Page, false), ("Panel", Palette.Panel, false), ("Tint", Palette.Tint, false),
            ("Control", Palette.Control, false), ("Hover", Palette.Hover, false), ("Text", Palette.Text, true),
            ("Text 2", Palette.Text2, true), ("Text 3", Palette.Text3, true), ("Disabled", Palette.Disabled, true),
            ("Target", Palette.Target, true), ("Go, gain", Palette.Go, true), ("Loss", Palette.Loss, false),
            ("Opponent", Palette.Opponent, false), ("Gold", Palette.Gold, true), ("Line", Palette.Line, false),
        ];
        foreach (var (name, color, isLight) in colours)
        {
            // The height of 48 is made up of two labels of 17 and a padding of 7 above and below.
            var card = grid.Image(color, radius: 8).Height(48).AsColumn(padding: (9, 7));
            (card.Frame, card.FrameColor) = (1, Color.White.WithAlpha(0.08f));
            var ink = isLight ? Palette.Ink : Palette.Text;
            card.Label(name, Styles.CaptionStrong.In(ink)).Height(17);
            card.Label("#" + color.ToHex(), Styles.Caption.In(ink)).Height(17);
        }
    }

    private static void AddTexts(Widget side)
    {
        // The sizes and weights named in these notes are plain text and not read from Styles, so a
        // changed style needs its note changed too.
        var faint = Styles.Caption.In(Palette.Text3);
        var large = side.Row(gap: 24);
        large.Align = Alignment.End;
        var score = large.Column(gap: 6);
        score.Label("14 200", Styles.Score);
        score.Label("72 bold, scores", faint);
        var headline = large.Column(gap: 2);
        headline.Label("Train", Styles.Headline);
        headline.Label("40 bold", faint);

        var samples = side.Column(gap: 3);
        (TextStyle Style, string Text, string Use)[] styles =
        [
            (Styles.Title, "Sphere clash", "24 semibold, titles"),
            (Styles.Large, "Play again", "18 semibold, large buttons, names"),
            (Styles.Body, "Stay on a moving target", "15 regular or semibold, text and controls"),
            (Styles.Caption.In(Palette.Text), "Time to kill", "13 medium, captions; nothing smaller"),
        ];
        foreach (var (style, text, use) in styles)
        {
            var line = samples.Row(gap: 14);
            line.Align = Alignment.Baseline;
            // The fixed width makes the notes of all samples begin at the same place, however long
            // the sample is.
            line.Label(text, style).Width(160);
            line.Label(use, faint);
        }
    }

    private static void AddIcons(Widget side)
    {
        var grid = side.Grid(12, gap: 14);
        // The list is kept by hand: a new icon shows up only once it is added here. These 31 fill
        // two rows of 12 and 7 places of a third.
        Sprite[] icons =
        [
            Icons.Back, Icons.Down, Icons.Close, Icons.Check, Icons.Plus, Icons.Lock, Icons.Clock, Icons.Edit,
            Icons.Reroll, Icons.Settings, Icons.Chat, Icons.Account, Icons.Ranking, Icons.Gift, Icons.Play, Icons.Video,
            Icons.Weapon, Icons.Warning, Icons.Offline, Icons.Sound, Icons.Gamepad, Icons.Show, Icons.Pause,
            Icons.Restart, Icons.Star, Icons.Clicking, Icons.Flicking, Icons.Tracking, Icons.AimStrafing,
            Icons.Survival, Icons.TargetSwitching,
        ];
        foreach (var icon in icons) grid.Child("Icon").Height(24).Image(icon, 24).Centre();
    }

    private static void AddShapes(Widget side)
    {
        var row = side.Row(gap: 20);
        row.Rank(2, 2, 44);
        row.Rank(5, 3, 44);
        row.Ring(44, 4, 1).Color = Palette.Go;
        row.Ring(44, 3, 2).Label("2", Styles.Large).Centre();
        row.Purse("1 240");
        // It is the parent of the returned widget that has to grow for the bar to take up the rest
        // of the row.
        row.ProgressBar(0.64f).Rect.Parent!.Grow();
    }

    private static void AddScale(Widget side)
    {
        var row = side.Row(gap: 10);
        row.Align = Alignment.End;
        // Each number is both the length of its bar and its label, so the two can't disagree.
        foreach (var length in (ReadOnlySpan<int>)[4, 8, 12, 16, 24, 32, 48])
        {
            var step = row.Column(gap: 4);
            step.Align = Alignment.Center;
            step.Image(Palette.Text2).Size(length, 10);
            step.Label($"{length}", Styles.Caption.In(Palette.Text3));
        }
        row.Space();
        foreach (var radius in (ReadOnlySpan<int>)[8, 12, 16])
        {
            var corner = row.Column(gap: 4);
            corner.Align = Alignment.Center;
            corner.Image(Palette.Control, radius).Size(40, 28);
            corner.Label($"{radius}", Styles.Caption.In(Palette.Text3));
        }
    }
}
