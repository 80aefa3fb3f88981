/*
 * Checks quests and quest lists: how they are read from the older dictionary form and the current
 * list form, how they are written back, and how game events move them towards their goals. Single
 * quests are mostly made through Read, which parses a text and insists on the exact class. Lists
 * come either from a text or from Create, which fills small sheets with rows. Tests that update a
 * quest run several steps on one object, so the order of their calls matters.
 */
namespace Velmora.Tests.Model;

using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.TableData;

public class QuestTests
{
    /// <summary>
    /// One recipe with id 9. Its 5 comes out as the last element of the equipment quest built from
    /// the tables, whose own row has no stage.
    /// </summary>
    private static readonly EquipmentItemRecipeSheet Recipes = Rows.Sheet<EquipmentItemRecipeSheet>(
        "9,10100,30100,1,0,0,0,5,1,2,3,0,Weapon");

    /// <summary>The kind, and what it adds to the older and to the current form.</summary>
    public static TheoryData<string, string, string> Kinds => new()
    {
        { "collectQuest", "\"itemId\": 303000", "303000" },
        { "combinationQuest", "\"itemType\": 2 \"itemSubType\": 6", "2 6" },
        { "monsterQuest", "\"monsterId\": 201000", "201000" },
        { "tradeQuest", "\"type\": 1", "1" },
        { "worldQuest", "", "" },
        { "itemEnhancementQuest", "\"grade\": 2 \"count\": 5", "2 5" },
        { "generalQuest", "\"event\": 4", "4" },
        { "itemGradeQuest", "\"grade\": \"2\" \"itemIds\": [\"301000\" \"305000\"]", "2 [301000 305000]" },
        { "itemTypeCollectQuest", "\"itemType\": \"Material\" \"itemIds\": [\"301000\"]", "[301000] \"Material\"" },
        { "GoldQuest", "\"type\": 0", "0" },
        { "combinationEquipmentQuest", "\"recipe_id\": 9 \"stage_id\": 5", "9 5" },
    };

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Both_forms_hold_the_same(string typeId, string keys, string elements)
    {
        var dictionary = $$"""
            {
              "typeId": "{{typeId}}" "complete": false "goal": 3 "current": 1 "id": 101
              "reward": { "10": "1" "9": "2" } "isPaidInAction": false {{keys}}
            }
            """;
        // The shared elements go by position, with goal before current and the kind's own elements
        // last. A kind may order these differently from its keys: itemTypeCollectQuest has its ids
        // before its type.
        var list = $$"""["{{typeId}}" false 3 1 101 { "10": "1" "9": "2" } false {{elements}}]""";

        // Each quest has to write both forms, whichever one it was read from.
        foreach (var quest in new[] { Quest.Deserialize(Tree.Of(dictionary)), Quest.Deserialize(Tree.Of(list)) })
        {
            Assert.Equal(typeId, quest.TypeId, ignoreCase: true);
            Assert.StartsWith(quest.GetType().Name, typeId, StringComparison.OrdinalIgnoreCase);
            Trees.Equal(dictionary, quest.Serialize());
            Trees.Equal(list, quest.SerializeList());
            Assert.Equal((101, 3, false), (quest.Id, quest.Goal, quest.Complete));
            // 10 stays ahead of 9, as in the text, rather than being sorted by number.
            Assert.Equal([(10, 1), (9, 2)], quest.Reward.ItemMap);
            // Written again because reading ItemMap must not alter the stored form of the rewards.
            Trees.Equal(list, quest.SerializeList());
        }
    }

