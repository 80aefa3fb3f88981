/*
 * Lists the filters for goods and translates them into item kinds, stats and display names. The
 * translations lean on the enum itself: some parse a member's name as an ItemSubType, and the food
 * filters are turned into stats by their distance from the first. Renaming or moving a member can
 * therefore break them without a compiler error. Going the other way, a currency is sorted into a
 * filter by its ticker.
 */
namespace Velmora.Lookup;

using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Stat;
using static ItemSubTypeFilter;
using ItemSubType = Velmora.Model.Item.ItemSubType;

/// <summary>The kinds by which goods are looked through.</summary>
public enum ItemSubTypeFilter
{
    All,
    Weapon,
    Armor,
    Belt,
    Necklace,
    Ring,
    /// <summary>
    /// The six food filters must stay together and in the order of the stats from StatType.HP on,
    /// because they are tested as a range and converted by offset.
    /// </summary>
    Food_HP,
    Food_ATK,
    Food_DEF,
    Food_CRI,
    Food_HIT,
    Food_SPD,
    /// <summary>
    /// TypeToString parses this name as an ItemSubType, as it does for other members without an arm
    /// of their own; a name unknown there would throw.
    /// </summary>
    FullCostume,
    HairCostume,
    EarCostume,
    EyeCostume,
    TailCostume,
    Title,
    Hourglass,
    ApStone,
    RuneStone,
    PetSoulStone,
    Materials,
    /// <summary>
    /// This member and the next three name whole groups; they are not among the offered Filters.
    /// </summary>
    Equipment,
    Food,
    Costume,
    Stones,
    Scroll,
    Circle,
    NormalMaterial,
}

public static class ItemSubTypeFilterExtension
{
    /// <summary>The filters that are offered, in order.</summary>
    public static IReadOnlyList<ItemSubTypeFilter> Filters { get; } =
    [
        All, Weapon, Armor, Belt, Necklace, Ring, Food_HP, Food_ATK, Food_CRI, Food_DEF, Food_SPD, Food_HIT,
        FullCostume, Title, Hourglass, ApStone, Circle, Scroll, NormalMaterial, RuneStone, PetSoulStone,
    ];

    /// <summary>
    /// The name of a filter. Food is named after the stat that it raises; with useSell, where other kinds stand beside it, the word for
    /// food follows.
    /// </summary>
    public static string TypeToString(this ItemSubTypeFilter type, bool useSell = false) => type switch
    {
        All => L10nManager.Localize("ALL"),
        Materials => L10nManager.Localize("UI_MATERIALS"),
        Equipment => L10nManager.Localize("UI_EQUIPMENTS"),
        Costume => L10nManager.Localize("UI_COSTUME"),
        RuneStone => L10nManager.Localize("UI_RUNE_STONES"),
        PetSoulStone => L10nManager.Localize("UI_SOUL_STONES"),
        Stones => nameof(Stones),
        _ when type.ToItemStatType() is not StatType.NONE and var stat =>
            $"{stat}" + (useSell ? $" {ItemSubType.Food.GetLocalizedString()}" : string.Empty),
        _ => Enum.Parse<ItemSubType>($"{type}").GetLocalizedString(),
    };

    /// <summary>What has no kind of its own counts as a weapon.</summary>
    public static ItemSubType ToItemSubType(this ItemSubTypeFilter type) => type switch
    {
        Armor or Belt or Necklace or Ring or Title or ApStone or Scroll or Circle or NormalMaterial => Enum.Parse<ItemSubType>($"{type}"),
        Food or (>= Food_HP and <= Food_SPD) => ItemSubType.Food,
        FullCostume or Costume => ItemSubType.FullCostume,
        Hourglass or Materials => ItemSubType.Hourglass,
        _ => ItemSubType.Weapon,
    };

    /// <summary>
    /// The distance from Food_HP is added to StatType.HP: Food_CRI stands three places on, so it
    /// gives the stat three after HP. Filters outside the range give NONE, which TypeToString uses
    /// to tell food from the rest.
    /// </summary>
    public static StatType ToItemStatType(this ItemSubTypeFilter type) =>
        type is >= Food_HP and <= Food_SPD ? StatType.HP + (type - Food_HP) : StatType.NONE;

    /// <summary>
    /// Runes are asked first, then the soul stones of each pet; a ticker that neither knows counts
    /// as Stones.
    /// </summary>
    public static ItemSubTypeFilter GetItemSubTypeFilter(this FungibleAssetValue asset) =>
        RuneFrontHelper.TryGetRuneData(asset.Currency.Ticker, out _) ? RuneStone
        : TableSheets.Instance.PetSheet.Values.Any(pet => pet.SoulStoneTicker == asset.Currency.Ticker) ? PetSoulStone
        : Stones;

    public static bool IsEquipment(this ItemSubType type) =>
        type is ItemSubType.Weapon or ItemSubType.Armor or ItemSubType.Belt or ItemSubType.Necklace or ItemSubType.Ring;
}
