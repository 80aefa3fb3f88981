namespace Velmora.Dispatch;

using Velmora.Blockchain;
using Velmora.Engine;

internal static class Reading
{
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
