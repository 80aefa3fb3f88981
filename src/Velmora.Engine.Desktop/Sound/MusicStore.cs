namespace Velmora.Engine;

using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Velmora.Engine.Synthesis;

/// <summary>
/// The music that was heard last, on disk: to make a piece takes the processor more than a second, to read it almost nothing.
/// </summary>
public sealed class MusicStore(string folder, string version)
{
    private const int Pieces = 8;

    private readonly string _folder = CacheFolder.Open(folder, version);

    /// <summary>Only whole ones: where the machine went out while it wrote, half a file may be left.</summary>
    public Samples? Find(string name)
    {
        Samples? found = null;
        Guard.Run("a piece of music on disk", () =>
        {
            FileInfo file = new(FileOf(name));
            if (file.Exists && file.Length > SHA256.HashSizeInBytes)
            {
                var frames = new short[(file.Length - SHA256.HashSizeInBytes) / sizeof(short)];
                var bytes = MemoryMarshal.AsBytes(frames.AsSpan());
                var sum = new byte[SHA256.HashSizeInBytes];
                using (var stream = file.OpenRead())
                {
                    stream.ReadExactly(bytes);
                    stream.ReadExactly(sum);
                }

                if (SHA256.HashData(bytes).AsSpan().SequenceEqual(sum))
                {
                    found = new(frames, loops: true);
                    file.LastWriteTimeUtc = DateTime.UtcNow; // heard last
                }
            }
        });
        return found;
    }

    public void Keep(string name, Samples samples) => Guard.Run("a piece of music on disk", () =>
    {
        CacheFolder.Write(FileOf(name), stream =>
        {
            var bytes = MemoryMarshal.AsBytes(samples.Frames);
            stream.Write(bytes);
            stream.Write(SHA256.HashData(bytes));
        });
        foreach (var old in new DirectoryInfo(_folder).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc).Skip(Pieces))
        {
            old.Delete();
        }
    });

    private string FileOf(string name) => Path.Combine(_folder, name);
}
