namespace Velmora.Device;

using Velmora.Engine;

/// <summary>
/// Older clients kept the player's keys among his documents, where every program can write. Nothing but key files is taken from there, and
/// an old file goes only when the same bytes lie in the new place.
/// </summary>
internal static class KeyFileMove
{
    private static readonly string[] Stores = ["keystore", "backup_keystore"];

    public static void Run() => Run(
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments), "Quillmoor"),
        EngineHost.Current.Services.Paths.Persistent.Path);

    public static void Run(string from, string to)
    {
        foreach (var store in Stores.Where(store => Directory.Exists(Path.Combine(from, store))))
        {
            Directory.CreateDirectory(Path.Combine(to, store));
            foreach (var file in Directory.EnumerateFiles(Path.Combine(from, store), "UTC--*--*"))
            {
                try
                {
                    Move(file, Path.Combine(to, store, Path.GetFileName(file)));
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException)
                {
                    QmDebug.LogWarning($"A key file stays where it was: {e.Message}");
                }
            }
        }
    }

    /// <summary>Copies a file, which gets its name only when it is whole.</summary>
    private static void Move(string file, string target)
    {
        if (!File.Exists(target))
        {
            File.Copy(file, $"{target}.tmp", overwrite: true);
            File.Move($"{target}.tmp", target);
        }

        if (File.ReadAllBytes(file).AsSpan().SequenceEqual(File.ReadAllBytes(target)))
        {
            File.Delete(file);
        }
    }
}
