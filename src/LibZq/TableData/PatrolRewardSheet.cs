namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;

/// <summary>What a patrol brings home, by the character's level, while a policy's blocks last.</summary>
public class PatrolRewardSheet() : Sheet<int, PatrolRewardSheet.Row>(nameof(PatrolRewardSheet))
{
    /// <summary>The open policy with the highest level that the character has reached; the lowest one if it has reached none.</summary>
    public Row FindByLevel(int level, long blockIndex)
    {
        List<Row> open =
        [
            .. Values.Where(row => row.StartedBlockIndex <= blockIndex && blockIndex <= row.EndedBlockIndex)
                .OrderByDescending(row => row.MinimumLevel),
        ];
        return open.Count == 0
            ? throw new InvalidOperationException("can't find activated policy")
            : open.Find(row => row.MinimumLevel <= level) ?? open[^1];
    }

    /// <summary>An amount of a currency, or of an item when the ticker is empty.</summary>
    public record RewardModel(int Count, int ItemId, string Ticker);

    public class Row : IdRow
    {
        public const int MaxRewardCount = 100;

        public long StartedBlockIndex { get; private set; }

        public long EndedBlockIndex { get; private set; }

        /// <summary>Blocks between two claims.</summary>
        public long Interval { get; private set; }

        public int MinimumLevel { get; private set; }

        public int? MaxLevel { get; private set; }

        public List<RewardModel> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            StartedBlockIndex = ParseLong(fields[1]);
            EndedBlockIndex = ParseLong(fields[2]);
            Interval = ParseLong(fields[3]);
            MinimumLevel = ParseInt(fields[4]);
            MaxLevel = fields[5].Length == 0 ? null : ParseInt(fields[5]);
            for (var i = 6; i + 2 < fields.Count && Rewards.Count < MaxRewardCount && TryParseInt(fields[i], out var count); i += 3)
            {
                Rewards.Add(new(count, ParseInt(fields[i + 1], 0), fields[i + 2]));
            }
        }
    }
}
