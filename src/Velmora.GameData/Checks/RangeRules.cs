namespace Velmora.GameData.Checks;

using System.Globalization;
using System.Text.RegularExpressions;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.TableData.AdventureBoss;

/// <summary>Numbers that must stand in some relation to others or to 0.</summary>
internal static partial class RangeRules
{
    private const string SilverDust = "800201";

    /// <summary>What the window of summons has a column for: silver, gold, ruby and emerald dust.</summary>
    private static readonly string[] Dusts = [SilverDust, "600201", "600202", "600203"];

    private static readonly (string Low, string High)[] Pairs =
        [
            ("Minimum", "Maximum"), ("Minimum", "Max"), ("Min", "Max"), ("Started", "Ended"), ("Start", "End"), ("start_", "end_"),
            ("Begin", "End"), ("_begin", "_end"), ("min_block", "fallback_block"),
        ];

    private static readonly (string Sheet, string Column)[] AboveZero =
    [
        ("EventScheduleSheet", "DungeonTicketsResetIntervalBlockRange"), ("InfiniteTowerScheduleSheet", "ResetIntervalBlocks"),
        ("InfiniteTowerFloorSheet", "MinRandomConditions"), ("CrystalFluctuationSheet", "BlockInterval"), ("PatrolRewardSheet", "Interval"),
        ("AdventureBossSheet", "ExploreAp"), ("AdventureBossSheet", "SweepAp"), ("AdventureBossUnlockFloorCostSheet", "GoldenDustPrice"),
        ("AdventureBossUnlockFloorCostSheet", "QmzPrice"), ("StakeRegularFixedRewardSheet", "Count"),
        ("StakeRegularRewardSheet", "DecimalRate"), ("QuestItemRewardSheet", "Count"), ("ItemEnhancementQuestSheet", "Count"),
        ("CustomEquipmentCraftRecipeSheet", "ScrollAmount"),
        ("CustomEquipmentCraftRecipeSheet", "CircleAmount"), ("LoadIntoMyGaragesCostSheet", "GarageCostPerUnit"),
        ("EquipmentItemSheet", "Exp"), ("SynthesizeSheet", "RequiredCount"), ("SynthesizeWeightSheet", "Weight"), ("StageSheet", "CostAP"),
        ("CreateAvatarItemSheet", "Count"), ("EquipmentSummonSheet", "CostMaterialCount"), ("RuneSummonSheet", "CostMaterialCount"),
        ("CostumeSummonSheet", "CostMaterialCount"), ("ArenaSheet", "TicketPrice"), ("CrystalStageBuffGachaSheet", "NormalCost"),
        ("CrystalStageBuffGachaSheet", "AdvancedCost"), ("CrystalHammerPointSheet", "CRYSTAL"),
    ];

    /// <summary>Any two columns whose names differ only by Min and Max, Start and End, and the like.</summary>
    public static IEnumerable<Finding> Bounds(TableSet tables)
    {
        foreach (var table in tables.All)
        {
            string[] names = [.. table.Schema.Columns.Select(column => column.Name)];
            for (var low = 0; low < names.Length; low++)
            {
                var high = Pairs.Where(pair => names[low].Contains(pair.Low, StringComparison.Ordinal))
                    .Select(pair => Array.IndexOf(names, names[low].Replace(pair.Low, pair.High, StringComparison.Ordinal)))
                    .FirstOrDefault(i => i >= 0, -1);
                if (high < 0)
                {
                    continue;
                }

                foreach ((var row, var cells) in table.Lines())
                {
                    if (TryNumber(cells[low], out var least) && TryNumber(cells[high], out var most) && least > most)
                    {
                        yield return table.At(row, names[low], $"{least} is above {names[high]} {most}");
                    }
                }
            }
        }
    }

    public static IEnumerable<Finding> Weights(TableSet tables) =>
        from table in tables.All
        where table.Name != "CrystalFluctuationSheet"
        from line in table.Lines()
        from i in Enumerable.Range(0, line.Cells.Length)
        let column = table.Schema.ColumnAt(i)
        where column is not null && WeightColumn().IsMatch(column.Name) && TryNumber(line.Cells[i], out var weight) && weight <= 0
        select table.At(line.Row, column.Name, "must be above 0");

    public static IEnumerable<Finding> Positive(TableSet tables) =>
        from rule in AboveZero
        let table = tables[rule.Sheet]
        let column = table.IndexOf(rule.Column)
        from line in table.Lines()
        where !TryNumber(line.Cells[column], out var value) || value <= 0
        select table.At(line.Row, rule.Column, "must be above 0");

