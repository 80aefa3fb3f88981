/*
 * Tests the character itself: the stored forms it can be read from, cloning, what it may wear, eat
 * and put on, its looks, and how quests and crafts change it. Most tests start with Avatars.New
 * and fill the inventory through Put, which turns short words into items with foreseeable ids.
 * Fails then compares the outcome of a check with an expected piece of text, where no text means
 * success. Stored forms are written as text and parsed by Tree.Of.
 */
namespace Velmora.Tests.Model;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.TableData;
using static Velmora.Tests.Model.Forms;

public class AvatarTests
{
    /// <summary>
    /// The list form, which is also what each older form must turn into when written. Fields are
    /// known by their position alone, so one put in or moved would shift all that follow.
    /// </summary>
    private const string Current =
        $"""
        [
          {Two} 2 "Abc" 100010 5 77 "9" {One} [] 8 7 6 [1 [["1" "2"]]] [1 []] [1 [["30200" "3"]]] [1 [["0" "1"]]] 1 2 3 4 [{One} {Two}] {One}
        ]
        """;

    /// <summary>
    /// This form has no monster map, which must read as an empty one. Its slot addresses stand as
    /// Two, One, while the current form has them as One, Two.
    /// </summary>
    private const string LongKeys =
        $"""
        "address": {Two} "name": "Abc" "characterId": 100010 "level": 5 "exp": 77 "updatedAt": "9" "agentAddress": {One} "mailBox": []
        "blockIndex": 8 "dailyRewardReceivedIndex": 7 "actionPoint": 6 "stageMap": [1 [["1" "2"]]] "itemMap": [1 [["30200" "3"]]]
        "eventMap": [1 [["0" "1"]]] "hair": 1 "lens": 2 "ear": 3 "tail": 4 "combinationSlotAddresses": [{Two} {One}]
        "ranking_map_address": {One}
        """;

    /// <summary>
    /// Holds the same character under abbreviated keys; a few names, such as exp and lens, are the
    /// same in both dictionary forms. Unlike the long form it does carry the empty monster map.
    /// </summary>
    private const string ShortKeys =
        $"""
        "a": {Two} "n": "Abc" "ci": 100010 "l": 5 "exp": 77 "ua": "9" "aga": {One} "mb": [] "bi": 8 "dri": 7 "ap": 6
        "sm": [1 [["1" "2"]]] "mm": [1 []] "im": [1 [["30200" "3"]]] "em": [1 [["0" "1"]]] "h": 1 "lens": 2 "e": 3 "t": 4
        "csa": [{Two} {One}] "rma": {One}
        """;

    /// <summary>
    /// The list states its version itself. A dictionary counts as version 1, or as version 0 if it
    /// still contains the inventory.
    /// </summary>
    [Theory]
    [InlineData(Current, 2)]
    [InlineData($"{{ {LongKeys} }}", 1)]
    [InlineData($"{{ {ShortKeys} }}", 1)]
    [InlineData($"{{ {ShortKeys} \"inventory\": [] }}", 0)]
    [InlineData($"{{ {LongKeys} \"inventory\": [] \"worldInformation\": {{}} \"questList\": {{}} }}", 0)]
    public void Forms_of_a_character(string form, int version)
    {
        var serialized = Tree.Of(form);
        // Dictionaries and lists have constructors of their own, so the parsed kind decides which
        // one is used.
        var avatar = serialized is Dictionary dictionary ? new AvatarState(dictionary) : new AvatarState((List)serialized);

        Assert.Equal(version, avatar.Version);
        // Only version 0 kept the inventory inside the character; in the other forms it is absent
        // and stays null.
        Assert.Equal(version == 0, avatar.Inventory is not null);
        Trees.Writes(Current, avatar);
        // Checked after writing, because writing is what lifts the object to version 2.
        Assert.Equal(2, avatar.Version);
    }

    [Fact]
    public void A_new_character()
    {
        var avatar = Avatars.New(address: new Address("0a1bcdef00000000000000000000000000000000"));
        Assert.Equal((100010, 1, 0, 2), (avatar.CharacterId, avatar.Level, avatar.Exp, avatar.Version));
        Assert.Equal([(0, 1), (2, 1), (4, 0)], avatar.EventMap.Select(pair => (pair.Key, pair.Value)));
        avatar.Name = "Abc";
        // The tag shows the first four digits of the address, which is why this test picks one
        // that begins with 0a1b.
        Assert.Equal("Abc <size=80%><color=#A68F7E>#0a1b</color></size>", avatar.NameWithHash);
    }

