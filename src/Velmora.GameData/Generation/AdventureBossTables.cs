namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>Thirty floors for each adventure boss. Rewards and points follow from the floor number alone.</summary>
internal static class AdventureBossTables
{
    /// <summary>A floor is as hard as the stage that lies so many times its number up the road.</summary>
    public const int StagesOfFloor = 15;

    private const int Floors = 30;

    public static void Write(Generator g)
    {
        foreach (var boss in g.Hand("AdventureBossSheet").Rows)
        {
            var number = CsvTable.Number(boss[0]);
            var land = g.Design.Lands[(CsvTable.Number(boss[1]) / 1000) - 201];
            for (var floor = 1; floor <= Floors; floor++)
            {
                Floor(g, number, land, floor);
            }
        }
    }

    private static void Floor(Generator g, int boss, Land land, int floor)
    {
        var id = (100 * (boss - 1)) + floor;
        var stage = StagesOfFloor * floor;
        var hammer = 600301 + ((floor - 1) / 5);
        object[] rewards =
            ["Material", hammer, 1, 2, 50, "Material", 600201, 1, 1 + (floor / 10), 30, "Rune", 30001, 1, 2 + (floor / 10), 20];
        g.New("AdventureBossFloorSheet").Add(
            id, boss, floor, 150, g.Balance.MonsterPercents(stage), $"AdventureBoss_{boss:00}", "bgm_adventure_boss_01",
            rewards, 1, 2, floor % 5 == 0 ? 240000 + (floor / 5) + (floor / 25) : 0);
        var leader = floor == Floors ? 7 : floor % 5 == 0 ? 6 : 5;
        g.New("AdventureBossFloorWaveSheet").Add(id, 1, Waves.Line(land, floor, g.Balance.MonsterLevel(stage), 3, leader));
        g.New("AdventureBossFloorPointSheet").Add(id, 50 + (10 * floor), 80 + (15 * floor));
        g.New("AdventureBossFloorFirstRewardSheet").Add(id, "Material", 600201, 1 + (floor / 3), "Material", hammer, 1 + ((floor - 1) % 5));
        if (floor > 1 && floor % 5 == 1)
        {
            g.New("AdventureBossUnlockFloorCostSheet").Add(id, 5 * (floor / 5), floor / 5);
        }
    }
}