    [Fact]
    public void An_unknown_kind_lists_the_known_ones()
    {
        // Type ids are case-sensitive: "GoldQuest" is registered, "goldQuest" is not.
        var failure = Assert.Throws<ArgumentException>(() => Quest.Deserialize(Tree.Of("""["goldQuest" false 3 1 101 {} false 0]""")));

        Assert.StartsWith("Unregistered typeId: goldQuest; available typeIds: ", failure.Message);
        // Both sides are sorted, so the order of registration is free, but the sets must agree. A
        // newly registered kind therefore needs a row in Kinds.
        Assert.Equal(Kinds.Select(kind => kind.Data.Item1).Order(), failure.Message.Split(": ")[^1].Split(", ").Order());
        Assert.Throws<InvalidOperationException>(() => new Unregistered().Serialize());
        Assert.Throws<ArgumentException>(() => Quest.Deserialize(Null.Value));
        // The key "isPaidInAction" is absent here, which fails; a null value under that key is
        // read as false in the test of older lists.
        Assert.Throws<KeyNotFoundException>(() => Quest.Deserialize(Tree.Of(
            """{ "typeId": "worldQuest" "complete": false "goal": 3 "current": 1 "id": 101 "reward": {} }""")));
        // The type and the ids are swapped, so a text stands where the list of ids is expected.
        Assert.Throws<InvalidCastException>(
            () => Quest.Deserialize(Tree.Of("""["itemTypeCollectQuest" false 3 1 101 {} false "Material" [1]]""")));
    }

    [Fact]
    public void Ids_of_recipes_change_their_kind_only_when_read()
    {
        // The recipe id is kept as the text "09" until RecipeId is read, and from then on is
        // written as the integer 9. The stage, never read here, stays the text "5". Reading a
        // property can thus change the serialized list, so the order of these steps matters.
        var quest = Read<CombinationEquipmentQuest>("""["combinationEquipmentQuest" false 3 1 101 {} false "09" "5"]""");
        Trees.Equal("""["combinationEquipmentQuest" false 3 1 101 {} false "09" "5"]""", quest.SerializeList());
        Assert.Equal(9, quest.RecipeId);
        Trees.Equal("""["combinationEquipmentQuest" false 3 1 101 {} false 9 "5"]""", quest.SerializeList());
        Assert.Equal("9", (Text)((Dictionary)quest.Serialize())["recipe_id"]);
    }

    [Fact]
    public void Mirrored_counts_go_up_and_down_until_the_goal()
    {
        var quest = Read<CollectQuest>("""["collectQuest" false 3 2 101 {} false 303000]""");
        // The count is replaced, not added to: an empty map takes it from 2 to 0. Later 5 items
        // show as 3/3, and once complete the quest stays so even when the items are gone.
        quest.Update([]);
        Assert.Equal("(0/3)", quest.GetProgressText());
        quest.Update(new CollectionMap { { 303000, 5 } });
        Assert.Equal(("(3/3)", true), (quest.GetProgressText(), quest.Complete));
        quest.Update([]);
        Assert.True(quest.Complete);
    }

