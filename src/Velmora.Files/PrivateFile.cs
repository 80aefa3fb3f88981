namespace Velmora.Files;

/// <summary>Files that nobody but their owner may read. They take their names when they are whole.</summary>
public static class PrivateFile
{
    /// <summary>What the systems answer when a disk does not give back what it holds, or does not take what is written.</summary>
    internal static readonly int[] Unreadable = OperatingSystem.IsWindows() ? [23, 29, 1117, 1392] : [5, 52, 61, 74, 94, 117];

    public static bool IsUnreadable(Exception e) => e is IOException && Unreadable.Contains(e.HResult & 0xffff);

    /// <summary>Whether there is such a file. Fails where the system does not tell, since that is no answer.</summary>
    public static bool Exists(string file) => KindOf(file) is { } kind && !kind.HasFlag(FileAttributes.Directory);

    /// <summary>Whether there is such a folder. Fails where the system does not tell, since that is no answer.</summary>
    public static bool FolderExists(string folder) => KindOf(folder)?.HasFlag(FileAttributes.Directory) == true;

    /// <summary>Null when there is no such file, when the disk does not give back what it holds, or when somebody else owns it.</summary>
    public static byte[]? Read(string file)
    {
        try
        {
            return Patience.Try(Patience.ForFiles, () => File.ReadAllBytes(file));
        }
        catch (Exception e)
            when (e is FileNotFoundException or DirectoryNotFoundException or UnauthorizedAccessException || IsUnreadable(e))
        {
            return null;
        }
    }

    /// <summary>Fails where a right to read a file is missing, which is no damage.</summary>
    public static void ThrowIfBarred(string file) => Patience.Try(Patience.ForFiles, () => File.OpenHandle(file).Dispose());

    public static void Write(string file, byte[] content) => Write(file, stream => stream.Write(content));

    /// <param name="file">The old one or the new one, at any moment.</param>
    /// <param name="write">Writes all of it.</param>
    /// <param name="keepsOlder">Whether the old one stays beside it, for when the new one is damaged.</param>
    /// <param name="patience">How long to wait for somebody who reads the old one.</param>
    public static void Write(string file, Action<Stream> write, bool keepsOlder = false, double patience = Patience.ForFiles)
    {
        PutFolderAside(file);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        var draft = $"{file}.{Environment.ProcessId}.new";
        try
        {
            using (var stream = new FileStream(draft, options))
            {
                write(stream);
                stream.Flush(flushToDisk: true);
            }

            Patience.Try(patience, () =>
            {
                if (keepsOlder && File.Exists(file))
                {
                    PutFolderAside(OlderOf(file));
                    File.Replace(draft, file, OlderOf(file));
                }
                else
                {
                    File.Move(draft, file, overwrite: true);
                }
            });
        }
        catch
        {
            File.Delete(draft); // of what could not be written whole
            throw;
        }
    }

    /// <summary>Writes only where the file holds something else, so that nobody is in the way who reads it.</summary>
    /// <returns>Whether it did.</returns>
    public static bool Renew(string file, byte[] content)
    {
        if (Read(file)?.AsSpan().SequenceEqual(content) == true)
        {
            return false;
        }

        Write(file, content);
        return true;
    }

    /// <summary>Writes the newest of several versions of a file. The others go once that one is on the disk, not before.</summary>
    public static void Replace(IEnumerable<string> older, string file, byte[] content)
    {
        Write(file, content);
        Array.ForEach([.. older.Where(version => version != file)], File.Delete);
    }

    public static void Delete(string file)
    {
        PutFolderAside(file);
        Patience.Try(Patience.ForFiles, () => File.Delete(file));
    }

    /// <summary>
    /// Keeps a damaged file beside its name, for whoever may want it. It also stays in its place until something whole is written there;
    /// only what the disk does not give back is moved, since nobody can copy it.
    /// </summary>
    public static void KeepBroken(string file)
    {
        if (Read(file) is { } content)
        {
            Write(BrokenOf(file), content);
        }
        else
        {
            PutFolderAside(BrokenOf(file));
            Patience.Try(Patience.ForFiles, () => File.Move(file, BrokenOf(file), overwrite: true));
        }
    }

    /// <summary>Where the last version of a file is kept.</summary>
    public static string OlderOf(string file) => $"{file}.older";

    /// <summary>Where a damaged file is kept.</summary>
    public static string BrokenOf(string file) => $"{file}.broken";

    /// <summary>A repaired file system may have left a folder where a file belongs.</summary>
    public static void PutFolderAside(string file)
    {
        DiskAwayException.ThrowIfAway(file);
        if (Directory.Exists(file))
        {
            Patience.MoveFolder(file, NameAside(file));
        }
    }

    /// <summary>Makes a folder of the program's own, also where a repaired file system has left a file.</summary>
    public static void MakeFolder(string folder)
    {
        PutFileAside(folder);
        Directory.CreateDirectory(folder);
    }

    /// <summary>A repaired file system may have left a file where a folder belongs.</summary>
    public static void PutFileAside(string folder)
    {
        DiskAwayException.ThrowIfAway(folder);
        if (File.Exists(folder))
        {
            File.Move(folder, NameAside(folder));
        }
    }

    /// <summary>Writes a file beside those that have its name but hold something else, and tells where it lies.</summary>
    public static string WriteBeside(string file, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        var place = file;
        for (var i = 2; File.Exists(place) && !File.ReadAllBytes(place).AsSpan().SequenceEqual(content); i++)
        {
            place = Path.ChangeExtension(file, null) + $" {i}{Path.GetExtension(file)}";
        }

        Write(place, content);
        return place;
    }

    /// <summary>Waits for the lock file that gives the turn to write. Other programs hold it for milliseconds only.</summary>
    public static IDisposable TakeTurn(string file)
    {
        try
        {
            return Lock(file);
        }
        catch (UnauthorizedAccessException) when (File.Exists(file))
        {
            File.Delete(file); // left by another user of the machine; who owns the folder may do that
            return Lock(file);
        }
    }

    /// <summary>Opens a lock file, which nobody else can open until it is closed.</summary>
    public static FileStream Lock(string file)
    {
        PutFolderAside(file);
        return Patience.Try(Patience.ForLocks, () => new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
    }

    private static FileAttributes? KindOf(string path)
    {
        try
        {
            return File.GetAttributes(path);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    private static string NameAside(string path) => $"{path}_{DateTime.UtcNow:yyyyMMdd_HHmmss_fff}";
}
