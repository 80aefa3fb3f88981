namespace Velmora.LocalNet;

using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.LocalNet.Node;
using Velmora.Module;
using Velmora.Network;

/// <summary>Keeps the chain's tables those that are shipped.</summary>
internal static class Tables
{
    public static IReadOnlyDictionary<string, string> ReadShipped() => Directory.GetFiles(GameDataFolder.Find().Tables, "*.csv")
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);

    /// <summary>Has the operator patch whatever differs. Each patch is one transaction, and a block holds only so many.</summary>
    public static void PatchChanged(NodeChain node, IReadOnlyDictionary<string, string> shipped)
    {
        var world = node.Chain.GetNextWorldState()!;
        PatchTableSheetCompressed[] patches =
        [
            .. shipped
                .Where(table => world.GetLegacyState(Addresses.GetSheetAddress(table.Key)) is not Text { Value: var stored } || stored != table.Value)
                .Select(table => Patch(table.Key, table.Value)),
        ];
        if (patches is not [])
        {
            Log.Information("{Count} tables differ from the chain's and are patched", patches.Length);
            node.Send(Role.Operator, patches);
        }
    }

    public static PatchTableSheetCompressed Patch(string table, string csv) =>
        new() { TableName = table, CompressedTableCsv = PatchTableSheetCompressed.CompressCsv(csv) };
}
