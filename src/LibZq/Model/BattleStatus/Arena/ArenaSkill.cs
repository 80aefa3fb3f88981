/*
 * Forms the base of the arena events that carry effects. An event names its caster and skill, and
 * lists the effects of the skill and of its buffs apart; the derived events choose how the arena
 * plays them. The properties have no setters, so an event is filled once, on creation.
 */
namespace Velmora.Model.BattleStatus.Arena;

using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;

public abstract class ArenaSkill(
    int skillId,
    ArenaCharacter character,
    IEnumerable<ArenaSkill.ArenaSkillInfo> skillInfos,
    IEnumerable<ArenaSkill.ArenaSkillInfo>? buffInfos) : ArenaEventBase(character)
{
    /// <summary>The row of the skill or, for lasting effects, of the buff; 0 for a stun and for thorns.</summary>
    public int SkillId { get; } = skillId;

    /// <summary>
    /// Kept as given: a lazy sequence would run again at each reading.
    /// </summary>
    public IEnumerable<ArenaSkillInfo> SkillInfos { get; } = skillInfos;

    /// <summary>
    /// Null for ArenaBuff, but empty for the short form of ArenaTick, so a reader has to allow for
    /// both.
    /// </summary>
    public IEnumerable<ArenaSkillInfo>? BuffInfos { get; } = buffInfos;

    /// <summary>One effect on one fighter.</summary>
    public class ArenaSkillInfo(
        ArenaCharacter character,
        long effect,
        bool critical,
        SkillCategory skillCategory,
        int turn,
        ElementalType elementalType = ElementalType.Normal,
        SkillTargetType targetType = SkillTargetType.Enemy,
        Buff? buff = null,
        bool affected = true,
        IEnumerable<Buff>? dispelList = null,
        IceShield? iceShield = null)
    {
        /// <summary>The fighter as the effect left it.</summary>
        public ArenaCharacter Target { get; } = character;

        public long Effect { get; } = effect;

        public bool Critical { get; } = critical;

        public SkillCategory SkillCategory { get; } = skillCategory;

        public ElementalType ElementalType { get; } = elementalType;

        /// <summary>
        /// Enemy unless given, so an effect on the caster's own side must name its target type.
        /// </summary>
        public SkillTargetType SkillTargetType { get; } = targetType;

        public int Turn { get; } = turn;

        public bool Affected { get; } = affected;

        /// <summary>
        /// Null unless a list is passed in.
        /// </summary>
        public IEnumerable<Buff>? DispelList { get; } = dispelList;

        public Buff? Buff { get; } = buff;

        public IceShield? IceShield { get; } = iceShield;
    }
}
