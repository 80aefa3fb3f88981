namespace Velmora.Files;

/// <summary>What a machine lacks, where whoever sits before it can help.</summary>
public enum Trouble
{
    DiskFull,
    OpenFiles,
    NoAccess,

    /// <summary>A file of the program is missing or damaged.</summary>
    Incomplete,
}

public static class TroubleExtensions
{
    /// <summary>
    /// The systems tell it by numbers, since their words come in the machine's language; the store of the chain by signs, in English
    /// everywhere.
    /// </summary>
    private static readonly (Trouble Trouble, int[] OnWindows, int[] Elsewhere, string[] Signs)[] Known =
    [
        (Trouble.DiskFull, [39, 112], [28], ["No space left"]),
        (Trouble.OpenFiles, [4], [23, 24], ["Too many open files"]),
        (Trouble.NoAccess, [5, 19], [1, 13, 30], ["Permission denied", "Read-only"]),
    ];

    /// <summary>Null where nobody can help, or nobody knows how.</summary>
    public static Trouble? FindTrouble(this Exception failure)
    {
        var cause = failure.GetBaseException();
        return cause is UnauthorizedAccessException
            ? Trouble.NoAccess
            : Known.Where(known => cause is IOException
                    ? (OperatingSystem.IsWindows() ? known.OnWindows : known.Elsewhere).Contains(cause.HResult & 0xffff)
                    : known.Signs.Any(sign => cause.Message.Contains(sign, StringComparison.Ordinal)))
                .Select(known => (Trouble?)known.Trouble)
                .FirstOrDefault();
    }
}
