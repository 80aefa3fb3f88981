/*
 * Counts stars for one stage up to a limit from a table, holds the ids of the drawn buffs, and
 * turns such an id into a skill by way of two tables. The written form is a list of stage, stars
 * and ids in that order. The address is not in it, so whoever reads the list back must supply it.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Skill;
using Velmora.TableData;

/// <summary>The stars that a character has gathered for a stage, and the buffs that it drew for them.</summary>
public class CrystalRandomSkillState(Address address, int stageId) : IState
{
    public CrystalRandomSkillState(Address address, List serialized) : this(address, serialized[0].ToInteger()) =>
        (StarCount, SkillIds) = (serialized[1].ToInteger(), serialized[2].ToList(StateExtensions.ToInteger));

    public Address Address { get; } = address;

    public int StageId { get; } = stageId;

    public int StarCount { get; private set; }

    public List<int> SkillIds { get; private set; } = [];

    /// <summary>
    /// The buff row only names a skill, so its SkillId leads to a second lookup. A missing row in
    /// either table fails, and so does a skill that is neither buff nor debuff.
    /// </summary>
    public static Skill GetSkill(int skillId, CrystalRandomBuffSheet crystalRandomBuffSheet, SkillSheet skillSheet)
    {
        if (!crystalRandomBuffSheet.TryGetValue(skillId, out var buffRow))
        {
            throw new SheetRowNotFoundException(nameof(CrystalRandomBuffSheet), skillId);
        }

        if (!skillSheet.TryGetValue(buffRow.SkillId, out var skillRow))
        {
            throw new SheetRowNotFoundException(nameof(SkillSheet), buffRow.SkillId);
        }

        return skillRow.SkillType is SkillType.Buff or SkillType.Debuff
            ? SkillFactory.GetV1(skillRow, 0, 100)
            : throw new ArgumentException($"Buff/Debuff skill is only supported for now. skillType : {skillRow.SkillType}");
    }

    /// <summary>
    /// The sum is capped: 8 stars and 5 more with a MaxStar of 10 make 10.
    /// </summary>
    public void Update(int gotStarCount, CrystalStageBuffGachaSheet sheet) =>
        StarCount = Math.Min(StarCount + gotStarCount, sheet[StageId].MaxStar);

    /// <summary>
    /// Replaces the earlier draw and keeps the caller's own list, so later changes to that list
    /// show here too.
    /// </summary>
    public void Update(List<int> skillIds) => SkillIds = skillIds;

    /// <summary>The best of the buffs; of equal ones that with the lowest id.</summary>
    public int GetHighestRankSkill(CrystalRandomBuffSheet sheet) => SkillIds.OrderBy(id => sheet[id].Rank).ThenBy(id => id).First();

    public IValue Serialize() =>
        new List(StageId.Serialize(), StarCount.Serialize(), new List(SkillIds.Select(id => id.Serialize())));
}
