namespace Libzarn.RocksDBStore;

using Serilog;

/// <summary>How the folder of a database takes the place of another. Nobody has either of them open.</summary>
public static class DatabaseFolder
{
    /// <summary>What the systems answer when a disk does not give back what it holds.</summary>
    private static readonly int Unreadable = OperatingSystem.IsWindows() ? 23 : 5;

    /// <summary>With all that is in it, if it is there.</summary>
    public static void Delete(string path)
    {
        if (Directory.Exists(path))
        {
            Directory.Delete(path, recursive: true);
        }
    }

    /// <summary>The older one stays beside it.</summary>
    public static void Replace(string path, string fresh, string aside)
    {
        PutAside(path, aside);
        Directory.Move(fresh, path);
    }

    /// <summary>Ends what was stopped between the two moves of <see cref="Replace"/>, or takes back the first of them.</summary>
    public static void Fill(string path, string from)
    {
        if (!Directory.Exists(path) && Directory.Exists(from))
        {
            Directory.Move(from, path);
        }
    }

    /// <summary>Tries something while a database is put aside. When that fails, it comes back.</summary>
    public static T TryWithout<T>(string path, string aside, Func<T> start)
    {
        PutAside(path, aside);
        T begun;
        try
        {
            begun = start();
        }
        catch
        {
            Delete(path);
            Fill(path, aside);
            throw;
        }

        Delete(aside);
        return begun;
    }

    /// <summary>A repaired file system may have left a file where a database belongs.</summary>
    internal static void PutFileAside(string path)
    {
        if (File.Exists(path))
        {
            File.Move(path, $"{path}_{DateTime.UtcNow:yyyyMMdd_HHmmss_fff}");
        }
    }

    /// <summary>Tables are copied whole or not at all. What else cannot be read is missing in the copy, and RocksDB repairs that.</summary>
    internal static void Copy(string from, string to)
    {
        Delete(to);
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
        {
            try
            {
                File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
            }
            catch (IOException e) when ((e.HResult & 0xffff) == Unreadable && Path.GetExtension(file) != ".sst")
            {
                Log.Error(e, "{File} cannot be copied", file);
            }
        }
    }

    private static void PutAside(string path, string aside)
    {
        PutFileAside(path);
        if (Directory.Exists(path))
        {
            Delete(aside);
            Directory.Move(path, aside);
        }
    }
}
