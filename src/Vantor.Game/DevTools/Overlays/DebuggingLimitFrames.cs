namespace Vantor;

/// <summary>Caps the frame rate; K lowers the cap and L raises it. The cap outlasts the component.</summary>
public sealed class DebuggingLimitFrames : Component
{
    [Authored] internal int _cap = 120, _step = 10;
    [Authored] internal Vector2 _minMax = new(10, 500);

    public void UpdateFrameCap(int step)
    {
        _cap = Math.Clamp(_cap + step, (int)_minMax.X, (int)_minMax.Y);
        var rate = Run.Current.FrameRate;
        (rate.Limit, rate.VSync) = (_cap, false);
    }

    protected override void OnStarted() => UpdateFrameCap(0);

    protected override void OnUpdate()
    {
        if (Keyboard.WentDown(Key.K)) UpdateFrameCap(-_step);
        if (Keyboard.WentDown(Key.L)) UpdateFrameCap(_step);
    }

    protected override void OnGui()
    {
        Gui.LabelStyle = Gui.LabelStyle with { FontSize = 30 };
        Gui.Label(new Rect(10, 10, 1000, 50), $"Target Frame Rate: {_cap}");
    }
}
