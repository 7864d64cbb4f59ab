namespace Gridora.Tests.Server;

/// <summary>A temporary folder, deleted on disposal.</summary>
sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("gridora-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
