namespace Vantor.Tests;

/// <summary>A data folder that one run leaves to the next.</summary>
internal sealed class OwnFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("korvex").FullName;

    public static implicit operator string(OwnFolder folder) => folder.Path;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
