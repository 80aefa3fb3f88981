namespace Velmora.Engine;

/// <summary>Where the program keeps what it could make again.</summary>
internal static class CacheFolder
{
    /// <summary>Makes the folder of one version, and removes those of the others.</summary>
    public static string Open(string folder, string version)
    {
        var own = Path.Combine(folder, version);
        Guard.Run($"the folder {folder}", () =>
        {
            Directory.CreateDirectory(own);
            foreach (var old in Directory.EnumerateDirectories(folder).Where(old => Path.GetFileName(old) != version))
            {
                Directory.Delete(old, recursive: true);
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
}
