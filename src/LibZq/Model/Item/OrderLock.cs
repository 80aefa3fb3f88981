namespace Velmora.Model.Item;

using Tagvex.Types;
using Velmora.Model.State;

/// <summary>Reserves an entry of a bag for an order on the market.</summary>
public readonly record struct OrderLock(Guid OrderId) : ILock
{
    public OrderLock(List serialized) : this(serialized[1].ToGuid())
    {
    }

    public LockType Type => LockType.Order;

    public IValue Serialize() => new List(Type.Serialize(), OrderId.Serialize());
}
