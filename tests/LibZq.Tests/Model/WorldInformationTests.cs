/*
 * Follows a character's progress through worlds and stages: which worlds are open, which stages
 * are cleared, and what a clear unlocks. Most tests start from the two small sheets below, call
 * ClearStage or UnlockWorld with rising block indexes, and then query the same instance, which
 * changes in place. The rest start from handwritten dictionaries, to cover missing fields, odd
 * number texts and the order of entries.
 */
namespace Velmora.Tests.Model;

using Tagvex.Types;
using Velmora.Model;
using Velmora.TableData;

public class WorldInformationTests
{
    private static readonly WorldSheet Worlds = Rows.Sheet<WorldSheet>(
        "1,First,1,50", "2,Second,51,100", "3,Third,101,150", "10001,Special,10000001,10000020");

    /// <summary>
    /// Stage 50 of world 1 opens world 2, and stage 10 of world 1 opens the special world 10001.
    /// </summary>
    private static readonly WorldUnlockSheet Unlocks = Rows.Sheet<WorldUnlockSheet>("1,1,50,2,0", "2,1,10,10001,0");

    [Fact]
    public void A_new_character_begins_in_the_first_world()
    {
        var worlds = new WorldInformation(7, Worlds);

        Assert.True(worlds.TryGetWorld(1, out var first));
        Assert.Equal(1, first.GetNextStageIdForPlay());
        Assert.Equal((true, 1), (worlds.TryGetFirstWorld(out var lowest), lowest.Id));
        // Both ends of a world's range belong to it, so 50 is in world 1 and 51 in world 2. Stage
        // 151 lies in no world and gives 0 here.
        Assert.Equal(
            [1, 2, 10001, 0], new[] { 50, 51, 10000020, 151 }.Select(stage => worlds.TryGetWorldByStageId(stage, out var found) ? found.Id : 0));
        Assert.Equal([false, true, false, false, false], new[] { 0, 1, 2, 3, 10001 }.Select(worlds.IsWorldUnlocked));
        // A block index or stage of -1 means that it has not happened yet.
        Trees.Equal(
            """
            {
              "Id": "1" "Name": "First" "StageBegin": "1" "StageEnd": "50"
              "UnlockedBlockIndex": "7" "StageClearedBlockIndex": "-1" "StageClearedId": "-1"
            }
            """,
            ((Dictionary)worlds.Serialize())["1"]);
    }

    [Fact]
    public void Clearing_a_stage_opens_what_it_opens_and_counts_once()
    {
        var worlds = new WorldInformation(0, Worlds);

        worlds.ClearStage(1, 5, 10, Worlds, Unlocks);
        Assert.False(worlds.IsWorldUnlocked(2));
        Assert.Equal((5, 10), Progress(worlds, 1));

        // Only the first of these five calls counts. The others repeat a stage, go back to a lower
        // one, name a stage outside world 1 and name an unknown world; each is passed over without
        // an exception, so progress stays at stage 50, block 20.
        worlds.ClearStage(1, 50, 20, Worlds, Unlocks);
        worlds.ClearStage(1, 50, 30, Worlds, Unlocks);
        worlds.ClearStage(1, 4, 31, Worlds, Unlocks);
        worlds.ClearStage(1, 51, 32, Worlds, Unlocks);
        worlds.ClearStage(9, 4, 33, Worlds, Unlocks);
        Assert.Equal((50, 20), Progress(worlds, 1));
        Assert.True(worlds.TryGetWorld(2, out var second));
        // The new world takes the block of the clear that opened it, and the repeat at block 30
        // does not move it.
        Assert.Equal(20, second.UnlockedBlockIndex);
        Assert.True(worlds.TryGetWorld(1, out var first));
        // At the end of a world the next stage stays at the last one, 50, and does not run on into
        // 51.
        Assert.Equal(50, first.GetNextStageId());
    }

    [Fact]
    public void The_last_world_is_that_of_the_last_new_clear()
    {
        var worlds = new WorldInformation(0, Worlds);
        worlds.UnlockWorld(2, 1, Worlds);
        worlds.ClearStage(2, 51, 10, Worlds, Unlocks);
        worlds.ClearStage(1, 5, 20, Worlds, Unlocks);
        // Repeating stage 51 does not renew its block, so world 1, cleared at block 20, remains
        // the latest.
        worlds.ClearStage(2, 51, 30, Worlds, Unlocks);

        Assert.True(worlds.TryGetUnlockedWorldByStageClearedBlockIndex(out var world));
        Assert.True(worlds.TryGetLastClearedStageId(out var stageId));
        // The two queries differ: the world is that of the latest new clear, while the stage is
        // 51, although stage 5 was cleared after it.
        Assert.Equal((1, 51), (world.Id, stageId));

        worlds.ClearStage(2, 52, 40, Worlds, Unlocks);
        Assert.True(worlds.TryGetUnlockedWorldByStageClearedBlockIndex(out world));
        Assert.Equal(2, world.Id);
    }

