/*
 * Describes each floor of a boss: turn limit, enemy strength, scenery, drops and stage buff.
 * Row.Set reads a line by fixed column positions, so moving a column means changing the indexes
 * and loops there. Set adds to the row's lists without clearing them, so a row is filled once.
 */
namespace Velmora.TableData.AdventureBoss;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>The floors of each adventure boss. The other tables name them by the row's id, not by the floor number.</summary>
public class AdventureBossFloorSheet() : Sheet<int, AdventureBossFloorSheet.Row>(nameof(AdventureBossFloorSheet))
{
    public record RewardData(string ItemType, int ItemId, int Min, int Max, int Ratio);

    public class Row : SheetRow<int>
    {
        /// <summary>
        /// The order is that of the table's columns: HP is read from column 4, ATK from 5, and so
        /// on to SPD in column 9.
        /// </summary>
        private static readonly StatType[] EnemyStats = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

        public override int Key => Id;

        public int Id { get; private set; }

        public int AdventureBossId { get; private set; }

        public int Floor { get; private set; }

        public int TurnLimit { get; private set; }

        public List<StatModifier> EnemyInitialStatModifiers { get; } = [];

        public string Background { get; private set; } = string.Empty;

        public string BGM { get; private set; } = string.Empty;

        public List<RewardData> Rewards { get; } = [];

        public int MinDropItem { get; private set; }

        public int MaxDropItem { get; private set; }

        /// <summary>0 for none.</summary>
        public int StageBuffSkillId { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            AdventureBossId = ParseInt(fields[1], 0);
            Floor = ParseInt(fields[2], 0);
            TurnLimit = ParseInt(fields[3], 0);
            for (var i = 0; i < EnemyStats.Length; i++)
            {
                // The cell is a percentage; 0 means the stat stays as it is, and no modifier is
                // added.
                if (ParseLong(fields[4 + i], 0) is var percent and not 0)
                {
                    EnemyInitialStatModifiers.Add(new(EnemyStats[i], StatModifier.OperationType.Percentage, percent));
                }
            }

            Background = fields[10];
            // An empty cell gets the default music, whereas an empty background stays empty.
            BGM = fields[11].Length == 0 ? "bgm_stage_green" : fields[11];
            // Three groups of five columns, starting at 12, 17 and 22.
            for (var i = 12; i < 27; i += 5)
            {
                // Here the item id decides whether a group counts: without a readable one it is
                // skipped silently, whatever its type says.
                if (TryParseInt(fields[i + 1], out var itemId))
                {
                    Rewards.Add(new(fields[i], itemId, ParseInt(fields[i + 2], 0), ParseInt(fields[i + 3], 0), ParseInt(fields[i + 4], 0)));
                }
            }

            MinDropItem = ParseInt(fields[27], 0);
            MaxDropItem = ParseInt(fields[28], 0);
            StageBuffSkillId = ParseInt(fields[29], 0);
        }
    }
}
