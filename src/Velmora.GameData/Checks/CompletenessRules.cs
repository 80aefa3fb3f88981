/*
 * Compares tables that must agree by id, and yields a Finding where one lacks a row that another
 * calls for. Most rules gather the wanted ids from a leading table, such as the stage ranges of
 * WorldSheet, and hand them to Lacks on the tables that have to follow. Rules that need several
 * columns together build a set of tuples instead. Between turns a first and a last cell into ids,
 * Waves checks the waves of a list of stages, and ExchangeRates completes AdventureBossFloors. The
 * methods only read the TableSet and share nothing but constants, so none depends on another
 * having run.
 */
namespace Velmora.GameData.Checks;

using Velmora.GameData.Generation;

/// <summary>Things that need rows in several tables before a player may meet them.</summary>
internal static class CompletenessRules
{
    /// <summary>
    /// The unlock stage that Recipes demands of Aura and Grimoire recipes, to keep them from being
    /// opened by progress.
    /// </summary>
    private const int NeverByStage = 999;
    private const int WavesOfStage = 3;
    /// <summary>
    /// Caps one range in Between. A range from 1 to 50 gives 50 - 1 + 1 = 50 ids, one that ends
    /// before it begins gives none, and of a longer one than this only the first 10,000 are
    /// checked.
    /// </summary>
    private const int MostStages = 10_000;
    /// <summary>
    /// Item types that Items expects in SynthesizeWeightSheet, unless SourceRules lists the id as
    /// sourceless.
    /// </summary>
    private static readonly string[] Synthesized = ["Aura", "Grimoire", "FullCostume", "Title"];

    /// <summary>
    /// WorldSheet leads: each stage in a world's range needs its own row, its waves, a sweep
    /// requirement and a crystal buff row. The quest goals are the exception, since they are wanted
    /// for the fixed stages 1 to 450, whatever the worlds say.
    /// </summary>
    public static IEnumerable<Finding> Stages(TableSet tables)
    {
        int[] stages = [.. tables["WorldSheet"].Rows.SelectMany(row => Between(row[2], row[3]))];
        return
        [
            .. tables["StageSheet"].Lacks("Id", stages, "stage"),
            .. Waves(tables["StageWaveSheet"], "StageId", stages),
            .. tables["SweepRequiredCPSheet"].Lacks("StageId", stages, "stage"),
            .. tables["CrystalStageBuffGachaSheet"].Lacks("StageId", stages, "stage"),
            .. tables["WorldQuestSheet"].Lacks("Goal", Enumerable.Range(1, 450), "stage"),
        ];
    }

    /// <summary>Ids and stages run on, each world but the first has its key, and the world tables count the same stages.</summary>
    public static IEnumerable<Finding> Worlds(TableSet tables)
    {
        var worlds = tables["WorldSheet"];
        // Last stage of the world before. It starts at 0, so the first world must begin with stage
        // 1; if that one ends with 50, the next must begin with 51.
        var stage = 0;
        // Rows are numbered before the filter, so a world with an id of 10000 or more that stands
        // among the others shifts the ids expected after it.
        foreach ((var row, var cells) in worlds.Lines().Where(line => CsvTable.Number(line.Cells[0]) < 10000))
        {
            if (CsvTable.Number(cells[0]) != row + 1 || CsvTable.Number(cells[2]) != stage + 1)
            {
                yield return worlds.At(row, "StageBegin", $"must be world {row + 1}, beginning with stage {stage + 1}");
            }

            // Taken from the row itself even after a finding, so that one wrong beginning is not
            // reported again for the worlds that follow.
            stage = CsvTable.Number(cells[3]);
        }

        // Only world 1 is exempt. Worlds from 10000 on, which the loop above passes over, need
        // their row here too.
        foreach (var finding in tables["WorldUnlockSheet"].Lacks("WorldIdToUnlock", worlds.Ids().Where(id => id != 1), "world"))
        {
            yield return finding;
        }
    }

    /// <summary>Without an opening, nobody can ever enter a stage above those that are open from the beginning.</summary>
    public static IEnumerable<Finding> Openings(TableSet tables) =>
        from world in tables["WorldSheet"].Lines()
        let last = CsvTable.Number(world.Cells[3])
        where last > WorldTables.OpenStages && CsvTable.Number(world.Cells[0]) != WorldTables.SpecialWorld
            && !tables["WorldOpenSheet"].Rows.Exists(row => row[1] == world.Cells[0] && CsvTable.Number(row[2]) >= last)
        select tables["WorldSheet"].At(world.Row, "StageEnd", $"no opening reaches stage {last}");

