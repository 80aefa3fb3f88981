namespace Velmora.GameData.Generation;

/// <summary>The named editions of the stake tables, which stored contracts refer to, and the older staking.</summary>
internal static class StakeTables
{
    public static void Write(Generator g)
    {
        foreach ((var name, var editions) in new[] { ("StakeRegularRewardSheet", 5), ("StakeRegularFixedRewardSheet", 2) })
        {
            for (var edition = 1; edition <= editions; edition++)
            {
                g.New($"{name}_V{edition}").Rows.AddRange(g.Hand(name).Rows);
            }
        }

        var achievements = g.New("StakeAchievementRewardSheet");
        for (var level = 1; level <= 8; level++)
        {
            var gold = g.Hand("StakeRegularRewardSheet").Rows.Find(row => CsvTable.Number(row[0]) == level)?[1]
                ?? throw new FormatException($"StakeRegularRewardSheet has no level {level}.");
            achievements.Add(level, gold, 4L * g.Balance.Week, 400000, 50 * level);
            achievements.Add(level, gold, 12L * g.Balance.Week, 500000, 2 * level);
        }
    }
}
