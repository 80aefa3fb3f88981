namespace Velmora.Model.Skill.Arena;

using Velmora.Model.Buff;

/// <summary>What a fighter of the arena does on its turn. It has one opponent, and everything is logged.</summary>
public abstract class ArenaSkill(SkillValues values) : SkillBase(values)
{
    public abstract BattleStatus.Arena.ArenaSkill Use(ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs);

    /// <summary>The line of the log that tells what became of a buff.</summary>
    /// <param name="target">A copy of who has got the buff, or was spared it.</param>
    public BattleStatus.Arena.ArenaSkill.ArenaSkillInfo GetSkillInfo(
        ArenaCharacter target, int turn, Buff buff, bool affected, IEnumerable<Buff>? dispelList) => new(
            target,
            effect: 0,
            critical: false,
            SkillRow.SkillCategory,
            turn,
            targetType: SkillRow.SkillTargetType,
            buff: buff,
            affected: affected,
            dispelList: dispelList);

    /// <summary>Buffs of the arena always take hold, unless a dispel keeps a debuff away.</summary>
    protected List<BattleStatus.Arena.ArenaSkill.ArenaSkillInfo> ProcessBuff(
        ArenaCharacter caster, ArenaCharacter target, int turn, IEnumerable<Buff> buffs) =>
        [.. buffs.Select(buff => buff.BuffInfo.SkillTargetType switch
        {
            SkillTargetType.Enemy or SkillTargetType.Enemies => AddBuff(target, turn, buff, canResist: true),
            SkillTargetType.Self or SkillTargetType.Ally => AddBuff(caster, turn, buff, canResist: false),
            _ => throw new ArgumentOutOfRangeException(),
        })];

    private BattleStatus.Arena.ArenaSkill.ArenaSkillInfo AddBuff(ArenaCharacter receiver, int turn, Buff buff, bool canResist)
    {
        var affected = !canResist ||
            !buff.IsDebuff() ||
            receiver.Buffs.Find<Dispel>() is not { } dispel ||
            receiver.Simulator.Random.Next(0, 100) >= dispel.BuffInfo.Chance;
        var dispelList = affected ? receiver.AddBuff(buff) : null;
        return GetSkillInfo(receiver.Clone(), turn, buff, affected, dispelList);
    }
}
