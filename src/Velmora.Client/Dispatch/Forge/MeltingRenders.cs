namespace Velmora.Dispatch.Forge;

using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class MeltingRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<Grinding>(Grind, RefuseToGrind, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<Synthesize>(Melt, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task Grind(ActionEvaluation<Grinding> evaluation)
    {
        var action = evaluation.Action;
        var tables = TableSheets.Instance;
        var ground = await evaluation.Read((agent, after) => agent.GetInventory(after.PreviousState, action.AvatarAddress).Equipments
            .Where(item => action.EquipmentIds.Contains(item.ItemId)).ToArray());
        await ReloadAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
        States.Instance.RemoveCurrentItemSlotStates(action.EquipmentIds);
        var crystal = GrindingRewards.CalculateCrystal(ground, enhancementFailed: false);
        var materials = Grinding.CalculateMaterialReward(ground, tables.CrystalEquipmentGrindingSheet, tables.MaterialItemSheet)
            .OrderBy(material => material.Key.GetMaterialPriority())
            .ThenByDescending(material => material.Key.Grade)
            .ThenBy(material => material.Key.Id);
        MailReward[] rewards =
            [new(crystal, crystal.MajorUnit), .. materials.Select(material => new MailReward(material.Key, material.Value))];
        Lobby.ShowAtHome(() => Widget.Find<MailRewardScreen>().Show(rewards, "NOTIFICATION_CLAIM_GRINDING_REWARD"));
    }

    /// <summary>What another program with the same key has taken meanwhile is gone, or lies in the forge.</summary>
    private static Task RefuseToGrind(ActionEvaluation<Grinding> evaluation) => Refuse<Grinding>(evaluation.Exception!.InnerException switch
    {
        ItemDoesNotExistException => "ERROR_OVERTAKEN",
        RequiredBlockIndexException => "UI_BAG_IN_FORGE",
        _ => "ERROR_UNKNOWN",
    })(evaluation);

    /// <summary>The results are the things that were not in the bag before; those of a higher grade count as lucky.</summary>
    private static async Task Melt(ActionEvaluation<Synthesize> evaluation)
    {
        var action = evaluation.Action;
        var made = await evaluation.Read((agent, after) =>
        {
            var before = agent.GetInventory(after.PreviousState, action.AvatarAddress);
            return agent.GetInventory(after.OutputState, action.AvatarAddress).Items.Select(entry => entry.ItemBase)
                .Where(item => item is INonFungibleItem thing && !before.HasNonFungibleItem(thing.NonFungibleId)).ToArray();
        });
        await ReloadAsync(evaluation);
        await UpdateActionPointAsync(evaluation);
        States.Instance.RemoveCurrentItemSlotStates(action.MaterialIds);
        Widget.Find<SynthesizeLoadingScreen>().Present(() =>
        {
            if (made is [])
            {
                QmDebug.LogError("[ResponseSynthesize] no synthesized item was found in the resulting inventory.");
                OneLineSystem.Refuse("ERROR_UNKNOWN");
                return;
            }

            Widget.Find<SynthesisResultScreen>()
                .Show([.. made.Select(item => new SynthesizeResult(item, item.Grade > action.MaterialGradeId, 0, 0))]);
        });
    }
}