    [Fact]
    public void A_clone_shares_nothing_and_a_copy_everything()
    {
        // The new material is added only after both duplicates were made. The clone keeps its
        // single entry, while the copy sees the second, since it refers to the same inventory.
        var avatar = Avatars.New(inventory: Bag.Of("m3"));
        var clone = (AvatarState)avatar.Clone();
        var copy = new AvatarState(avatar);
        avatar.Inventory.AddItem(ItemFactory.CreateMaterial(Rows.Material[30100]));
        Assert.Equal((1, 2), (clone.Inventory.Items.Count, copy.Inventory.Items.Count));
    }

    /// <summary>
    /// The level, what to wear (Weapon, Belt, Ring, aUra, Grimoire, Food; a digit tells two of a kind apart, x is missing, @ not ready
    /// yet), and what each of the three rules says.
    /// </summary>
    [Theory]
    [InlineData(1, "W", "", "", "")]
    [InlineData(
        1, "B", "Belt / not enough level. required: 5", "Belt / not enough level. required: 5", "Belt / not enough level. required: 6")]
    [InlineData(
        9, "W W1", "", "Equipment slot of Weapon is full, but tried to equip 10100",
        "Equipment slot of Weapon is full, but tried to equip 10100")]
    [InlineData(45, "R R1", "Ring / not enough level. required: 46", "Ring / not enough level. required: 46", "")]
    [InlineData(99, "R R1", "", "", "")]
    [InlineData(
        99, "R R1 R2", "Ring / not enough level. required: 2147483647", "Equipment slot of Ring is full, but tried to equip 10500",
        "Equipment slot of Ring is full, but tried to equip 10500")]
    [InlineData(1, "U", "Aura / invalid equipment type", "", "")]
    [InlineData(
        1, "G", "Grimoire / invalid equipment type", "Grimoire / invalid equipment type", "Grimoire / not enough level. required: 3")]
    [InlineData(1, "W x", "does not exist", "does not exist", "does not exist")]
    [InlineData(1, "@", "Weapon / unlock on 100", "Weapon / unlock on 100", "Weapon / unlock on 100")]
    [InlineData(99, "R R", "is given twice", "is given twice", "is given twice")]
    [InlineData(99, "F", "Food / invalid equipment type", "cast", "cast")]
    public void What_a_character_may_wear(int level, string words, string first, string second, string third)
    {
        var avatar = Avatars.New(level);
        var ids = Put(avatar, words);
        // Only the third rule reads these levels, and they differ from the fixed ones on purpose.
        // At level 1 a belt asks for 5 under the first two rules and for 6 here; at level 45 a
        // second ring still lacks one level there but passes here.
        var config = new GameConfigState
        {
            RequireCharacterLevel_EquipmentSlotBelt = 6, RequireCharacterLevel_EquipmentSlotRing2 = 45,
            RequireCharacterLevel_EquipmentSlotGrimoire = 3,
        };

        // The block is 99, so the item marked @, which is ready at 100, is one block too early.
        // All three rules see the same character and ids.
        Fails(first, () => avatar.ValidateEquipments(ids, 99));
        Fails(second, () => avatar.ValidateEquipmentsV2(ids, 99));
        Fails(third, () => avatar.ValidateEquipmentsV3(ids, 99, config));
        if (third.Length == 0)
        {
            // The result follows the order of the given ids, not that of the inventory.
            Assert.Equal(ids, avatar.ValidateEquipmentsV3(ids, 99, config).Select(equipment => equipment.ItemId));
        }
    }

    /// <summary>
    /// A missing item is skipped but keeps its place: in the second case the food stands second,
    /// and that slot needs level 35. At level 350 there are five slots, so a missing sixth is
    /// ignored while a real sixth fails. Equipment given as food fails in the cast.
    /// </summary>
    [Theory]
    [InlineData(1, "F", "")]
    [InlineData(34, "x F", "not enough level. required: 35")]
    [InlineData(350, "F F1 F2 F3 F4", "")]
    [InlineData(350, "F F1 F2 F3 F4 x", "")]
    [InlineData(350, "F F1 F2 F3 F4 F5", nameof(ConsumableSlotOutOfRangeException))]
    [InlineData(350, "F F", "is given twice")]
    [InlineData(350, "W", "cast")]
    public void What_a_character_may_eat(int level, string words, string failure)
    {
        var avatar = Avatars.New(level);
        var ids = Put(avatar, words);
        Fails(failure, () => avatar.ValidateConsumable(ids, 99));
    }

