namespace Velmora.Tests.TableData;

using Velmora.Model.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.TableData;
using static Velmora.Tests.TableData.FeatureSheetTests;

/// <summary>Lines that read differently than they look, for worlds, recipes, quests and the arena.</summary>
public class WorldAndRecipeSheetTests
{
    [Fact]
    public void A_stage_may_open_several_worlds()
    {
        var sheet = Read<WorldUnlockSheet>("1,2,100,3,600\n2,2,100,10001");
        Assert.True(sheet.TryGetUnlockedInformation(2, 100, out var worlds));
        Assert.Equal([3, 10001], worlds);
        Assert.False(sheet.TryGetUnlockedInformation(2, 99, out worlds));
        Assert.Empty(worlds);
        Assert.Equal("StageId", Assert.Throws<SheetRowColumnException>(() => Read<WorldUnlockSheet>("1,2,,,")).Message);
    }

    /// <summary>Gaps among the items are skipped, but the first gap among the currencies ends them.</summary>
    [Fact]
    public void A_stage_reads_its_rewards_group_by_group()
    {
        var items = $"11,0.5,1,2,,,,,13,0.5,1,2{Empty(28)}";
        var plain = $"7,5,150,-20,0,,,,,forest,,{items},2,4";
        var row = Read<StageSheet>($"{plain},CRYSTAL,1,3,,,,,,RUNE_A,1,1,1{Empty(8)},3")[7];
        Assert.Equal([11, 13], row.Rewards.Select(reward => reward.ItemId));
        Assert.Equal([("CRYSTAL", 3, 3)], row.FavRewards.Select(reward => (reward.Ticker, reward.Min, reward.Max)));
        Assert.Equal((3, 3, "bgm_stage_green"), (row.FavDropMin, row.FavDropMax, row.BGM));
        Assert.Equal([-20L], row.EnemyInitialStatModifiers.Select(modifier => modifier.Value));

        row = Read<StageSheet>(plain)[7];
        Assert.Equal((0, 1, 1, 0), (row.FavRewards.Count, row.FavDropMin, row.FavDropMax, row.EntryCostItemId));
    }

    [Fact]
    public void A_level_ends_where_the_next_begins()
    {
        var sheet = Read<CharacterLevelSheet>("1,0,10\n2,10,30");
        Assert.Equal([1, 1, 2, 0], new long[] { 0, 9, 10, 40 }.Select(sheet.GetLevel));
    }

    [Fact]
    public void Sub_recipes_end_with_the_first_gap_and_are_picked_by_ascending_id()
    {
        var recipe = Read<EquipmentItemRecipeSheet>("1,10,303101,7,0,0,5,1,30,10,,5,Weapon")[1];
        var subRecipes = Read<EquipmentItemSubRecipeSheetV2>($"30,0,0,0,301,3{Empty(15)}\n10,0,0,0,101,1{Empty(15)}");
        Assert.Equal([303101, 101], recipe.GetAllMaterials(subRecipes, CraftType.Normal).Select(material => material.Id));
        Assert.Equal([303101, 301], recipe.GetAllMaterials(subRecipes, CraftType.Premium).Select(material => material.Id));
        Assert.False(recipe.IsVedurUveredSubRecipe(null));
        Assert.Equal([101], Read<EquipmentItemRecipeSheet>("1,10,303101,7,0,0,5,1,101,,103")[1].SubRecipeIds);
    }

    [Fact]
    public void The_first_synthesis_line_of_a_kind_holds()
    {
        var counts = Read<SynthesizeSheet>("3,Aura,,12000\n3,Aura,5,1\n3,Title,9,-5")[3].RequiredCountDict;
        Assert.Equal((25, 10000), (counts[ItemSubType.Aura].RequiredCount, counts[ItemSubType.Aura].SucceedRate));
        Assert.Equal((9, 0), (counts[ItemSubType.Title].RequiredCount, counts[ItemSubType.Title].SucceedRate));
    }

    [Fact]
    public void Rounds_of_the_arena_include_both_ends()
    {
        var sheet = Read<ArenaSheet>("1,1,OffSeason,0,9,0,0,5,2\n1,2,Championship,10,19,4,1,5,2,3,4,700001");
        Assert.Equal([1, 1, 2, 2], new long[] { 0, 9, 10, 19 }.Select(block => sheet.GetRoundByBlockIndex(block).Round));
        Assert.True(sheet[1].TryGetChampionshipRound(out var round));
        Assert.Equal((4, 3, 700001), (round.RequiredMedalCount, round.MaxPurchaseCount, round.MedalId));
        Assert.Equal("[ArenaSheet] BlockIndex(20)", Assert.Throws<RoundNotFoundException>(() => sheet.GetRoundByBlockIndex(20)).Message);
        Assert.Equal(
            "ArenaSheet: Key - BlockIndex : 3",
            Assert.Throws<SheetRowNotFoundException>(() => Read<ArenaSheet>("").GetRoundByBlockIndex(3)).Message);
    }

    [Fact]
    public void A_quest_row_is_stored_without_its_kind()
    {
        var row = Read<CollectQuestSheet>("7,50,3,306011")[7];
        var stored = QuestSheet.Row.Deserialize((Tagvex.Types.Dictionary)row.Serialize());
        Assert.Equal((typeof(QuestSheet.Row), 7, 50, 3), (stored.GetType(), stored.Id, stored.Goal, stored.QuestRewardId));
    }

    [Fact]
    public void Lenient_and_strict_quest_columns_differ()
    {
        Assert.Equal(0, Read<MonsterQuestSheet>("1,2,3,")[1].MonsterId);
        Assert.ThrowsAny<ArgumentException>(() => Read<CollectQuestSheet>("1,2,3,"));
    }

    private static string Empty(int cells) => new(',', cells);
}
