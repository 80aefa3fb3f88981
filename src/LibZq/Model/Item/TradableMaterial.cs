namespace Velmora.Model.Item;

using System.Globalization;
using System.Security.Cryptography;
using Libzarn.Common;
using LibZq;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public class TradableMaterial : Material, ITradableFungibleItem
{
    public TradableMaterial(MaterialItemSheet.Row data) : base(data) => TradableId = DeriveTradableId(ItemId);

    public TradableMaterial(IValue serialized) : base(serialized)
    {
        TradableId = DeriveTradableId(ItemId);
        RequiredBlockIndex = serialized is Dictionary dictionary
            ? dictionary.GetLong(SerializeKeys.RequiredBlockIndexKey)
            : ((List)serialized)[MATERIAL_FIELD_COUNT].ToLong();
    }

    private TradableMaterial(TradableMaterial other) : base(other) =>
        (TradableId, RequiredBlockIndex) = (other.TradableId, other.RequiredBlockIndex);

    public Guid TradableId { get; }

    public long RequiredBlockIndex
    {
        get;
        set => field = RequiredBlock.Check(value);
    }

    public static Guid DeriveTradableId(HashDigest<SHA256> fungibleId) =>
        new(HashDigest<MD5>.DeriveFrom(fungibleId.ByteArray).ByteArray.AsSpan());

    public object Clone() => new TradableMaterial(this);

    public override int GetHashCode() =>
        unchecked((((base.GetHashCode() * 397) ^ RequiredBlockIndex.GetHashCode()) * 397) ^ TradableId.GetHashCode());

    public override string ToString() =>
        $"{base.ToString()}, TradableId: {TradableId}, RequiredBlockIndex: {RequiredBlockIndex.ToString(CultureInfo.InvariantCulture)}";

    protected override void Write(ICollection<IValue> fields)
    {
        base.Write(fields);
        fields.Add(RequiredBlockIndex.Serialize());
    }

    protected override bool Equals(ItemBase other) =>
        base.Equals(other) &&
        other is TradableMaterial material &&
        RequiredBlockIndex == material.RequiredBlockIndex &&
        TradableId == material.TradableId;
}
