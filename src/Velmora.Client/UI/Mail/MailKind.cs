namespace Velmora.UI;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.State;

/// <summary>What one kind of letter does.</summary>
/// <param name="Tab">The tab in which the letter lies.</param>
/// <param name="Open">Shows what the letter is about, and calls back as soon as the letter counts as read.</param>
/// <param name="Take">What the letter brings, for opening many at once; null for mere news.</param>
/// <param name="Picture">What lies in the letter, if that is known without asking the chain.</param>
/// <param name="Told">What the player had before the letter came; opening many at once shows it, too.</param>
internal sealed record MailKind(
    MailPopup.MailTabState Tab, Func<System.Action, Task> Open, Func<Task<IEnumerable<MailReward>>>? Take = null,
    MailReward? Picture = null, IReadOnlyList<MailReward>? Told = null)
{
    private static TableSheets Tables => TableSheets.Instance;

    private static IAgent Agent => Game.Instance.Agent;

    public static MailKind Of(Mail mail) => mail switch
    {
        CombinationMail { Attachment: { ItemUsable: { } item } made } =>
            Workshop(() => Widget.Find<CombinationResultScreen>().Show(item, OptionCountOf(made)), item),
        ItemEnhanceMail { Attachment.ItemUsable: { } item } enhanced =>
            Workshop(() => Widget.Find<EnhancementResultScreen>().Show(enhanced), item),
        CustomCraftMail { Equipment: { } item } => Workshop(() => Widget.Find<CustomCraftResultScreen>().Show(item), item),
        CombinationMail or ItemEnhanceMail or CustomCraftMail or GrindingMail or MaterialCraftMail => News(MailPopup.MailTabState.Workshop),

        OrderBuyerMail order =>
            Market(async read => ShowBought(await Ordered(order), read), async () => [.. Lines(await Ordered(order), isPurchased: true)]),
        OrderExpirationMail or CancelOrderMail => Market(AskBack, async () => [.. Lines(await Ordered((OrderMail)mail))]),
        OrderSellerMail order => Market(Paid, async () => [.. Lines(await Ordered(order))]),
        ProductBuyerMail { Product: FavProduct product } => Market(
            Shown(read => Widget.Find<BuyFungibleAssetInformationPopup>().Show(product.Asset, read)),
            Now(Line(product.Asset, isPurchased: true))),
        ProductBuyerMail { Product: ItemProduct product } =>
            Market(Shown(read => ShowBought(InBag(product), read)), AtHand([.. Lines(InBag(product), isPurchased: true)])),
        ProductCancelMail { Product: FavProduct product } => Market(AskBack, Now(Line(product.Asset, isPurchased: true))),
        ProductCancelMail { Product: ItemProduct product } => Market(AskBack, AtHand([.. Lines(InBag(product), isPurchased: true)])),
        ProductSellerMail => Market(Paid),

        UnloadFromMyGaragesRecipientMail parcel => Parcel("UnloadFromMyGaragesRecipientMail", ContentOf(parcel)),
        ClaimItemsMail parcel => Parcel("ClaimItemsMail", ContentOf(parcel)),
        PatrolRewardMail patrol => Patrol([.. ContentOf(patrol).Select(reward => reward with { IsPurchased = true })]),
        MonsterCollectionMail { Attachment: MonsterCollectionResult result } =>
            new(MailPopup.MailTabState.System, Shown(read => Widget.Find<MonsterCollectionRewardsPopup>().Pop(result.Rewards, read))),
        _ => News(mail.MailType is MailType.Auction ? MailPopup.MailTabState.Market : MailPopup.MailTabState.System),
    };

    /// <summary>The block that has brought the letter, or made its content ready.</summary>
    public static long ReadyAt(Mail mail) => Math.Max(mail.BlockIndex, mail.RequiredBlockIndex);

    /// <summary>The id of a single piece in the bag. Pieces that a parcel promises are not there yet, and have one id all.</summary>
    public static Guid? PieceInBag(MailReward reward) =>
        reward.ItemBase is INonFungibleItem { NonFungibleId: var id }
        && States.Instance.CurrentAvatarState!.Inventory.HasNonFungibleItem(id)
            ? id
            : null;

    /// <summary>What stands above the content of letters: the player may have had all of it before he opened them.</summary>
    public static string TitleOf(IEnumerable<MailReward> rewards) =>
        rewards.All(reward => reward.IsPurchased || PieceInBag(reward) is not null) ? "UI_QUEST_REWARD_IN_BAG" : "UI_ALL_RECEIVED";

    private static MailKind News(MailPopup.MailTabState tab) => new(tab, Shown(read => read()));

    private static MailKind Workshop(System.Action show, ItemBase item) => new(
        MailPopup.MailTabState.Workshop,
        Shown(read =>
        {
            read();
            show();
        }),
        AtHand(new MailReward(item, 1)),
        new(item, 1));

    private static MailKind Market(Func<System.Action, Task> open, Func<Task<IEnumerable<MailReward>>>? take = null) =>
        new(MailPopup.MailTabState.Market, open, take);

    private static MailKind Parcel(string name, MailReward[] content) => Market(
        Shown(read =>
        {
            Analyzer.Track($"Vantor/MailBox/{name}/ReceiveButton/Click");
            Unpack(content, read);
        }),
        Now(content)) with { Picture = content.FirstOrDefault() };

    private static MailKind Patrol(MailReward[] content) => new(
        MailPopup.MailTabState.Market, Shown(read => Unpack(content, read)), Picture: content.FirstOrDefault(), Told: content);

    /// <summary>Materials are counted; of anything else one piece stands for all.</summary>
    private static void Unpack(MailReward[] content, System.Action read)
    {
        read();
        Widget.Find<MailRewardScreen>().Show(
            [.. content.Select(reward => reward.ItemBase is null or Material ? reward : reward with { Count = 1 })], TitleOf(content));
    }

    private static Func<System.Action, Task> Shown(Action<System.Action> open) => read =>
    {
        open(read);
        return Task.CompletedTask;
    };

    private static Func<Task<IEnumerable<MailReward>>> Now(params IEnumerable<MailReward> rewards) => () => Task.FromResult(rewards);

    /// <summary>Leaves out what the hero cannot use now: the smith may have it in the fire, or have used it up.</summary>
    private static Func<Task<IEnumerable<MailReward>>> AtHand(params IEnumerable<MailReward> rewards) =>
        Now(rewards.Where(reward => reward.ItemBase is not INonFungibleItem { NonFungibleId: var id }
            || States.Instance.CurrentAvatarState!.Inventory.Items.Any(entry => !entry.Locked
                && entry.ItemBase is INonFungibleItem own && own.NonFungibleId == id && own.RequiredBlockIndex <= Agent.BlockIndex)));

    /// <summary>A sale: the money is on the account already. It is read in turn, lest an older purse is shown.</summary>
    private static async Task Paid(System.Action read)
    {
        read();
        var account = States.Instance.AgentState!.Address;
        var gold = ActionRenderHandler.Instance.GoldCurrency;
        await ActionRenderHandler.Instance.InTurn(() => LocalLayerModifier.ReadAgentGoldAsync(account, gold * 1));
    }

    /// <summary>An offer that was taken back: the things are in the bag again.</summary>
    private static Task AskBack(System.Action read)
    {
        Widget.Find<OneButtonSystem>().Show(L10nManager.Localize("UI_SELL_CANCEL_INFO"), L10nManager.Localize("UI_YES"), read);
        return Task.CompletedTask;
    }

    private static void ShowBought((ItemBase Item, int Count)? bought, System.Action read)
    {
        if (bought is { } thing)
        {
            Widget.Find<BuyItemInformationPopup>().Pop(thing.Item, thing.Count, read);
        }
        else
        {
            read(); // a thing that is gone cannot be shown, but its letter must not stay sealed for ever
        }
    }

    private static async Task<(ItemBase Item, int Count)?> Ordered(OrderMail mail) =>
        await Agent.GetOrderedItemAsync(mail.OrderId) is { } item
            ? (item, await Agent.GetOrderAsync(mail.OrderId) is LibZq.Model.Order.FungibleOrder order ? order.ItemCount : 1)
            : null;

    /// <summary>The thing as it lies in the bag; null when the player has sold or used it meanwhile.</summary>
    private static (ItemBase Item, int Count)? InBag(ItemProduct product) => States.Instance.CurrentAvatarState!.Inventory.Items
        .Select(entry => entry.ItemBase)
        .FirstOrDefault(item => item is ITradableItem tradable && tradable.TradableId == product.TradableItem.TradableId) is { } item
            ? (item, product.ItemCount)
            : null;

    private static IEnumerable<MailReward> Lines((ItemBase Item, int Count)? thing, bool isPurchased = false) =>
        thing is { } known ? [new(known.Item, known.Count, isPurchased)] : [];

    private static MailReward Line(FungibleAssetValue asset, bool isPurchased = false) => new(asset, asset.MajorUnit, isPurchased);

    private static MailReward[] ContentOf(RewardMail mail) =>
        [.. mail.FungibleAssetValues.Select(asset => Line(asset)), .. mail.Items.SelectMany(item => Things(item.id, item.count))];

    private static MailReward[] ContentOf(UnloadFromMyGaragesRecipientMail mail) =>
    [
        // What friends bring is in the purse before its letter is opened.
        .. (mail.FungibleAssetValues ?? []).Select(entry => Line(entry.value, isPurchased: mail.Memo == "friend")),
        .. (mail.FungibleIdAndCounts ?? []).SelectMany(entry => Things(
            Tables.MaterialItemSheet.Values.FirstOrDefault(row => row.ItemId.Equals(entry.fungibleId))?.Id ?? 0, entry.count)),
    ];

    private static IEnumerable<MailReward> Things(int id, int count)
    {
        if (Tables.MaterialItemSheet.TryGetValue(id, out var material))
        {
            return [new(ItemFactory.CreateMaterial(material), count)];
        }

        if (Tables.ItemSheet.TryGetValue(id, out var row))
        {
            return [new(ItemFactory.CreateItem(row, new Libzarn.Action.Random(0)), count)];
        }

        QmDebug.LogWarning($"Not found material sheet row. {id}");
        return [];
    }

    private static int? OptionCountOf(AttachmentActionResult made) =>
        made is CombinationConsumable5.ResultModel { SubRecipeId: { } id }
            && Tables.EquipmentItemSubRecipeSheetV2.TryGetValue(id, out var recipe)
            ? recipe.Options.Count
            : null;
}
