namespace Velmora.Model.Skill;

using Tagvex.Types;
using Velmora.Model.Buff;
using Velmora.Model.Stat;
using Velmora.Model.State;

/// <summary>What a fighter of a stage-type battle does on its turn.</summary>
public abstract class Skill(SkillValues values) : SkillBase(values), IState
{
    /// <summary>Does it, and tells what came of it, with copies of the fighters when the battle keeps a log.</summary>
    public abstract BattleStatus.Skill Use(
        CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter);

    public IValue Serialize()
    {
        var serialized = new List(SkillRow.Serialize(), Power.Serialize(), Chance.Serialize());
        return StatPowerRatio == 0 || ReferencedStatType is StatType.NONE
            ? serialized
            : serialized.Add(StatPowerRatio.Serialize()).Add(ReferencedStatType.Serialize());
    }

    /// <summary>Each buff tries its luck with each of its targets; a dispel may keep a debuff away.</summary>
    protected List<BattleStatus.Skill.SkillInfo> ProcessBuff(
        CharacterBase caster, int simulatorWaveTurn, IEnumerable<Buff> buffs, bool copyCharacter)
    {
        var infos = new List<BattleStatus.Skill.SkillInfo>();
        foreach (var buff in buffs)
        {
            foreach (var target in buff.GetTarget(caster))
            {
                if (!target.GetChance(buff.BuffInfo.Chance))
                {
                    continue;
                }

                var affected = !buff.IsDebuff() ||
                    target.Buffs.Find<Dispel>() is not { } dispel ||
                    !target.GetChance(dispel.BuffInfo.Chance);
                var dispelList = affected ? target.AddBuff(buff) : null;
                infos.Add(new BattleStatus.Skill.SkillInfo(
                    target.Id,
                    target.IsDead,
                    target.Thorn,
                    effect: 0,
                    critical: false,
                    SkillRow.SkillCategory,
                    simulatorWaveTurn,
                    targetType: SkillRow.SkillTargetType,
                    buff: buff,
                    target: target.CloneIf(copyCharacter) ?? target,
                    affected: affected,
                    dispelList: dispelList));
            }
        }

        return infos;
    }
}
