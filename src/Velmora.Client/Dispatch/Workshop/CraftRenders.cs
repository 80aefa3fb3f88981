namespace Velmora.Dispatch.Workshop;

using Libzarn.Action.State;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game.Battle;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;

internal static class CraftRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<CombinationEquipment>(
            MakePiece, evaluation => Work.Fail(evaluation, evaluation.Action.SlotIndex),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<CombinationConsumable>(
            Cook, evaluation => Work.Fail(evaluation, evaluation.Action.SlotIndex),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<RapidCombination>(
            Hurry, evaluation => Work.Fail(evaluation, evaluation.Action.SlotIndexList),
            evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task MakePiece(ActionEvaluation<CombinationEquipment> evaluation)
    {
        var action = evaluation.Action;
        var goal = GuidedQuestGoals.Equipment(States.Instance.CurrentAvatarState!);
        var slot = await evaluation.ReadSlotAsync(action.SlotIndex);
        await ReloadAsync(evaluation);
        await ReadHammerPointsAsync(evaluation);
        if (action.PetId is { } petId)
        {
            await evaluation.ReadPetAsync(petId);
        }

        if (slot.Result is not CombinationConsumable5.ResultModel { ItemUsable: { } item } result)
        {
            return;
        }

        var avatar = ActionManager.Avatar;
        RenderQuest(avatar);
        var done = avatar.QuestList.FirstOrDefault(quest => quest.Id == goal?.Id && quest.Complete);
        if (item is Equipment equipment && action.SubRecipeId is { } recipe)
        {
            Widget.Find<CombinationLoadingScreen>().Present(() =>
            {
                if (!IsHero(avatar.Address))
                {
                    return; // another hero has been chosen meanwhile, and the piece lies in this one's workshop
                }

                var result = Widget.Find<CraftResultPopup>();
                result.Show(equipment, recipe);
                result.OnDeactivatedObservable.Take(1).Subscribe(_ => Praise(done));
            });
        }
        else
        {
            Praise(done);
        }

        Work.Begin(slot, item, result.Id, Work.CompletionOf(result), "PUSH_WORKSHOP_CRAFT_COMPLETE_CONTENT");
    }

    private static async Task Cook(ActionEvaluation<CombinationConsumable> evaluation)
    {
        var slot = await evaluation.ReadSlotAsync(evaluation.Action.SlotIndex);
        await ReloadAsync(evaluation);
        if (slot.Result is CombinationConsumable5.ResultModel { ItemUsable: { } item } result)
        {
            RenderQuest(ActionManager.Avatar);
            Work.Begin(slot, item, result.Id, "NOTIFICATION_COMBINATION_COMPLETE");
        }
    }

    private static async Task Hurry(ActionEvaluation<RapidCombination> evaluation)
    {
        var before = States.Instance.GetCombinationSlotState(States.Instance.CurrentAvatarState!);
        var slots = await Task.WhenAll(evaluation.Action.SlotIndexList.Select(index => evaluation.ReadSlotAsync(index)));
        await ReloadAsync(evaluation);
        foreach (var slot in slots)
        {
            if (slot.PetId is { } petId)
            {
                await evaluation.ReadPetAsync(petId);
            }

            if (slot.Result is RapidCombination5.ResultModel { ItemUsable: { } item } result)
            {
                var (mail, text) = before?.GetValueOrDefault(slot.Index)?.Result switch
                {
                    CombinationConsumable5.ResultModel made => (made.Id, Work.CompletionOf(made)),
                    ItemEnhancement13.ResultModel enhanced => (enhanced.Id, Work.CompletionOf(enhanced)),
                    _ => (result.Id, "NOTIFICATION_COMBINATION_COMPLETE"),
                };
                Work.End(slot, item, item is Equipment { ByCustomCraft: true } ? result.Id : mail, text);
            }
        }
    }

    private static async Task ReadHammerPointsAsync(ActionEvaluation<CombinationEquipment> evaluation)
    {
        var recipe = evaluation.Action.RecipeId;
        var place = Addresses.GetHammerPointStateAddress(evaluation.Action.AvatarAddress, recipe);
        if (await evaluation.Read((
            agent, after) => agent.GetState(after.OutputState, (ReservedAddresses.LegacyAccount, place))) is List points)
        {
            States.Instance.UpdateHammerPointStates(recipe, new(place, points));
        }
    }

    /// <summary>Celebrates a finished quest, after the one that is celebrated already, but not during a fight or the tutorial.</summary>
    private static void Praise(Quest? done)
    {
        if (done is null || BattleRenderer.Instance.IsOnBattle.Value || Widget.Find<Tutorial>().IsActive())
        {
            return;
        }

        var praise = Widget.Find<CelebratesPopup>();
        if (praise.IsActive())
        {
            praise.AnimationState.Where(state => state == Widget.AnimationStateType.Closed).Take(1).Subscribe(_ => Praise(done));
            return;
        }

        var lobby = Widget.Find<LobbyMenu>();
        praise.Show(done);
        praise.OnDeactivatedObservable.Take(1)
            .Where(_ => lobby.IsActive())
            .Subscribe(_ => lobby.UpdateGuideQuest(States.Instance.CurrentAvatarState!));
    }
}
