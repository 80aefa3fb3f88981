namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>What runes and pets do at each level and what the next one costs.</summary>
internal static class RuneAndPetTables
{
    private const int RuneLevels = 50;
    private const int PetLevels = 30;

    public static void Write(Generator g)
    {
        foreach (var rune in g.Design.Runes)
        {
            var grade = CsvTable.Number(g.Hand("RuneListSheet").Rows.First(row => CsvTable.Number(row[0]) == rune.Id)[1]);
            for (var level = 1; level <= RuneLevels; level++)
            {
                g.New("RuneOptionSheet").Add(Option(g.Balance, rune, grade, level));
            }

            RuneCosts(g, rune.Id, grade);
        }

        Weights(g);
        Pets(g);
    }

    /// <summary>A rune at level 50 is worth about a tenth of what a player owns at stage 150.</summary>
    private static object?[] Option(Balance b, Rune rune, int grade, int level)
    {
        var stage = 25 + (level * (2 + (grade / 2d)));
        var share = 0.06 + (0.01 * grade);
        var stats = new object?[9];
        double power = 0;
        string[] names = [rune.Stat1, rune.Stat2, rune.Stat3];
        for (var i = 0; i < names.Length; i++)
        {
            if (names[i].Length == 0)
            {
                continue;
            }

            var value = names[i] switch
            {
                _ when i == 2 => 3 * level,
                "CRI" => (rune.Skill is null ? 1 : 3) + (level / 10),
                "CDMG" => 50 * level,
                string stat => Math.Max(1, Math.Round(share * Piece.StatValue(b, stat, stage))),
            };
            stats[3 * i] = names[i];
            stats[(3 * i) + 1] = value;
            stats[(3 * i) + 2] = "Add";
            power += value * PowerOf(names[i]);
        }

        if (rune.Skill is not { } skill)
        {
            return [rune.Id, level, (long)Math.Max(1, power), stats, null];
        }

        power += 10.5 * share * 2 * Piece.StatValue(b, "ATK", stage);
        (var kind, var reference) = skill.Power switch
        {
            "ATK" or "HP" => ("Percentage", skill.Power),
            _ => ("Add", "ATK"),
        };
        return
        [
            rune.Id, level, (long)power, stats, skill.Id, skill.Cooldown, skill.Chance + (level / 10),
            skill.Value + (skill.Rise * level), kind, reference, "Caster", skill.Duration,
        ];
    }

    /// <summary>As the rules count, but for critical damage: by theirs, a rune for it would pass for the strongest of all.</summary>
    private static double PowerOf(string stat) => stat switch
    {
        "HP" => 0.7,
        "ATK" or "DEF" => 10.5,
        "CRI" => 20,
        "HIT" => 2.3,
        "CDMG" => 0.1,
        _ => 3,
    };

    /// <summary>Crystals from the start; the main currency only from level 21 on.</summary>
    private static void RuneCosts(Generator g, int rune, int grade)
    {
        (int First, int Last, int Stones, int Crystals, int Qmz, int Rate)[] ranges =
        [
            (1, 10, 1, 50, 0, 10000), (11, 20, 2, 150, 0, 7000), (21, 30, 4, 400, 1, 5000), (31, 40, 5, 600, 1, 6000),
            (41, 50, 8, 900, 2, 5000),
        ];
        foreach (var range in ranges)
        {
            g.New("RuneCostSheet").Add(
                rune, range.First, range.Last, range.Stones, (int)(range.Crystals * (0.6 + (0.4 * grade))), range.Qmz, range.Rate);
        }
    }

    /// <summary>The higher the rank, the more often the third rune of the boss.</summary>
    private static void Weights(Generator g)
    {
        var table = g.New("RuneWeightSheet");
        for (var boss = 0; boss < 2; boss++)
        {
            for (var rank = 0; rank <= 5; rank++)
            {
                int[] weights = [50 - (2 * rank), 45 - (2 * rank), 5 + (4 * rank)];
                for (var rune = 0; rune < 3; rune++)
                {
                    table.Add((6 * boss) + rank + 1, 210001 + boss, rank, 10001 + (10 * boss) + rune, weights[rune]);
                }
            }
        }
    }

    private static void Pets(Generator g)
    {
        foreach (var pet in g.Design.Pets)
        {
            var grade = CsvTable.Number(g.Hand("PetSheet").Rows.First(row => CsvTable.Number(row[0]) == pet.Id)[1]);
            for (var level = 1; level <= PetLevels; level++)
            {
                var value = pet.First + ((pet.Last - pet.First) * (level - 1) / (PetLevels - 1));
                g.New("PetCostSheet").Add(pet.Id, level, 10 + (5 * grade * (level - 1)), level <= 10 ? 0 : grade * (level - 10) / 2);
                g.New("PetOptionSheet").Add(pet.Id, level, pet.Help, Math.Round(value, pet.Last > 10 ? 0 : 2));
            }
        }
    }
}
