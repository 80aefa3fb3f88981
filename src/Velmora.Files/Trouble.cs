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

    /// <summary>No memory, or something that somebody else holds.</summary>
    Busy,

    /// <summary>Whatever else a system refuses: a home in the network is away, or a disk was pulled.</summary>
    Other,
}

public static class TroubleExtensions
{
    /// <summary>
    /// The systems tell it by numbers, since their words come in the machine's language; the store of the chain by signs, in English
    /// everywhere. On Windows it does not say why a file does not open, except where there is none, or no room.
    /// </summary>
    private static readonly (Trouble Trouble, int[] OnWindows, int[] Elsewhere, string[] Signs)[] Known =
    [
        (Trouble.DiskFull, [39, 112, 1295], [28, 69, 122], ["No space left", "quota exceeded"]),
        (Trouble.OpenFiles, [4], [23, 24], ["Too many open files"]),
        (Trouble.NoAccess, [5, 19], [1, 13, 30], ["Permission denied", "Operation not permitted", "Read-only"]),
        (Trouble.Busy, [8, 14, 32, 33, 145, 1175, 1176, 1177], [11, 12, 35],
            ["While lock", "IO error: Failed to", "IO error: NewRandomAccessFile failed to"]),
    ];

    /// <summary>
    /// Where the files themselves may be the cause: they are missing, damaged, of another kind or on another disk. Elsewhere than on
    /// Windows, which has too many numbers for a damaged disk.
    /// </summary>
    private static readonly (int[] Numbers, string[] Signs) OfFiles = (
        [2, 18, 20, 21, .. PrivateFile.Unreadable],
        ["No such file", "Not a directory", "Is a directory",
            "Input/output error", "Invalid exchange", "No data available", "Bad message", "Structure needs cleaning"]);

    /// <summary>Null where the cause is another one.</summary>
    public static Trouble? FindTrouble(this Exception failure)
    {
        var cause = failure.GetBaseException();
        return cause switch
        {
            UnauthorizedAccessException => Trouble.NoAccess,
            DiskAwayException => Trouble.DiskAway,
            _ when Array.Find(Known, known => Tells(cause, OperatingSystem.IsWindows() ? known.OnWindows : known.Elsewhere, known.Signs))
                is { Signs: not null } known => known.Trouble,
            SocketException or OutOfMemoryException => Trouble.Busy,
            _ when IsRefusal(cause) && !Tells(cause, OfFiles.Numbers, OfFiles.Signs) => Trouble.Other,
            _ => null,
        };
    }

    /// <summary>The store does not have words for each number.</summary>
    private static bool Tells(Exception cause, int[] numbers, string[] signs) => cause is IOException
        ? numbers.Contains(cause.HResult & 0xffff)
        : signs.Concat(numbers.Select(number => $"Unexpected error({number})"))
            .Any(sign => cause.Message.Contains(sign, StringComparison.Ordinal));

    /// <summary>Whether a system tells it, or the store of the chain in its place. The platform's own numbers are below zero.</summary>
    private static bool IsRefusal(Exception cause) => !OperatingSystem.IsWindows()
        && (cause is IOException ? cause.HResult > 0 : cause.Message.Contains("IO error: ", StringComparison.Ordinal));
}