    [Fact]
    public void The_special_world_opens_behind_its_stage()
    {
        var worlds = new WorldInformation(0, Worlds);
        worlds.ClearStage(1, 9, 10, Worlds, Unlocks);
        Assert.False(worlds.IsWorldUnlocked(10001));
        worlds.ClearStage(1, 10, 20, Worlds, Unlocks);
        Assert.True(worlds.IsWorldUnlocked(10001));
    }

    [Fact]
    public void The_special_world_counts_for_itself()
    {
        var worlds = new WorldInformation(0, Worlds);
        worlds.UnlockWorld(10001, 1, Worlds);
        worlds.ClearStage(10001, 10000003, 2, Worlds, Unlocks);

        // Stages of the special world have far higher numbers, yet they neither count as the last
        // cleared stage nor imply that stage 1 is cleared.
        Assert.False(worlds.TryGetLastClearedStageId(out _));
        Assert.False(worlds.IsStageCleared(1));
        Assert.True(worlds.IsStageCleared(10000003));
        Assert.False(worlds.IsStageCleared(10000004));
    }

    [Fact]
    public void A_world_is_added_only_behind_a_cleared_stage()
    {
        var worlds = new WorldInformation(
            (Dictionary)Tree.Of("""{ "1": { "Id": "1" "StageBegin": "1" "StageEnd": "50" "StageClearedBlockIndex": "-1" } }"""));
        Assert.True(worlds.IsWorldUnlocked(1)); // a missing block is block 0

        Assert.Contains("2", Assert.Throws<FailedAddWorldException>(() => worlds.AddAndUnlockNewWorld(Worlds[2], 9, Worlds)).Message);
        Assert.Throws<FailedAddWorldException>(() => worlds.AddAndUnlockVeduruveredWorld(Worlds[10001], 9, Worlds, Unlocks));

        // The empty unlock sheet keeps this clear from opening world 10001 by itself, which leaves
        // that to the explicit call below.
        worlds.ClearStage(1, 10, 5, Worlds, new WorldUnlockSheet());
        worlds.AddAndUnlockVeduruveredWorld(Worlds[10001], 9, Worlds, Unlocks);
        Assert.True(worlds.IsWorldUnlocked(10001));
        // The condition is met now, but the world is already present, and that is a different
        // exception. Assert.Throws accepts the exact type only.
        Assert.Throws<ArgumentException>(() => worlds.AddAndUnlockVeduruveredWorld(Worlds[10001], 9, Worlds, Unlocks));
    }

    [Fact]
    public void Unlocking_an_unknown_world_fails() =>
        Assert.Equal(
            "worldId: 77",
            Assert.Throws<FailedToUnlockWorldException>(() => new WorldInformation(0, Worlds).UnlockWorld(77, 1, Worlds)).Message);

    [Fact]
    public void Worlds_that_nobody_asked_for_stay_as_they_were()
    {
        // "+2" and "051" parse as numbers but would be written differently, so they reveal whether
        // an entry was rewritten.
        const string Odd = """{ "Id": "+2" "Name": "Old" "StageBegin": "051" "StageEnd": "100" }""";
        var worlds = new WorldInformation((Dictionary)Tree.Of($$"""{ "2": {{Odd}} "10": {{Odd}} }"""));

        worlds.UpdateWorld(Worlds[2]);
        Assert.True(worlds.TryAddWorld(Worlds[1], out _));
        Assert.False(worlds.TryAddWorld(Worlds[2], out var none));
        Assert.Equal(default, none);

        var written = (Dictionary)((WorldInformation)worlds.Clone()).Serialize();
        // Only entry "2" was updated, so "10" must keep its original texts even through Clone.
        Assert.Equal(Tree.Of(Odd), written["10"]);
        Assert.Equal("Second", (Text)((Dictionary)written["2"])["Name"]);
        // The update keeps the unlock block of the old entry, whose missing field reads as 0 and
        // thus as open. World 1 was newly added and starts locked at -1.
        Assert.Equal("0", (Text)((Dictionary)written["2"])["UnlockedBlockIndex"]);
        Assert.Equal("-1", (Text)((Dictionary)written["1"])["UnlockedBlockIndex"]);
    }

    [Fact]
    public void Of_two_worlds_cleared_at_once_the_first_in_the_form_wins()
    {
        string World(int id) => $$"""{ "Id": "{{id}}" "Name": "" "StageClearedBlockIndex": "8" "StageClearedId": "3" }""";
        // Both worlds were cleared at block 8. World 10 wins although it is written second here,
        // which fits keys ordered as text, where "10" comes before "2".
        var worlds = new WorldInformation((Dictionary)Tree.Of($$"""{ "2": {{World(2)}} "10": {{World(10)}} }"""));

        Assert.True(worlds.TryGetUnlockedWorldByStageClearedBlockIndex(out var last));
        Assert.Equal(10, last.Id);
    }

    /// <summary>
    /// An unknown world gives (0, 0), which differs from the -1 of a world without clears.
    /// </summary>
    private static (int, int) Progress(WorldInformation worlds, int id) =>
        worlds.TryGetWorld(id, out var world) ? (world.StageClearedId, (int)world.StageClearedBlockIndex) : default;
}
