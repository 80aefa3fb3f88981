/*
 * Pins down the serialized forms of items and skills: an older dictionary form that must still be
 * readable, and the current list form that starts with 2 and is what gets written. Each case in
 * Forms pairs the two for one class, and the tests pass them through ItemFactory.Deserialize and
 * compare what is written back. Further tests cover fresh items made from table rows, the point at
 * which reading a member changes the output, and the errors for malformed input.
 */
namespace Velmora.Tests.Model;

using System.Security.Cryptography;
using Libzarn.Common;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;

public class ItemFormTests
{
    /// <summary>
    /// The bytes of ItemId as Guid.ToByteArray gives them: the first three groups are
    /// little-endian, so 00112233 becomes 33221100 and 4455 becomes 5544, while the last eight
    /// bytes keep their order.
    /// </summary>
    private const string Id = "0x33221100554477668899aabbccddeeff";
    /// <summary>
    /// Materials are identified by a 32-byte digest where the other items carry a 16-byte Guid.
    /// </summary>
    private const string Digest = "0x0101010101010101010101010101010101010101010101010101010101010101";

    private static readonly Guid ItemId = new("00112233-4455-6677-8899-aabbccddeeff");

    /// <summary>
    /// The older weapon form spells out the same skill and so gives the order: id 100001, Fire 1,
    /// Attack 0, BlowAttack 1, Enemy 0, hit count 1, cooldown 15. The closing flag has no
    /// counterpart there. Power and chance follow as text.
    /// </summary>
    private static readonly string SkillForm = """[[100001 1 0 1 0 1 15 false] "9" "20"]""";

    /// <summary>The kind, an older form, and the form of today.</summary>
    public static TheoryData<Type, string, string> Forms => new()
    {
        {
            typeof(Weapon),
            $$"""
            {
              "id": "10100" "item_type": "Equipment" "item_sub_type": "Weapon" "grade": "1" "elemental_type": "Fire"
              "itemId": {{Id}} "statsMap": { 0x02000000: { "statType": 0x02000000 "value": "25.0" "additionalValue": "1.50" } }
              "skills": [{
                "skillRow": {
                  "id": 100001 "elemental_type": "Fire" "skill_type": "Attack" "skill_category": "BlowAttack"
                  "skill_target_type": "Enemy" "hit_count": 1 "cooldown": 15
                }
                "power": "9" "chance": "20"
              }]
              "buffSkills": [] "requiredBlockIndex": "11"
              "equipped": true "level": "3" "eq_exp": 44 "icon_id": 10199 "bcc": true "cwr": true "hroi": true
              "stat": { "statType": 0x02000000 "value": "25.0" } "set_id": "7" "spine_resource_path": "weapon/1" "oc": "2" "mwmr": true
            }
            """,
            $$"""
            [
              2 "10100" "2" "6" "1" "1"
              {{Id}} [1 [[1 0x02000000 "25.0" "1.50"]]] [{{SkillForm}}] [] "11"
              true 3 { "type": 0x02000000 "value": "25.0" } 7 "weapon/1" 10199 true true true 2 true 44
            ]
            """
        },
        {
            typeof(Aura),
            $$"""
            {
              "id": "10600" "item_type": "Equipment" "item_sub_type": "Aura" "grade": "3" "elemental_type": "Normal"
              "itemId": {{Id}} "statsMap": {} "skills": [] "buffSkills": [] "requiredBlockIndex": "0"
            }
            """,
            $$"""
            [
              2 "10600" "2" "19" "3" "0"
              {{Id}} [1 []] [] [] "0"
              false 0 { "type": 0x00000000 "value": "0" } 0 "" 10600 false false false 0 false 0
            ]
            """
        },
        {
            typeof(Consumable),
            $$"""
            {
              "id": "20100" "item_type": "Consumable" "item_sub_type": "Food" "grade": "1" "elemental_type": "Normal"
              "itemId": {{Id}} "statsMap": {} "skills": [] "buffSkills": [] "requiredBlockIndex": "0"
              "stats": [{ "statType": 0x02000000 "value": "2.5" } { "statType": 0x01000000 "value": "30" }]
            }
            """,
            $$"""
            [
              2 "20100" "0" "0" "1" "0"
              {{Id}} [1 []] [] [] "0"
              [{ "statType": 0x01000000 "value": "30" } { "statType": 0x02000000 "value": "2.5" }]
            ]
            """
        },
        {
            typeof(Costume),
            $$"""
            {
              "id": "40100" "item_type": "Costume" "item_sub_type": "FullCostume" "grade": "4" "elemental_type": "Normal"
              "item_id": {{Id}} "equipped": true "rbi": "5"
            }
            """,
            $$"""[2 "40100" "1" "1" "4" "0" true "" {{Id}} "5"]"""
        },
        {
            typeof(Material),
            $$"""
            {
              "id": "30100" "item_type": "Material" "item_sub_type": "MonsterPart" "grade": "1" "elemental_type": "Water"
              "item_id": {{Digest}}
            }
            """,
            $$"""[2 "30100" "3" "13" "1" "2" {{Digest}}]"""
        },
        {
            typeof(TradableMaterial),
            $$"""
            {
              "id": "30200" "item_type": "Material" "item_sub_type": "Hourglass" "grade": "1" "elemental_type": "Normal"
              "item_id": {{Digest}} "rbi": "77"
            }
            """,
            $$"""[2 "30200" "3" "15" "1" "0" {{Digest}} "77"]"""
        },
    };

