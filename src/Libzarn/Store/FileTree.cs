namespace Libzarn.Store;

using Zio;
using Zio.FileSystems;

internal static class FileTree
{
    /// <summary>The tree below a directory, which is made if need be; without a path a tree in memory.</summary>
    public static IFileSystem Open(string? path)
    {
        if (path is null)
        {
            return new MemoryFileSystem();
        }

        var disk = new PhysicalFileSystem();
        return new SubFileSystem(disk, disk.ConvertPathFromInternal(Directory.CreateDirectory(path).FullName), owned: true);
    }

    /// <summary>What bears the path's name is always whole: it is written elsewhere and moved.</summary>
    public static void WriteWhole(this IFileSystem files, UPath path, UPath unfinished, byte[] bytes, bool flush = false)
    {
        try
        {
            using (var stream = files.CreateFile(unfinished))
            {
                stream.Write(bytes);
                if (flush && stream is FileStream file)
                {
                    file.Flush(flushToDisk: true);
                }
            }

            files.Replace(unfinished, path);
        }
        catch
        {
            files.DeleteFile(unfinished);
            throw;
        }
    }

    public static byte[]? ReadIfExists(this IFileSystem files, UPath path)
    {
        try
        {
            return files.ReadAllBytes(path);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    private static void Replace(this IFileSystem files, UPath source, UPath target)
    {
        if (!files.FileExists(target))
        {
            try
            {
                files.MoveFile(source, target);
                return;
            }
            catch (IOException) when (files.FileExists(target))
            {
                // Another thread has just written the same file.
            }
        }

        files.ReplaceFile(source, target, default, ignoreMetadataErrors: true);
    }
}
