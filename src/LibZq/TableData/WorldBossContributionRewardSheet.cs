namespace Velmora.TableData;

using System.Numerics;
using static Velmora.TableData.TableExtensions;

/// <summary>What the raiders of a season share by the damage they dealt.</summary>
public class WorldBossContributionRewardSheet()
    : Sheet<int, WorldBossContributionRewardSheet.Row>(nameof(WorldBossContributionRewardSheet))
{
    /// <summary>An amount of a currency, or of an item when the ticker is empty.</summary>
    public class RewardModel(BigInteger count, int itemId, string ticker)
    {
        public BigInteger Count = count;
        public int ItemId = itemId;
        public string Ticker = ticker;
    }

    public class Row : SheetRow<int>
    {
        public const int MaxRewardCount = 100;

        public int BossId;
        public List<RewardModel> Rewards = [];

        public override int Key => BossId;

        public override void Set(IReadOnlyList<string> fields)
        {
            BossId = ParseInt(fields[0]);
            for (var i = 1; i + 2 < fields.Count && Rewards.Count < MaxRewardCount && TryParseBigInteger(fields[i], out var count); i += 3)
            {
                Rewards.Add(new(count, ParseInt(fields[i + 1], 0), fields[i + 2]));
            }
        }
    }
}
