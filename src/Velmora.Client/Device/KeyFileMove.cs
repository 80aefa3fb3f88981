namespace Velmora.Device;

using Velmora.Engine;
using Velmora.Files;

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
            PrivateFile.MakeFolder(Path.Combine(to, store));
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

    private static void Move(string file, string target)
    {
        var key = File.ReadAllBytes(file);
        if (!File.Exists(target))
        {
            PrivateFile.Write(target, key);
        }

        if (key.AsSpan().SequenceEqual(File.ReadAllBytes(target)))
        {
            File.Delete(file);
        }
    }
}