    /// <summary>A play that costs nothing could be repeated without end in one action.</summary>
    public static IEnumerable<Finding> PlayCosts(TableSet tables)
    {
        var stages = tables["StageSheet"];
        var discounts = tables["StakeActionPointCoefficientSheet"];
        var cost = stages.Column("CostAP").Select(CsvTable.Number).Min();
        var share = discounts.Column("Coefficient").Select(CsvTable.Number).Min();
        return cost * share >= 100
            ? []
            : new[] { stages, discounts }.Select(table => table.Whole($"with {share} % of {cost} points a play costs none"));
    }

    public static IEnumerable<Finding> CurrencyDrops(TableSet tables)
    {
        foreach (var table in new[] { "StageSheet", "EventDungeonStageSheet" }.Select(name => tables[name]))
        {
            var most = table.IndexOf("FavDropMax");
            int[] tickers = [.. Enumerable.Range(1, 5).Select(i => table.IndexOf($"Ticker{i}"))];
            foreach ((var row, var cells) in table.Lines())
            {
                var filled = tickers.Count(i => cells[i].Length > 0);
                if (filled > 0 && CsvTable.Number(cells[most]) > filled)
                {
                    yield return table.At(row, "FavDropMax", $"draws more than the {filled} currencies of the stage");
                }
            }
        }
    }

    public static IEnumerable<Finding> Guarantees(TableSet tables)
    {
        var equipment = tables["EquipmentItemSheet"].Rows.ToDictionary(row => row[0], row => CsvTable.Number(row[2]));
        var recipes = tables["EquipmentItemRecipeSheet"].Rows.ToDictionary(row => row[0], row => equipment.GetValueOrDefault(row[1]));
        var runes = tables["RuneListSheet"].Rows.ToDictionary(row => row[0], row => CsvTable.Number(row[1]));
        var costumes = tables["CostumeItemSheet"].Rows.ToDictionary(row => row[0], row => CsvTable.Number(row[2]));
        foreach ((var name, var grades) in new[]
        {
            ("EquipmentSummonSheet", recipes), ("RuneSummonSheet", runes), ("CostumeSummonSheet", costumes),
        })
        {
            foreach ((var row, var cells) in tables[name].Lines())
            {
                var best = cells[9..].Where((_, i) => i % 2 == 0).Max(id => grades.GetValueOrDefault(id));
                if (cells[4] != "GUARANTEE" || CsvTable.Number(cells[5]) > best || CsvTable.Number(cells[7]) > best)
                {
                    yield return tables[name].At(row, "MinimumGrade110", $"guarantees more than grade {best}, the best of its results");
                }
            }
        }
    }

    /// <summary>
    /// The window has three buttons for each kind, the first of which is for silver; and for each dust one column of chances.
    /// </summary>
    public static IEnumerable<Finding> Summons(TableSet tables)
    {
        var equipment = tables["EquipmentItemRecipeSheet"].Rows.ToDictionary(row => row[0], row => row[^1]);
        var runes = tables["RuneSheet"].Rows.ToDictionary(row => row[0], _ => "Rune");
        var costumes = tables["CostumeItemSheet"].Rows.ToDictionary(row => row[0], row => row[1]);
        foreach ((var name, var kinds) in new[]
        {
            ("EquipmentSummonSheet", equipment), ("RuneSummonSheet", runes), ("CostumeSummonSheet", costumes),
        })
        {
            var shown = from line in tables[name].Lines()
                        let results = line.Cells[9..].Where((_, i) => i % 2 == 0)
                        from kind in results.Select(id => kinds.GetValueOrDefault(id)).OfType<string>().Distinct()
                        group line by kind;
            foreach (var kind in shown)
            {
                HashSet<string> paid = [];
                var room = kind.Any(line => line.Cells[1] == SilverDust) ? 3 : 2;
                foreach ((var row, var cells) in kind)
                {
                    if (!Dusts.Contains(cells[1]) || !paid.Add(cells[1]))
                    {
                        yield return tables[name].At(
                            row, "CostMaterial", $"each {kind.Key} summon takes another one of {string.Join(", ", Dusts)}");
                    }

                    if (room-- <= 0)
                    {
                        yield return tables[name].At(row, "GroupId", $"has no button among the {kind.Key} summons");
                    }
                }
            }
        }
    }

    public static IEnumerable<Finding> Gains(TableSet tables)
    {
        CsvTable options = tables["EquipmentItemOptionSheet"], collections = tables["CollectionSheet"];
        var stat = collections.IndexOf("StatType1");
        return
        [
            .. options.Lines().Where(line => line.Cells[1].Length == 0 ? line.Cells[4].Length == 0 : CsvTable.Number(line.Cells[2]) < 1)
                .Select(line => options.At(line.Row, "StatMin", "gives nothing")),
            .. collections.Lines()
                .Where(line => line.Cells[stat].Length == 0)
                .Select(line => collections.At(line.Row, "StatType1", "gives nothing")),
        ];
    }

