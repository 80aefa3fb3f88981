namespace Velmora.TableData;

using static Velmora.TableData.TableExtensions;
using RewardInfo = Velmora.TableData.MonsterCollectionRewardSheet.RewardInfo;

/// <summary>The older staking: steps of each level by staked amount and period.</summary>
public class StakeAchievementRewardSheet()
    : Sheet<int, StakeAchievementRewardSheet.Row>(nameof(StakeAchievementRewardSheet)), IStakeRewardSheet
{
    public IReadOnlyList<IStakeRewardRow> OrderedRows => OrderedList!;

    /// <summary>How many steps of a level the period has reached.</summary>
    public int FindStep(int level, long stakedBlockPeriod)
    {
        var steps = this[level].Steps;
        var next = steps.FindIndex(step => step.RequiredBlockIndex > stakedBlockPeriod);
        return next < 0 ? steps.Count : next;
    }

    /// <summary>A line joins the step of its amount and period, or adds one.</summary>
    protected override void AddRow(int key, Row value) => AddOrJoin(key, value, row =>
    {
        foreach (var step in value.Steps)
        {
            var held = row.Steps.Find(
                other => (other.RequiredGold, other.RequiredBlockIndex) == (step.RequiredGold, step.RequiredBlockIndex));
            if (held is null)
            {
                row.Steps.Add(step);
            }
            else
            {
                held.Rewards.AddRange(step.Rewards);
            }
        }
    });

    public class Step(long requiredGold, long requiredBlockIndex, List<RewardInfo> rewards)
    {
        public long RequiredGold { get; } = requiredGold;

        /// <summary>The period in blocks since the stake began.</summary>
        public long RequiredBlockIndex { get; } = requiredBlockIndex;

        public List<RewardInfo> Rewards { get; } = rewards;
    }

    public class Row : SheetRow<int>, IStakeRewardRow
    {
        public override int Key => Level;

        public int Level { get; private set; }

        public long RequiredGold => Steps[0].RequiredGold;

        public List<Step> Steps { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            Level = ParseInt(fields[0]);
            Steps.Add(new(ParseLong(fields[1]), ParseLong(fields[2]), [new(fields[3], fields[4])]));
        }
    }
}
