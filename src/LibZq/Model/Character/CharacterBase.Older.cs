namespace Velmora.Model;

using Libzarn.Action;

/// <summary>
/// The turns of older battles: a stun stops nobody, a skill is back one turn earlier, and it is logged whether the battle
/// keeps a log or not.
/// </summary>
public abstract partial class CharacterBase
{
    public void InitAIV1() => InitAI(() => Act(Skills.PostSelectV1));

    public void InitAIV2() => InitAI(() => Act(Skills.PostSelectV2));

    public void ReduceSkillCooldownV1() => Skills.ReduceCooldownV1();

    private void Act(Func<IRandom, IEnumerable<Skill.Skill>, Skill.Skill> select)
    {
        if (IsAlive())
        {
            Buffs.ReduceDurations();
            ReduceSkillCooldownV1();
            var skill = select(Simulator.Random, Skills.GetSelectableSkills());
            UsedSkill = Use(skill);
            Skills.SetCooldown(skill.SkillRow.Id, skill.SkillRow.Cooldown);
            Simulator.Log.Add(UsedSkill);
            OnPostSkill(UsedSkill);
            RemoveBuffs();
        }

        EndTurn();
    }
}
