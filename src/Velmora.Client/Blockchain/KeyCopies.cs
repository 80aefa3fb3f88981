namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Velmora.Files;

/// <summary>
/// A second copy of each key file, still under its passphrase, and of what opens it on this device, in a folder beside them: a wrong bit in
/// the only one would cost the player his hero. A copy's name ends with the hash of its bytes, which tells which of the two is damaged.
/// </summary>
/// <param name="home">The folder of the files.</param>
internal sealed class KeyCopies(string home)
{
    private string Folder => Path.Combine(home, "copies");

    /// <summary>Copies a key file that was just written or opened, and so is known to be sound.</summary>
    public void Keep(Guid id) => Try($"The key file {id} has no copy", () =>
    {
        foreach (var file in Directory.GetFiles(home, $"UTC--*--{id}"))
        {
            Write(Path.GetFileName(file), File.ReadAllBytes(file));
        }
    });

    /// <summary>Copies something else that is known to be sound.</summary>
    public void Keep(string name, byte[] content) => Try($"{name} has no copy", () => Write(name, content));

    /// <summary>What was kept under a name; null when there is no copy, or none that is sound.</summary>
    public byte[]? Read(string name)
    {
        byte[]? kept = null;
        Try($"The copy of {name} is out of reach", () => kept = List(name).Select(ReadCopy).FirstOrDefault(copy => copy is not null));
        return kept;
    }

    /// <summary>
    /// Writes those files anew that are lost or hold something else than their copies. Fails where a disk refuses that: else a key would
    /// pass for damaged although its copy is sound.
    /// </summary>
    public void Mend()
    {
        string[] names = [];
        Try("The copies of the key files are out of reach", () => names = [.. List("UTC--*").Select(Path.GetFileNameWithoutExtension)!]);
        Array.ForEach([.. names.Distinct()], Restore);
    }

    /// <summary>Does the same for one file whose copy is known; on a full disk the next start does so.</summary>
    public void TryMend(string name) => Try($"{name} could not be mended", () => Restore(name));

    /// <summary>Deletes the copies of a key that the player removes.</summary>
    public void Remove(Guid id) => Remove($"UTC--*--{id}");

    public void Remove(string names) => Array.ForEach(List(names), File.Delete);

    /// <summary>Moves all copies of key files into another folder, where they bring no key back by themselves.</summary>
    public void MoveTo(string folder) =>
        Array.ForEach(List("UTC--*"), copy => File.Move(copy, Path.Combine(folder, Path.GetFileName(copy)), overwrite: true));

    private static string HashOf(byte[] key) => Convert.ToHexStringLower(SHA256.HashData(key));

    /// <summary>Null when the copy is damaged.</summary>
    private static byte[]? ReadCopy(string copy) =>
        PrivateFile.Read(copy) is { } key && Path.GetExtension(copy) == $".{HashOf(key)}" ? key : null;

    private static void Try(string failure, System.Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[KeyManager] {failure}: {e.Message}");
        }
    }

    private void Write(string name, byte[] content)
    {
        var copy = $"{Path.Combine(Folder, name)}.{HashOf(content)}";
        var all = List(name);
        if (all.Length > 1 || ReadCopy(copy) is null)
        {
            PrivateFile.MakeFolder(Folder);
            PrivateFile.Replace(all, copy, content);
        }
    }

    private void Restore(string name)
    {
        var file = Path.Combine(home, name);
        if (Read(name) is { } key && PrivateFile.Renew(file, key))
        {
            QmDebug.LogWarning($"[KeyManager] The key file {file} was damaged. Its copy has taken its place.");
        }
    }

    /// <summary>The newest first: a program that was killed while it replaced a copy has left the older one, too.</summary>
    private string[] List(string names) => Directory.Exists(Folder)
        ? [.. Directory.GetFiles(Folder, $"{names}.*").OrderByDescending(File.GetLastWriteTimeUtc)]
        : [];
}