    /// <summary>
    /// Some stats are dearer for higher levels, and a small share of a weak piece would be cut to nothing. Speed is so cheap that a large
    /// share of a strong piece would let its wearer strike several times in a turn.
    /// </summary>
    public static IEnumerable<Finding> OwnDesigns(TableSet tables)
    {
        var designs = tables["CustomEquipmentCraftOptionSheet"];
        var bands = tables["CustomEquipmentCraftRelationshipSheet"];
        var least = CsvTable.Number(bands.Rows[0][bands.IndexOf("MinCp1")]);
        var most = CsvTable.Number(bands.Rows[0][bands.IndexOf("MaxCp10")]);
        var belt = bands.Rows[0][bands.IndexOf("BeltItemId")];
        var speed = CsvTable.Number(tables["EquipmentItemSheet"].Rows.First(row => row[0] == belt)[6]);
        var level = tables["CharacterLevelSheet"].Ids().Max();
        var first = designs.IndexOf("HP");
        return from line in designs.Lines()
               let shares = line.Cells[first..].Select(CsvTable.Number).ToArray()
               from i in Enumerable.Range(0, shares.Length)
               where shares[i] > 0
               let stat = Enum.Parse<StatType>(designs.Schema.Columns[first + i].Name)
               let part = (decimal)shares[i] / shares.Sum()
               let fault = CPHelper.ConvertCpToStat(stat, least * part, level) < 1 ? "gives nothing to a weak piece"
                   : stat is StatType.SPD && CPHelper.ConvertCpToStat(stat, most * part, level) > speed ? "gives more speed than a belt"
                   : null
               where fault is not null
               select designs.At(line.Row, $"{stat}", fault);
    }

    /// <summary>Who calls a boss does not know yet which one comes, so even the least that he may offer must bring something.</summary>
    public static IEnumerable<Finding> Bounties(TableSet tables)
    {
        AdventureBossWantedRewardSheet rewards = new();
        AdventureBossQmzRewardRatioSheet worths = new();
        rewards.Set(tables[rewards.Name].ToText());
        worths.Set(tables[worths.Name].ToText());
        GameConfigState config = new(tables["GameConfigSheet"].ToText());
        return from reward in rewards.Values
               from random in reward.RandomRewards
               where Least(reward, random).IsEmpty()
               select tables[rewards.Name].Whole($"boss {reward.AdventureBossId} gives nothing for {config.AdventureBossMinBounty} coins");

        AdventureBossGameData.ClaimableReward Least(AdventureBossWantedRewardSheet.Row reward, AdventureBossSheet.RewardRatioData random)
        {
            var board = new BountyBoard(season: 1);
            var dice = new Libzarn.Action.Random(0);
            board.SetReward(reward, dice);
            (board.RandomRewardItemId, board.RandomRewardFavId) = AdventureBossHelper.PickReward(dice, [random]);
            board.AddOrUpdate(default, string.Empty, Currencies.Crystal * config.AdventureBossMinBounty);
            return AdventureBossHelper.CalculateWantedReward(
                new(null, [], []), board, default, worths, config.AdventureBossQmzRuneRatio, out _);
        }
    }

    public static IEnumerable<Finding> RuneCosts(TableSet tables)
    {
        var costs = tables["RuneCostSheet"];
        var next = tables["RuneSheet"].Rows.ToDictionary(row => row[0], _ => 1);
        foreach ((var row, var cells) in costs.Lines())
        {
            if (CsvTable.Number(cells[1]) != next.GetValueOrDefault(cells[0]))
            {
                yield return costs.At(row, "LevelStart", $"must begin at level {next.GetValueOrDefault(cells[0])}");
            }

            next[cells[0]] = CsvTable.Number(cells[2]) + 1;
        }

        foreach (var rune in tables["RuneOptionSheet"].Rows.GroupBy(row => row[0]))
        {
            if (rune.Max(row => CsvTable.Number(row[1])) >= next.GetValueOrDefault(rune.Key))
            {
                yield return costs.Whole($"ends before the last level of rune {rune.Key}");
            }
        }
    }

    /// <summary>Every level costs something, so the fighter must feel it.</summary>
    public static IEnumerable<Finding> RuneLevels(TableSet tables)
    {
        var options = tables["RuneOptionSheet"];
        var stat = options.IndexOf("StatType1");
        return from pair in options.Lines().Zip(options.Lines().Skip(1))
               where pair.First.Cells[0] == pair.Second.Cells[0]
               where pair.First.Cells[stat..].SequenceEqual(pair.Second.Cells[stat..])
               select options.At(pair.Second.Row, "Level", "raises nothing");
    }

    private static bool TryNumber(string cell, out decimal number) =>
        decimal.TryParse(cell, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number);

    [GeneratedRegex(@"^(Ratio|Weight|RandomConditionWeight|OptionRatio|FavRatio)\d*$")]
    private static partial Regex WeightColumn();
}
