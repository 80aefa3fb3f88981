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
            .. shipped
                .Where(table => world.GetLegacyState(Addresses.GetSheetAddress(table.Key)) is not Text { Value: var stored }
                    || stored != table.Value)
                .Where(table => !LosesPages(world, table.Key, table.Value))
                .Select(table => Patch(table.Key, table.Value)),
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
    public static IEnumerable<Finding> Check(string table, string csv) =>
        Check(GameDataFolder.Find().ReadTables().With(CsvTable.Parse(TableCatalog.Get(table), csv)), [table]);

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

    /// <summary>Whether the chain's album has pages that a new one lacks. Without one that he has finished, a hero cannot fight.</summary>
    public static bool LosesPages(IWorldState world, string table, string csv)
    {
        return table == nameof(CollectionSheet)
            && world.GetLegacyState(Addresses.GetSheetAddress(table)) is Text { Value: var stored } && Ids(stored).Except(Ids(csv)).Any();

        IEnumerable<string> Ids(string text) => CsvTable.Parse(TableCatalog.Get(table), text).Column("Id");
    }

    public static PatchTableSheetCompressed Patch(string table, string csv) =>
        new() { TableName = table, CompressedTableCsv = PatchTableSheetCompressed.CompressCsv(csv) };
}

/// <summary>No chain may have the tables as they are. The program is whole, and so is the chain.</summary>
public sealed class FaultyTablesException(int count, Finding first) : IOException(
    $"The tables have faults ({count}); `dotnet run --project src/Velmora.Tools -- tables` names them. The first: {first}");