    [Fact]
    public void One_costume_of_a_kind()
    {
        var avatar = Avatars.New(1);
        var ids = Put(avatar, "T C C1");
        // The title alone passes at level 1. With the full costumes added, the first rule stops at
        // the level.
        Assert.Equal([49900], avatar.ValidateCostume(ids[..1]));
        Assert.Contains("required: 2", Assert.Throws<CostumeSlotUnlockException>(() => avatar.ValidateCostume(ids)).Message);
        // The second rule, with a default configuration, does not stop at the level and gets as
        // far as the two costumes of one kind.
        Assert.Contains(
            "FullCostume", Assert.Throws<DuplicateCostumeException>(() => avatar.ValidateCostumeV2(ids, new GameConfigState())).Message);
        avatar.Level = 2;
        // This overload takes row ids instead of item ids. At level 2 the full costume is allowed,
        // and 1, which the character does not hold, does not make it fail.
        avatar.ValidateCostume([40100, 49900, 1]);
    }

    [Fact]
    public void Items_ask_for_a_level()
    {
        var avatar = Avatars.New(5);
        var food = 20100;
        var weapon = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], Forms.Guid, 0);
        // The function captures the variable weapon, not its value, so the assignment further down
        // changes what it checks. The food always has its row with level 5, which leaves the
        // weapon to decide.
        void Validate(string requirement) => avatar.ValidateItemRequirement(
            [food], [weapon], Rows.Sheet<ItemRequirementSheet>("20100,5,5", requirement),
            Rows.Sheet<EquipmentItemRecipeSheet>(), new(), new(), "A");

        // For an ordinary weapon the first of the two levels counts: 5 is enough, and the 9 is
        // ignored.
        Validate("10100,5,9");
        Assert.Equal(
            "Aborted as the signer is not enough the minimum avatar level required: itemId(10100), isMadeWithVeduruveredRecipe(False), 5 < 6.",
            Assert.Throws<NotEnoughAvatarLevelException>(() => Validate("10100,6,9")).Message);
        // The row for the food is there but none for the weapon, and a missing row is a failure,
        // not a free pass. The last argument, A, heads the message.
        Assert.Equal("AItemRequirementSheet: Key - 10100", Assert.Throws<SheetRowNotFoundException>(() => Validate("1,1,1")).Message);

        weapon = (Equipment)ItemFactory.CreateItemUsable(Rows.Equipment[10100], Forms.Guid, 0, madeWithVeduruveredRecipe: true);
        // The flag on the weapon switches to the second level: now the 9 is ignored and 5 is
        // enough.
        Validate("10100,9,5");
        Assert.Contains("(True), 5 < 6.", Assert.Throws<NotEnoughAvatarLevelException>(() => Validate("10100,5,6")).Message);
    }

    [Fact]
    public void Looks()
    {
        var avatar = Avatars.New();
        // Without armor or costume the portrait falls back to a default, the same number as the
        // default armor.
        Assert.Equal(10200000, avatar.GetPortraitId());
        var ids = Put(avatar, "A");
        avatar.EquipItems(ids);
        Assert.Equal((10200, 10200), (avatar.GetArmorId(), avatar.GetPortraitId()));
        Put(avatar, "C");
        // A full costume takes precedence over the armor for the portrait. Put only adds it to the
        // inventory, and that is enough here.
        Assert.Equal(40100, avatar.GetPortraitId());
        // An empty list takes off what was worn, so the armor returns to its default.
        avatar.EquipItems([]);
        Assert.Equal(10200000, avatar.GetArmorId());
    }

    [Fact]
    public void Complete_quests_are_paid_once()
    {
        var avatar = Avatars.New();
        // Quests 1 and 2 are complete and unpaid, 3 is already paid, and 4 waits until five pieces
        // of 30100 are collected. The closing list names quest 3 as the one completed last.
        avatar.QuestList = new QuestList((List)Tree.Of(
            """
            [1 [
              ["worldQuest" true 5 0 1 { "30200": "2" "30100": "1" } false]
              ["worldQuest" true 6 0 2 { "30100": "4" } false]
              ["worldQuest" true 7 0 3 { "30100": "9" } true]
              ["collectQuest" false 5 0 4 { "30100": "9" } false 30100]
            ] [3]]
            """));

        avatar.UpdateQuestRewards(Rows.Material);
        Assert.Equal([1, 2], avatar.QuestList.CompletedQuestIds);
        // Quest 1 gives one 30100 and quest 2 gives four, together 5; the 9 of quest 3 are not
        // paid again.
        Assert.Equal([(30100, 5), (30200, 2)], avatar.ItemMap.Select(pair => (pair.Key, pair.Value)));
        // The rewards themselves count as collected items, so these 5 pieces complete quest 4
        // during the same call. It is not paid until the next one.
        Assert.True(avatar.QuestList.Last().Complete);

        avatar.UpdateQuestRewards(Rows.Material);
        avatar.UpdateQuestRewards(Rows.Material);
        // The second call adds the 9 of quest 4 to the 5, and the third adds nothing.
        Assert.Equal(14, avatar.ItemMap[30100]);
        // The list describes the latest call only, and that one paid no quest.
        Assert.Empty(avatar.QuestList.CompletedQuestIds);
    }

    [Fact]
    public void Work_that_is_finished_early_is_ready_at_once()
    {
        var avatar = Avatars.New();
        var food = (Consumable)ItemFactory.CreateItemUsable(Rows.Consumable[20100], Bag.Id(1), 500);
        // Result and mail carry the same id, and the result holds the very food object that went
        // into the inventory.
        var result = new CombinationConsumable5.ResultModel { Id = Bag.Id(2), ItemUsable = food };
        avatar.UpdateFromCombination(food);
        avatar.Update(new CombinationMail(result, 1, Bag.Id(2), 500));
        avatar.UpdateFromRapidCombination(result, 9);

        // Food and mail were both due at block 500 and move to 9, the block of the early finish.
        // The event still counts 1, as finishing early is not a second craft.
        Assert.Equal(
            (9, 9, 1), (food.RequiredBlockIndex, avatar.MailBox[0].RequiredBlockIndex, avatar.EventMap[(int)QuestEventType.Consumable]));
    }

    /// <summary>Adds the items of the words, once each, and gives the ids in the order of the words.</summary>
    private static List<Guid> Put(AvatarState avatar, string words)
    {
        var ids = new List<Guid>();
        foreach (var word in words.Split(' '))
        {
            // The id is made from the first and last character of the word, so equal words give
            // equal ids and R1 differs from R. Tests use this to pass one id twice or one that has
            // no item.
            var id = new Guid(word[0], (short)word[^1], 0, new byte[8]);
            ids.Add(id);
            // The id of x is still returned but gets no item. A repeated word must not add its
            // item again.
            if (word != "x" && !avatar.Inventory.HasNonFungibleItem(id))
            {
                avatar.Inventory.AddItem(word[0] switch
                {
                    'F' => ItemFactory.CreateItemUsable(Rows.Consumable[20100], id, 0),
                    'C' => ItemFactory.CreateCostume(Rows.Costume[40100], id),
                    'T' => ItemFactory.CreateCostume(Rows.Costume[49900], id),
                    '@' => ItemFactory.CreateItemUsable(Rows.Equipment[10100], id, 100),
                    var kind => ItemFactory.CreateItemUsable(Rows.Equipment[10100 + (100 * "WAB_RUG".IndexOf(kind))], id, 0),
                });
            }
        }

        return ids;
    }

    /// <summary>No text stands for no failure.</summary>
    private static void Fails(string expected, System.Action check)
    {
        // Two kinds of exception are replaced by a fixed word, so that tests need not depend on
        // their message texts.
        var failure = Record.Exception(check) switch
        {
            null => string.Empty,
            InvalidCastException => "cast",
            ConsumableSlotOutOfRangeException => nameof(ConsumableSlotOutOfRangeException),
            var other => other.Message,
        };
        // Needed because every text contains the empty one: without this line, a case that expects
        // no failure would accept any.
        Assert.Equal(expected.Length == 0, failure.Length == 0);
        Assert.Contains(expected, failure);
    }
}
