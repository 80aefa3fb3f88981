namespace Velmora.L10n;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;

/// <summary>What everything in the game is called, in the language of the player and the colour of its grade.</summary>
public static partial class LocalizationExtensions
{
    public static string GetLocalizedString(this ItemSubType type) => L10nManager.Localize($"ITEM_SUB_TYPE_{type}");

    public static string GetLocalizedString(this ItemType type) => L10nManager.Localize($"ITEM_TYPE_{type}");

    public static string GetLocalizedString(this TradeType type) => L10nManager.Localize($"TRADE_TYPE_{type}");

    public static string GetLocalizedString(this StatType type) => L10nManager.Localize($"STAT_TYPE_{type}");

    public static string GetLocalizedString(this ElementalType type) => L10nManager.Localize($"ELEMENTAL_TYPE_{type}".ToUpperInvariant());

    public static string GetLocalizedString(this SkillTargetType type) => L10nManager.Localize($"SKILL_TARGET_TYPE_{type}");

    public static string GetLocalizedString(this RuneType type) =>
        Enum.IsDefined(type) && type != 0 ? L10nManager.Localize($"RUNE_TYPE_{type}") : $"{type}";

    /// <summary>The name in Korean, whatever the player's language is.</summary>
    public static string GetRuneTypeName(this RuneType type) => type switch
    {
        RuneType.Skill => "스킬",
        RuneType.Stat => "스탯",
        _ => $"{type}",
    };

    public static string GetLocalizedString(this BattleConditionType type) => L10nManager.Localize($"BATTLE_CONDITION_TYPE_{type}");

    public static string GetLocalizedName(this SummonSheet.Row row) => L10nManager.Localize($"SUMMON_NAME_{row.GroupId}");

    /// <summary>The name of the group to which things of this type belong; empty for chests.</summary>
    public static string GetLocalizedItemSubTypeText(this ItemSubType type) => type switch
    {
        ItemSubType.Food or ItemSubType.ApStone => L10nManager.Localize("UI_CONSUMABLE"),
        ItemSubType.FullCostume or ItemSubType.HairCostume or ItemSubType.EarCostume or ItemSubType.EyeCostume or ItemSubType.TailCostume
            or ItemSubType.Title => L10nManager.Localize("UI_COSTUME"),
        ItemSubType.Weapon or ItemSubType.Armor or ItemSubType.Belt or ItemSubType.Necklace or ItemSubType.Ring or ItemSubType.Aura
            or ItemSubType.Grimoire => L10nManager.Localize($"UI_{type}".ToUpperInvariant()),
        ItemSubType.EquipmentMaterial or ItemSubType.FoodMaterial or ItemSubType.MonsterPart or ItemSubType.NormalMaterial
            or ItemSubType.Hourglass
            or ItemSubType.Scroll or ItemSubType.Circle => L10nManager.Localize("UI_MATERIAL"),
        _ => string.Empty,
    };

    public static string GetSubTypeText(this ItemBase item) => item.ItemSubType.GetLocalizedItemSubTypeText();

    public static string GetGradeText(this ItemBase item) => GradeText(Math.Max(item.Grade, 1));

    /// <summary>Grade and kind on one line.</summary>
    public static string GetLocalizedInformation(this ItemBase item) =>
        Coloured(item.Grade, $"{item.GetGradeText()}  |  {item.GetSubTypeText()}");

    public static string GetLocalizedInformation(this ItemSheet.Row row) =>
        Coloured(Math.Max(row.Grade, 1), $"{GradeText(Math.Max(row.Grade, 1))}  |  {row.ItemSubType.GetLocalizedItemSubTypeText()}");

    public static (Engine.Colour Colour, string Grade, string SubType) GetGradeData(this ItemSheet.Row row) =>
        (GetItemGradeColor(row.Grade), GradeText(Math.Max(row.Grade, 1)), row.ItemSubType.GetLocalizedItemSubTypeText());

    /// <summary>How many results of which grade are certain; none gives grade 0.</summary>
    public static (Engine.Colour Colour, string Grade, int Count) GetGradeData(this SummonSheet.Row row, int summonCount)
    {
        var boost = Lookup.SummonFrontHelper.FindGuaranteeBoost(row, Lookup.BoostScheduleFrontHelper.NextBlockIndex);
        var (isUsed, grade, count) = SummonHelper.GetGuaranteeSettings(row, summonCount, boost);
        return isUsed ? (GetItemGradeColor(grade), GradeText(grade), count) : (GetItemGradeColor(0), GradeText(0), 0);
    }

    /// <summary>"Open the land for 500 crystals?", in the money of an amount.</summary>
    public static string GetPaymentFormatText(this FungibleAssetValue asset, string usageMessage, BigInteger cost)
    {
        var key = asset.Currency == States.Instance.GoldBalanceState?.Gold.Currency ? "UI_QMZ"
            : asset.Currency == CrystalCalculator.CRYSTAL ? "UI_CRYSTALS"
            : null;
        if (key is null)
        {
            QmDebug.LogWarning($"This Currency is not defined in Zq! {asset.Currency}");
            return string.Empty;
        }

        return L10nManager.Localize("UI_CONFIRM_PAYMENT_CURRENCY_FORMAT", cost.Parted(), L10nManager.Localize(key), usageMessage);
    }

    internal static string GradeText(int grade) => L10nManager.Localize($"UI_ITEM_GRADE_{grade}");
}
