/*
 * Maps each floor to at most two fixed rewards. The key is the id of a row in
 * AdventureBossFloorSheet, not a floor number.
 */
namespace Velmora.TableData.AdventureBoss;

using Velmora.Action;
using static Velmora.TableData.TableExtensions;

/// <summary>The rewards for clearing a floor the first time.</summary>
public class AdventureBossFloorFirstRewardSheet()
    : Sheet<int, AdventureBossFloorFirstRewardSheet.Row>(nameof(AdventureBossFloorFirstRewardSheet))
{
    public class Row : SheetRow<int>
    {
        public override int Key => FloorId;

        public int FloorId { get; private set; }

        public List<AdventureBossSheet.RewardAmountData> Rewards { get; } = [];

        public override void Set(IReadOnlyList<string> fields)
        {
            FloorId = ParseInt(fields[0], 0);
            // Two groups of type, id and amount, in columns 1 to 3 and 4 to 6.
            for (var i = 1; i < 7; i += 3)
            {
                // A blank type means no reward. Once a type is given, an unreadable id or amount
                // stops the load instead of dropping the reward.
                if (!string.IsNullOrWhiteSpace(fields[i]))
                {
                    Rewards.Add(new(
                        fields[i],
                        TryParseInt(fields[i + 1], out var itemId) ? itemId : throw new FailedLoadSheetException("Missing Item Id"),
                        TryParseInt(fields[i + 2], out var amount) ? amount : throw new FailedLoadSheetException("Missing Item amount")));
                }
            }
        }
    }
}
