/*
 * Holds the bounty rewards of each boss. Row.Set reads the fixed reward from columns 2 and 3
 * itself and leaves the weighted ones to RewardRatioData.ReadAll.
 */
namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The rewards of those who put up the bounty: one fixed, one drawn for each season.</summary>
public class AdventureBossWantedRewardSheet()
    : Sheet<int, AdventureBossWantedRewardSheet.Row>(nameof(AdventureBossWantedRewardSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int AdventureBossId { get; private set; }

        public AdventureBossSheet.RewardRatioData FixedReward { get; private set; } = new(string.Empty, 0, 0);

        public List<AdventureBossSheet.RewardRatioData> RandomRewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            AdventureBossId = ParseInt(fields[1], 0);
            // The weight is 0 because this reward is never drawn. Unlike the random ones, it is
            // kept even when its id is 0.
            FixedReward = new(fields[2], ParseInt(fields[3], 0), 0);
            // Groups start at column 4, so the first takes columns 4 to 6 and the second 7 to 9.
            RandomRewards.AddRange(AdventureBossSheet.RewardRatioData.ReadAll(fields, 4));
        }
    }
}
