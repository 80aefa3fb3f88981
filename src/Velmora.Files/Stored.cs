namespace Velmora.Files;

using System.Text;

/// <summary>Reads what has lain on a disk, where any of it may have been damaged. Whatever makes no sense counts as absent.</summary>
public static class Stored
{
    /// <summary>A kept value. Fails where the machine is short of something, which says nothing about the value.</summary>
    public static TValue? Read<TKept, TValue>(TKept? kept, Func<TKept, TValue?> read)
    {
        try
        {
            return kept is null or string { Length: 0 } ? default : read(kept);
        }
        catch (Exception e) when (e.FindTrouble() is null)
        {
            return default;
        }
    }

    /// <summary>What the last version of a file holds, where <see cref="PrivateFile"/> has kept one.</summary>
    public static TValue? ReadOlder<TValue>(string? file, Func<byte[], TValue?> read) =>
        Read(file is null ? null : PrivateFile.Read(PrivateFile.OlderOf(file)), read);

    /// <summary>What a file holds. A damaged one is told of, and put aside.</summary>
    public static TValue? ReadFile<TValue>(string? file, Func<byte[], TValue?> read, Action tell)
        where TValue : class
    {
        if (!File.Exists(file))
        {
            return null;
        }

        DiskAwayException.ThrowIfAway(file);
        PrivateFile.ThrowIfBarred(file);
        var value = Read(PrivateFile.Read(file), read);
        if (value is null)
        {
            PrivateFile.KeepBroken(file);
            File.Delete(file);
            tell();
        }

        return value;
    }

    /// <summary>The text of a file, in which a wrong byte costs one letter. Empty without a file that the disk gives back.</summary>
    public static string TextOf(byte[]? content) => Encoding.UTF8.GetString(content ?? []).TrimStart('\uFEFF');
}
