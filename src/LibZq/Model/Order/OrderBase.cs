namespace LibZq.Model.Order;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>What an order and its summary both tell.</summary>
public abstract class OrderBase : IState
{
    private long _startedBlockIndex;
    private long _expiredBlockIndex;

    protected OrderBase(Guid orderId, Guid tradableId, long startedBlockIndex, long expiredBlockIndex) =>
        (OrderId, TradableId, StartedBlockIndex, ExpiredBlockIndex) = (orderId, tradableId, startedBlockIndex, expiredBlockIndex);

    protected OrderBase(Dictionary serialized)
        : this(
            serialized[SerializeKeys.OrderIdKey].ToGuid(),
            serialized[SerializeKeys.TradableIdKey].ToGuid(),
            serialized[SerializeKeys.StartedBlockIndexKey].ToLong(),
            serialized[SerializeKeys.ExpiredBlockIndexKey].ToLong())
    {
    }

    public Guid OrderId { get; }

    public Guid TradableId { get; }

    public long StartedBlockIndex
    {
        get => _startedBlockIndex;
        private set => _startedBlockIndex = value >= 0 && (ExpiredBlockIndex <= 0 || value <= ExpiredBlockIndex)
            ? value
            : throw new ArgumentOutOfRangeException(
                $"{nameof(StartedBlockIndex)} must be 0 or more and less than {ExpiredBlockIndex}, but {value}");
    }

    /// <summary>The last block in which it can be bought.</summary>
    public long ExpiredBlockIndex
    {
        get => _expiredBlockIndex;
        private set => _expiredBlockIndex = value >= 0 && (StartedBlockIndex <= 0 || value >= StartedBlockIndex)
            ? value
            : throw new ArgumentOutOfRangeException($"{nameof(ExpiredBlockIndex)} must be 0 or {StartedBlockIndex} more, but {value}");
    }

    public IValue Serialize() => Fields();

    /// <summary>Each kind adds its own fields to these.</summary>
    protected virtual Dictionary Fields() => Dictionary.Empty
        .Add(SerializeKeys.OrderIdKey, OrderId.Serialize())
        .Add(SerializeKeys.TradableIdKey, TradableId.Serialize())
        .Add(SerializeKeys.StartedBlockIndexKey, StartedBlockIndex.Serialize())
        .Add(SerializeKeys.ExpiredBlockIndexKey, ExpiredBlockIndex.Serialize());
}
