namespace Velmora.Dispatch.Tables;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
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
        Render.Any<PatchTableSheet>(evaluation => IsFollowed(evaluation.Action.TableName, evaluation.Exception), evaluation => Patch(evaluation, evaluation.Action.TableName)),
        Render.Any<PatchTableSheetCompressed>(
            evaluation => IsFollowed(evaluation.Action.TableName, evaluation.Exception), evaluation => Patch(evaluation, evaluation.Action.TableName)),
    ];

    private static bool IsFollowed(string table, Exception? failure) => failure is null
        && table is nameof(GameConfigSheet) or nameof(BoostScheduleSheet) or "WorldOpenSheet" or "WorldOpenConditionSheet";

    private static async Task Patch<T>(ActionEvaluation<T> evaluation, string table)
        where T : ActionBase
    {
        switch (table)
        {
            case nameof(GameConfigSheet) when await evaluation.Read((agent, after) => agent.GetGameConfigState(after.OutputState)) is { } config:
                States.Instance.SetGameConfigState(config);
                break;
            case nameof(BoostScheduleSheet):
                TableSheets.Instance.ReplaceBoostScheduleSheet(
                    await evaluation.Read((agent, after) => agent.GetBoostSchedule(after.OutputState)), evaluation.BlockIndex);
                break;
            default:
                WorldOpenFront.RequestRefreshAfter(evaluation.BlockIndex);
                break;
        }
    }
}
