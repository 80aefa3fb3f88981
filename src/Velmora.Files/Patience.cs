namespace Velmora.Files;

/// <summary>
/// Windows opens, replaces, moves and deletes nothing that another program holds, and virus scanners hold each new file for a moment.
/// Whoever waits a little gets it.
/// </summary>
public static class Patience
{
    /// <summary>In seconds; the game draws nothing while it writes its settings.</summary>
    public const double ForFiles = 0.25;

    /// <summary>In seconds; other programs that take turns with this one write a file meanwhile.</summary>
    internal const double ForLocks = 0.5;

    /// <summary>In seconds, for what a network keeps. Its databases open and move only when nobody holds any of their files.</summary>
    public const double ForWorlds = 5;

    /// <summary>Does something, and again for as long as somebody else is in the way and the time is not over.</summary>
    public static T Try<T>(double seconds, Func<T> work)
    {
        for (var end = Environment.TickCount64 + (1000 * seconds); ; Thread.Sleep(10))
        {
            try
            {
                return work();
            }
            catch (Exception e) when (IsHeld(e) && Environment.TickCount64 < end)
            {
                // The next try may go well.
            }
        }
    }

    public static void Try(double seconds, Action work) => Try(seconds, () =>
    {
        work();
        return true;
    });

    public static void MoveFolder(string from, string to) => Try(ForWorlds, () => Directory.Move(from, to));

    /// <summary>With all that is in it.</summary>
    public static void DeleteFolder(string folder) => Try(ForWorlds, () => Directory.Delete(folder, recursive: true));

    /// <summary>Windows also calls it a missing right when a folder does not move, or a file is not replaced.</summary>
    private static bool IsHeld(Exception e) =>
        e.FindTrouble() is { } trouble && (trouble is Trouble.Busy || (OperatingSystem.IsWindows() && trouble is Trouble.NoAccess));
}
