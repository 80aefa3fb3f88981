/*
 * Weighs stats, items and whole characters into a single number. GetStatCP gives the weight of one
 * stat, GetStatsCP adds up a set of them, and the GetCP overloads and TotalCP build on these for
 * items and characters. Sums are made in decimal and cut to a long by DecimalToLong, item by item
 * and again for the total, so the places where rounding happens are part of the result. CRI, DRR
 * and CDMG also scale with the character's level; where items are weighed, that level is 1.
 */
namespace Velmora.Battle;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>Combat power: one number for how strong a character or an item is. Records of the chain hold it.</summary>
public static class CPHelper
{
    public static decimal GetCPOfHP(decimal value) => value * 0.7m;

    public static decimal GetCPOfATK(decimal value) => value * 10.5m;

    public static decimal GetCPOfDEF(decimal value) => value * 10.5m;

    public static decimal GetCPOfCRI(decimal value, int characterLevel) => value * characterLevel * 20m;

    public static decimal GetCPOfHIT(decimal value) => value * 2.3m;

    public static decimal GetCPOfSPD(decimal value) => value * 3m;

    public static decimal GetCPOfDRV(decimal value) => value * 10.5m;

    public static decimal GetCPOfDRR(decimal value, int characterLevel) => value * characterLevel * 20m;

    public static decimal GetCPOfCDMG(decimal value, int characterLevel) => value * characterLevel * 3m;

    public static decimal GetCPOfArmorPenetration(decimal value) => value * 5m;

    public static decimal GetCPOfThorn(decimal value) => value * 1m;

    /// <summary>
    /// At level 10, 20 CRI count 20 * 10 * 20 = 4000, while 20 ATK count 210 at any level. NONE
    /// counts nothing, and a type without a weight throws, so a new stat needs a case here.
    /// </summary>
    public static decimal GetStatCP(StatType statType, decimal statValue, int characterLevel) => statType switch
    {
        StatType.NONE => 0,
        StatType.HP => GetCPOfHP(statValue),
        StatType.ATK => GetCPOfATK(statValue),
        StatType.DEF => GetCPOfDEF(statValue),
        StatType.CRI => GetCPOfCRI(statValue, characterLevel),
        StatType.HIT => GetCPOfHIT(statValue),
        StatType.SPD => GetCPOfSPD(statValue),
        StatType.DRV => GetCPOfDRV(statValue),
        StatType.DRR => GetCPOfDRR(statValue, characterLevel),
        StatType.CDMG => GetCPOfCDMG(statValue, characterLevel),
        StatType.ArmorPenetration => GetCPOfArmorPenetration(statValue),
        StatType.Thorn => GetCPOfThorn(statValue),
        _ => throw new ArgumentOutOfRangeException(),
    };

    public static decimal GetStatsCP(IStats stats, int characterLevel) =>
        stats.GetStats(ignoreZero: true).Sum(stat => GetStatCP(stat.StatType, stat.Value, characterLevel));

    /// <summary>
    /// Two skills count as much as five: the bonus stops growing at 1.35.
    /// </summary>
    public static decimal GetSkillsMultiplier(int skillsCount) => skillsCount switch
    {
        0 => 1m,
        1 => 1.15m,
        _ => 1.35m,
    };

    /// <summary>Items count as if a character of level 1 wore them.</summary>
    public static long GetCP(ItemUsable itemUsable) => DecimalToLong(
        GetStatsCP(itemUsable.StatsMap, 1) * GetSkillsMultiplier(itemUsable.Skills.Count + itemUsable.BuffSkills.Count));

    /// <summary>
    /// Adds up the rows of the sheet that carry this costume's id, as a costume may have several.
    /// </summary>
    public static long GetCP(Costume costume, CostumeStatSheet sheet)
    {
        var stats = new StatsMap();
        foreach (var row in sheet.OrderedList!.Where(row => row.CostumeId == costume.Id))
        {
            stats.AddStatValue(row.StatType, row.Stat);
        }

        return DecimalToLong(GetStatsCP(stats, 1));
    }

