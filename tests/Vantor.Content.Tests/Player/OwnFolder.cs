namespace Vantor.Player.Tests;

/// <summary>A data folder that one run leaves to the next.</summary>
internal sealed class OwnFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("korvex").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
