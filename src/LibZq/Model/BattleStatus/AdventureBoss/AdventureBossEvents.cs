namespace Velmora.Model.BattleStatus.AdventureBoss;

using System.Collections;
using Velmora.TableData;

/// <summary>A floor that the player swept past without a fight.</summary>
public class Breakthrough(CharacterBase character, int floorId, List<StageWaveSheet.MonsterData> monsters) : EventBase(character)
{
    public int FloorId { get; } = floorId;

    public List<StageWaveSheet.MonsterData> Monsters { get; } = monsters;

    protected override IEnumerator Play(IStage stage) => stage.CoBreakthrough(Character, FloorId, Monsters);
}

/// <summary>What the floor itself casts on the player.</summary>
public class StageBuff(
    int skillId, CharacterBase? character, IEnumerable<Skill.SkillInfo> skillInfos, IEnumerable<Skill.SkillInfo>? buffInfos)
    : Skill(skillId, character, skillInfos, buffInfos)
{
    protected override IEnumerator Play(IStage stage) => stage.CoStageBuff(Character, SkillId, SkillInfos, BuffInfos);
}
