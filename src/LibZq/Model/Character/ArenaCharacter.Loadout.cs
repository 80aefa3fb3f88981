/*
 * Turns a player's digest and the tables into what an arena fighter starts with: stats, elemental
 * types and skills. The static methods serve the constructor before the fighter is complete,
 * whereas the rune methods read the power of a skill from Stats and so have to run once the stats
 * are set.
 */
namespace Velmora.Model;

using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData;

public partial class ArenaCharacter
{
    /// <summary>What a costume changes; false when that is nothing.</summary>
    public static bool TryGetStats(CostumeStatSheet costumeStatSheet, int itemId, out List<StatModifier> statModifiers)
    {
        statModifiers = [.. CharacterStats.ModifiersOf(itemId, costumeStatSheet)];
        return statModifiers.Count > 0;
    }

    /// <summary>
    /// The first item of the sub type decides; without one the type is Normal.
    /// </summary>
    public static ElementalType GetElementalType(IEnumerable<Equipment> equipments, ItemSubType itemSubType) =>
        equipments.FirstOrDefault(equipment => equipment.ItemSubType == itemSubType)?.ElementalType ?? ElementalType.Normal;

    /// <summary>The hit points are multiplied from the first layer on, whatever comes later.</summary>
    public static CharacterStats GetStat(
        ArenaPlayerDigest digest,
        CharacterSheet.Row characterRow,
        EquipmentItemSetEffectSheet equipmentItemSetEffectSheet,
        CostumeStatSheet costumeStatSheet,
        long? hpModifier)
    {
        var stats = new CharacterStats(characterRow, digest.Level) { IsArenaCharacter = true };
        // Null keeps the value that CharacterStats has by itself, which is how the older
        // constructor calls this.
        stats.HpIncreasingModifier = hpModifier ?? stats.HpIncreasingModifier;
        stats.SetEquipments(digest.Equipments, equipmentItemSetEffectSheet);
        stats.SetCostumeStat(digest.Costumes, costumeStatSheet);
        return stats;
    }

    public static ArenaSkills GetSkills(List<Equipment> equipments, SkillSheet skillSheet)
    {
        var skills = new ArenaSkills
        {
            SkillFactory.GetForArena(SkillRow(skillSheet, GameConfig.DefaultAttackId), 0, 100, 0, StatType.NONE),
        };
        // The default attack comes first, then the attack skills of all items, then the buff
        // skills of all items. Keep that order, since a random choice among the skills may depend
        // on it.
        foreach (var skill in equipments.SelectMany(equipment => equipment.Skills)
            .Concat(equipments.SelectMany(equipment => equipment.BuffSkills)))
        {
            skills.Add(SkillFactory.GetForArena(
                skill.SkillRow, skill.Power, skill.Chance, skill.StatPowerRatio, skill.ReferencedStatType));
        }

        return skills;
    }

    /// <summary>
    /// The power is computed at the time of the call, so later changes to the stats do not reach
    /// skills that were already added.
    /// </summary>
    public void SetRuneSkills(List<RuneState> runes, RuneOptionSheet runeOptionSheet, SkillSheet skillSheet)
    {
        foreach (var option in runeOptionSheet.OptionsOf(runes))
        {
            AddRuneSkill(option, skillSheet, RuneHelper.GetSkillPower(option, Stats), isCustom: true);
        }
    }

    private void AddRuneSkill(RuneOptionSheet.Row.RuneOptionInfo option, SkillSheet skillSheet, long power, bool isCustom)
    {
        // An id of 0 means that the option brings no skill. An id that the sheet lacks is passed
        // over in the same way, and neither leaves an entry in the cooldown map.
        if (option.SkillId == 0 || !skillSheet.TryGetValue(option.SkillId, out var row))
        {
            return;
        }

        var skill = SkillFactory.GetForArena(row, power, option.SkillChance, 0, StatType.NONE);
        // With a custom field, the buffs of the skill take their duration and value from the rune
        // instead of the table: a power of 500 and a duration of 5 make buffs of 500 that last 5
        // turns.
        skill.CustomField = isCustom ? new SkillCustomField { BuffDuration = option.BuffDuration, BuffValue = power } : null;
        _runeSkills.Add(skill);
        // UseSkill reads this entry without a check, so it has to be written along with the skill.
        // Two options with one skill id share the cooldown of the later one.
        RuneSkillCooldownMap[option.SkillId] = option.SkillCooldown;
    }
}