    /// <summary>
    /// Fields that the older form leaves out come back as defaults: the aura gets level 0, not
    /// equipped, and its own id 10600 as icon. The consumable's stats are given as 0x02000000
    /// before 0x01000000 and must come out sorted by type.
    /// </summary>
    [Theory]
    [MemberData(nameof(Forms))]
    public void Every_form_is_read_and_the_newest_written(Type kind, string older, string current)
    {
        // Written before any member is read, so this covers the path where the item still holds
        // the form it was given.
        Trees.Writes(current, ItemFactory.Deserialize(Tree.Of(current)));
        foreach (var form in new[] { older, current })
        {
            var item = ItemFactory.Deserialize(Tree.Of(form));
            // Touching members makes the item parse its fields, so the write below has to rebuild
            // the form from them. Without this step the older form would not be put to the test in
            // full.
            _ = (item.ToString(), item.GetHashCode(), item is ItemUsable usable ? usable.GetOptionCount() : 0);

            Assert.IsType(kind, item);
            Trees.Writes(current, item);
            // Items read from either form must be equal, not merely write the same tree.
            Assert.Equal(item, ItemFactory.Deserialize(Tree.Of(current)));
        }
    }

    [Fact]
    public void Items_of_the_tables()
    {
        // One item for each equipment row, all with the same id and required block 3, in the order
        // of the types listed next.
        var equipment = Rows.Equipment.Values.Select(row => ItemFactory.CreateItemUsable(row, ItemId, 3)).ToArray();

        Assert.Equal(
            [typeof(Weapon), typeof(Armor), typeof(Belt), typeof(Necklace), typeof(Ring), typeof(Aura), typeof(Grimoire)],
            equipment.Select(item => item.GetType()));
        Assert.Equal(equipment, equipment.Select(item => ItemFactory.Deserialize(item.Serialize())));
        // A new weapon starts at level 0 and unequipped, with the row id as icon. Its main stat of
        // 25.0 appears twice, in the stats map and as the stat of its own.
        Trees.Writes(
            $$"""
            [
              2 "10100" "2" "6" "1" "1"
              {{Id}} [1 [[1 0x02000000 "25.0" "0"]]] [] [] "3"
              false 0 { "type": 0x02000000 "value": "25.0" } 7 "weapon/1" 10100 false false false 0 false 10
            ]
            """,
            equipment[0]);
        // Level 9 is passed in but leaves no mark on a consumable's form. Both of its stats are
        // written twice, in the stats map and in the list at the end.
        Trees.Writes(
            $$"""
            [
              2 "20100" "0" "0" "1" "0" {{Id}} [1 [[1 0x01000000 "30" "0"] [1 0x02000000 "2.5" "0"]]] [] [] "0"
              [{ "statType": 0x01000000 "value": "30" } { "statType": 0x02000000 "value": "2.5" }]
            ]
            """,
            ItemFactory.CreateItemUsable(Rows.Consumable[20100], ItemId, 0, level: 9));
        Trees.Writes(
            $"""[2 "40100" "1" "1" "4" "0" false "Character/FullCostume/40100" {Id} "0"]""",
            ItemFactory.CreateCostume(Rows.Costume[40100], ItemId));
    }

    [Fact]
    public void What_nobody_reads_is_written_as_it_was()
    {
        // Two details here would not survive a rebuild: the leading zeros of the id, and the skill
        // with chance 20 standing before the one with chance 30.
        var form = $$"""
            [
              2 "0010100" "2" "6" "1" "1"
              {{Id}} [1 []] [{{SkillForm}} [[100001 1 0 1 0 1 15 false] "9" "30"]] [] "0"
              false 0 { "type": 0x02000000 "value": "25" } 0 "" 1 false false false 0 false 0
            ]
            """;
        var weapon = (Weapon)ItemFactory.Deserialize(Tree.Of(form));
        // Must come before any member is read, because the reads below change what is written.
        Trees.Writes(form, weapon);

        // Reading Id and Skills replaces their raw values. From then on element 1 is written as
        // 10100 and element 8 lists the skill with chance 30 first.
        Assert.Equal((10100, 2), (weapon.Id, weapon.Skills.Count));
        var written = (List)weapon.Serialize();
        Trees.Equal("\"10100\"", written[1]);
        Trees.Equal($"""[[[100001 1 0 1 0 1 15 false] "9" "30"] {SkillForm}]""", written[8]);
    }

