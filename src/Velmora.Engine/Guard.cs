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
}
