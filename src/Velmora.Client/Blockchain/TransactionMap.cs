namespace Velmora.Blockchain;

using System.Collections.Concurrent;
using Libzarn.Types.Tx;

/// <summary>Remembers the newest transactions by the actions that they carry.</summary>
public class TransactionMap(int size)
{
    private readonly ConcurrentQueue<(Guid Key, TxId Value)> _queue = new();

    public void TryAdd(Guid key, TxId value)
    {
        _queue.Enqueue((key, value));
        if (_queue.Count > size)
        {
            _queue.TryDequeue(out _);
        }
    }

    public bool TryGetValue(Guid key, out TxId value)
    {
        foreach (var pair in _queue.Where(pair => pair.Key == key))
        {
            value = pair.Value;
            return true;
        }

        value = default;
        return false;
    }
}

/// <summary>An action was sent and nothing was heard of it.</summary>
public class ActionTimeoutException(string message, TxId? txId, Guid? actionId) : TimeoutException(message)
{
    public TxId? TxId { get; } = txId;

    public Guid? ActionId { get; } = actionId;
}
