using System.Text.Json;

namespace Vantor.Services;

/// <summary>Reads what a client has sent, whatever its shape: a part that is missing or of another kind is empty.</summary>
internal static class Untrusted
{
    public static JsonElement ParseObject(string text, string what)
    {
        try
        {
            var root = JsonElement.Parse(text);
            // Half of a surrogate pair parses, and throws only when its text is read.
            ReadAllTexts(root);
            if (root.ValueKind == JsonValueKind.Object) return root;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            // Refused below.
        }
        throw Refusal.Malformed($"{what} must be a JSON object");
    }

    public static JsonElement At(this JsonElement node, string key) =>
        node.ValueKind == JsonValueKind.Object && node.TryGetProperty(key, out var value) ? value : default;

    public static string Text(this JsonElement node, string key) => node.At(key) is { ValueKind: JsonValueKind.String } text ? text.GetString()! : "";

    public static int? Whole(this JsonElement node, string key) =>
        node.At(key) is { ValueKind: JsonValueKind.Number } number && number.TryGetInt32(out var whole) ? whole : null;

    /// <summary>An id, a code or another name that is fit to be stored and logged.</summary>
    public static string Identifier(string text, string what) =>
        text.Length is > 0 and <= 64 && text.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.')
            ? text
            : throw Refusal.Malformed($"{what} must be 1 to 64 letters, digits or hyphens");

    private static void ReadAllTexts(JsonElement node)
    {
        if (node.ValueKind == JsonValueKind.String) _ = node.GetString();
        else if (node.ValueKind == JsonValueKind.Array) foreach (var item in node.EnumerateArray()) ReadAllTexts(item);
        else if (node.ValueKind == JsonValueKind.Object)
        {
            foreach (var member in node.EnumerateObject())
            {
                _ = member.Name;
                ReadAllTexts(member.Value);
            }
        }
    }
}
