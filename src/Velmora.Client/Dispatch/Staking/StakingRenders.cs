namespace Velmora.Dispatch.Staking;

using Velmora.Action;
using Velmora.Action.Guild;
using Velmora.Game;
using Velmora.Renderers;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class StakingRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<Stake>(evaluation => Earn(evaluation, "UI_MONSTERCOLLECTION_UPDATED")),
        Render.Own<ClaimStakeReward>(evaluation => Earn(evaluation)),
        Render.Own<ClaimReward>(evaluation => Earn(evaluation, "UI_CLAIM_QMZ_REWARD_SUCCESS")),
        Render.Own<ClaimUnbonded>(evaluation => Earn(evaluation, "UI_CLAIM_UNBONDED_REWARD_SUCCESS")),
    ];

    /// <summary>A new stake pays out the old one, too. The screens follow what is at stake by themselves.</summary>
    private static async Task Earn<T>(ActionEvaluation<T> evaluation, string? notice = null)
        where T : ActionBase
    {
        var account = States.Instance.AgentState!.Address;
        var tables = TableSheets.Instance;
        var before = Staked.ReadAsync(evaluation.PreviousState);
        await Task.WhenAll(
            before, Staked.UpdateAsync(evaluation.OutputState), ReloadAsync(evaluation),
            UpdateBalancesAsync(evaluation, [.. States.Instance.RuneCurrencies]));
        if (notice is not null)
        {
            NotificationSystem.Tell(notice);
        }

        if (evaluation.Action is Stake or ClaimStakeReward
            && before.Result.RewardsAt(evaluation.BlockIndex, evaluation.RandomSeed, account, tables.GetItemSheet())
                is { Count: > 0 } rewards)
        {
            Lobby.ShowAtHome(() => Widget.Find<RewardScreen>().Show(rewards, "NOTIFICATION_CLAIM_MONSTER_COLLECTION_REWARD_COMPLETE"));
        }
    }
}
