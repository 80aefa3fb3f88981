/*
 * Drives a raid boss through one wave. SetSkill builds the skills of the wave's pattern and the
 * enrage skill, and has to run before UseSkill or Enrage. UseSkill then takes the pattern skill
 * that the action count points to, and EndTurn moves the count on. Enrage stands outside that
 * cycle and leaves the count alone.
 */
namespace Velmora.Model;

using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

/// <summary>One wave of a world boss. It uses the skills of its pattern in turn and, once, the skill of its rage.</summary>
public class RaidBoss : Enemy
{
    private readonly List<Skill.Skill> _orderedSkills = [];
    private readonly int _wave;
    private Skill.Skill? _enrageSkill;
    private int _actionCount;

    public RaidBoss(
        Player player,
        WorldBossCharacterSheet.Row characterRow,
        WorldBossActionPatternSheet.Row patternRow,
        WorldBossCharacterSheet.WaveStatData statData,
        bool ignoreLevelCorrectionOnHit = false)
        : base(player, new CharacterStats(statData), characterRow.BossId, statData.ElementalType)
    {
        (RowData, PatternRowData, _wave) = (characterRow, patternRow, statData.Wave);
        IgnoreLevelCorrectionOnHit = ignoreLevelCorrectionOnHit;
    }

    /// <summary>
    /// The skill list is shared with the source, while the action count is copied, so a clone keeps
    /// its place in the pattern.
    /// </summary>
    protected RaidBoss(RaidBoss value) : base(value)
    {
        (RowData, PatternRowData, _wave) = (value.RowData, value.PatternRowData, value._wave);
        (_orderedSkills, _enrageSkill, _actionCount) = (value._orderedSkills, value._enrageSkill, value._actionCount);
        (Enraged, IgnoreLevelCorrectionOnHit) = (value.Enraged, value.IgnoreLevelCorrectionOnHit);
    }

    public new WorldBossCharacterSheet.Row RowData { get; }

    public WorldBossActionPatternSheet.Row PatternRowData { get; }

    public bool Enraged { get; private set; }

    public bool IgnoreLevelCorrectionOnHit { get; }

    public override RaidBoss Clone() => new RaidBoss(this);

    /// <summary>Comes between the turns and takes none.</summary>
    public void Enrage()
    {
        Enraged = true;
        var usedSkill = Use(_enrageSkill!);
        Simulator.Log.Add(usedSkill);
        foreach (var info in usedSkill.SkillInfos.Where(info => info.IsDead))
        {
            // A target no longer in Targets is passed over.
            Targets.Find(target => target.Id == info.CharacterId)?.Die();
        }
    }

    public override bool IsHit(CharacterBase caster) =>
        IgnoreLevelCorrectionOnHit ? IsHit(caster, HitHelper.IsHitWithoutLevelCorrection) : base.IsHit(caster);

    protected override void SetSkill()
    {
        // First throws if the sheet has no pattern for this wave.
        _orderedSkills.AddRange(PatternRowData.Patterns.First(pattern => pattern.Wave == _wave).SkillIds.Select(CreateSkill));
        _enrageSkill = CreateSkill(RowData.WaveStats.First(stat => stat.Wave == _wave).EnrageSkillId);
    }

    protected override BattleStatus.Skill? UseSkill()
    {
        // The index wraps round: with 3 skills, a count of 4 gives 4 % 3 = 1, the second skill. An
        // empty pattern would divide by zero.
        UsedSkill = Use(_orderedSkills[_actionCount % _orderedSkills.Count]);
        Simulator.Log.Add(UsedSkill);
        return UsedSkill;
    }

    /// <summary>The pattern goes on even when the boss could not act.</summary>
    protected override void EndTurn()
    {
        _actionCount++;
        base.EndTurn();
    }

    private Skill.Skill CreateSkill(int skillId)
    {
        Simulator.SkillSheet.TryGetValue(skillId, out var row, throwException: true);
        // Taken from ATK once, when the skill is made, so later changes of ATK do not move it: ATK
        // 1000 gives 300.
        var power = NumberConversionHelper.SafeDecimalToInt64(ATK * 0.3m);
        // Buffs and debuffs get power 0. The chance of 100 does not matter to UseSkill, which goes
        // by position.
        return SkillFactory.GetV1(row!, row!.SkillType is SkillType.Buff or SkillType.Debuff ? 0 : power, 100);
    }
}
