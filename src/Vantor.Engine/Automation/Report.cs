using System.Diagnostics;
using System.Globalization;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Writes down what happens in a run, one JSON object a line. Two equal runs give equal reports but for the measured
/// figures of the last line.
/// </summary>
public sealed class Report(TextWriter writer) : Module, IEventWatcher
{
    private (string Name, object? Value)[] _results = [];
    private bool _isClosed;
    private (TimeSpan Time, long Bytes) _spent;

    /// <summary>Notes an event of the current run, when somebody wants a report of it.</summary>
    public static void Tell(string name, params ReadOnlySpan<(string Name, object? Value)> details) =>
        Run.Current.Report?.Note(name, details);

    /// <summary>The end statistics of the session just played; the summary closes with the last ones.</summary>
    public static void TellResults(params (string Name, object? Value)[] results)
    {
        if (Run.Current.Report is { } report) report._results = results;
    }

    public void Note(string name, params ReadOnlySpan<(string Name, object? Value)> details)
    {
        if (_isClosed) return; // what still happens while the run is taken apart
        var line = new JsonWriter().Object()
            .Key("t").Value(Math.Round(Run.Clock.Real, 4))
            .Key("event").Value(name);
        foreach (var (key, value) in details) Add(line, key, value);
        writer.WriteLine(line.End().ToString());
    }

    /// <param name="meter">Of all frames.</param>
    /// <param name="sessions">Of the frames in which a session ran.</param>
    public void Summarise(FrameMeter meter, FrameMeter sessions)
    {
        // Menus that stand still cost nothing, and would hide what a session costs.
        var typical = sessions.Frames > 0 ? sessions : meter;
        var line = new JsonWriter().Object()
            .Key("event").Value("SUMMARY")
            .Key("frames").Value(meter.Frames)
            .Key("frame_ms_median").Value(Math.Round(typical.Median, 3))
            .Key("frame_ms_p99").Value(Math.Round(typical.Percentile99, 3))
            .Key("own_ms_median").Value(Math.Round(typical.OwnMedian, 3))
            .Key("own_ms_p99").Value(Math.Round(sessions.OwnPercentile99, 3))
            .Key("own_ms_max").Value(Math.Round(sessions.OwnMax, 3))
            .Key("collections").Value(sessions.Collections)
            .Key("allocated_bytes_per_frame").Value(typical.MedianBytes)
            .Key("errors").Value(Run.Log.Errors);
        foreach (var (key, value) in _results) Add(line, key, value);
        writer.WriteLine(line.End().ToString());
        writer.Flush();
        _isClosed = true;
    }

    /// <summary>What writing down events has cost since the last call. No player's frame has that cost.</summary>
    internal (TimeSpan Time, long Bytes) TakeCost()
    {
        var spent = _spent;
        _spent = default;
        return spent;
    }

    void IEventWatcher.Sent<T>(string name, T payload)
    {
        var (began, allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        Note(name, Figures<T>.Of(payload));
        _spent.Time += Stopwatch.GetElapsedTime(began);
        _spent.Bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
    }

    protected override void OnInstalled()
    {
        Run.EventWatcher = this;
        Scenes.LoadCompleted.Add(scene => Note("SCENE_LOADED", ("scene", scene.Name)));
        Run.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) Note("LOG_ERROR", ("text", text));
        };
    }

    protected override void OnDispose() => writer.Dispose();

    private static void Add(JsonWriter line, string key, object? value)
    {
        line.Key(key);
        _ = value switch
        {
            null => line.Value(null as string),
            bool flag => line.Value(flag),
            float number => float.IsFinite(number) ? line.Value(number) : line.Value(number.ToString(CultureInfo.InvariantCulture)),
            double number => double.IsFinite(number) ? line.Value(number) : line.Value(number.ToString(CultureInfo.InvariantCulture)),
            Enum named => line.Value(named.ToString()),
            IConvertible number and not string => line.Value(number.ToInt64(null)),
            _ => line.Value(value.ToString()),
        };
    }

    /// <summary>The main figures of a payload type: its public numbers, flags and names.</summary>
    private static class Figures<T>
    {
        private static readonly bool _isPlain = IsFigure(typeof(T));
        private static readonly MemberInfo[] _members =
        [
            .. typeof(T).GetMembers(BindingFlags.Public | BindingFlags.Instance).Where(member => member switch
            {
                FieldInfo field => IsFigure(field.FieldType),
                PropertyInfo property => IsFigure(property.PropertyType) && property.GetIndexParameters().Length == 0 && property.CanRead,
                _ => false,
            }),
        ];

        public static (string, object?)[] Of(T payload)
        {
            if (payload is null) return [];
            if (_isPlain) return [("value", payload)];
            if (payload is SceneObject item) return [("object", item.Name)];
            if (payload is Component component) return [("object", component.Object.Name)];
            return [.. _members.Select(member => (NameOf(member), member switch
            {
                FieldInfo field => field.GetValue(payload),
                PropertyInfo property => property.GetValue(payload),
                _ => null,
            }))];
        }

        private static bool IsFigure(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string);

        private static string NameOf(MemberInfo member)
        {
            var name = member.Name.StartsWith("Is", StringComparison.Ordinal) && member.Name.Length > 2 ? member.Name[2..] : member.Name;
            return char.ToLowerInvariant(name[0]) + name[1..];
        }
    }
}
