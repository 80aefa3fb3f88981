namespace Velmora.Dispatch.Tables;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using static Velmora.Dispatch.ActionHandler;

/// <summary>Tables that operators change while the game runs, and the rewards of whole blocks.</summary>
internal static class TableRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<RewardGold>(UpdateAgentStateAsync),
        Render.Any<PatchTableSheet>(
            evaluation => evaluation.Exception is null,
            evaluation => Patch(evaluation, evaluation.Action.TableName, () => evaluation.Action.TableCsv)),
        Render.Any<PatchTableSheetCompressed>(
            evaluation => evaluation.Exception is null,
            evaluation => Patch(
                evaluation, evaluation.Action.TableName,
                () => PatchTableSheetCompressed.DecompressCsv(evaluation.Action.CompressedTableCsv))),
    ];

    /// <summary>Takes over the tables and settings as they are at a state of the chain.</summary>
    public static async Task ReadAsync(HashDigest<SHA256> root)
    {
        var game = Game.Instance;
        var agent = game.Agent;
        var before = game.TableSheets;
        var config = agent.GetStateAsync(root, ReservedAddresses.LegacyAccount, GameConfigState.ChainAddress);
        var tables = before.Digests.IsEmpty
            ? TableSheetSync.SyncTableSheetsAsync(agent, root, game.CurrentZarnId!.Value, game.CommandLineOptions.SheetBucketUrl)
            : TableSheetSync.RefreshAsync(before, agent, root);
        await Task.WhenAll(config, tables);
        if (config.Result is Dictionary settings)
        {
            States.Instance.SetGameConfigState(new(settings));
        }

        game.TableSheets = tables.Result;
        foreach (var (table, digest) in before.Digests)
        {
            if (tables.Result.Digests[table] != digest)
            {
                OldPrices.Note(table);
            }
        }
    }

    private static async Task Patch<T>(ActionEvaluation<T> evaluation, string table, Func<string> read)
        where T : ActionBase
    {
        switch (table)
        {
            case "WorldOpenSheet" or "WorldOpenConditionSheet":
                WorldOpenFront.RequestRefreshAfter(evaluation.BlockIndex);
                break;
            case nameof(ArenaSheet):
                ChangeArenaAsync(evaluation.BlockIndex).Forget("The arena's changed seasons");
                break;
            default:
                if (table == nameof(GameConfigSheet)
                    && await evaluation.Read((agent, after) => agent.GetGameConfigState(after.OutputState)) is { } config)
                {
                    States.Instance.SetGameConfigState(config);
                }

                Game.Instance.TableSheets = TableSheets.Instance.With(table, read());
                OldPrices.Note(table);
                break;
        }
    }

    /// <summary>A new round leads to the arena's gate by itself.</summary>
    private static async Task ChangeArenaAsync(long blockIndex)
    {
        if (!await RxProps.ChangeSeasonsAsync(blockIndex))
        {
            OldPrices.Note(nameof(ArenaSheet));
        }
    }
}
