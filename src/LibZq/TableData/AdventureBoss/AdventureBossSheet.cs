namespace Velmora.TableData.AdventureBoss;

using static Velmora.TableData.TableExtensions;

/// <summary>The bosses of the adventure and the potions that each of their floors takes.</summary>
public class AdventureBossSheet() : Sheet<int, AdventureBossSheet.Row>(nameof(AdventureBossSheet))
{
    public Row GetBoss(int bossId) => OrderedList!.First(row => row.BossId == bossId);

    /// <summary>An amount of a "Material", a "Rune" or "Crystal".</summary>
    public record RewardAmountData(string ItemType, int ItemId, int Amount);

    /// <summary>One of several rewards to draw from, by weight.</summary>
    public record RewardRatioData(string ItemType, int ItemId, int Ratio)
    {
        /// <summary>Reads groups of type, id and weight to the end of the line; incomplete ones count for nothing.</summary>
        internal static IEnumerable<RewardRatioData> ReadAll(IReadOnlyList<string> fields, int start)
        {
            for (var i = start; i + 2 < fields.Count; i += 3)
            {
                if (fields[i].Length > 0
                    && ParseInt(fields[i + 1], 0) is var id and not 0
                    && ParseInt(fields[i + 2], 0) is var ratio and not 0)
                {
                    yield return new(fields[i], id, ratio);
                }
            }
        }
    }

    public class Row : SheetRow<int>
    {
        public override int Key => Id;

        public int Id { get; private set; }

        public int BossId { get; private set; }

        public int ExploreAp { get; private set; }

        public int SweepAp { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0], 0);
            BossId = ParseInt(fields[1], 0);
            ExploreAp = ParseInt(fields[2], 0);
            SweepAp = ParseInt(fields[3], 0);
        }
    }
}
