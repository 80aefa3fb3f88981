namespace Velmora.Action;

using System.Collections.Immutable;
using System.Text;
using Libzarn.Action;
using Libzarn.Action.State;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public interface IPatchTableSheetV1
{
    string TableName { get; }

    string TableCsv { get; }
}

public interface IPatchTableSheetCompressedV1
{
    string TableName { get; }

    byte[] CompressedTableCsv { get; }
}

/// <summary>Gives a table its new text.</summary>
[ActionType("patch_table_sheet")]
public class PatchTableSheet : GameAction, IPatchTableSheetV1
{
    public string TableName { get; set; } = string.Empty;

    public string TableCsv { get; set; } = string.Empty;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("table_name", (Text)TableName),
        ("table_csv", (Text)TableCsv));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        Operation.Check(context, CheckPermission);
        return TableSheetPatch.Apply(
            context, TableName, TableCsv, GetSignerAndOtherAddressesHex(context),
            "{AddressesHex}{TableName} was patched\nbefore:\n{Value}\nafter:\n{TableCsv}");
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        TableName = (Text)plainValue["table_name"];
        TableCsv = (Text)plainValue["table_csv"];
    }
}

/// <summary>Gives a table its new text in compressed form, for tables that are too long for a block.</summary>
[ActionType("patch_table_sheet_compressed")]
public class PatchTableSheetCompressed : GameAction, IPatchTableSheetCompressedV1
{
    private static readonly UTF8Encoding Encoding = new(encoderShouldEmitUTF8Identifier: true);

    public string TableName { get; set; } = string.Empty;

    public byte[] CompressedTableCsv { get; set; } = [];

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("table_name", (Text)TableName),
        ("compressed_table_csv", new Binary(CompressedTableCsv)));

    public static byte[] CompressCsv(string csvData)
    {
        ArgumentNullException.ThrowIfNull(csvData);
        return Gzip.Compress([.. Encoding.Preamble, .. Encoding.GetBytes(csvData)]);
    }

    public static string DecompressCsv(byte[] compressedData)
    {
        ArgumentNullException.ThrowIfNull(compressedData);
        ReadOnlySpan<byte> bytes = Gzip.Decompress(compressedData);
        return Encoding.GetString(bytes.StartsWith(Encoding.Preamble) ? bytes[Encoding.Preamble.Length..] : bytes);
    }

    /// <summary>Checks the signer before it unpacks the text, so that nobody else can make nodes unpack large ones.</summary>
    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        Operation.Check(context, CheckPermission);
        return TableSheetPatch.Apply(
            context,
            TableName,
            DecompressCsv(CompressedTableCsv),
            GetSignerAndOtherAddressesHex(context),
            "{AddressesHex}{TableName} was patched (compressed)\nbefore:\n{Value}\nafter:\n{TableCsv}");
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        TableName = (Text)plainValue["table_name"];
        CompressedTableCsv = ((Binary)plainValue["compressed_table_csv"]).ToByteArray();
    }
}

internal static class TableSheetPatch
{
    public static IWorld Apply(IActionContext context, string tableName, string csv, string addressesHex, string logTemplate)
    {
        var sheetAddress = Addresses.GetSheetAddress(tableName);
        var world = context.PreviousState;
        var before = world.TryGetLegacyState(sheetAddress, out Text text) ? text.Value : string.Empty;
        Log.Verbose(logTemplate, addressesHex, tableName, before, csv);
        TableSheetPatchValidation.Validate(tableName, csv);
        world = WorldOpenIdentity.CheckAndRecord(world, tableName, csv).SetLegacyState(sheetAddress, (Text)csv);
        if (tableName == nameof(GameConfigSheet))
        {
            world = world.SetLegacyState(GameConfigState.ChainAddress, new GameConfigState(csv).Serialize());
        }

        return WorldOpenCounter.ConfirmSatisfiedAfterPatch(world, tableName, context.BlockIndex);
    }
}

/// <summary>Some tables are checked before they are taken: a mistake in them would lock players out.</summary>
public static class TableSheetPatchValidation
{
    public static void Validate(string tableName, string csv)
    {
        switch (tableName)
        {
            case nameof(RestrictionSheet):
                RestrictionSheet.ValidateCsv(csv);
                break;
            case nameof(BoostScheduleSheet):
                BoostScheduleSheet.ValidateCsv(csv);
                break;
            case nameof(GlobalCounterSheet):
                RejectEmpty(tableName, csv);
                GlobalCounterSheet.ValidateCsv(csv);
                break;
            case nameof(WorldOpenSheet):
                RejectEmpty(tableName, csv);
                WorldOpenSheet.ValidateCsv(csv);
                break;
            case nameof(WorldOpenConditionSheet):
                RejectEmpty(tableName, csv);
                WorldOpenConditionSheet.ValidateCsv(csv);
                break;
        }
    }

    public static void RejectEmpty(string tableName, string csv)
    {
        if (string.IsNullOrWhiteSpace(csv))
        {
            throw new SheetRowValidateException($"{tableName}: the CSV must not be empty; it needs at least the header line.");
        }
    }
}