    [Fact]
    public void Enhancements_count_at_exactly_the_level()
    {
        // The goal, 10, is the level to reach; the last two elements are the grade and the number
        // of items needed.
        var quest = Read<ItemEnhancementQuest>("""["itemEnhancementQuest" false 10 0 101 {} false 2 2]""");
        // Only the two items at level 10 count; 9 and 11 do not. The check at the top of the loop
        // shows that the quest is still open before the fourth item.
        foreach (var level in new[] { 9, 10, 11, 10 })
        {
            Assert.False(quest.Complete);
            var equipment = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], default, 0);
            equipment.Level = level;
            quest.Update(equipment);
        }

        Assert.Equal((true, 1f, "(2/2)"), (quest.Complete, quest.Progress, quest.GetProgressText()));
    }

    [Fact]
    public void Only_whole_units_of_gold_count()
    {
        var quest = Read<GoldQuest>("""["GoldQuest" false 100 0 101 {} false 0]""");
        var currency = Currency.Legacy("QMZ", 2, null);
        quest.Update(FungibleAssetValue.Parse(currency, "12.75"));
        Assert.Equal("(12/100)", quest.GetProgressText());
        // Fractions are cut towards zero: -3.5 takes off 3, giving 9, where rounding down would
        // take off 4 and give 8.
        quest.Update(FungibleAssetValue.Parse(currency, "-3.5"));
        Assert.Equal("(9/100)", quest.GetProgressText());
        // Three billion whole units do not fit in an int, and the update throws instead of
        // wrapping.
        Assert.Throws<OverflowException>(() => quest.Update(currency * 3_000_000_000));
    }

    [Fact]
    public void Each_row_of_items_counts_once()
    {
        var quest = Read<ItemTypeCollectQuest>("""["itemTypeCollectQuest" false 3 0 101 {} false [] "Material"]""");
        foreach (var id in new[] { 30200, 30100, 30200 })
        {
            quest.Update(ItemFactory.CreateMaterial(Rows.Material[id]));
        }

        // The second 30200 adds nothing, so the count is 2, and the ids are written in ascending
        // order although 30200 came first.
        Trees.Equal("""["itemTypeCollectQuest" false 3 2 101 {} false [30100 30200] "Material"]""", quest.SerializeList());
    }

    [Fact]
    public void Stages_and_trades()
    {
        var world = Read<WorldQuest>("""["worldQuest" false 5 0 101 {} false]""");
        world.Update(new CollectionMap { { 4, 9 } });
        Assert.False(world.Complete);
        // The goal is a stage id, not an amount. Having key 5 in the map is enough, even with the
        // value 0, while nine clears of stage 4 do nothing.
        world.Update(new CollectionMap { { 5, 0 } });
        Assert.Equal((true, ""), (world.Complete, world.GetProgressText()));

        var trade = Read<TradeQuest>("""["tradeQuest" false 1 0 101 {} false 0]""");
        trade.Check();
        // The second check comes after completion and must leave the count at 1.
        trade.Check();
        Trees.Equal("""["tradeQuest" true 1 1 101 {} false 0]""", trade.SerializeList());
    }

    [Fact]
    public void A_list_comes_from_the_tables()
    {
        var quests = Create(out _);

        // Quests come out by id, though the sheets were set in another order. The first quest's
        // rewards name 30100 twice, with 3 and 7, and the result is 7, not the sum. Reward 77 has
        // no item row and is left out; reward 99 has no row at all and gives an empty map.
        Trees.Writes(
            """
            [
              1
              [
                ["worldQuest" false 1 0 1 { "30100": "7" "30200": "2" } false]
                ["GoldQuest" false 3 0 2 {} false 0]
                ["combinationEquipmentQuest" false 1 0 3 { "30200": "2" } false 9 5]
              ]
              []
            ]
            """,
            quests);
        var unknown = new QuestSheet();
        // Recipe 8 is not in Recipes, so building the list fails.
        unknown.Set(Rows.Sheet<CombinationEquipmentQuestSheet>("3,1,0,8"));
        Assert.Equal(
            "Invalid Recipe Id : 8", Assert.Throws<ArgumentException>(() => new QuestList(unknown, new(), new(), Recipes)).Message);
    }

    [Theory]
    [InlineData("""{ "quests": [DICT LIST] "completedQuestIds": ["7" "5"] }""", 1)]
    [InlineData("""{ "v": "1" "quests": [DICT LIST] "completedQuestIds": ["7" "5"] }""", 1)]
    [InlineData("""{ "v": "2" "q": [DICT LIST] "c": ["7" "5"] }""", 2)]
    [InlineData("""[2 [DICT LIST] [7 5]]""", 2)]
    public void Older_lists_come_out_in_the_current_form(string form, int version)
    {
        // This quest has the lower id but stands second in the inputs, so the expected output
        // shows sorting by id. The completed ids 7 and 5 are sorted as well.
        const string List = """["worldQuest" true 5 0 100 {} true]""";
        const string Dict =
            """{ "typeId": "worldQuest" "complete": false "goal": 6 "current": 0 "id": 101 "reward": {} "isPaidInAction": null }""";
        var serialized = Tree.Of(form.Replace("DICT", Dict).Replace("LIST", List));
        var quests = serialized is Dictionary dictionary ? new QuestList(dictionary) : new QuestList((List)serialized);

        Trees.Writes($"""[{version} [{List} ["worldQuest" false 6 0 101 {"{}"} false]] [5 7]]""", quests);
        // The version also picks the dictionary's keys: version 1 writes the long names and no
        // "v", version 2 the short ones.
        Assert.Equal(
            version == 1 ? ["completedQuestIds", "quests"] : ["c", "q", "v"],
            ((Dictionary)quests.SerializeDictionary()).Keys.Select(key => (string)(Text)key));
    }

    [Fact]
    public void A_list_grows_by_one_version_at_a_time()
    {
        var quests = Create(out var sheet);
        // The list is at version 1, so only 2 is accepted. The next call has the right version but
        // a sheet with no new quests; neither failure moves the version on.
        Assert.Equal(
            "expected: 2, actual: 3",
            Assert.Throws<UpdateListVersionException>(() => quests.UpdateListV1(3, sheet, new(), new(), Recipes)).Message);
        Assert.Equal(
            "expected: greater than 3, actual: 3",
            Assert.Throws<UpdateListQuestsCountException>(() => quests.UpdateListV1(2, sheet, new(), new(), Recipes)).Message);

        sheet.Set(Rows.Sheet<WorldQuestSheet>("4,9,0"));
        quests.UpdateListV1(2, sheet, new(), new(), Recipes);
        Assert.Equal((2, "1 2 3 4"), (quests.ListVersion, string.Join(' ', quests.Select(quest => quest.Id))));
        // The ids passed in are added without a check for duplicates, so quest 4 appears twice.
        quests.UpdateList(sheet, new(), new(), Recipes, [4]);
        Assert.Equal("1 2 3 4 4", string.Join(' ', quests.Select(quest => quest.Id)));
    }

    [Fact]
    public void Completed_quests_are_an_event()
    {
        var quests = new QuestList((List)Tree.Of(
            """
            [1 [
              ["worldQuest" true 5 0 1 {} true]
              ["generalQuest" false 1 0 2 {} false 4]
              ["generalQuest" false 2 0 3 {} false 4]
            ] []]
            """));
        // Event 4 holds the number of quests complete when the call starts: 1, then 2. The goals
        // of quests 2 and 3 are met one call apart, since a quest finished in a call is only
        // counted by the next.
        var events = quests.UpdateCompletedQuest([]);
        Assert.Equal((1, "true true false"), (events[4], Completed()));
        // The map passed in is updated in place, which is why events is read again afterwards.
        quests.UpdateCompletedQuest(events);
        Assert.Equal((2, "true true true"), (events[4], Completed()));

        string Completed() => string.Join(' ', quests.Select(quest => quest.Complete)).ToLowerInvariant();
    }

    [Fact]
    public void Trades_reach_the_quests_of_their_side()
    {
        var quests = new QuestList((List)Tree.Of(
            """[1 [["tradeQuest" false 9 0 1 {} false 0] ["tradeQuest" false 9 0 2 {} false 1] ["GoldQuest" false 9 0 3 {} false 1]] []]"""));
        quests.UpdateTradeQuest(TradeType.Sell, Currency.Legacy("QMZ", 2, null) * 4);
        // A sale adds one to the trade quest of type 1 and leaves type 0 alone, while the gold
        // quest gains the 4 whole units of the price.
        Assert.Equal(["(0/9)", "(1/9)", "(4/9)"], quests.Select(quest => quest.GetProgressText()));
    }

    /// <summary>
    /// The sheet is handed out so that a test can add rows to it and then grow the list.
    /// </summary>
    private static QuestList Create(out QuestSheet sheet)
    {
        sheet = new QuestSheet();
        sheet.Set(Rows.Sheet<GoldQuestSheet>("2,3,99,Buy"));
        sheet.Set(Rows.Sheet<CombinationEquipmentQuestSheet>("3,1,2,9"));
        sheet.Set(Rows.Sheet<WorldQuestSheet>("1,1,1"));
        return new QuestList(
            sheet,
            Rows.Sheet<QuestRewardSheet>("1,13", "1,11", "1,12", "1,77", "2,11"),
            Rows.Sheet<QuestItemRewardSheet>("11,30200,2", "12,30100,3", "13,30100,7"),
            Recipes);
    }

    private static T Read<T>(string form)
        where T : Quest => Assert.IsType<T>(Quest.Deserialize(Tree.Of(form)));

    /// <summary>
    /// Built straight through the constructor, since Deserialize would refuse its type id; only
    /// serializing it reaches the check for registration.
    /// </summary>
    private sealed class Unregistered() : WorldQuest(Tree.Of("[\"\" false 3 1 101 {} false]"))
    {
        public override string TypeId => "unregistered";
    }
}
