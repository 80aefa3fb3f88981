namespace Velmora.Lookup;

using System.Text;
using Velmora.Model;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using static System.FormattableString;
using ArenaSkill = Velmora.Model.BattleStatus.Arena.ArenaSkill;
using Buff = Velmora.Model.Buff.Buff;
using Skill = Velmora.Model.BattleStatus.Skill;

/// <summary>What happens in a battle, in words for those who build it.</summary>
public static class BattleTexts
{
    public static string GetProgressText(int index, int count) => $"(Event Count: {index}/{count})";

    public static void LogCharacterStats(this StringBuilder text, Fighter? character)
    {
        if (character is not null)
        {
            text.AppendLine(
                Invariant($"- HP: {character.CurrentHP}/{character.HP}, ATK: {character.ATK}, DEF: {character.DEF}"));
            text.AppendLine(Invariant($"- CRI: {character.CRI}, HIT: {character.HIT}, SPD: {character.SPD}"));
            text.AppendLine(Invariant($"- DRV: {character.DRV}, DRR: {character.DRR}, CDMG: {character.CDMG}"));
        }
    }

    public static void LogSkillInfos(this StringBuilder text, IEnumerable<Skill.SkillInfo>? infos)
    {
        foreach (var info in infos ?? [])
        {
            text.LogSkill(info.Target?.Id, info.Effect, info.Critical, info.SkillCategory, info.ElementalType, info.SkillTargetType);
        }
    }

    public static void LogArenaSkillInfos(this StringBuilder text, IEnumerable<ArenaSkill.ArenaSkillInfo>? infos)
    {
        foreach (var info in infos ?? [])
        {
            text.LogSkill(info.Target.Id, info.Effect, info.Critical, info.SkillCategory, info.ElementalType, info.SkillTargetType);
        }
    }

    public static void LogBuffInfos(this StringBuilder text, IEnumerable<Skill.SkillInfo>? infos)
    {
        foreach (var info in infos ?? [])
        {
            text.LogBuff(info.Buff, info.Target, info.Target?.Id, info.Affected);
        }
    }

    public static void LogArenaBuffInfos(this StringBuilder text, IEnumerable<ArenaSkill.ArenaSkillInfo>? infos)
    {
        foreach (var info in infos ?? [])
        {
            text.LogBuff(info.Buff, info.Target, info.Target.Id, info.Affected);
        }
    }

    /// <summary>The present value of a stat; 0 for what is none.</summary>
    public static long GetStatValue(this Fighter character, StatType statType) => statType switch
    {
        StatType.HP => character.HP,
        StatType.ATK => character.ATK,
        StatType.DEF => character.DEF,
        StatType.CRI => character.CRI,
        StatType.HIT => character.HIT,
        StatType.SPD => character.SPD,
        StatType.DRV => character.DRV,
        StatType.DRR => character.DRR,
        StatType.CDMG => character.CDMG,
        StatType.ArmorPenetration => character.ArmorPenetration,
        StatType.Thorn => character.Thorn,
        _ => 0,
    };

    private static void LogSkill(
        this StringBuilder text, Guid? target, long effect, bool critical, SkillCategory category, ElementalType element,
        SkillTargetType targetType)
    {
        text.AppendLine(Invariant($"- SkillInfo: target={target}, effect={effect}, critical={critical}"));
        text.AppendLine($"  - category: {category}, elemental: {element}, targetType: {targetType}");
    }

    private static void LogBuff(this StringBuilder text, Buff? buff, Fighter? target, Guid? targetId, bool affected)
    {
        if (buff is null)
        {
            return;
        }

        text.AppendLine($"- BuffInfo: target={targetId}, affected={affected}");
        text.AppendLine(
            Invariant($"  - buffId: {buff.BuffInfo.Id} (GroupId: {buff.BuffInfo.GroupId}, Duration: {buff.BuffInfo.Duration})"));
        switch (buff)
        {
            case StatBuff change:
                var modifier = change.GetModifier();
                text.AppendLine($"  - StatBuff: {modifier.StatType} {modifier}");
                if (target is not null)
                {
                    text.AppendLine(Invariant($"  - Target post-buff {modifier.StatType}: {target.GetStatValue(modifier.StatType)}"));
                }

                break;
            case ActionBuff:
                text.AppendLine($"  - ActionBuff: {buff.GetType().Name}");
                break;
        }
    }
}
