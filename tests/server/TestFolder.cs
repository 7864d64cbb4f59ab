namespace Gridora.Tests.Server;

/// <summary>A folder of its own for a test, gone afterwards.</summary>
sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("gridora-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
