namespace Velmora.Dispatch.Growth;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch.Workshop;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Renderers;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class PetRenders
{
    public static IEnumerable<Render> All =>
        [Render.Own<PetEnhancement>(Grow, only: evaluation => IsHero(evaluation.Action.AvatarAddress))];

    private static async Task Grow(ActionEvaluation<PetEnhancement> evaluation)
    {
        var pet = evaluation.Action.PetId;
        var level = evaluation.Action.TargetLevel;
        var hero = evaluation.Action.AvatarAddress;
        var before = await evaluation.Read((agent, after) => agent.GetPetState(after.PreviousState, hero, pet)?.Level ?? 0);
        await UpdateAgentStateAsync(evaluation);
        await UpdateBalancesAsync(evaluation, [PetHelper.GetSoulstoneCurrency(TableSheets.Instance.PetSheet[pet].SoulStoneTicker)]);
        await evaluation.ReadPetAsync(pet);
        Widget.Find<QelCollection>().OnClickPetSlot(pet);
        Game.Instance.SavedPetId = pet;
        Lobby.ShowAtHome(() =>
        {
            if (before > 0)
            {
                Widget.Find<PetLevelUpResultScreen>().Show(pet, before, level);
            }
            else
            {
                Widget.Find<PetSummonResultScreen>().Show(pet);
            }
        });
    }
}
