namespace Vantor.Foundation;

/// <summary>A text stored under a name, as one file of the data folder.</summary>
public sealed class PersistentString
{
    private const string Folder = "persistentData";

    public PersistentString()
    {
    }

    public PersistentString(string name) => Name = name;

    public PersistentString(string name, string? value, ExtensionType extension = ExtensionType.VANTOR)
    {
        Name = name;
        Value = value;
        ExtenstionType = extension;
    }

    public enum ExtensionType
    {
        VANTOR = 0,
        JSON = 1,
    }

    public static string BasePath => $"{Constants.PersistentDataPath}/{Folder}/";

    public ExtensionType ExtenstionType { get; set; }
    public string? Name { get; set; }
    public string? Value { get; set; }

    public string Extension => ExtenstionType == ExtensionType.JSON ? Constants.JsonFileExtension : Constants.PersistentFileExtension;

    /// <summary>The file's full path; without a name just the folder.</summary>
    public string Path => string.IsNullOrWhiteSpace(Name) ? BasePath : $"{BasePath}{Name}.{Extension}";

    /// <summary>Writes the text whole or not at all; false when that failed.</summary>
    public bool Save() => PersistentStringWriter.SaveString(this);

    /// <summary>A record that holds the text alone, or none when there is no such text.</summary>
    public static PersistentString? LoadString(string name) => PersistentStringReader.LoadString(name);

    /// <summary>Gives up a text that makes no sense, but keeps its file under another name.</summary>
    public static void SetAside(string name, string reason)
    {
        if (FindFile(name, Constants.PersistentFileExtension) is { } file) DataFolder.SetAside(file, reason);
    }

    /// <summary>The name within the data folder, or none when the name would lead out of its place.</summary>
    internal static string? FindFile(string? name, string extension) =>
        name is not null && (name.Contains("..") || name.AsSpan().ContainsAny('/', '\\')) ? null : $"{Folder}/{name}.{extension}";
}

public static class PersistentStringWriter
{
    public static bool SaveString(PersistentString text) =>
        PersistentString.FindFile(text.Name, text.Extension) is { } file && DataFolder.TryWrite(file, text.Value ?? "");
}

public static class PersistentStringReader
{
    /// <summary>Texts that were saved as JSON are written for others and not found here.</summary>
    public static PersistentString? LoadString(string? name) =>
        PersistentString.FindFile(name, Constants.PersistentFileExtension) is { } file && DataFolder.TryLoad(file, out var text)
            ? new PersistentString { Value = text }
            : null;
}