    /// <summary>
    /// Does for events what Stages does for worlds, and also ties rows to their event. The event's
    /// id is the row's id without its last four digits: 10020003 / 10000 gives 1002, which must be
    /// in EventScheduleSheet.
    /// </summary>
    public static IEnumerable<Finding> EventStages(TableSet tables)
    {
        int[] stages = [.. tables["EventDungeonSheet"].Rows.SelectMany(row => Between(row[2], row[3]))];
        int[] schedules = [.. tables["EventScheduleSheet"].Ids()];
        string[] tied = ["EventDungeonSheet", "EventDungeonStageSheet", "EventConsumableItemRecipeSheet", "EventMaterialItemRecipeSheet"];
        return
        [
            .. tables["EventDungeonStageSheet"].Lacks("Id", stages, "stage"),
            .. Waves(tables["EventDungeonStageWaveSheet"], "StageId", stages),
            .. from table in tied.Select(name => tables[name])
               from line in table.Lines()
               where !schedules.Contains(CsvTable.Number(line.Cells[0]) / 10000)
               select table.At(line.Row, "Id", "belongs to no event"),
        ];
    }

    /// <summary>A stage has a star for each of three waves, and the client cannot show that a fourth was won.</summary>
    public static IEnumerable<Finding> WaveNumbers(TableSet tables) =>
        from waves in new[] { tables["StageWaveSheet"], tables["EventDungeonStageWaveSheet"] }
        from line in waves.Lines()
        where CsvTable.Number(line.Cells[1]) is < 1 or > WavesOfStage
        select waves.At(line.Row, "Number", $"a stage has the waves 1 to {WavesOfStage}");

    public static IEnumerable<Finding> TowerFloors(TableSet tables)
    {
        // Schedules may share floors. Distinct keeps a missing floor from being wanted once for
        // each schedule that uses it.
        int[] floors = [.. tables["InfiniteTowerScheduleSheet"].Rows.SelectMany(row => Between(row[7], row[8])).Distinct()];
        return
        [
            .. tables["InfiniteTowerFloorSheet"].Lacks("Id", floors, "floor"),
            .. tables["InfiniteTowerFloorWaveSheet"].Lacks("FloorId", floors, "floor"),
            .. tables["InfiniteTowerFloorSheet"].Lines().Where(line => line.Cells[0] != line.Cells[1])
                .Select(line => tables["InfiniteTowerFloorSheet"].At(line.Row, "Floor", "must equal the id")),
        ];
    }

    /// <summary>
    /// AdventureBossSheet leads: each boss needs floors 1 to 30. The other floor tables are then
    /// checked against the floors that exist, so a missing floor is reported once and not again for
    /// its waves, points and rewards.
    /// </summary>
    public static IEnumerable<Finding> AdventureBossFloors(TableSet tables)
    {
        var floors = tables["AdventureBossFloorSheet"];
        int[] ids = [.. floors.Ids()];
        var wanted = from boss in tables["AdventureBossSheet"].Ids()
            from floor in Enumerable.Range(1, 30)
            select (Boss: boss, Floor: floor);
        // Boss and floor number as a pair, because a floor number alone occurs with each boss.
        var held = floors.Rows.Select(row => (CsvTable.Number(row[1]), CsvTable.Number(row[2]))).ToHashSet();
        // The floors that begin a new block of five, except the first block. The number in the
        // third column selects them, but the row's id is collected, as the cost table refers to
        // floors by id.
        int[] gates =
            [.. floors.Rows.Where(row => CsvTable.Number(row[2]) is 6 or 11 or 16 or 21 or 26).Select(row => CsvTable.Number(row[0]))];
        return
        [
            .. tables["AdventureBossSheet"].Rows.Count < 3
                ? [tables["AdventureBossSheet"].Whole("needs at least 3 bosses to draw from")]
                : Array.Empty<Finding>(),
            .. wanted.Where(floor => !held.Contains(floor))
                .Select(floor => floors.Whole($"lacks floor {floor.Floor} of boss {floor.Boss}")),
            .. new[] { "AdventureBossFloorWaveSheet", "AdventureBossFloorPointSheet", "AdventureBossFloorFirstRewardSheet" }
                .SelectMany(name => tables[name].Lacks("FloorId", ids, "floor")),
            .. tables["AdventureBossUnlockFloorCostSheet"].Lacks("FloorId", gates, "floor"),
            .. new[] { "AdventureBossContributionRewardSheet", "AdventureBossWantedRewardSheet" }
                .SelectMany(name => tables[name].Lacks("AdventureBossId", tables["AdventureBossSheet"].Ids(), "boss")),
            .. ExchangeRates(tables),
        ];
    }