    /// <summary>
    /// Null and other kinds of item give 0. The patterns narrow the type, so the calls reach the
    /// overloads for ItemUsable and Costume and not this method again.
    /// </summary>
    public static long GetCP(INonFungibleItem? tradableItem, CostumeStatSheet sheet) => tradableItem switch
    {
        ItemUsable itemUsable => GetCP(itemUsable),
        Costume costume => GetCP(costume, sheet),
        _ => 0,
    };

    /// <summary>
    /// Counts the character's own stats at its level plus the equipment it wears. Costumes are left
    /// out here; GetCPV2 adds them.
    /// </summary>
    public static long GetCP(AvatarState avatarState, CharacterSheet characterSheet)
    {
        if (!characterSheet.TryGetValue(avatarState.CharacterId, out var row))
        {
            throw new SheetRowNotFoundException(nameof(CharacterSheet), avatarState.CharacterId);
        }

        var level = avatarState.Level;
        return DecimalToLong(
            GetStatsCP(row.ToStats(level), level) +
            avatarState.Inventory.Equipments.Where(equipment => equipment.Equipped).Sum(GetCP));
    }

    public static long GetCPV2(AvatarState avatarState, CharacterSheet characterSheet, CostumeStatSheet costumeStatSheet) => DecimalToLong(
        GetCP(avatarState, characterSheet) +
        avatarState.Inventory.Costumes.Where(costume => costume.Equipped).Sum(costume => GetCP(costume, costumeStatSheet)));

    /// <summary>
    /// Unlike GetCP for an avatar, this does not look at Equipped: whatever the caller passes in is
    /// counted.
    /// </summary>
    public static long TotalCP(
        IReadOnlyCollection<Equipment> equipments,
        IReadOnlyCollection<Costume> costumes,
        IReadOnlyCollection<RuneOptionSheet.Row.RuneOptionInfo> runeOptions,
        int level,
        CharacterSheet.Row row,
        CostumeStatSheet costumeStatSheet,
        List<StatModifier> collectionStatModifiers,
        int runeLevelBonus)
    {
        var levelCp = GetStatsCP(row.ToStats(level), level);
        var collectionCp = 0m;
        // Collection modifiers can depend on other stats, so the full set is configured first and
        // then only the collection's share is read and weighed, at level 1.
        if (collectionStatModifiers.Count > 0)
        {
            var stats = new CharacterStats(row, level);
            stats.ConfigureStats(equipments, costumes, runeOptions, costumeStatSheet, collectionStatModifiers, runeLevelBonus);
            collectionCp = stats.CollectionStats.GetStats().Sum(stat => GetStatCP(stat.StatType, stat.Value, 1));
        }

        // Only the extra from the level bonus is counted here, since option.Cp is added separately
        // below. A base value of 1000 with a bonus of 5000 gives 1000 * 5000 / 100000 = 50; as ATK
        // that is 525.
        var runeStatCp = runeOptions
            .SelectMany(option => option.Stats)
            .Sum(option => GetStatCP(option.Stat.StatType, option.Stat.BaseValue * runeLevelBonus / 100000m, 1));
        return DecimalToLong(
            levelCp +
            equipments.Sum(GetCP) +
            costumes.Sum(costume => GetCP(costume, costumeStatSheet)) +
            runeOptions.Sum(option => option.Cp) +
            runeStatCp +
            collectionCp);
    }

    /// <summary>How much of a stat makes that much combat power.</summary>
    public static decimal ConvertCpToStat(StatType statType, decimal cp, int characterLevel) => statType switch
    {
        StatType.HP => cp / 0.7m,
        StatType.ATK or StatType.DEF or StatType.DRV => cp / 10.5m,
        StatType.CRI or StatType.DRR => cp / characterLevel / 20m,
        StatType.HIT => cp / 2.3m,
        StatType.SPD => cp / 3m,
        StatType.CDMG => cp / characterLevel / 3m,
        StatType.ArmorPenetration => cp / 5m,
        StatType.Thorn => cp,
        _ => 0,
    };

    /// <summary>
    /// Drops the fraction, so 70.9 becomes 70, and caps at long.MaxValue. There is no such cap
    /// downwards: a value below long.MinValue makes the cast throw.
    /// </summary>
    public static long DecimalToLong(decimal value) => value > long.MaxValue ? long.MaxValue : (long)value;
}
