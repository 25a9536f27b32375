using System.Collections.Concurrent;
using System.Reflection;
using System.Text;

namespace Vantor.Engine;

/// <summary>
/// Fills a text's places in braces: "{Hours}" is the public member of that name of the first argument that has it,
/// "{Wave.Number}" a member of a member, "{0}" the first argument itself, "{Reward:N0}" a member in a number format.
/// Doubled braces stand for themselves.
/// </summary>
internal static class SmartText
{
    private static readonly ConcurrentDictionary<(Type, string), Func<object, object?>?> _members = new();

    public static string Format(string text, IReadOnlyList<object> arguments, IFormatProvider culture)
    {
        if (!text.AsSpan().ContainsAny('{', '}')) return text;
        var result = new StringBuilder(text.Length + 16);
        for (var i = 0; i < text.Length; i++)
        {
            var isDoubled = i + 1 < text.Length && text[i + 1] == text[i];
            var end = text[i] == '{' && !isDoubled ? text.IndexOf('}', i) : -1;
            if (end > 0)
            {
                result.Append(Fill(text[(i + 1)..end], arguments, culture));
                i = end;
                continue;
            }
            result.Append(text[i]);
            if (text[i] is '{' or '}' && isDoubled) i++;
        }
        return result.ToString();
    }

    private static string Fill(string place, IReadOnlyList<object> arguments, IFormatProvider culture)
    {
        var colon = place.IndexOf(':');
        var name = colon < 0 ? place : place[..colon];
        if (TryFind(name, arguments, out var value))
            return value is IFormattable number ? number.ToString(colon < 0 ? null : place[(colon + 1)..], culture) : value?.ToString() ?? "";
        Log.Once($"{{{place}}}", $"No argument of a text has a member \"{name}\".");
        return "";
    }

    private static bool TryFind(string name, IReadOnlyList<object> arguments, out object? value)
    {
        var path = name.Split('.');
        if (int.TryParse(path[0], out var index) && index < arguments.Count)
            return TryFollow(arguments[index], path.AsSpan(1), out value);
        foreach (var argument in arguments)
            if (TryFollow(argument, path, out value)) return true;
        value = null;
        return false;
    }

    private static bool TryFollow(object? from, ReadOnlySpan<string> path, out object? value)
    {
        value = from;
        foreach (var name in path)
        {
            if (value is null || _members.GetOrAdd((value.GetType(), name), FindMember) is not { } read) return false;
            value = read(value);
        }
        return true;
    }

    private static Func<object, object?>? FindMember((Type Type, string Name) member)
    {
        if (member.Type.GetProperty(member.Name, BindingFlags.Instance | BindingFlags.Public) is { CanRead: true } property) return property.GetValue;
        return member.Type.GetField(member.Name, BindingFlags.Instance | BindingFlags.Public) is { } field ? field.GetValue : null;
    }
}
