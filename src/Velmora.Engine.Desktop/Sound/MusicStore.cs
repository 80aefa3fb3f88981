/*
 * Keeps pieces of music in a folder, each as its raw 16-bit frames with their SHA-256 sum behind
 * them. Keep writes a piece, then deletes those heard longest ago. Find reads a file through once
 * to check its sum, then hands out samples that go on reading from the same open handle. The time
 * of last write stands for the time last heard: Find renews it and Keep sorts by it.
 */
namespace Velmora.Engine;

using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Win32.SafeHandles;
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
            FileInfo kept = new(FileOf(name));
            if (!kept.Exists)
            {
                return;
            }

            // On success the handle passes to the samples, otherwise it is closed below. Sharing
            // for deletion lets Keep remove a piece that still plays.
            var file = File.OpenHandle(kept.FullName, share: FileShare.ReadWrite | FileShare.Delete);
            var length = kept.Length - SHA256.HashSizeInBytes;
            if (length > 0 && IsWhole(file, length))
            {
                // A frame is two shorts, so 4,000 bytes make 1,000 frames.
                found = new StoredSamples(file, (int)(length / (2 * sizeof(short))));
                kept.LastWriteTimeUtc = DateTime.UtcNow; // heard last
            }
            else
            {
                file.Dispose();
            }
        });
        return found;
    }

    public void Keep(string name, Samples samples) => Guard.Keep("a piece of music on disk", () =>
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

    private static bool IsWhole(SafeFileHandle file, long length)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var part = new byte[1 << 16];
        for (long place = 0; place < length;)
        {
            // A read may bring less than was asked, so the place moves by what came. Nothing at
            // all means the file ends too early.
            var read = RandomAccess.Read(file, part.AsSpan(0, (int)Math.Min(part.Length, length - place)), place);
            if (read == 0)
            {
                return false;
            }

            sum.AppendData(part, 0, read);
            place += read;
        }

        var kept = new byte[SHA256.HashSizeInBytes];
        return RandomAccess.Read(file, kept, length) == kept.Length && sum.GetHashAndReset().AsSpan().SequenceEqual(kept);
    }

    private string FileOf(string name) => Path.Combine(_folder, name);
}
