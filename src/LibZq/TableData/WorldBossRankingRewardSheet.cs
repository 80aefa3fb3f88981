/*
 * Finds the season reward of a raider and turns it into assets. FindRow picks the row by boss and
 * by place or share, and GetRewards of that row looks up tickers and item kinds in the other
 * sheets to build the amounts. Row.Set reads runes and materials as pairs of id and count through
 * Pairs, which drops the empty ones.
 */
namespace Velmora.TableData;

using Libzarn.Types.Assets;
using Velmora.Model.Item;
using static Velmora.TableData.TableExtensions;

/// <summary>The season's reward by place, or by the share of raiders that did better.</summary>
public class WorldBossRankingRewardSheet() : Sheet<int, WorldBossRankingRewardSheet.Row>(nameof(WorldBossRankingRewardSheet))
{
    /// <summary>A place counts before a share, and of overlapping rows the last one.</summary>
    public Row? FindRow(int bossId, int ranking, int rate)
    {
        // One of the two is enough, so a caller may pass 0 for the other; only when both are below
        // 1 is there nothing to search by.
        if (ranking < 1 && rate < 1)
        {
            throw new ArgumentException($"ranking or rate must be greater than 0. ranking: {ranking}, rate: {rate}");
        }

        // Reversed so that Find, which stops at its first match, meets the last row first. With
        // places 1 to 10 in one row and 5 to 20 in a later one, place 7 gets the later row.
        var rows = OrderedList!.Where(row => row.BossId == bossId).Reverse().ToList();
        // Both ends of a range belong to it. The share is tried only when no row of this boss
        // covers the place, and the result is null when neither fits.
        return rows.Find(row => row.RankingMin <= ranking && ranking <= row.RankingMax)
            ?? rows.Find(row => row.RateMin <= rate && rate <= row.RateMax);
    }

    public readonly record struct RuneInfo(int RuneId, int RuneQty);

    public class Row : SheetRow<int>
    {
        public int Id;
        public int BossId;
        public int RankingMin;
        public int RankingMax;
        public int RateMin;
        public int RateMax;
        public List<RuneInfo> Runes = [];
        public int Crystal;
        public List<(int ItemId, int Count)> Materials = [];

        public override int Key => Id;

        public override void Set(IReadOnlyList<string> fields)
        {
            Id = ParseInt(fields[0]);
            BossId = ParseInt(fields[1]);
            RankingMin = ParseInt(fields[2]);
            RankingMax = ParseInt(fields[3]);
            RateMin = ParseInt(fields[4]);
            RateMax = ParseInt(fields[5]);
            // Three pairs from cell 6 on: ids in 6, 8 and 10, counts in 7, 9 and 11, which puts
            // the crystals in cell 12.
            Runes.AddRange(Pairs(fields, 6, 3).Select(pair => new RuneInfo(pair.Id, pair.Count)));
            Crystal = ParseInt(fields[12]);
            // A line of 13 cells has no materials. A longer one needs all of the cells 13 to 16,
            // because Pairs reads both pairs whole.
            if (fields.Count > 13)
            {
                Materials.AddRange(Pairs(fields, 13, 2));
            }
        }

        /// <summary>Crystals first, also none of them, then runes, then materials as item currencies.</summary>
        public List<FungibleAssetValue> GetRewards(RuneSheet runeSheet, MaterialItemSheet materialSheet) =>
        [
            Currencies.Crystal * Crystal,
            .. Runes.Select(rune => Currencies.GetRune(runeSheet[rune.RuneId].Ticker) * rune.RuneQty),
            .. Materials.Select(material =>
                Currencies.GetItemCurrency(
                    material.ItemId, materialSheet[material.ItemId].ItemSubType is ItemSubType.Scroll or ItemSubType.Circle)
                    * material.Count),
        ];

        private static List<(int Id, int Count)> Pairs(IReadOnlyList<string> fields, int start, int count)
        {
            List<(int Id, int Count)> pairs = [];
            for (var i = start; i < start + (2 * count); i += 2)
            {
                pairs.Add((ParseInt(fields[i], 0), ParseInt(fields[i + 1], 0)));
            }

            // Slots without an id or a positive count are left out, so (101, 5), (0, 0), (102, 0)
            // comes back as (101, 5) alone.
            return pairs.FindAll(pair => pair.Id != 0 && pair.Count > 0);
        }
    }
}
