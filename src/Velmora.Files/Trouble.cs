namespace Velmora.Files;

using System.Net.Sockets;

/// <summary>What keeps a program from its work, and says nothing about the files that it works on.</summary>
public enum Trouble
{
    DiskFull,
    OpenFiles,
    NoAccess,

    /// <summary>A disk is not connected.</summary>
    DiskAway,

    /// <summary>A file of the program is missing or damaged.</summary>
    Incomplete,

    /// <summary>No memory, no room for this user, or something that somebody else holds.</summary>
    Busy,
}

public static class TroubleExtensions
{
    /// <summary>
    /// The systems tell it by numbers, since their words come in the machine's language; the store of the chain by signs, in English
    /// everywhere. On Windows it does not say why a file does not open, except where there is none, or no room.
    /// </summary>
    private static readonly (Trouble Trouble, int[] OnWindows, int[] Elsewhere, string[] Signs)[] Known =
    [
        (Trouble.DiskFull, [39, 112], [28], ["No space left"]),
        (Trouble.OpenFiles, [4], [23, 24], ["Too many open files"]),
        (Trouble.NoAccess, [5, 19], [1, 13, 30],
            ["Permission denied", "Read-only", "IO error: Failed to", "IO error: NewRandomAccessFile failed to"]),
        (Trouble.Busy, [8, 14, 32, 33, 145, 1175, 1176, 1177], [11, 12, 35, 122], ["While lock"]),
    ];

    /// <summary>Null where the cause is another one.</summary>
    public static Trouble? FindTrouble(this Exception failure)
    {
        var cause = failure.GetBaseException();
        return cause is UnauthorizedAccessException ? Trouble.NoAccess
            : cause is DiskAwayException ? Trouble.DiskAway
            : Known.Where(known => cause is IOException
                    ? (OperatingSystem.IsWindows() ? known.OnWindows : known.Elsewhere).Contains(cause.HResult & 0xffff)
                    : known.Signs.Any(sign => cause.Message.Contains(sign, StringComparison.Ordinal)))
                .Select(known => (Trouble?)known.Trouble)
                .FirstOrDefault() ?? (cause is SocketException or OutOfMemoryException ? Trouble.Busy : null);
    }
}
