namespace Velmora.Dispatch;

using Velmora.Blockchain;
using Velmora.Engine;

internal static class Reading
{
    /// <summary>Reads as often as it takes until a node answers.</summary>
    public static async Task UntilAnsweredAsync(Func<Task> read)
    {
        while (true)
        {
            try
            {
                await read();
                return;
            }
            catch (NodeUnreachableException e)
            {
                QmDebug.Log($"The chain is read again. {e.Message}");
                await Frames.Delay(1);
            }
        }
    }

    /// <summary>Nobody waits for the reading. When no node answers, all of the hero is read anew with the next block.</summary>
    public static void Beside(this Task reading, string what)
    {
        ReadAsync().Forget(what);

        async Task ReadAsync()
        {
            try
            {
                await reading;
            }
            catch (NodeUnreachableException)
            {
                ActionRenderHandler.Instance.NoteGap();
                throw;
            }
        }
    }
}
