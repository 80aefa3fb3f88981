namespace Velmora.GameData.Checks;

using Velmora.Action;
using Velmora.TableData;

/// <summary>Ids and values that the rules and the client know by heart.</summary>
internal static class FixedRules
{
    private static readonly (string Sheet, int[] Ids)[] Known =
    [
        ("WorldSheet", [1, 10, 18, 10001]),
        ("StageSheet", [1, 3, 5, 7, 10, 15, 17, 23, 25, 35, 40, 45, 49, 50, 51, 100, 151, 301, 450, 451, 520, 521, 10000001]),
        ("CharacterSheet", [100010, 201000, 202002, 203005, 205000, 205007]),
        ("EquipmentItemSheet",
        [
            10100000, 10200000, 10151000, 10251001, 10111000, 10211000, 10321000, 10411000, 10510000, 10511000,
            10513000, 10514000, 10520000, 10521000, 10523000, 10524000, 10530000, 10531000, 10533000, 10534000, 10660004,
            10670004, 10760009, 10770010,
        ]),
        ("CostumeItemSheet", [40100042, 40100043, 40100059, 40200001, 40300001, 40500001, 49900040, 49900049]),
        ("MaterialItemSheet",
        [
            400000, 500000, 500001, 600201, 600202, 600203, 600206, 800201, 600301, 600302, 600303, 600304, 600305, 600306, 600307, 600308,
            600401, 600402,
        ]),
        ("EnhancementCostSheetV3", [600301, 600302, 600303, 600304, 600305, 600306, 600307, 600308]),
        ("EquipmentItemRecipeSheet", [1, 158, 159, 160, 256, 257, 296, 297]),
        ("SkillSheet", [100000, 110001, 110005]),
        ("StatBuffSheet", [709000]),
        ("RuneSheet", [20001, 30001]),
        ("PetSheet", [1001, 1002, 1003, 1004]),
        ("UnlockCombinationSlotCostSheet", [4, 5, 6, 7]),
        ("CrystalMonsterCollectionMultiplierSheet", [0, 1, 2, 3, 4, 5, 6, 7, 8]),
        ("StakeActionPointCoefficientSheet", [0]),
    ];

    private static readonly (string SubType, int Id)[] Firsts =
        [("Hourglass", 400000), ("ApStone", 500000), ("Scroll", 600401), ("Circle", 600402)];

    private static readonly string[] Tickers =
    [
        "RUNE_GOLDENLEAF", "RUNE_ADVENTURER", "RUNESTONE_RERIZ_LIBERATION", "RUNESTONE_RERIZ_BLESSING", "RUNESTONE_SARVIK_WEAKNESS",
        "RUNESTONE_SARVIK_WISDOM",
    ];

    public static IEnumerable<Finding> Ids(TableSet tables) =>
    [
        .. Known.SelectMany(known => tables[known.Sheet].Lacks(tables[known.Sheet].Schema.Columns[0].Name, known.Ids, "the fixed id")),
        .. Tickers.Except(tables["RuneSheet"].Column("Ticker")).Select(ticker => tables["RuneSheet"].Whole($"lacks the ticker {ticker}")),
    ];

    public static IEnumerable<Finding> FirstOfKind(TableSet tables)
    {
        var materials = tables["MaterialItemSheet"];
        foreach ((var subType, var id) in Firsts)
        {
            (var row, var cells) = materials.Lines().FirstOrDefault(line => line.Cells[1] == subType);
            if (cells is null || CsvTable.Number(cells[0]) != id)
            {
                yield return materials.At(row, "Id", $"the first {subType} must be {id}");
            }
        }
    }

    /// <summary>Several of the values are divisors, and none of them may be forgotten.</summary>
    public static IEnumerable<Finding> Configuration(TableSet tables)
    {
        var config = tables["GameConfigSheet"];
        if (config.Rows.Count != 46)
        {
            yield return config.Whole($"has {config.Rows.Count} of 46 keys");
        }

        foreach ((var row, var cells) in config.Lines())
        {
            if (!decimal.TryParse(cells[1], System.Globalization.CultureInfo.InvariantCulture, out var value) || value <= 0)
            {
                yield return config.At(row, "Value", $"{cells[0]} must be above 0");
            }
        }
    }

    /// <summary>Most moves take these from the code, and only some from the table, or none.</summary>
    public static IEnumerable<Finding> KnownSettings(TableSet tables)
    {
        var config = tables["GameConfigSheet"];
        foreach ((var row, var cells) in config.Lines())
        {
            long? known = cells[0] switch
            {
                "action_point_max" => DailyReward.ActionPointMax,
                "daily_reward_interval" => DailyReward.DailyRewardInterval,
                "daily_rune_reward_amount" => DailyReward.DailyRuneRewardAmount,
                _ => null,
            };
            if (known is { } value && CsvTable.Number(cells[1]) != value)
            {
                yield return config.At(row, "Value", $"{cells[0]} must be {value}, as in {nameof(DailyReward)}");
            }
        }
    }

    /// <summary>A chain takes any target, and one that it does not know boosts nothing.</summary>
    public static IEnumerable<Finding> BoostTargets(TableSet tables) =>
        from line in tables["BoostScheduleSheet"].Lines()
        where !BoostScheduleSheet.Targets.Applied.Contains(line.Cells[1])
        select tables["BoostScheduleSheet"].At(line.Row, "target", $"nothing is boosted by {line.Cells[1]}");

    public static IEnumerable<Finding> PlainAttack(TableSet tables)
    {
        var skills = tables["SkillSheet"];
        foreach ((var row, var cells) in skills.Lines())
        {
            if (cells[0] == "100000" && (cells[5], cells[6]) != ("1", "0"))
            {
                yield return skills.At(row, "Cooldown", "the plain attack hits once and has no cooldown");
            }
            else if (cells[2] == "Attack" && CsvTable.Number(cells[5]) < 1)
            {
                yield return skills.At(row, "HitCount", "an attack hits at least once");
            }
        }
    }

    public static IEnumerable<Finding> Levels(TableSet tables)
    {
        var levels = tables["CharacterLevelSheet"];
        long exp = 0;
        foreach ((var row, var cells) in levels.Lines())
        {
            if (CsvTable.Number(cells[0]) != row + 1 || cells[1] != exp.ToString(System.Globalization.CultureInfo.InvariantCulture))
            {
                yield return levels.At(row, "Level", $"must be level {row + 1}, beginning at {exp}");
                yield break;
            }

            exp += long.Parse(cells[2], System.Globalization.CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The tutorial lets a new character craft at once, and leaves nothing over.</summary>
    public static IEnumerable<Finding> StartingMaterials(TableSet tables)
    {
        var gifts = tables["CreateAvatarItemSheet"];
        var recipe = tables["EquipmentItemRecipeSheet"].Rows.First(row => row[0] == "1");
        var subRecipe = tables["EquipmentItemSubRecipeSheetV2"].Rows.First(row => row[0] == recipe[8]);
        (string Id, string Count)[] needed =
            [(recipe[2], recipe[3]), (subRecipe[4], subRecipe[5]), (subRecipe[6], subRecipe[7]), (subRecipe[8], subRecipe[9])];
        return needed.Where(material => !gifts.Rows.Exists(row => (row[0], row[1]) == material))
            .Select(material => gifts.Whole($"must give {material.Count} of {material.Id} for recipe 1"));
    }
}
