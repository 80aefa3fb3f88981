namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>Worlds, their stages and everything a stage needs beside it.</summary>
internal static class WorldTables
{
    public const int Circle = 600402;
    public const int SpecialWorld = 10001;

    /// <summary>How many stages are open from the beginning.</summary>
    public const int OpenStages = 520;

    public const int LastOrdinaryStage = 900;
    private const int LastOrdinaryWorld = 18;

    public static void Write(Generator g)
    {
        for (var stage = 1; stage <= LastOrdinaryStage; stage++)
        {
            var world = Math.Min(((stage - 1) / 50) + 1, LastOrdinaryWorld);
            var number = stage - (50 * (world - 1));
            var land = g.Design.Lands[(world - 1) % 9];
            var background = $"chapter_{land.Id:00}_{(number <= 20 ? 1 : number <= 40 ? 2 : 3):00}";
            Stage(g, stage, stage, land, number, background, Music(world, land, number), stage < 4 ? 2 : 3, 50);
        }

        for (var number = 1; number <= 20; number++)
        {
            var land = g.Design.Lands[(number - 1) % 9];
            Stage(
                g, 10000000 + number, 100 + (20 * (number - 1)), land, number,
                $"chapter_10_{((number - 1) / 7) + 1:00}", "bgm_hard1", 3, 20);
        }

        Unlocks(g);
        Openings(g);
    }

    /// <summary>
    /// What lies about after a fight. A stage has room for ten things, and these are ten: a new one takes the place of another.
    /// </summary>
    public static Drop[] DropsOf(int strength, Land land)
    {
        var grade = Balance.GradeOfStage(strength);
        // Dishes take the food of two neighbouring lands, so each of them gives both.
        var partner = 302001 + ((land.Food - 302001) ^ 1);
        return
        [
            .. Enumerable.Range(1, 5).Select(type => new Drop(303000 + (100 * type) + grade, 12, 1, 1)),
            .. Enumerable.Range(1, 3).Select(part => new Drop(land.Part(part), 10, 1, 1)),
            new Drop(land.Food, 1, 1, 1),
            strength > 300 ? new Drop(Circle, 1, 1, 1) : new Drop(partner, 1, 1, 1),
        ];
    }

    /// <summary>The cells that ordinary and event stages share, after the id.</summary>
    public static object?[] StageCells(Generator g, int strength, Drop[] drops, string background, string music, bool paysCrystals)
    {
        var crystals = g.Balance.CrystalsOfFight(strength);
        object?[] currencies = paysCrystals
            ? ["CRYSTAL", 1, (int)Math.Round(0.8 * crystals), (int)Math.Round(1.2 * crystals), new object?[16], 1, 1]
            : [new object?[20], 0, 0];
        return
        [
            5, 150, g.Balance.MonsterPercents(strength), background, music,
            drops.Select(drop => new object[] { drop.Item, drop.Ratio, drop.Min, drop.Max }), 2, 4, currencies, 0, 0,
        ];
    }

    /// <summary>Combat power of the reference player at a stage.</summary>
    public static long CombatPower(Balance b, int stage)
    {
        var strength = b.PlayerStrength(stage) * b.SideGrowth(stage);
        var power = (strength * ((b["player_hp"] * 0.7) + ((b["player_atk"] + b["player_def"]) * 10.5)))
            + (b["player_cri"] * b.MonsterLevel(stage) * 20) + (b.PlayerHit(stage) * 2.3) + (b.PlayerSpeed(stage) * 3);
        return (long)Math.Round(power);
    }

    private static void Stage(
        Generator g, int id, int strength, Land land, int number, string background, string music, int monsters, int lastNumber)
    {
        var b = g.Balance;
        g.New("StageSheet").Add(id, StageCells(g, strength, DropsOf(strength, land), background, music, paysCrystals: true));
        foreach (var wave in Waves.Of(land, number, b.MonsterLevel(strength), monsters, number % 10 == 0, number == lastNumber))
        {
            g.New("StageWaveSheet").Add(id, wave);
        }

        g.New("SweepRequiredCPSheet").Add(id, CombatPower(b, strength));
        var crystals = b.CrystalsOfFight(strength);
        g.New("CrystalStageBuffGachaSheet").Add(
            id, number <= 10 ? 3 : strength <= 30 ? 4 : number <= 30 ? 6 : 9, (int)Math.Round(2 * crystals), (int)Math.Round(5 * crystals));
    }

    private static string Music(int world, Land land, int number) => world switch
    {
        > 9 => "bgm_hard1",
        1 or 9 => "bgm_stage_green",
        _ => $"bgm_{land.Key}_{(number <= 20 ? 1 : number <= 40 ? 2 : 3):00}",
    };

    /// <summary>Each world opens after the last stage of the one before, for a toll in crystals.</summary>
    private static void Unlocks(Generator g)
    {
        var table = g.New("WorldUnlockSheet");
        for (var world = 2; world <= LastOrdinaryWorld; world++)
        {
            var price = world == 10 ? 0 : 100 * (int)Math.Round(6 * Math.Pow(world - 1, 1.5));
            table.Add(world - 1, world - 1, 50 * (world - 1), world, price);
        }

        table.Add(18, 2, 100, SpecialWorld, 0);
    }

    /// <summary>Above stage 520 the players open the way together: by first clears or by plays, or when the time has come.</summary>
    private static void Openings(Generator g)
    {
        CsvTable openings = g.New("WorldOpenSheet"), counters = g.New("GlobalCounterSheet"), conditions = g.New("WorldOpenConditionSheet");
        foreach ((var number, var start, _) in g.Seasons("world_open"))
        {
            var end = 500 + (50 * number);
            var before = number == 1 ? OpenStages : end - 50;
            openings.Add(
                number, ((end - 1) / 50) + 1, end, number == 1 ? null : number - 1, start, start + (26L * g.Balance.Week), g.Balance.Day);
            counters.Add((2 * number) - 1, "STAGE_FIRST_CLEAR", before, before, 0);
            counters.Add(2 * number, "STAGE_PLAY", before - 19, before, 100);
            conditions.Add(number, 1, (2 * number) - 1, 1);
            conditions.Add(number, 2, 2 * number, 2000 * number);
        }

        var crafts = counters.Rows.Count + 1;
        counters.Add(crafts, "RECIPE_CRAFT", 126, 150, 100);
        conditions.Add(openings.Rows.Count, 2, crafts, 500);
    }
}
