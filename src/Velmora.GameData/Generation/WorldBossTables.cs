namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;
using Velmora.Model.Elemental;

/// <summary>The two world bosses, their seasons and what a raid gives.</summary>
internal static class WorldBossTables
{
    private const int Ranks = 5;
    private static readonly int[] WaveStages = [60, 120, 220, 350, 500];
    private static readonly (int Id, ElementalType Element, int Enrage, int FirstRune)[] Bosses =
        [(210001, ElementalType.Fire, 250004, 10001), (210002, ElementalType.Water, 250008, 10011)];

    public static void Write(Generator g)
    {
        foreach (var boss in Bosses)
        {
            for (var wave = 1; wave <= Ranks; wave++)
            {
                g.New("WorldBossCharacterSheet").Add(
                    boss.Id, wave, 150, 20 + (5 * wave), boss.Enrage, boss.Element, g.Balance.MonsterLevel(WaveStages[wave - 1]),
                    Stats(g.Balance, WaveStages[wave - 1], 40, 1.3));
            }

            Rewards(g, boss.Id, boss.FirstRune);
        }

        foreach ((var number, var start, var end) in g.Seasons("world_boss"))
        {
            g.New("WorldBossListSheet").Add(number, Bosses[(number - 1) % 2].Id, start, end, 0, 5, 2, 20);
        }

        // The first level falls to whoever fights alone for a month, and each further one takes a fifth more.
        for (var level = 1; level <= 50; level++)
        {
            g.New("WorldBossGlobalHpSheet").Add(level, 100_000L * (long)Math.Round(20 * Math.Pow(1.2, level - 1)));
        }
    }

    /// <summary>Plain monster stats of a stage, as fights without percent columns need them.</summary>
    public static object[] Stats(Balance b, int stage, double hp, double atk)
    {
        var strength = b.StageStrength(stage);
        return
        [
            Math.Round(b["monster_hp"] * strength * b.ChainFactor(b.MonsterLevel(stage)) * hp),
            Math.Round(b["monster_atk"] * strength * atk),
            Math.Round(b["monster_def"] * strength), b["monster_cri"], Math.Round(1.1 * b.PlayerHit(stage)),
            Math.Round(b["monster_spd"] * b.PlayerSpeed(stage) / 100),
        ];
    }

    private static void Rewards(Generator g, int boss, int firstRune)
    {
        CsvTable
            ranks = g.New("WorldBossRankRewardSheet"), battles = g.New("WorldBossBattleRewardSheet"),
            kills = g.New("WorldBossKillRewardSheet");
        for (var rank = 0; rank <= Ranks; rank++)
        {
            if (rank > 0)
            {
                ranks.Add(ranks.Rows.Count + 1, boss, rank, 5 * rank, 100 * rank * rank, rank - 1);
            }

            battles.Add(battles.Rows.Count + 1, boss, rank, 1 + rank, 2 + (2 * rank), 40 + (40 * rank), rank / 3);
            kills.Add(kills.Rows.Count + 1, boss, rank, 2 + (2 * rank), 4 + (3 * rank), 100 + (100 * rank), rank / 2);
        }

        // Places first, then shares of all raiders in percent.
        (int First, int Last)[]
            places = [(1, 1), (2, 2), (3, 3), (4, 10), (11, 100)], shares = [(1, 10), (11, 30), (31, 50), (51, 70), (71, 100)];
        var ranking = g.New("WorldBossRankingRewardSheet");
        for (var i = 0; i < 10; i++)
        {
            var worth = 10 - i;
            var range = i < 5 ? places[i] : shares[i - 5];
            object[] bounds = i < 5 ? [range.First, range.Last, 0, 0] : [-1, -1, range.First, range.Last];
            ranking.Add(
                ranking.Rows.Count + 1, boss, bounds, firstRune, 20 * worth, firstRune + 1, 20 * worth, firstRune + 2, 4 * worth,
                400 * worth * worth, WorldTables.Circle, 2 * worth, 600201, 3 * worth);
        }
    }
}
