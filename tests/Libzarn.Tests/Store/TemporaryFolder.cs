namespace Libzarn.Tests.Store;

/// <summary>A new directory that is deleted with its owner.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = System.IO.Directory.CreateTempSubdirectory("libzarn-tests-").FullName;

    public void Dispose() => System.IO.Directory.Delete(Path, recursive: true);
}
