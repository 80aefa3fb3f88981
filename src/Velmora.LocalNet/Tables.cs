namespace Velmora.LocalNet;

using Libzarn.Action.State;
using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.GameData.Schema;
using Velmora.LocalNet.Node;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;
using Velmora.TableData;

/// <summary>Keeps the chain's tables those that are shipped.</summary>
internal static class Tables
{
    /// <summary>Has the operator patch whatever differs. Each patch is one transaction, and a block holds only so many.</summary>
    public static void PatchChanged(NodeChain node, IReadOnlyDictionary<string, string> shipped)
    {
        var world = node.Chain.Now();
        PatchTableSheetCompressed[] patches =
        [
            .. from table in shipped
               let stored = Stored(world, table.Key)
               let text = stored is null ? table.Value : Keep(table.Key, stored, table.Value)
               where stored != text
               select Patch(table.Key, text),
        ];
        if (patches is not [])
        {
            Require([.. patches.Select(patch => patch.TableName)]);
            Log.Information("{Count} tables differ from the chain's and are patched", patches.Length);
            node.Send(Role.Operator, patches);
        }
    }

    /// <summary>
    /// What is wrong with a table's new text. The chain itself takes almost any, and with some it never makes a block again.
    /// </summary>
    public static IEnumerable<Finding> Check(IWorldState world, string table, string csv)
    {
        Finding[] faults = [.. Check(GameDataFolder.Find().ReadTables().With(Parse(table, csv)), [table])];
        return faults is [] && Stored(world, table) is { } stored ? Losses(table, stored, csv) : faults;
    }

    /// <summary>Shipped tables are looked at like all others before they go onto the chain.</summary>
    public static void Require(IEnumerable<string> tables)
    {
        Finding[] findings = [.. Check(GameDataFolder.Find().ReadTables(), tables)];
        if (findings is [var first, ..])
        {
            throw new FaultyTablesException(findings.Length, first);
        }
    }

    private static IEnumerable<Finding> Check(TableSet all, IEnumerable<string> tables) =>
        TableRules.Run(all).Where(finding => tables.Contains(finding.Sheet));

    public static PatchTableSheetCompressed Patch(string table, string csv) =>
        new() { TableName = table, CompressedTableCsv = PatchTableSheetCompressed.CompressCsv(csv) };

    /// <summary>
    /// A shipped table without what would take something from the chain's heroes. Other tables name new materials, so those always come.
    /// </summary>
    private static string Keep(string table, string stored, string shipped)
    {
        switch (table)
        {
            case nameof(MaterialItemSheet):
                var known = stored.Split('\n').ToLookup(Id);
                return string.Join('\n', shipped.Split('\n').Select(line => known[Id(line)].FirstOrDefault(line)));
            case nameof(CollectionSheet) or nameof(CharacterLevelSheet) when Losses(table, stored, shipped).Any():
                return stored;
            default:
                return shipped;
        }

        static string Id(string line) => line.Split(',')[0];
    }

    private static IEnumerable<Finding> Losses(string table, string stored, string csv) =>
        KeptRules.Run(new([Parse(table, stored)]), new([Parse(table, csv)]));

    private static string? Stored(IWorldState world, string table) =>
        world.GetLegacyState(Addresses.GetSheetAddress(table)) is Text { Value: var stored } ? stored : null;

    private static CsvTable Parse(string table, string csv) => CsvTable.Parse(TableCatalog.Get(table), csv);
}

/// <summary>No chain may have the tables as they are. The program is whole, and so is the chain.</summary>
public sealed class FaultyTablesException(int count, Finding first) : IOException(
    $"The tables have faults ({count}); `dotnet run --project src/Velmora.Tools -- tables` names them. The first: {first}");