    /// <summary>
    /// Each row of WorldBossCharacterSheet is one wave of a boss, so the number of its rows decides
    /// how many ranks the other tables must hold. A boss with 5 waves needs ranks 0 to 5 in the
    /// weight, battle and kill tables, and 1 to 5 in the rank rewards.
    /// </summary>
    public static IEnumerable<Finding> WorldBossRanks(TableSet tables)
    {
        foreach (var boss in tables["WorldBossCharacterSheet"].Rows.GroupBy(row => row[0]))
        {
            var waves = boss.Count();
            (string Sheet, int First)[] ranked =
                [
                    ("RuneWeightSheet", 0), ("WorldBossBattleRewardSheet", 0), ("WorldBossKillRewardSheet", 0),
                    ("WorldBossRankRewardSheet", 1),
                ];
            foreach ((var sheet, var first) in ranked)
            {
                HashSet<int> held = [.. tables[sheet].Rows.Where(row => row[1] == boss.Key).Select(row => CsvTable.Number(row[2]))];
                for (var rank = first; rank <= waves; rank++)
                {
                    if (!held.Contains(rank))
                    {
                        yield return tables[sheet].Whole($"lacks rank {rank} of boss {boss.Key}");
                    }
                }
            }

            // Waves are compared as text here, not as numbers, so both tables must write them
            // alike.
            HashSet<string> patterns =
                [.. tables["WorldBossActionPatternSheet"].Rows.Where(row => row[0] == boss.Key).Select(row => row[1])];
            foreach (var wave in boss.Where(row => !patterns.Contains(row[1])))
            {
                yield return tables["WorldBossActionPatternSheet"].Whole($"lacks wave {wave[1]} of boss {boss.Key}");
            }
        }
    }

    /// <summary>
    /// Worn things need a requirement, each type and grade of equipment needs the enhancement
    /// levels 1 to 10, equipment needs a grinding row except for two ids, and synthesized pieces
    /// need a weight.
    /// </summary>
    public static IEnumerable<Finding> Items(TableSet tables)
    {
        CsvTable equipment = tables["EquipmentItemSheet"], costs = tables["EnhancementCostSheetV3"];
        IEnumerable<int> worn = [.. equipment.Ids(), .. tables["CostumeItemSheet"].Ids(), .. tables["ConsumableItemSheet"].Ids()];
        // The level stays text and is compared with a plainly written number: a cell with 01 would
        // not count as level 1.
        var levels = costs.Rows.Select(row => (row[1], row[2], row[3])).ToHashSet();
        var drawn = equipment.Rows.Concat(tables["CostumeItemSheet"].Rows)
            .Where(row => Synthesized.Contains(row[1]) && !SourceRules.Sourceless.Contains(row[0]))
            .Select(row => CsvTable.Number(row[0]));
        return
        [
            .. tables["ItemRequirementSheet"].Lacks("ItemId", worn, "item"),
            .. from kind in equipment.Rows.Select(row => (SubType: row[1], Grade: row[2])).Distinct()
               from level in Enumerable.Range(1, 10)
               where !levels.Contains((kind.SubType, kind.Grade, $"{level}"))
               select costs.Whole($"lacks level {level} of {kind.SubType} grade {kind.Grade}"),
            .. tables["CrystalEquipmentGrindingSheet"]
                .Lacks("ItemId", equipment.Ids().Where(id => id is not (10100000 or 10200000)), "item"),
            .. tables["SynthesizeWeightSheet"].Lacks("ItemId", drawn, "item"),
        ];
    }

    /// <summary>
    /// Checks the hammer points of each recipe, the place of recipe 1, and then row by row the
    /// sub-recipes and the price.
    /// </summary>
    public static IEnumerable<Finding> Recipes(TableSet tables)
    {
        var recipes = tables["EquipmentItemRecipeSheet"];
        foreach (var finding in tables["CrystalHammerPointSheet"].Lacks("RecipeId", recipes.Ids(), "recipe"))
        {
            yield return finding;
        }

        // Looks at the first row only, and an empty table passes.
        if (recipes.Rows.Count > 0 && recipes.Rows[0][0] != "1")
        {
            yield return recipes.At(0, "Id", "the tutorial's recipe 1 must come first");
        }

        int subRecipe = recipes.IndexOf("SubRecipeId1"), price = recipes.IndexOf("CRYSTAL"), stage = recipes.IndexOf("UnlockStage");
        foreach ((var row, var cells) in recipes.Lines())
        {
            // Takes three neighbouring cells, so the sub-recipe columns must stay side by side.
            // Blank ones are dropped: 5, blank, 9 becomes 5, 9 and passes, while 9, 5 is reported.
            int[] ids = [.. cells[subRecipe..(subRecipe + 3)].Where(cell => cell.Length > 0).Select(CsvTable.Number)];
            if (!ids.SequenceEqual(ids.Order()) || ids.Length == 0)
            {
                yield return recipes.At(row, "SubRecipeId1", "sub-recipes must rise");
            }

            // The last cell holds the item type. Aura and Grimoire may do with one way, but having
            // none is still reported by the check above.
            if (ids.Length < 2 && cells[^1] is not ("Aura" or "Grimoire"))
            {
                yield return recipes.At(row, "SubRecipeId2", "a recipe that players see has at least two ways");
            }

            // Both types need a price other than 0 and the unlock stage 999; missing either is
            // enough for a finding.
            if (cells[^1] is "Aura" or "Grimoire" && (cells[price] == "0" || CsvTable.Number(cells[stage]) != NeverByStage))
            {
                yield return recipes.At(row, "CRYSTAL", "a summoned piece must not be craftable");
            }
        }
    }

