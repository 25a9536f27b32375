namespace Vantor.Engine;

/// <summary>
/// A keyframe animation of an object and those below it, with events. Clips are shared:
/// each animator finds its own objects by the paths in them.
/// </summary>
public sealed class Clip(float length, bool loops = false) : IAsset
{
    private readonly List<Track> _tracks = [];
    private readonly List<ClipEvent> _events = [];

    /// <summary>In seconds.</summary>
    public float Length { get; } = MathF.Max(length, 0.0001f);

    public bool Loops => loops;

    internal List<Track> Tracks => _tracks;
    internal List<ClipEvent> Events => _events;

    /// <summary>Moves the animator's own object.</summary>
    public Clip Move(Channel channel, params ReadOnlySpan<(float Time, float Value)> keys) => Move("", channel, Easing.Out, keys);

    /// <summary>Moves a descendant, named by its path.</summary>
    public Clip Move(string path, Channel channel, params ReadOnlySpan<(float Time, float Value)> keys) =>
        Move(path, channel, Easing.Out, keys);

    public Clip Move(string path, Channel channel, Easing easing, params ReadOnlySpan<(float Time, float Value)> keys)
    {
        _tracks.Add(new Track(path, channel, easing, keys.ToArray()));
        return this;
    }

    /// <summary>
    /// Adds an event: calls a component of the animator's object when the clip comes to a moment; the end counts.
    /// </summary>
    public Clip At<T>(float time, Action<T> call) where T : class => At<T>(time, (component, _) => call(component));

    /// <summary>Calls with the share that the clip has in the present pose, 0 to 1.</summary>
    public Clip At<T>(float time, Action<T, float> call) where T : class
    {
        _events.Add(new ClipEvent(MathF.Min(time, Length), (item, weight) =>
        {
            if (item.GetInChildren<T>() is { } component) call(component, weight);
        }));
        return this;
    }

    internal sealed record Track(string Path, Channel Channel, Easing Easing, (float Time, float Value)[] Keys)
    {
        public float At(float time)
        {
            if (time <= Keys[0].Time) return Keys[0].Value;
            for (var i = 1; i < Keys.Length; i++)
            {
                if (time >= Keys[i].Time) continue;
                var (from, to) = (Keys[i - 1], Keys[i]);
                return Maths.Lerp(from.Value, to.Value, Ease((time - from.Time) / (to.Time - from.Time)));
            }
            return Keys[^1].Value;
        }

        private float Ease(float share) => Easing switch
        {
            Easing.Out => 1 - MathF.Pow(1 - share, 4),
            Easing.InOut => share * share * (3 - 2 * share),
            Easing.Step => 0,
            _ => share,
        };
    }

    internal sealed record ClipEvent(float Time, Action<SceneObject, float> Call);
}
