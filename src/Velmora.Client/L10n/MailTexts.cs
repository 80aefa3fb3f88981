namespace Velmora.L10n;

using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.UI.Model;

/// <summary>What a letter says in one line.</summary>
public static class MailTexts
{
    /// <summary>How many things a letter names on its sheet.</summary>
    private const int MostNames = 3;

    /// <summary>Letters about old orders first ask the chain what was traded.</summary>
    public static async Task<string> ToInfo(this Mail mail, int mostNames = MostNames) => mail switch
    {
        CombinationMail craft => L10nManager.Localize(
            craft.Attachment is CombinationConsumable5.ResultModel made && made.IsPerfect()
                ? "UI_COMBINATION_NOTIFY_FORMAT_GREATER"
                : "UI_COMBINATION_NOTIFY_FORMAT",
            NameOf(craft.Attachment)),
        MaterialCraftMail craft => L10nManager.Localize(
            "UI_COMBINATION_NOTIFY_FORMAT", $"{L10nManager.LocalizeItemName(craft.ItemId)} × {craft.ItemCount.ToCurrencyNotation()}"),
        CustomCraftMail craft => L10nManager.Localize("UI_CUSTOM_CRAFT_MAIL_FORMAT", craft.Equipment.GetLocalizedNonColoredName()),
        ItemEnhanceMail enhance => L10nManager.Localize(
            enhance.Attachment is ItemEnhancement13.ResultModel result && !result.HasRisen()
                ? "NOTIFICATION_ITEM_ENHANCEMENT_CLOSER"
                : "UI_ITEM_ENHANCEMENT_MAIL_FORMAT",
            NameOf(enhance.Attachment)),
        OrderBuyerMail order => L10nManager.Localize("UI_BUYER_MAIL_FORMAT", await NameOf(order)),
        OrderSellerMail order => L10nManager.Localize("UI_SELLER_MAIL_FORMAT", (await ProceedsOf(order)).ToPrice(), await NameOf(order)),
        OrderExpirationMail order => L10nManager.Localize("UI_SELL_EXPIRATION_MAIL_FORMAT", await NameOf(order)),
        CancelOrderMail order => L10nManager.Localize("UI_SELL_CANCEL_MAIL_FORMAT", await NameOf(order)),
        BuyerMail trade => L10nManager.Localize("UI_BUYER_MAIL_FORMAT", NameOf(trade.Attachment)),
        SellerMail trade =>
            L10nManager.Localize("UI_SELLER_MAIL_FORMAT", ((Buy7.SellerResult)trade.Attachment).Gold.ToPrice(), NameOf(trade.Attachment)),
        SellCancelMail trade => L10nManager.Localize("UI_SELL_CANCEL_MAIL_FORMAT", NameOf(trade.Attachment)),
        ProductBuyerMail trade => L10nManager.Localize("UI_BUYER_MAIL_FORMAT", NameOf(trade.Product)),
        ProductSellerMail { Product: { Price: var price } sold } =>
            L10nManager.Localize("UI_SELLER_MAIL_FORMAT", (price - Buy.GetTax(price)).ToPrice(), NameOf(sold)),
        ProductSellerMail => L10nManager.Localize("UI_SELLER_MAIL_FORMAT", "?", "?"),
        ProductCancelMail trade => L10nManager.Localize("UI_SELL_CANCEL_MAIL_FORMAT", NameOf(trade.Product)),
        DailyRewardMail => L10nManager.Localize("UI_DAILY_REWARD_MAIL_FORMAT"),
        MonsterCollectionMail => L10nManager.Localize("UI_MONSTER_COLLECTION_MAIL_FORMAT"),
        GrindingMail grinding => L10nManager.Localize(
            grinding.RewardMaterialCount > 0 ? "UI_GRINDING_CRYSTALMAIL_FORMAT" : "UI_GRINDING_MAIL_FORMAT",
            $"{grinding.Asset.ToAmount()} {L10nManager.Localize("UI_CRYSTALS")}", grinding.RewardMaterialCount.Parted()),
        AdventureBossRaffleWinnerMail raffle =>
            L10nManager.Localize("UI_ADVENTURE_BOSS_WINNER_MAIL_FORMAT", raffle.Season, raffle.Reward.ToPrice()),
        RaidRewardMail raid => L10nManager.Localize(
            "UI_RAID_SEASON_REWARD_MAIL_FORMAT", raid.RaidId, LocalizationExtensions.GetLocalizedFavName(raid.CurrencyName),
            raid.Amount.Parted()),
        PatrolRewardMail parcel => L10nManager.Localize(
            "UI_PATROL_MAIL_FORMAT",
            ListOf(parcel.FungibleAssetValues, parcel.Items.Select(entry => ((int?)entry.id, entry.count)), mostNames)),
        WorldBossRewardMail => L10nManager.Localize("NOTIFICATION_WORLDBOSS_REWARD_CLAIMED"),
        UnloadFromMyGaragesRecipientMail parcel => TextOf(parcel.Memo, GetCellContentsForException(parcel, mostNames)),
        ClaimItemsMail { Memo: { } memo } when memo.Contains("patrol", StringComparison.Ordinal)
            && !memo.Contains("season_pass", StringComparison.Ordinal)
            && !memo.Contains("world boss", StringComparison.Ordinal) => L10nManager.Localize("NOTIFICATION_PATROL_REWARD_CLAIMED"),
        ClaimItemsMail parcel => TextOf(parcel.Memo, GetCellContentsForException(parcel, mostNames)),
        _ => throw new NotSupportedException($"Given mail[{mail}] doesn't support {nameof(ToInfo)}() method."),
    };

