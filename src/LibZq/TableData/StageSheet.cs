/*
 * Reads a stage from the fixed columns of one line. Costs, turn limit, enemy percentages, scenery,
 * item rewards and drop counts fill columns 0 to 52, which must be present. Later columns go
 * through Optional, so shorter lines still load. Set appends to its lists and is therefore meant
 * for a fresh row, while CloneWithId copies a filled one under another id.
 */
namespace Velmora.TableData;

using Velmora.Model.Stat;
using static Velmora.TableData.TableExtensions;

/// <summary>What a stage costs, how long it may last, how strong its enemies are and what it gives.</summary>
public class StageSheet() : Sheet<int, StageSheet.Row>(nameof(StageSheet))
{
    /// <summary>
    /// A group takes four columns, so ten groups fill 11 to 50 and the five below fill 53 to 72.
    /// Set names the columns after them as plain numbers, which must move if a count changes.
    /// </summary>
    private const int RewardGroups = 10;
    private const int FavRewardGroups = 5;

    public class RewardData(int itemId, decimal ratio, int min, int max)
    {
        public int ItemId { get; } = itemId;

        public decimal Ratio { get; } = ratio;

        public int Min { get; } = min;

        public int Max { get; } = max;
    }

    public class FavRewardData(string ticker, decimal ratio, int min, int max)
    {
        public string Ticker { get; } = ticker;

        public decimal Ratio { get; } = ratio;

        public int Min { get; } = min;

        public int Max { get; } = max;
    }

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int CostAP { get; private set; }

        public int EntryCostItemId { get; private set; }

        public int EntryCostItemCount { get; private set; }

        public int TurnLimit { get; private set; }

        public List<StatModifier> EnemyInitialStatModifiers { get; private set; } = [];

        public string Background { get; private set; } = string.Empty;

        public string BGM { get; private set; } = string.Empty;

        public List<RewardData> Rewards { get; private set; } = [];

        public int DropItemMin { get; private set; }

        public int DropItemMax { get; private set; }

        public List<FavRewardData> FavRewards { get; private set; } = [];

        public int FavDropMin { get; private set; }

        public int FavDropMax { get; private set; }

        public Row CloneWithId(int newId)
        {
            // The shallow copy shares its lists with this row, so they are replaced next;
            // otherwise adding to one row would change the other. The elements stay shared.
            var row = (Row)MemberwiseClone();
            row.Id = newId;
            row.EnemyInitialStatModifiers = [.. EnemyInitialStatModifiers];
            row.Rewards = [.. Rewards];
            row.FavRewards = [.. FavRewards];
            return row;
        }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            CostAP = ParseInt(fields[1], 0);
            TurnLimit = ParseInt(fields[2], 0);
            for (var statType = StatType.HP; statType <= StatType.SPD; statType++)
            {
                // The enum's number picks the column, so the stats from HP to SPD must be numbered
                // without gaps: number 3 is read from field 5. An unreadable or zero percentage
                // adds no modifier.
                if (TryParseLong(fields[2 + (int)statType], out var percent) && percent != 0)
                {
                    EnemyInitialStatModifiers.Add(new StatModifier(statType, StatModifier.OperationType.Percentage, percent));
                }
            }

            Background = fields[9];
            BGM = fields[10] is { Length: > 0 } music ? music : "bgm_stage_green";
            for (var i = 11; i < 11 + (4 * RewardGroups); i += 4)
            {
                // A group without a readable item id is passed over and the next one is still
                // read.
                if (TryParseInt(fields[i], out var itemId))
                {
                    Rewards.Add(new RewardData(
                        itemId, ParseDecimal(fields[i + 1], 0), ParseInt(fields[i + 2], 0), ParseInt(fields[i + 3], 0)));
                }
            }

            DropItemMin = ParseInt(fields[51], 0);
            DropItemMax = ParseInt(fields[52], 0);
            for (var i = 53; i < 53 + (4 * FavRewardGroups); i += 4)
            {
                // Here the first group without a ticker or a readable ratio ends the list, so
                // later groups are ignored.
                if (Optional(fields, i).Length == 0 || !TryParseDecimal(Optional(fields, i + 1), out var ratio))
                {
                    break;
                }

                var min = ParseInt(Optional(fields, i + 2), 0);
                // A missing maximum takes the minimum: with 5 and an empty cell, both are 5.
                FavRewards.Add(new FavRewardData(fields[i], ratio, min, ParseInt(Optional(fields, i + 3), min)));
            }

            FavDropMin = ParseInt(Optional(fields, 73), 1);
            // Falls back to the minimum, which must be set before. If both columns are absent,
            // both are 1.
            FavDropMax = ParseInt(Optional(fields, 74), FavDropMin);
            EntryCostItemId = ParseInt(Optional(fields, 75), 0);
            EntryCostItemCount = ParseInt(Optional(fields, 76), 0);
        }

        /// <summary>
        /// A column beyond the end reads like an empty cell, so the caller's fallback covers both.
        /// </summary>
        private static string Optional(IReadOnlyList<string> fields, int index) => index < fields.Count ? fields[index] : string.Empty;
    }
}
