using System.Numerics;

namespace Vantor.Engine;

/// <summary>Makes the touches of a frame from what fingers did.</summary>
internal sealed class Fingers
{
    private Touch[] _touches = new Touch[10];
    private int _count;

    public ReadOnlySpan<Touch> All => _touches.AsSpan(0, _count);

    public void BeginFrame(float seconds)
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            var touch = _touches[i];
            if (touch.IsOver) continue;
            touch.Phase = touch.Waiting ?? TouchPhase.Stationary;
            touch.Waiting = null;
            touch.Motion = default;
            touch.SinceMotion += seconds;
            _touches[kept++] = touch;
        }
        _count = kept;
    }

    public void Down(long finger, Vector2 position)
    {
        if (Find(finger) >= 0) return;
        if (_count == _touches.Length) Array.Resize(ref _touches, _count * 2);
        var id = 0;
        while (IsTaken(id)) id++;
        _touches[_count++] = new Touch { Id = id, Finger = finger, Position = position, Latest = position };
    }

    public void Move(long finger, Vector2 position)
    {
        if (Find(finger) is var i && i >= 0) _touches[i].Latest = position;
    }

    public void Up(long finger, TouchPhase phase)
    {
        if (Find(finger) is not (var i and >= 0)) return;
        if (_touches[i].Phase == TouchPhase.Began) _touches[i].Waiting = phase;
        else _touches[i].Phase = phase;
    }

    public void CancelAll()
    {
        for (var i = 0; i < _count; i++)
            if (!_touches[i].IsOver && _touches[i].Waiting is null) Up(_touches[i].Finger, TouchPhase.Cancelled);
    }

    /// <summary>All of the frame's input is in: works out how far each finger came.</summary>
    public void EndInput()
    {
        for (var i = 0; i < _count; i++)
        {
            ref var touch = ref _touches[i];
            if (touch.Latest == touch.Position || touch.Phase == TouchPhase.Began) continue;
            touch.Motion = touch.Latest - touch.Position;
            touch.Position = touch.Latest;
            touch.MotionTime = touch.SinceMotion;
            touch.SinceMotion = 0;
            if (touch.Phase == TouchPhase.Stationary) touch.Phase = TouchPhase.Moved;
        }
    }

    private int Find(long finger)
    {
        for (var i = 0; i < _count; i++)
            if (_touches[i].Finger == finger && !_touches[i].IsOver && _touches[i].Waiting is null) return i;
        return -1;
    }

    private bool IsTaken(int id)
    {
        for (var i = 0; i < _count; i++)
            if (_touches[i].Id == id) return true;
        return false;
    }
}
