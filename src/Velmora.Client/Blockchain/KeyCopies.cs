namespace Velmora.Blockchain;

using System.Security.Cryptography;
using Libzarn.KeyStore;
using Velmora.Engine;
using Velmora.Files;

/// <summary>
/// A second copy of each key file, still under its passphrase, in a folder of the store: a wrong bit in the only one would cost the player
/// his hero. A copy's name ends with the hash of its bytes, which tells which of the two is damaged.
/// </summary>
internal sealed class KeyCopies(Web3KeyStore store)
{
    private string Folder => Path.Combine(store.Path, "copies");

    /// <summary>Copies a key file that was just written or opened, and so is known to be sound.</summary>
    public void Keep(Guid id)
    {
        try
        {
            foreach (var file in Directory.GetFiles(store.Path, $"UTC--*--{id}"))
            {
                var key = File.ReadAllBytes(file);
                var copy = $"{Path.Combine(Folder, Path.GetFileName(file))}.{HashOf(key)}";
                if (PrivateFile.Read(copy) is not { } kept || !IsSound(copy, kept))
                {
                    Remove(id);
                    Directory.CreateDirectory(Folder);
                    PrivateFile.Write(copy, key);
                }
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[KeyManager] The key file {id} has no copy: {e.Message}");
        }
    }

    /// <summary>Writes those key files anew that are lost or hold something else than their copies.</summary>
    public void Mend()
    {
        try
        {
            Array.ForEach(List("UTC--*"), Mend);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[KeyManager] The copies of the key files are out of reach: {e.Message}");
        }
    }

    /// <summary>Deletes the copies of a key that the player removes.</summary>
    public void Remove(Guid id) => Array.ForEach(List($"UTC--*--{id}.*"), File.Delete);

    /// <summary>Moves all copies into another folder, where they bring no key back by themselves.</summary>
    public void MoveTo(string folder) =>
        Array.ForEach(List("UTC--*"), copy => File.Move(copy, Path.Combine(folder, Path.GetFileName(copy)), overwrite: true));

    private static string HashOf(byte[] key) => Convert.ToHexStringLower(SHA256.HashData(key));

    private static bool IsSound(string copy, byte[] key) => Path.GetExtension(copy) == $".{HashOf(key)}";

    private void Mend(string copy)
    {
        var file = Path.Combine(store.Path, Path.GetFileNameWithoutExtension(copy));
        try
        {
            if (PrivateFile.Read(copy) is { } key && IsSound(copy, key) && PrivateFile.Read(file)?.AsSpan().SequenceEqual(key) != true)
            {
                PrivateFile.Write(file, key);
                QmDebug.LogWarning($"[KeyManager] The key file {file} was damaged. Its copy has taken its place.");
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            QmDebug.LogWarning($"[KeyManager] The key file {file} could not be mended: {e.Message}");
        }
    }

    private string[] List(string pattern) => Directory.Exists(Folder) ? Directory.GetFiles(Folder, pattern) : [];
}
