/*
 * Tests how items, icons and skills are made from table rows when the random values are scripted.
 * ScriptedRandom takes the values to hand out, in order, and lists the requests it got in Drawn,
 * so a test can fix both the outcome and the sequence of draws. Rows supplies the sheets, and the
 * two icon tests share the Icons sheet.
 */
namespace Velmora.Tests.Model;

using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

public class ItemFactoryTests
{
    // Id, sub-type, icon, required relationship, only by chance, weight
    private static readonly CustomEquipmentCraftIconSheet Icons = Rows.Sheet<CustomEquipmentCraftIconSheet>(
        "1,Weapon,11,0,false,1",
        "2,Weapon,12,10,false,3",
        "3,Weapon,13,0,true,3",
        "4,Armor,14,0,false,9");

    [Fact]
    public void New_ids_are_drawn_only_for_things_of_their_own()
    {
        var random = new ScriptedRandom();

        ItemFactory.CreateItem(Rows.Material[30100], random);
        Assert.Empty(random.Drawn);

        var costume = (Costume)ItemFactory.CreateItem(Rows.Costume[40100], random);
        var weapon = (Weapon)ItemFactory.CreateItem(Rows.Equipment[10100], random);
        // The material asked for no bytes, the costume and the weapon for 16 each. The expected id
        // reads as bytes 1 to 16 with version and variant bits set, so 08 shows as 48 and 09 as
        // 89.
        Assert.Equal(["16 bytes", "16 bytes"], random.Drawn);
        Assert.Equal((new Guid("04030201-0605-4807-890a-0b0c0d0e0f10"), costume.ItemId), (costume.ItemId, weapon.ItemId));
    }

    [Fact]
    public void Older_maker_knows_no_auras()
    {
        var row = new EnhancementCostSheetV2.Row();

        Assert.IsType<Aura>(ItemFactory.CreateItemUsable(Rows.Equipment[10600], default, 0));
        // The row id is thrown as the parameter name, which is what the first argument is compared
        // with.
        Assert.Throws<ArgumentOutOfRangeException>(
            "10600", () => ItemFactory.CreateItemUsableV2(Rows.Equipment[10600], default, 0, 0, new ScriptedRandom(), row, false));
        Assert.Throws<ArgumentOutOfRangeException>("30100", () => ItemFactory.CreateItemUsable(Rows.Material[30100], default, 0));
    }

    /// <summary>
    /// At relationship 9 icon 12 drops out and icon 14 is for armor, which leaves weights 1 and 3.
    /// Icon 11 therefore owns a quarter of 100000, up to and including 25000.
    /// </summary>
    [Theory]
    [InlineData(25000, 11, false)]
    [InlineData(25001, 13, true)]
    public void Drawn_icons(int draw, int icon, bool randomOnly) => Assert.Equal(
        (icon, randomOnly),
        ItemFactory.SelectIconId(0, true, Rows.Equipment[10100], 9, Icons, new ScriptedRandom(draw)));

    [Fact]
    public void Chosen_icons()
    {
        (int, bool) Choose(int icon) => ItemFactory.SelectIconId(icon, false, Rows.Equipment[10100], 9, Icons, new ScriptedRandom());

        // Icon 14 stands in an Armor row and is still accepted here, so a chosen icon is not
        // matched against the sub-type.
        Assert.Equal((14, false), Choose(14));
        Assert.Equal("Icon ID 9 is not valid.", Assert.Throws<InvalidActionFieldException>(() => Choose(9)).Message);
        Assert.Equal(
            "Relationship 9 is less than required relationship 10 to use icon 12",
            Assert.Throws<NotEnoughRelationshipException>(() => Choose(12)).Message);
        Assert.Equal("13 only can be made with random selection.", Assert.Throws<RandomOnlyIconException>(() => Choose(13)).Message);
    }

    [Fact]
    public void Skill_of_a_custom_craft()
    {
        var recipes = Rows.Sheet<CustomEquipmentCraftRecipeSkillSheet>("1,Weapon,7,1", "2,Weapon,8,3", "3,Armor,9,9");
        var options = Rows.Sheet<EquipmentItemOptionSheet>("7,,,,100001,10,20,30,40", "8,,,,100002,10,20,30,40,500,600,HP");
        Skill Select(ScriptedRandom random) => SkillFactory.SelectSkill(ItemSubType.Weapon, recipes, options, Rows.Skill, random);

        var plain = new ScriptedRandom(25000, 20, 40);
        Assert.Equal(SkillFactory.Get(Rows.Skill[100001], 20, 40, 0, StatType.NONE), Select(plain));
        Assert.Equal(["1..100001", "10..21", "30..41"], plain.Drawn);

        // Draw 25001 passes the share of recipe 1 and lands on option 8. That option names a stat,
        // so its ratio is drawn before power and chance; upper bounds are exclusive, so 600 needs
        // 601.
        var withStat = new ScriptedRandom(25001, 600, 20, 40);
        Assert.Equal(
            (600, StatType.HP), (Select(withStat).StatPowerRatio, Select(new ScriptedRandom(25001, 600, 20, 40)).ReferencedStatType));
        Assert.Equal(["1..100001", "500..601", "10..21", "30..41"], withStat.Drawn);
    }
}
