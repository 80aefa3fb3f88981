namespace Velmora.Model.BattleStatus;

using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;

/// <summary>A skill was used, or an effect struck.</summary>
public abstract class Skill(
    int skillId,
    CharacterBase? character,
    IEnumerable<Skill.SkillInfo> skillInfos,
    IEnumerable<Skill.SkillInfo>? buffInfos) : EventBase(character)
{
    /// <summary>The row of the skill or, for lasting effects, of the buff; 0 for a stun and for thorns.</summary>
    public int SkillId { get; } = skillId;

    public IEnumerable<SkillInfo> SkillInfos { get; } = skillInfos;

    public IEnumerable<SkillInfo>? BuffInfos { get; } = buffInfos;

    /// <summary>One effect on one target.</summary>
    public sealed class SkillInfo(
        Guid characterId,
        bool isDead,
        long thorn,
        long effect,
        bool critical,
        SkillCategory skillCategory,
        int waveTurn,
        ElementalType elementalType = ElementalType.Normal,
        SkillTargetType targetType = SkillTargetType.Enemy,
        Model.Buff.Buff? buff = null,
        CharacterBase? target = null,
        bool affected = true,
        IEnumerable<Model.Buff.Buff>? dispelList = null,
        IceShield? iceShield = null)
    {
        /// <summary>The target as the effect left it. Missing in battles that keep no log.</summary>
        public CharacterBase Target { get; } = target!;

        public long Effect { get; } = effect;

        public bool Critical { get; } = critical;

        public SkillCategory SkillCategory { get; } = skillCategory;

        public ElementalType ElementalType { get; } = elementalType;

        public SkillTargetType SkillTargetType { get; } = targetType;

        public int WaveTurn { get; } = waveTurn;

        /// <summary>What the attacker is going to take back.</summary>
        public long Thorn { get; } = thorn;

        public bool IsDead { get; } = isDead;

        public Guid CharacterId { get; } = characterId;

        /// <summary>What a dispel removed from the target.</summary>
        public IEnumerable<Model.Buff.Buff>? DispelList { get; } = dispelList;

        /// <summary>False when the buff was blocked.</summary>
        public bool Affected { get; } = affected;

        public Model.Buff.Buff? Buff { get; } = buff;

        /// <summary>The shield that answered the hit.</summary>
        public IceShield? IceShield { get; } = iceShield;
    }
}
