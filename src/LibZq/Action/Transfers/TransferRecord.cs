namespace Velmora.Action;

using Tagvex;

/// <summary>Transfers as one entry of a record of names and bytes.</summary>
public static class TransferRecord
{
    private const string Key = "serialized";

    public static Dictionary<string, byte[]> ToRecord(this TransferAsset transfer) => Write(transfer);

    public static Dictionary<string, byte[]> ToRecord(this TransferAssets transfers) => Write(transfers);

    /// <summary>Either kind of transfer, out of a record of that kind.</summary>
    public static T Read<T>(IReadOnlyDictionary<string, byte[]> record)
        where T : PlainAction, new()
    {
        T transfer = new();
        transfer.LoadPlainValue(new Codec().Decode(record[Key]));
        return transfer;
    }

    private static Dictionary<string, byte[]> Write(PlainAction transfer) => new() { [Key] = new Codec().Encode(transfer.PlainValue) };
}
