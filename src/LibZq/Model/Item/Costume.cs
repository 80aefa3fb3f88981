/*
 * A tradable item that can be worn and is told apart by its own id. It loads from a dictionary by
 * key or from a list by position, and Write appends its four fields after those of ItemBase. The
 * list positions in the constructor must follow the order in Write.
 */
namespace Velmora.Model.Item;

using LibZq;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public class Costume : ItemBase, INonFungibleItem, IEquippableItem, ITradableItem
{
    private const int FieldCount = BaseFieldCount + 4;

    public bool Equipped { get; set; }

    public Costume(CostumeItemSheet.Row data, Guid itemId) : base(data) =>
        (SkeletonResourcePath, ItemId) = (data.SkeletonResourcePath, itemId);

    public Costume(IValue serialized) : base(serialized)
    {
        // The dictionary form is complete after this branch; the positions below apply only to
        // lists.
        if (serialized is Dictionary dictionary)
        {
            Equipped = dictionary.GetBoolean(SerializeKeys.EquippedKey);
            SkeletonResourcePath = dictionary.GetString(SerializeKeys.SkeletonResourcePathKey);
            ItemId = dictionary.GetGuid(SerializeKeys.ItemIdKey);
            RequiredBlockIndex = dictionary.GetLong(SerializeKeys.RequiredBlockIndexKey);
            return;
        }

        var list = (List)serialized;
        if (list.Count < FieldCount)
        {
            throw new ArgumentException($"Invalid list length for Costume: expected at least {FieldCount}, got {list.Count}");
        }

        // Positions 6 to 9 rest on the base writing six fields before these; a new base field
        // would shift them.
        Equipped = list[6].ToBoolean();
        SkeletonResourcePath = list[7].ToDotnetString();
        ItemId = list[8].ToGuid();
        RequiredBlockIndex = list[9].ToLong();
    }

    public string SkeletonResourcePath { get; }

    public Guid ItemId { get; }

    public Guid NonFungibleId => ItemId;

    public Guid TradableId => ItemId;

    public long RequiredBlockIndex
    {
        get;
        // Every assignment passes the check, also those while loading.
        set => field = RequiredBlock.Check(value);
    }

    public void Equip() => Equipped = true;

    public void Unequip() => Equipped = false;

    /// <summary>
    /// Takes the costume off as well, so it is not worn while it waits for the new block.
    /// </summary>
    public void Update(long blockIndex)
    {
        Unequip();
        RequiredBlockIndex = blockIndex;
    }

    /// <summary>
    /// Uses Equipped, which can change, so a costume must not be equipped or unequipped while it is
    /// a key in a hash table.
    /// </summary>
    public override int GetHashCode() =>
        unchecked((((base.GetHashCode() * 397) ^ Equipped.GetHashCode()) * 397) ^ ItemId.GetHashCode());

    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(Equipped.Serialize());
        fields.Add(SkeletonResourcePath.Serialize());
        fields.Add(ItemId.Serialize());
        fields.Add(RequiredBlockIndex.Serialize());
    }

    /// <summary>
    /// The required block and the resource path are not compared: two copies that differ only there
    /// are equal.
    /// </summary>
    protected override bool Equals(ItemBase other) =>
        base.Equals(other) && other is Costume costume && Equipped == costume.Equipped && ItemId == costume.ItemId;
}
