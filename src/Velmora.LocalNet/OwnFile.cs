namespace Velmora.LocalNet;

/// <summary>Files that only their owner may read, and that are never half written.</summary>
internal static class OwnFile
{
    public static void Write(string path, byte[] bytes)
    {
        var newPath = $"{path}.new";
        Delete(newPath);
        PutFolderAside(path);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        using (var file = new FileStream(newPath, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }

        File.Move(newPath, path, overwrite: true);
    }

    public static void Delete(string path)
    {
        PutFolderAside(path);
        File.Delete(path);
    }

    /// <summary>A repaired file system may have left a folder where a file belongs.</summary>
    public static void PutFolderAside(string path)
    {
        if (Directory.Exists(path))
        {
            Directory.Move(path, $"{path}_{DateTime.UtcNow:yyyyMMdd_HHmmss_fff}");
        }
    }
}