    [Fact]
    public void Skill_forms_carry_a_share_of_a_stat_only_when_there_is_one()
    {
        Trees.Writes(
            """[[100002 4 0 2 0 2 15 true] "7" "5" "2500" 0x01000000]""",
            SkillFactory.Get(Rows.Skill[100002], 7, 5, 2500, StatType.HP));
        // The ratio of 2500 is given here too, but with StatType.NONE both the ratio and the stat
        // are left out, so the list ends after the chance.
        Trees.Writes("""[[100002 4 0 2 0 2 15 true] "7" "5"]""", SkillFactory.Get(Rows.Skill[100002], 7, 5, 2500, StatType.NONE));
        Assert.Equal(
            2500,
            SkillFactory.Deserialize(Tree.Of("""[[100002 4 0 2 0 2 15 true] "7" "5" "2500" 0x01000000]""")).StatPowerRatio);
    }

    [Fact]
    public void Tradable_materials_of_a_row_share_one_id()
    {
        // The tradable id is the MD5 of the item id, whose 16 bytes just fill a Guid. It does not
        // depend on the required block, so the clone at block 9 keeps it.
        var material = ItemFactory.CreateTradableMaterial(Rows.Material[30200]);
        var later = (TradableMaterial)material.Clone();
        later.RequiredBlockIndex = 9;

        Assert.Equal(HashDigest<MD5>.DeriveFrom(material.ItemId.ByteArray).ToByteArray(), later.TradableId.ToByteArray());
        // A different required block makes two tradable materials unequal, and a plain material of
        // the same row is not equal to a tradable one either. ItemBase is named because the static
        // types differ.
        Assert.NotEqual<ItemBase>(material, later);
        Assert.NotEqual<ItemBase>(material, ItemFactory.CreateMaterial(Rows.Material[30200]));
    }

    /// <summary>
    /// The cases run from a list too short to hold a sub-type, through lists too short for their
    /// class, to dictionaries. There the sub-type must be a known name, so the text 6 is refused,
    /// and Title has no equipment class. A bare integer is neither form.
    /// </summary>
    [Theory]
    [InlineData("[2 \"1\" \"2\"]", "List must have at least 2 elements for item type and sub type: ")]
    [InlineData(
        "[2 \"1\" \"2\" \"6\" \"1\"]",
        "Invalid list length for Weapon: expected at least 6, got 5. Required fields: version, id, itemType, itemSubType, grade, elementalType, itemId, statsMap, skills, buffSkills, requiredBlockIndex, equipped, level, stat, setId, spineResourcePath, iconId, byCustomCraft, craftWithRandom, hasRandomOnlyIcon, optionCountFromCombination, madeWithVeduruveredRecipe, exp. ")]
    [InlineData("[2 \"1\" \"1\" \"1\" \"1\" \"0\"]", "Invalid list length for Costume: expected at least 10, got 6")]
    [InlineData("{\"item_type\": \"Equipment\" \"item_sub_type\": \"Title\"}", "Can't Deserialize Item ")]
    [InlineData("{\"item_type\": \"Equipment\" \"item_sub_type\": \"6\"}", "Requested value '6' was not found.")]
    [InlineData("7", "Unsupported serialization format: Integer")]
    public void Unreadable_items_say_why(string form, string message)
    {
        // ThrowsAny lets subclasses of ArgumentException pass, and StartsWith below leaves room
        // for what follows the fixed text.
        var failure = Assert.ThrowsAny<ArgumentException>(() => ItemFactory.Deserialize(Tree.Of(form)));

        Assert.StartsWith(message, failure.Message);
    }

    [Fact]
    public void Unknown_kinds_in_a_list()
    {
        // The parameter name tells which number was unknown. Type 1 is a costume, so 18 fails as
        // its sub-type; 4 lies past the types 0 to 3 used above, so it fails before the sub-type
        // matters.
        Assert.Throws<ArgumentOutOfRangeException>("itemSubType", () => ItemFactory.Deserialize(Tree.Of("""[2 "1" "2" "18"]""")));
        Assert.Throws<ArgumentOutOfRangeException>("itemType", () => ItemFactory.Deserialize(Tree.Of("""[2 "1" "4" "18"]""")));
    }

    [Fact]
    public void Required_block_is_never_negative()
    {
        var costume = ItemFactory.CreateCostume(Rows.Costume[40100], ItemId);

        var failure = Assert.Throws<ArgumentOutOfRangeException>(() => costume.RequiredBlockIndex = -1);
        // The constructor with a single string takes it as the parameter name, so the text is
        // found in ParamName.
        Assert.Equal("RequiredBlockIndex must be greater than 0, but -1", failure.ParamName);
    }
}
