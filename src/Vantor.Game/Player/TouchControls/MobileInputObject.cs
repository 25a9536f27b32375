namespace Vantor.Player;

/// <summary>What the player sees of a touch control: a frame that stands still and a handle that follows the finger.</summary>
public sealed class MobileInputObject
{
    private readonly Image _frame;
    private readonly Image _handle;
    private bool _showController;

    public MobileInputObject(MobileInput input, Sprite? frame, Sprite? handle, Color color, string name, bool isShown)
    {
        Input = input;
        HasFrame = frame is not null;
        Parent = input.Zone.Child(name).Centre().Size(0, 0);
        // In a mirrored layout the images still read the right way round.
        Parent.Transform.LocalScale = new Vector3(MathF.Sign(input.Zone.Transform.Scale.X), 1, 1);
        _frame = Show(Parent, frame, color, input.FrameUnits).Named($"{name}: Input Frame");
        var handleSize = input.Type == MobileInput.InputType.Button ? input.FrameUnits : input.HandleUnits;
        _handle = Show(_frame, handle, color, handleSize).Named($"{name}: Input Handle");
        ShowController = isShown;
    }

    public MobileInput Input { get; }
    public LayoutRect Parent { get; }
    public LayoutRect ParentTransform => Input.Zone;
    public LayoutRect Frame => _frame.Rect;
    public LayoutRect Handle => _handle.Rect;
    public bool HasFrame { get; }

    public bool ShowController
    {
        get => _showController;
        set
        {
            _showController = value;
            ShowFrame();
            _handle.Enabled = value && _handle.Sprite is not null;
        }
    }

    /// <summary>The frame says that a control can be dragged, so a locked one has none.</summary>
    internal void ShowFrame() => _frame.Enabled = _showController && HasFrame && !Input.IsLocked;

    internal void Style(Sprite? frame, float opacity, float handleOpacity)
    {
        if (HasFrame) _frame.Sprite = frame;
        _frame.Color = Color.White.WithAlpha(opacity);
        _handle.Color = Color.White.WithAlpha(handleOpacity);
    }

    /// <summary>Puts the frame on a point of the screen and the handle so many pixels beside it.</summary>
    internal void Place(Vector2 position, Vector2 handleOffset)
    {
        Frame.ScreenPosition = position;
        Handle.Offset = handleOffset / Input.Scale;
    }

    internal void Remove()
    {
        // Gone from sight at once, for another takes its place in the same frame.
        Parent.Object.SetActive(false);
        Parent.Object.Destroy();
    }

    private static Image Show(Widget parent, Sprite? sprite, Color color, float size)
    {
        var image = parent.Image(sprite is null ? Color.Clear : color).Centre().Size(size, size);
        (image.Sprite, image.TakesPointer) = (sprite, false);
        return image;
    }
}
