namespace Vantor.Targets;

/// <summary>A thin ring round a target that runs out like a clock's, in the target's colour: it tells what that colour means.</summary>
public sealed class TimeLeftRing : Component
{
    private const int Segments = 40;

    [Authored] internal TimeOutTarget _target = null!;
    [Authored] internal Line _line = null!;
    [Authored] internal float _radius = 0.72f, _width = 0.05f; // in sizes of the target
    [Authored] internal float _opacity = 0.8f;

    protected override void OnLateUpdate()
    {
        if (Camera.Main is not { } camera) return;
        var (middle, size) = (Transform.Position, Transform.Scale.X);
        var away = Maths.Normalize(middle - camera.Transform.Position);
        var right = Maths.Normalize(Vector3.Cross(camera.Transform.Up, away));
        var up = Vector3.Cross(away, right);
        var left = _target.TimeoutTime > 0 ? _target.CurrentTime / _target.TimeoutTime : 0;

        Span<Vector3> points = stackalloc Vector3[Segments + 1];
        for (var i = 0; i <= Segments; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * left * i / Segments);
            points[i] = middle + (up * cosine - right * sine) * (_radius * size);
        }
        _line.SetPoints(points);
        _line.WidthScale = _width * size;
        _line.StartColor = _line.EndColor = _target.Color.WithAlpha(_opacity);
    }
}
