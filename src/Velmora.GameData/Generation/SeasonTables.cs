namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>What comes and goes with the calendar: arena rounds, towers, events and gifts.</summary>
internal static class SeasonTables
{
    private const long OpenEnd = 1_000_000_000_000;
    private const int TowerFloors = 50;
    private const int EventStages = 20;

    /// <summary>The event with which own designs begin. It keeps its recipe for embers when there are more kinds of events.</summary>
    private const int FirstEmbers = 4;

    public static void Write(Generator g)
    {
        Arena(g);
        Tower(g);
        Events(g);
        Gifts(g);
    }

    /// <summary>Championships of eight rounds without a gap: quiet and scored rounds in turn, the championship itself last.</summary>
    private static void Arena(Generator g)
    {
        var table = g.New("ArenaSheet");
        foreach ((var number, var start, var end) in g.Seasons("arena"))
        {
            var championship = ((number - 1) / 8) + 1;
            var round = ((number - 1) % 8) + 1;
            var type = round == 8 ? "Championship" : round % 2 == 0 ? "Season" : "OffSeason";
            var quiet = type == "OffSeason";
            table.Add(
                championship, round, type, start, number == g.Design.Seasons["arena"].Count ? OpenEnd : end, round == 8 ? 40 : 0, 0,
                quiet ? 5 : 10, quiet ? 2 : 4, quiet ? 40 : 80, quiet ? 8 : 16, quiet ? 0 : 700000 + championship);
        }
    }

    private static void Tower(Generator g)
    {
        for (var floor = 1; floor <= TowerFloors; floor++)
        {
            var stage = 10 * floor;
            TowerFloor(g, floor, stage);
            var land = g.Design.Lands[(floor - 1) % 9];
            var waves = g.New("InfiniteTowerFloorWaveSheet");
            foreach (var wave in Waves.Of(land, floor, g.Balance.MonsterLevel(stage), 3, floor % 5 == 0, floor % 10 == 0))
            {
                waves.Add(waves.Rows.Count + 1, floor, wave);
            }
        }

        foreach ((var number, var start, var end) in g.Seasons("tower"))
        {
            g.New("InfiniteTowerScheduleSheet").Add(number, number, start, end, 3, 10, g.Balance.Day, 1, TowerFloors);
        }
    }

    /// <summary>One condition is drawn; every fifth floor bars something. The first ten tickets cost nothing but the daily ones.</summary>
    private static void TowerFloor(Generator g, int floor, int stage)
    {
        var bars = new object?[5];
        object? runes = null, elements = null;
        switch (floor % 25)
        {
            case 5: bars[0] = "8:9"; break;
            case 10: runes = 2; break;
            case 15: elements = $"0:{1 + (floor / 25)}:{3 + (floor / 25)}"; break;
            case 20: bars[2] = Balance.GradeOfStage(stage); break;
            case 0: bars[1] = Math.Max(1, Balance.GradeOfStage(stage) - 1); break;
            default: break;
        }

        int[] pool = [(floor % 4) + 1, 5, 6, 7, (floor % 5) + 8];
        object?[] items = floor % 10 == 0
            ? [800201, floor, 305002, floor / 10, 600201, floor / 10, null, null, null, null]
            : [800201, 2 + (floor / 5), new object?[8]];
        g.New("InfiniteTowerFloorSheet").Add(
            floor, floor, floor % 10 == 0 ? WorldTables.CombatPower(g.Balance, stage) / 2 : null, null, bars, floor % 10 == 0 ? 8 : 0, 1, 1,
            pool.Select((id, i) => new object[] { id, 30 - (5 * i) }), items,
            "CRYSTAL", (int)Math.Round(5 * g.Balance.CrystalsOfFight(stage)), new object?[8],
            floor <= 10 ? new object?[3] : [1 + (floor / 10), 800201, 2 + (floor / 5)], runes, elements, g.Balance.MonsterPercents(stage));
    }

    /// <summary>
    /// All events in turn for as long as towers are built.
    /// The dungeon of an event lies in one land and pays in its token, which buys food.
    /// A later round goes through the same stages, each with its own progress. From the fourth event on, when own designs begin, the tokens
    /// of all of them also become embers.
    /// </summary>
    private static void Events(Generator g)
    {
        var kinds = g.Design.EventKinds;
        foreach ((var number, var start, var end) in g.Seasons("event"))
        {
            int kind = ((number - 1) % kinds) + 1, schedule = 1000 + number, first = 10000 * schedule;
            int stages = 10000 * (1000 + kind), token = 305100 + kind;
            var land = g.Design.Lands[((2 * kind) - 1) % 9];
            g.New("EventScheduleSheet").Add(schedule, start, end, 5, g.Balance.Day, 5, 2, 15, end);
            g.New("EventDungeonSheet").Add(first + 1, g.Design.Word("event", 1000 + kind).Name, stages + 1, stages + EventStages);
            if (number == kind)
            {
                EventDungeon(g, kind, land, stages, token);
            }

            var foods = g.New("EventConsumableItemRecipeSheet");
            foods.Add(first + 1, 45, 0, 0, token, 10, new object?[6], 250900 + kind);
            foods.Add(first + 2, 90, 0, 0, token, 15, land.Food, 5, new object?[4], 250205);
            if (number >= FirstEmbers)
            {
                g.New("EventMaterialItemRecipeSheet").Add(
                    first + 11, 305001, 1, 60, Enumerable.Range(305101, kinds),
                    g.Design.Lands.Skip(3).Take(2).SelectMany(other => Enumerable.Range(1, 3).Select(other.Part)));
            }
        }
    }

    private static void EventDungeon(Generator g, int kind, Land land, int stages, int token)
    {
        var music = kind % 2 == 1 ? "bgm_event_22summer_01" : "bgm_christmas";
        for (var stage = 1; stage <= EventStages; stage++)
        {
            var strength = (15 * stage) - 5;
            var drops = WorldTables.DropsOf(strength, land);
            drops[8] = new(token, 30, 1, 1 + (stage / 5));
            g.New("EventDungeonStageSheet").Add(stages + stage, WorldTables.StageCells(
                g, strength, drops, $"EventDungeon_{kind:00}_{((stage - 1) / 7) + 1:00}", music, paysCrystals: false));
            foreach (var wave in Waves.Of(land, stage, g.Balance.MonsterLevel(strength), 3, stage % 5 == 0, stage % 10 == 0))
            {
                g.New("EventDungeonStageWaveSheet").Add(stages + stage, wave);
            }
        }
    }

    /// <summary>The first gift waits for every newcomer. The others come in turn, so that nobody has ever unwrapped everything.</summary>
    private static void Gifts(Generator g)
    {
        var last = g.Seasons("tower").Last().End;
        foreach ((var round, var start, var end) in g.Seasons("gifts"))
        {
            foreach (var gift in g.Design.Gifts.Where(gift => round == 1 || gift.Block > 0).OrderBy(gift => gift.Block))
            {
                g.New("ClaimableGiftsSheet").Add(
                    (100 * (round - 1)) + gift.Id, start + gift.Block, gift.Block == 0 ? last : end + gift.Block,
                    gift.Things.Select(thing => new object[] { thing.ItemId, thing.Count, "True" }));
            }
        }
    }
}
