namespace Velmora.Model.Item;

using System.Security.Cryptography;
using Libzarn.Common;
using LibZq;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public class Material : ItemBase, IFungibleItem
{
    public const int MATERIAL_FIELD_COUNT = 7;

    public Material(MaterialItemSheet.Row data) : base(data) => ItemId = data.ItemId;

    public Material(Material other) : base(other) => ItemId = other.ItemId;

    public Material(IValue serialized) : base(serialized)
    {
        if (serialized is Dictionary dictionary)
        {
            ItemId = dictionary.TryGetValue(SerializeKeys.ItemIdKey, out var itemId) ? ReadItemId(itemId) : default;
            return;
        }

        CheckLength((List)serialized, MATERIAL_FIELD_COUNT);
        ItemId = ReadItemId(((List)serialized)[BaseFieldCount]);
    }

    public HashDigest<SHA256> ItemId { get; }

    public HashDigest<SHA256> FungibleId => ItemId;

    public override IReadOnlyList<string> GetFieldNames() => [.. base.GetFieldNames(), "itemId"];

    public override int GetHashCode() => unchecked(base.GetHashCode() * 397) ^ ItemId.GetHashCode();

    public override string ToString() => $"{base.ToString()}, ItemId: {ItemId}";

    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(ItemId.Serialize());
    }

    protected override bool Equals(ItemBase other) => base.Equals(other) && ItemId == ((Material)other).ItemId;

    private static HashDigest<SHA256> ReadItemId(IValue serialized) => serialized is Binary or Text
        ? serialized.ToItemId()
        : throw SerializedForm.Unsupported(serialized, "ItemId format", "Binary or Text");
}
