namespace Velmora.Dispatch.Summon;

using Velmora.Action;
using Velmora.Lookup;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class SummonRenders
{
    public static IEnumerable<Render> All =>
        [Of<AuraSummon, EquipmentSummonSheet>(), Of<RuneSummon, RuneSummonSheet>(), Of<CostumeSummon, CostumeSummonSheet>()];

    /// <summary>Lets the screen repeat the draw with the chain's random seed.</summary>
    private static Render Of<T, TSheet>()
        where T : SummonAction<TSheet>
        where TSheet : SummonSheet, new() => Render.Own<T>(
            async evaluation =>
            {
                var boosts = await evaluation.Read((agent, after) => agent.GetBoostSchedule(after.PreviousState));
                await ReloadAsync(evaluation);
                await UpdateBalancesAsync(evaluation, [.. States.Instance.RuneCurrencies]);
                Widget.Find<Summon>().OnActionRender<T, TSheet>(evaluation, boosts);
            },
            only: evaluation => IsHero(evaluation.Action.AvatarAddress));
}
