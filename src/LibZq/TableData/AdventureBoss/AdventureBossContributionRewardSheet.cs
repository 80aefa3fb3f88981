/*
 * Reads one line per reward set: its id, the boss it belongs to, then weighted rewards to the end
 * of the line. The parsing of the rewards is left to RewardRatioData.ReadAll.
 */
namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The rewards that explorers share, one of them drawn for each season.</summary>
public class AdventureBossContributionRewardSheet()
    : Sheet<int, AdventureBossContributionRewardSheet.Row>(nameof(AdventureBossContributionRewardSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int AdventureBossId { get; private set; }

        public List<AdventureBossSheet.RewardRatioData> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            AdventureBossId = ParseInt(fields[1], 0);
            // Groups of three start at column 2, so 8 columns hold two. A group with an empty
            // type, a zero id or a zero weight is left out.
            Rewards.AddRange(AdventureBossSheet.RewardRatioData.ReadAll(fields, 2));
        }
    }
}
