namespace Libzarn.RocksDBStore;

using Serilog;
using Velmora.Files;

/// <summary>How the folder of a database takes the place of another. Nobody has either of them open.</summary>
public static class DatabaseFolder
{
    /// <summary>Ends the names of folders that hold but a part of a database, since it is being written or deleted.</summary>
    internal const string Part = ".part";

    /// <summary>For all that lies below a folder, but for what only the system may read: a disk of its own holds such a folder.</summary>
    internal static readonly EnumerationOptions Below = new()
    {
        RecurseSubdirectories = true, IgnoreInaccessible = true, AttributesToSkip = FileAttributes.None,
    };

    /// <summary>
    /// With all that is in it, if it is there. Whoever is stopped meanwhile leaves nothing that passes for a database, and a file that the
    /// disk does not let go stays under another name.
    /// </summary>
    public static void Delete(string path)
    {
        if (!Directory.Exists(path))
        {
            return;
        }

        var part = path.EndsWith(Part, StringComparison.Ordinal) ? path : $"{path}.old{Part}";
        if (part != path)
        {
            Delete(part);
            Patience.MoveFolder(path, part);
        }

        try
        {
            Patience.DeleteFolder(part);
        }
        catch (IOException e) when (PrivateFile.IsUnreadable(e))
        {
            Log.Error(e, "{Path} does not go", part);
            PrivateFile.PutFolderAside(part); // else each later start would fail over this folder
        }
    }

    /// <summary>Writes a database that takes its name, and the place of an older one, when it is whole and on the disk.</summary>
    /// <param name="path">The database.</param>
    /// <param name="write">Writes into the folder that it is given, and closes what it opens there.</param>
    public static void Write(string path, Action<string> write)
    {
        var part = path + Part;
        PrivateFile.PutFileAside(part);
        Delete(part);
        try
        {
            write(part);
            FlushToDisk(part);
            Delete(path);
            Patience.MoveFolder(part, path);
        }
        catch
        {
            Delete(part);
            throw;
        }
    }

    /// <summary>Where a database is written that takes the place of another one.</summary>
    public static string Fresh(string path) => $"{path}.new";

    /// <summary>Writes a database anew. The older one stays beside it.</summary>
    public static void Renew(string path, string aside, Action<string> write)
    {
        PrivateFile.PutFileAside(Fresh(path));
        Write(Fresh(path), write);
        Replace(path, Fresh(path), aside);
    }

    /// <summary>
    /// Lets a database go on without the one file that does not open; whoever opens the database then mends what it has lost. Where more
    /// files cannot be read, the disk may be away, and nothing is done.
    /// </summary>
    /// <param name="root">The folder of closed databases.</param>
    public static void LeaveUnreadable(string root)
    {
        string[] files = Directory.Exists(root) ? [.. FilesBelow(root)] : [];
        if (Array.Find(files, file => IsUnreadable(file, atAll: true)) is { } lost && files.Count(file => IsUnreadable(file)) == 1)
        {
            var database = Path.GetDirectoryName(lost)!;
            Renew(database, aside: $"{database}.unreadable", copy => Copy(database, copy));
        }
    }

    /// <summary>Ends what a stopped program has begun with the databases below a folder. Nobody has one of them open.</summary>
    public static void Settle(string root)
    {
        if (!Directory.Exists(root))
        {
            return;
        }

        foreach (var fresh in Directory.GetDirectories(root, Fresh("*"), Below))
        {
            Fill(Path.ChangeExtension(fresh, null), from: fresh);
            Delete(fresh);
        }

        Array.ForEach(Directory.GetDirectories(root, $"*{Part}", Below), Delete);
    }

    /// <summary>
    /// Brings files below a folder to the disk, also those of open databases: a power cut takes what is not there yet. RocksDB itself
    /// does so with its tables.
    /// </summary>
    public static void FlushToDisk(string path, string files = "*")
    {
        foreach (var file in FilesBelow(path, files))
        {
            try
            {
                using var handle = Patience.Try(Patience.ForWorlds, () =>
                    File.OpenHandle(file, access: FileAccess.ReadWrite, share: FileShare.ReadWrite | FileShare.Delete));
                RandomAccess.FlushToDisk(handle);
            }
            catch (FileNotFoundException)
            {
                Log.Debug("{Journal} has just become a table", file);
            }
        }
    }

    /// <summary>The older one stays beside it.</summary>
    public static void Replace(string path, string fresh, string aside)
    {
        PutAside(path, aside);
        Patience.MoveFolder(fresh, path);
    }

    /// <summary>Ends what was stopped between the two moves of <see cref="Replace"/>, or takes back the first of them.</summary>
    public static void Fill(string path, string from)
    {
        if (!Directory.Exists(path) && Directory.Exists(from))
        {
            Patience.MoveFolder(from, path);
        }
    }

    /// <summary>
    /// Tries something while a database is put aside. When that fails, it comes back. Where a try was stopped, the database is still aside,
    /// and in its place lies what that try had made.
    /// </summary>
    public static T TryWithout<T>(string path, string aside, Func<T> start)
    {
        if (Directory.Exists(aside))
        {
            Delete(path);
        }
        else
        {
            PutAside(path, aside);
        }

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

    /// <summary>The files of all databases below a folder. Names with a dot are copies that nobody uses.</summary>
    internal static IEnumerable<string> FilesBelow(string root, string files = "*") => Directory.GetFiles(root, files, Below)
        .Where(file => !Path.GetDirectoryName(Path.GetRelativePath(root, file))!.Contains('.', StringComparison.Ordinal));

    /// <summary>Copies a closed database. What cannot be read is missing in the copy.</summary>
    internal static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
        {
            var copy = Path.Combine(to, Path.GetFileName(file));
            try
            {
                Patience.Try(Patience.ForWorlds, () => File.Copy(file, copy));
            }
            catch (IOException e) when (IsUnreadable(file))
            {
                Log.Error(e, "{File} cannot be read", file);
                File.Delete(copy);
            }
        }
    }

    /// <summary>Systems answer the same when a disk refuses to write the copy.</summary>
    /// <param name="file">One that nobody has open.</param>
    /// <param name="atAll">Whether a file that opens does not count, such as one with a bad sector.</param>
    private static bool IsUnreadable(string file, bool atAll = false)
    {
        try
        {
            File.GetAttributes(file); // opening it does not tell each of these answers
            using var stream = File.OpenRead(file);
            if (!atAll)
            {
                stream.CopyTo(Stream.Null);
            }

            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return PrivateFile.IsUnreadable(e);
        }
    }

    private static void PutAside(string path, string aside)
    {
        PrivateFile.PutFileAside(path);
        if (Directory.Exists(path))
        {
            PrivateFile.PutFileAside(aside);
            Delete(aside);
            Patience.MoveFolder(path, aside);
        }
    }
}
