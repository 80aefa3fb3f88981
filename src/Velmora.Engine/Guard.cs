namespace Velmora.Engine;

/// <summary>Ends only the call that failed: the frame goes on, and the log says what happened where.</summary>
internal static class Guard
{
    public static void Run(string what, System.Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Debug.Error($"{what}: {e.Message}", e);
        }
    }

    /// <summary>For what is written to the disk again and again: a full one is told once, in one line.</summary>
    public static void Keep(string what, System.Action write) => Run(what, () =>
    {
        try
        {
            write();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Debug.WarnOnce($"{what} cannot be written: ", e.Message);
        }
    });
}
