/*
 * Checks which tables a SheetSets value brings along, how they are bundled for their users, and
 * how single tables are searched by amount or block. The first two tests read the real tables from
 * World, which is filled once from the CSV files and then shared. The others build tiny tables
 * with Rows.Sheet, so their numbers do not change with the game's data.
 */
namespace Velmora.Tests.Modules;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Mocks;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Module;
using Velmora.TableData;
using Velmora.Tests.Model;

public class SheetSetsTests
{
    /// <summary>A world with all tables that the game ships with.</summary>
    private static readonly IWorld World = Directory.GetFiles(GameDataFolder.Find().Tables, "*.csv").Aggregate(
        (IWorld)new World(MockWorldState.CreateModern()),
        (world, file) => world.SetLegacyState(
            Addresses.GetSheetAddress(Path.GetFileNameWithoutExtension(file)), (Text)File.ReadAllText(file)));

    [Fact]
    public void Sets_hold_each_table_once()
    {
        var sheets = World.GetSheets(SheetSets.Avatar | SheetSets.Item | SheetSets.RaidSimulator, typeof(StageSheet));

        // The sum is 35. The result is keyed by type, so a table that several sets ask for counts
        // once.
        Assert.Equal(1 + 5 + 4 + 11 + 8 + 6, sheets.Count);
        Assert.Equal(World.GetItemSheet().Count, sheets.GetItemSheet().Count);
        // The item sheet holds the very row objects of the material sheet, so changing a row
        // through one would show in the other.
        Assert.Same(sheets.GetSheet<MaterialItemSheet>().First, sheets.GetItemSheet()[sheets.GetSheet<MaterialItemSheet>().First!.Id]);
        Assert.NotEmpty(sheets.GetAvatarSheets().QuestSheet.OrderedList!);
        // The bundle also needs WorldBossActionPatternSheet, which is not among the sheets fetched
        // here, and the failure names that type.
        Assert.Equal(
            "Velmora.TableData.WorldBossActionPatternSheet",
            Assert.Throws<FailedLoadSheetException>(() => sheets.GetRaidSimulatorSheets()).Message);
    }

    [Fact]
    public void Older_sets_know_neither_runes_nor_kinds_of_buffs()
    {
        Assert.DoesNotContain(typeof(RuneOptionSheet), World.GetSheetsV1(SheetSets.StageSimulator));

        var oldest = World.GetSheetsV100291(SheetSets.RankingSimulator);
        Assert.Equal(8, oldest.Count);
        var bundle = oldest.GetRankingSimulatorSheetsV100291();
        // The older single buff table is turned into the stat buffs with the same keys, while the
        // action buffs become an empty table, not null.
        Assert.Equal(oldest.GetSheet<BuffSheet>().Keys, bundle.StatBuffSheet.Keys);
        Assert.Empty(bundle.ActionBuffSheet.OrderedList!);
    }

    [Theory]
    [InlineData("50", 1)]
    [InlineData("99.99", 1)]
    [InlineData("100", 3)]
    [InlineData("5000", 4)]
    [InlineData("49.99", null)]
    public void Stakes_reach_levels(string staked, int? level)
    {
        // Levels 2 and 3 both ask for 100, and a stake of exactly 100 reaches the higher one, 3.
        // Just below, 99.99 stays at level 1.
        var sheet = Rows.Sheet<StakeRegularRewardSheet>("1,50,1,1", "2,100,1,1", "3,100,1,1", "4,1000,1,1");
        var balance = FungibleAssetValue.Parse(Currencies.Garage, staked);
        if (level is null)
        {
            Assert.EndsWith(
                "is insufficient to staked minimum amount: 49.99 GARAGE < 50 GARAGE.",
                Assert.Throws<InsufficientBalanceException>(() => sheet.FindLevelByStakedAmount(default(Address), balance)).Message);
        }
        else
        {
            Assert.Equal(level, sheet.FindLevelByStakedAmount(default, balance));
        }
    }

    /// <summary>
    /// Fractions are cut off: 5 * 1 * 70 / 100 = 3.5 costs 3. In the last case 5 * 858993460 =
    /// 4294967300 does not fit an int and would wrap to 4, so the cost stops at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 70, 3)]
    [InlineData(5, 3, 60, 9)]
    [InlineData(5, 858993460, 100, int.MaxValue)]
    public void Action_points_never_become_cheap(int points, int plays, int coefficient, int cost) =>
        Assert.Equal(cost, Rows.Sheet<StakeActionPointCoefficientSheet>($"1,50,{coefficient}").GetActionPointByStaking(points, plays, 1));

    [Fact]
    public void Seasons_of_bosses_include_both_ends()
    {
        var sheet = Rows.Sheet<WorldBossListSheet>("1,9,100,200,1,1,1,1", "2,9,300,400,1,1,1,1");
        Assert.Equal([1, 1], new long[] { 100, 200 }.Select(sheet.FindRaidIdByBlockIndex));
        Assert.Throws<InvalidOperationException>(() => sheet.FindRaidIdByBlockIndex(201));
        // A season counts as previous from the block after its end: 201 finds season 1, while at
        // 200 it is still running and nothing came before it.
        Assert.Equal(1, sheet.FindPreviousRaidIdByBlockIndex(201));
        Assert.Throws<InvalidOperationException>(() => sheet.FindPreviousRaidIdByBlockIndex(200));
    }
}
