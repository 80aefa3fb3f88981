namespace Velmora.ViewData;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Lookup;
using Velmora.Model.Buff;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stat;
using Velmora.UI.Model;

/// <summary>Pictures by number, with something to show where there is none.</summary>
public static class SpriteHelper
{
    private const string
        Characters = "UI/Icons/Character/", BigCharacters = "UI/Icons/BigCharacter/", Items = "UI/Icons/Item/", Mails = "UI/Icons/Mail/";
    private const int AnyCreature = 201000;

    public static Sprite GetBigCharacterIcon(int characterId) => First($"{BigCharacters}{characterId}", $"{BigCharacters}{AnyCreature}");

    public static Sprite GetCharacterIcon(int characterId) => First($"{Characters}{characterId}", $"{Characters}{AnyCreature}");

    public static Sprite GetItemIcon(int itemId) => First($"{Items}{itemId}", $"{Items}100000");

    /// <summary>Titles of one grade share a sign.</summary>
    public static Sprite GetItemIcon(int itemId, ItemSubType itemSubType, int grade) => (itemSubType, grade) switch
    {
        (ItemSubType.Title, 6) => First($"{Items}{itemId}", $"{Items}49900040", $"{Items}100000"),
        (ItemSubType.Title, 7) => First($"{Items}{itemId}", $"{Items}49900049", $"{Items}100000"),
        _ => GetItemIcon(itemId),
    };

    /// <summary>A hero's own face; a full costume has another.</summary>
    internal static Sprite GetFace(HeroLook look) =>
        look.Armour / 100000 == 401 ? GetProfileIcon(look.Armour) : Assets.Load<Sprite>(PortraitPictures.Of(look))!;

    /// <summary>The face of a hero in that armour or costume.</summary>
    public static Sprite GetProfileIcon(int profileId) => First($"UI/Icons/Profile/{profileId}", "UI/Icons/Profile/10200000");

    public static Sprite GetItemBackground(int grade) => First($"UI/Textures/item_bg_{grade}", "UI/Textures/item_bg_1");

    public static Sprite GetBuffIcon(string? iconResource) =>
        First($"UI/Icons/Buff/{iconResource}", "UI/Icons/Buff/icon_buff_resurrection");

    public static Sprite GetBuffIcon(ActionBuffType state) => GetBuffIcon($"icon_buff_{state}");

    /// <summary>The sign of a value that falls or rises, with an arrow.</summary>
    public static Sprite GetBuffIcon(StatType stat, bool falls) => GetBuffIcon($"icon_buff_{stat}{(falls ? "_minus" : "_plus")}");

    public static Sprite GetIcon(this Buff buff) => buff switch
    {
        ActionBuff action => GetBuffIcon(action.RowData.ActionBuffType),
        StatBuff { BuffInfo.GroupId: Combatant.FrostBite } => GetBuffIcon("icon_buff_FrostBite"),
        StatBuff stat => GetBuffIcon(stat.RowData.StatType, stat.IsDebuff()),
        _ => GetBuffIcon("icon_buff_resurrection"),
    };

    public static Sprite GetFavIcon(string ticker) => First(
        $"UI/Icons/FungibleAssetValue/{ticker}", $"{Items}{Tickers.GetItemId(ticker)}", "UI/Icons/FungibleAssetValue/RUNE_ADVENTURER");

    /// <summary>The portrait of a story's speaker, by number.</summary>
    public static Sprite GetDialogPortrait(string npc) => First($"Images/npc/NPC_{npc}", "folk/pup");

    public static Sprite GetMailIcon(MailType mailType) => First(Mails + mailType switch
    {
        MailType.Workshop => "icon_mail_workshop",
        MailType.Auction => "icon_mail_auction",
        MailType.Grinding => "icon_mail_grind",
        MailType.CustomCraft => "icon_mail_custom_craft",
        _ => "icon_mail_system",
    });

    /// <summary>The picture of a letter that is no kind of its own; null for all others.</summary>
    public static Sprite? GetLocalMailIcon(Mail? mail) => mail is RaidRewardMail ? First($"{Mails}icon_mail_worldBoss") : null;

    private static Sprite First(params ReadOnlySpan<string> names)
    {
        foreach (var name in names)
        {
            if (Pictures.Find(name) is not null)
            {
                return Assets.Load<Sprite>(name)!;
            }
        }

        return Assets.Load<Sprite>("icon/help")!;
    }
}
