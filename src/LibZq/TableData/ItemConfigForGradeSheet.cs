/*
 * Keeps, for each row id, the monster part counts, the bounds for random buff skills and the
 * enhancement limit of the oldest crafting; Set copies them from the line and nothing here
 * computes with them.
 */
namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>Numbers of the oldest crafting, by grade.</summary>
public class ItemConfigForGradeSheet() : Sheet<int, ItemConfigForGradeSheet.Row>(nameof(ItemConfigForGradeSheet))
{
    public class Row : IdRow
    {
        public int MonsterPartsCountForCombination { get; private set; }

        public int MonsterPartsCountForCombinationWithQMZ { get; private set; }

        public int RandomBuffSkillMinCountForCombination { get; private set; }

        public int RandomBuffSkillMaxCountForCombination { get; private set; }

        public int EnhancementLimit { get; private set; }

        /// <summary>
        /// Binds columns 1 to 5 by position after the base row has had the line; all five must be
        /// present, as no default is given.
        /// </summary>
        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            MonsterPartsCountForCombination = ParseInt(fields[1]);
            MonsterPartsCountForCombinationWithQMZ = ParseInt(fields[2]);
            RandomBuffSkillMinCountForCombination = ParseInt(fields[3]);
            RandomBuffSkillMaxCountForCombination = ParseInt(fields[4]);
            EnhancementLimit = ParseInt(fields[5]);
        }
    }
}
