/*
 * Rolls the skill that an equipment option grants, from the ranges in the option's row.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Velmora.Extensions;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

public partial class CombinationEquipment
{
    /// <summary>Draws the skill of an option; without a row of the skill there is neither skill nor draw.</summary>
    public static Skill? GetSkill(EquipmentItemOptionSheet.Row row, SkillSheet skillSheet, IRandom random)
    {
        if (!skillSheet.TryGetValue(row.SkillId, out var skillRow))
        {
            return null;
        }

        // The upper bound of a draw is exclusive, hence the + 1: a range of 10 to 20 can yield 20.
        // Power, chance and ratio are drawn in this order, and reordering them changes the result
        // for the same seed.
        var power = random.NextLong(row.SkillDamageMin, row.SkillDamageMax + 1);
        var chance = random.Next(row.SkillChanceMin, row.SkillChanceMax + 1);
        // A zero at either end of the range means no stat ratio, and then no third number is
        // drawn.
        var (ratio, stat) = row is { StatDamageRatioMin: not 0, StatDamageRatioMax: not 0 }
            ? (random.Next(row.StatDamageRatioMin, row.StatDamageRatioMax + 1), row.ReferencedStatType)
            : (0, StatType.NONE);
        return SkillFactory.Get(skillRow, power, chance, ratio, stat);
    }
}
