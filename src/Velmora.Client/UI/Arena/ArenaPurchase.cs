namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Engine;

/// <summary>What was paid to the arena counts when its service has found the payment on the chain.</summary>
internal static class ArenaPurchase
{
    /// <summary>Seconds to wait after each question that had no answer yet.</summary>
    private static readonly double[] Pauses = [8, 4, 2, 1, .. Enumerable.Repeat(1, 30)];

    /// <summary>Seconds between the questions after those, for whoever waits for the end.</summary>
    private const double PauseWhenLate = 10;

    /// <summary>The state of a purchase; pending or tracking when its outcome is not known in time.</summary>
    /// <param name="ask">Asks the service.</param>
    /// <param name="isPatient">Whether to wait for the outcome, however late it comes. A service that fails for good ends the wait.</param>
    public static async Task<PurchaseStatus> WaitAsync(Func<Task<Reply<TicketPurchaseLogResponse>>> ask, bool isPatient = false)
    {
        var status = PurchaseStatus.PENDING;
        var asked = 0;
        foreach (var pause in isPatient ? Pauses.Concat(Enumerable.InfiniteSequence(PauseWhenLate, 0)) : Pauses)
        {
            var reply = await ask();
            if (!reply.IsSuccess)
            {
                QmDebug.LogError($"[Arena] Error while polling for a purchase | Error: {reply.Error}");
            }

            status = reply.Value?.PurchaseStatus ?? status;
            if (status is not (PurchaseStatus.PENDING or PurchaseStatus.TRACKING) || (++asked >= Pauses.Length && !reply.IsSuccess))
            {
                break;
            }

            await Frames.Delay(pause);
        }

        return status;
    }
}
