namespace Velmora.Dispatch.Account;

using Libzarn.Action;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Renderers;
using Velmora.State;
using Velmora.UI;
using static Velmora.Dispatch.ActionHandler;
using RedeemCode = Velmora.Action.RedeemCode;

internal static class GiftRenders
{
    public static IEnumerable<Render> All =>
    [
        Render.Own<RedeemCode>(Redeem, RefuseCode),
        Render.Own<ClaimGifts>(Unwrap, RefuseGift, only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
        Render.Own<ClaimPatrolReward>(
            ComeHome, Refuse<ClaimPatrolReward>("NOTIFICATION_PATROL_REWARD_CLAIMED_FAILE"),
            only: evaluation => IsHero(evaluation.Action.AvatarAddress)),
    ];

    private static async Task Redeem(ActionEvaluation<RedeemCode> evaluation)
    {
        var codes = await evaluation.Read((agent, after) => agent.GetRedeemCodeState(after.OutputState));
        await UpdateCurrentAvatarStateAsync(evaluation);
        Lobby.ShowAtHome(() => Widget.Find<CodeRewardPopup>().Show(evaluation.Action.Code, codes));
        NotificationSystem.Tell("UI_REDEEM_CODE_SUCCESS");
    }

    private static Task RefuseCode(ActionEvaluation<RedeemCode> evaluation)
    {
        var key = evaluation.Exception!.InnerException is DuplicateRedeemException
            ? "UI_REDEEM_CODE_ALREADY_USE"
            : "UI_REDEEM_CODE_INVALID_CODE";
        NotificationSystem.Refuse(key);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Shows what a gift has brought. Where its first thing is a costume, that is shown on the hero; its id is drawn with the random seed
    /// of the chain.
    /// </summary>
    private static async Task Unwrap(ActionEvaluation<ClaimGifts> evaluation)
    {
        var action = evaluation.Action;
        var tables = TableSheets.Instance;
        await UpdateCurrentAvatarStateAsync(evaluation);
        States.Instance.AddClaimedGiftId(action.GiftId);
        if (!tables.ClaimableGiftsSheet.TryGetValue(action.GiftId, out var gift))
        {
            return;
        }

        if (tables.CostumeItemSheet.TryGetValue(gift.Items[0].itemId, out var costume))
        {
            var id = new Libzarn.Action.Random(evaluation.RandomSeed).GenerateRandomGuid();
            Reward[] others = [.. gift.Items.Skip(1)
                .Select(given => new Reward($"UI/Icons/Item/{given.itemId}", tables.ItemSheet[given.itemId].Grade, given.quantity))];
            Lobby.ShowAtHome(() => Widget.Find<ClaimGiftsResultScreen>().Show(ItemFactory.CreateCostume(costume, id), others));
        }
        else
        {
            MailReward[] things = [.. gift.Items.Select(given => new MailReward(tables.ItemSheet[given.itemId].ToItem(), given.quantity))];
            Lobby.ShowAtHome(() => Widget.Find<MailRewardScreen>().Show(things, "UI_ALL_RECEIVED"));
        }
    }

    private static Task RefuseGift(ActionEvaluation<ClaimGifts> evaluation)
    {
        var failure = evaluation.Exception!.InnerException ?? evaluation.Exception;
        OneLineSystem.Warn(failure.Message);
        return Task.CompletedTask;
    }

    private static async Task ComeHome(ActionEvaluation<ClaimPatrolReward> evaluation)
    {
        await UpdateCurrentAvatarStateAsync(evaluation);
        ReactiveAvatarState.UpdatePatrolRewardClaimedBlockIndex(evaluation.BlockIndex);
        if (ActionRenderHandler.Instance.Battle.Letters.OfType<PatrolRewardMail>()
            .FirstOrDefault(mail => mail.BlockIndex == evaluation.BlockIndex) is { } mail)
        {
            LocalLayerModifier.AddNewMail(ActionManager.Hero, mail.Id);
            await UpdateBalancesAsync(evaluation, [.. mail.FungibleAssetValues.Select(value => value.Currency)]);
        }

        OneLineSystem.Announce("NOTIFICATION_PATROL_REWARD_CLAIMED");
    }
}