    public static IEnumerable<Finding> Prices(TableSet tables)
    {
        CsvTable materials = tables["MaterialItemSheet"], garage = tables["LoadIntoMyGaragesCostSheet"];
        var crafted = materials.Rows.Where(row => row[1] is "EquipmentMaterial" or "MonsterPart" or "FoodMaterial")
            .Select(row => CsvTable.Number(row[0]));
        // Several pets or runes may name the same ticker. Except drops duplicates as well, so a
        // missing one is reported once.
        var tickers = tables["RuneSheet"].Column("Ticker").Concat(tables["PetSheet"].Column("SoulStoneTicker")).Append("CRYSTAL");
        return
        [
            .. tables["CrystalMaterialCostSheet"].Lacks("ItemId", crafted, "material"),
            .. garage.Lacks("ItemId", materials.Ids(), "material"),
            .. tickers.Except(garage.Column("CurrencyTicker")).Select(ticker => garage.Whole($"lacks the ticker {ticker}")),
        ];
    }

    /// <summary>The chain takes every price of a slot, and the client shows and asks for one.</summary>
    public static IEnumerable<Finding> SlotPrices(TableSet tables) =>
        from line in tables["UnlockCombinationSlotCostSheet"].Lines()
        where line.Cells[1..].Count(cell => CsvTable.Number(cell) > 0) != 1
        select tables["UnlockCombinationSlotCostSheet"].At(line.Row, "SlotId", "a slot has one kind of price");

    /// <summary>
    /// StakeRegularRewardSheet decides which levels exist, and the three other tables must have a
    /// row for each.
    /// </summary>
    public static IEnumerable<Finding> StakeLevels(TableSet tables)
    {
        int[] levels = [.. tables["StakeRegularRewardSheet"].Ids()];
        return
        [
            .. tables["StakeRegularFixedRewardSheet"].Lacks("Level", levels, "level"),
            .. tables["StakeActionPointCoefficientSheet"].Lacks("Level", levels, "level"),
            .. tables["CrystalMonsterCollectionMultiplierSheet"].Lacks("Level", levels, "level"),
        ];
    }

    /// <summary>Bounty and exploration rewards in materials are worth main currency at these rates.</summary>
    private static IEnumerable<Finding> ExchangeRates(TableSet tables)
    {
        var rates = tables["AdventureBossQmzRewardRatioSheet"];
        string[][] rows = [.. tables["AdventureBossContributionRewardSheet"].Rows, .. tables["AdventureBossWantedRewardSheet"].Rows];
        // Pairs each cell with its right neighbour, so a material is found wherever it stands in a
        // row: the cell after the word Material is its id.
        var materials = rows.SelectMany(row => row.Zip(row.Skip(1)))
            .Where(pair => pair.First == "Material")
            .Select(pair => CsvTable.Number(pair.Second));
        return rates.Lacks("ItemId", materials, "material");
    }

    /// <summary>
    /// Expects the stage in the first cell of a row and the wave number in the second. The column
    /// name only goes into the message and selects nothing. A stage 7 with waves 1 and 2 gives one
    /// finding, for wave 3.
    /// </summary>
    private static IEnumerable<Finding> Waves(CsvTable waves, string column, int[] stages)
    {
        var held = waves.Rows.Select(row => (CsvTable.Number(row[0]), CsvTable.Number(row[1]))).ToHashSet();
        return from stage in stages
               from number in Enumerable.Range(1, WavesOfStage)
               where !held.Contains((stage, number))
               select waves.Whole($"{column} lacks wave {number} of stage {stage}");
    }

    /// <summary>After a slip there could be millions, and each that is missing is named.</summary>
    private static IEnumerable<int> Between(string first, string last) =>
        Enumerable.Range(CsvTable.Number(first), (int)Math.Clamp((long)CsvTable.Number(last) - CsvTable.Number(first) + 1, 0, MostStages));
}
