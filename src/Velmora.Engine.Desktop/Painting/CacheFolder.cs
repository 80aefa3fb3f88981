namespace Velmora.Engine;

using System.Collections.Concurrent;
using Microsoft.Win32.SafeHandles;
using Velmora.Files;

/// <summary>Where the program keeps what it could make again.</summary>
internal static class CacheFolder
{
    /// <summary>Held until the program ends: they tell others which folders it uses.</summary>
    private static readonly ConcurrentBag<SafeFileHandle> Marks = [];

    /// <summary>Makes the folder of one version, and removes those of the others that no running program uses.</summary>
    public static string Open(string folder, string version)
    {
        var own = Path.Combine(folder, version);
        Guard.Run($"the folder {folder}", () =>
        {
            PrivateFile.MakeFolder(folder);
            PrivateFile.MakeFolder(own);
            Marks.Add(File.OpenHandle(MarkOf(own), FileMode.OpenOrCreate, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
            foreach (var old in Directory.EnumerateDirectories(folder).Where(old => Path.GetFileName(old) != version))
            {
                RemoveUnused(old);
            }
        });
        return own;
    }

    /// <summary>Under another name first: a program that ends in the middle leaves nothing half done.</summary>
    public static void Write(string file, Action<Stream> write)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!); // cleaners may take the folder away meanwhile
        var draft = $"{file}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            using (var stream = File.Create(draft))
            {
                write(stream);
            }

            File.Move(draft, file, overwrite: true);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    private static void RemoveUnused(string folder)
    {
        try
        {
            File.OpenHandle(MarkOf(folder), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None).Dispose();
            Directory.Delete(folder, recursive: true);
            File.Delete(MarkOf(folder));
        }
        catch (IOException)
        {
            // A running program holds the mark, or has written into the folder meanwhile. A later start removes it.
        }
    }

    private static string MarkOf(string folder) => folder + ".used";
}
