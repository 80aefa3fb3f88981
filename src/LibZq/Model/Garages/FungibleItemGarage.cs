/*
 * Keeps a count of one fungible item and moves amounts in, out or to another garage of the same
 * item. Load, Unload and Deliver check amounts through AtMost, which keeps Count between zero and
 * int.MaxValue.
 */
namespace Velmora.Model.Garages;

using Tagvex.Types;
using Velmora.Model.Item;

public class FungibleItemGarage : IFungibleItemGarage
{
    public FungibleItemGarage(IFungibleItem item, int count)
    {
        ArgumentNullException.ThrowIfNull(item);
        Item = item;
        Count = NotNegative(count);
    }

    public FungibleItemGarage(IValue serialized)
    {
        // Covers both a missing reference and the serialized Null value.
        if (serialized is null or Null)
        {
            throw new ArgumentNullException(nameof(serialized));
        }

        var list = (List)serialized;
        if (list[0] is Null)
        {
            throw new ArgumentNullException(nameof(serialized), "Item is null.");
        }

        Item = (IFungibleItem)ItemFactory.Deserialize(list[0]);
        Count = (Integer)list[1];
    }

    public IFungibleItem Item { get; }

    public int Count { get; private set; }

    public IValue Serialize() => new List(Item.Serialize(), (Integer)Count);

    /// <summary>
    /// The limit is the room left, so the sum cannot overflow: at int.MaxValue - 10, loading 11
    /// throws.
    /// </summary>
    public void Load(int count) => Count += AtMost(int.MaxValue - Count, count);

    public void Unload(int count) => Count -= AtMost(Count, count);

    public void Deliver(IFungibleItemGarage to, int count)
    {
        ArgumentNullException.ThrowIfNull(to);
        if (to.Item.FungibleId != Item.FungibleId)
        {
            throw new ArgumentException($"Item type mismatched. {to.Item.FungibleId} != {Item.FungibleId}", nameof(to));
        }

        // Unloading first means that an amount above Count throws before the target is changed.
        Unload(count);
        to.Load(count);
    }

    private static int NotNegative(int count) => count >= 0
        ? count
        : throw new ArgumentOutOfRangeException(nameof(count), count, "Count must be greater than or equal to 0.");

    /// <summary>
    /// Negative counts are rejected before the limit is compared; otherwise -1 would pass and make
    /// a load take items away.
    /// </summary>
    private static int AtMost(int limit, int count) => NotNegative(count) <= limit
        ? count
        : throw new ArgumentOutOfRangeException(nameof(count), count, $"Count must be less than or equal to {limit}.");
}