    /// <summary>Whether the piece has gained a level: it may only have come closer to the next one.</summary>
    public static bool HasRisen(this ItemEnhancement13.ResultModel enhanced) =>
        enhanced is not { PreItemUsable: Equipment before, ItemUsable: Equipment after } || after.Level > before.Level;

    /// <summary>Whether the piece has all options of its recipe.</summary>
    public static bool IsPerfect(this CombinationConsumable5.ResultModel made) =>
        made is { ItemUsable: Equipment equipment, SubRecipeId: { } id }
        && TableSheets.Instance.EquipmentItemSubRecipeSheetV2.TryGetValue(id, out var recipe)
        && equipment.OptionCountFromCombination == recipe.Options.Count;

    /// <summary>Lists what came with a parcel.</summary>
    public static string GetCellContentsForException(UnloadFromMyGaragesRecipientMail mail, int mostNames = MostNames) => ListOf(
        mail.FungibleAssetValues?.Select(entry => entry.value) ?? [],
        mail.FungibleIdAndCounts?.Select(entry =>
            (TableSheets.Instance.MaterialItemSheet.Values.FirstOrDefault(row => row.ItemId.Equals(entry.fungibleId))?.Id, entry.count))
            ?? [],
        mostNames);

    /// <inheritdoc cref="GetCellContentsForException(UnloadFromMyGaragesRecipientMail, int)"/>
    public static string GetCellContentsForException(ClaimItemsMail mail, int mostNames = MostNames) =>
        ListOf(mail.FungibleAssetValues, mail.Items.Select(entry => ((int?)entry.id, entry.count)), mostNames);

    /// <summary>Services write into the memo why they send something.</summary>
    private static string TextOf(string? memo, string list) => memo switch
    {
        not null when memo.Contains("world boss", StringComparison.Ordinal) => L10nManager.Localize("UI_WORLDBOSS_MAIL_PRETEXT") + list,
        not null when memo.Contains("season_pass", StringComparison.Ordinal) => L10nManager.Localize(
            memo.Contains("\"t\": \"auto\"", StringComparison.Ordinal)
                ? "MAIL_UNLOAD_FROM_MY_GARAGES_SEASON_PASS_ENDED"
                : "MAIL_UNLOAD_FROM_MY_GARAGES_SEASON_PASS"),
        "friend" => L10nManager.Localize("UI_FRIEND_MAIL_FORMAT", list),
        _ => L10nManager.Localize("UI_RECEIVED", list),
    };

    private static string ListOf(IEnumerable<FungibleAssetValue> assets, IEnumerable<(int? Id, int Count)> items, int mostNames)
    {
        var names = assets.Select(asset => $"{NameOf(asset.Currency.Ticker)} × {asset.ToAmount()}").ToList();
        foreach (var (id, count) in items)
        {
            if (id is { } known && TableSheets.Instance.ItemSheet.TryGetValue(known, out var row))
            {
                names.Add($"{row.ToItem().GetLocalizedNonColoredName()} × {count.ToCurrencyNotation()}");
            }
            else
            {
                QmDebug.LogWarning($"Not found material sheet row. {id}");
            }
        }

        return string.Join(", ", names.Take(mostNames)) + (names.Count > mostNames ? " ..." : string.Empty);
    }

    /// <summary>Stones are called like the pet or the rune that they feed; beside other things it is said that they are stones.</summary>
    private static string NameOf(string ticker)
    {
        var name = LocalizationExtensions.GetLocalizedFavName(ticker);
        return LocalizationExtensions.GetLocalizedStones(ticker) is { Length: > 0 } stones ? $"{stones} ({name})" : name;
    }

    private static string NameOf(AttachmentActionResult attachment) =>
        ((ItemBase?)attachment.ItemUsable ?? attachment.Costume ?? (ItemBase?)attachment.TradableFungibleItem)?.GetPlainNameWithLevel()
            ?? L10nManager.Localize("UI_MAIL");

    private static Task<string> NameOf(OrderMail mail) =>
        Game.Instance.Agent.GetItemNameByOrderIdAsync(mail.OrderId, isNonColored: true);

    private static async Task<FungibleAssetValue> ProceedsOf(OrderMail mail) =>
        await Game.Instance.Agent.GetOrderAsync(mail.OrderId) is { } order ? order.Price - order.GetTax() : default;

    private static string NameOf(Product? product) => product switch
    {
        FavProduct fav => $"{fav.Asset.GetLocalizedName()} × {fav.Asset.ToAmount()}",
        ItemProduct { ItemCount: > 1 } items =>
            $"{((ItemBase)items.TradableItem).GetLocalizedName()} × {items.ItemCount.ToCurrencyNotation()}",
        ItemProduct item => ((ItemBase)item.TradableItem).GetLocalizedName(),
        _ => L10nManager.Localize("UI_MAIL"),
    };
}
