namespace Velmora.Blockchain;

using Libzarn.Types.Tx;

/// <summary>An action was sent and nothing was heard of it.</summary>
public class ActionTimeoutException(string message, TxId? txId, Guid? actionId) : TimeoutException(message)
{
    public TxId? TxId { get; } = txId;

    public Guid? ActionId { get; } = actionId;

    /// <summary>Whether the action has left and its end is not known yet.</summary>
    public bool MayBeDone { get; init; }
}
