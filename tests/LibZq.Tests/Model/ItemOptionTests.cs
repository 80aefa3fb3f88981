/*
 * Tests how the options an equipment got from crafting are worked out again from its stats, and
 * how those stats tell whether a special recipe made it. Weapon and Make build equipment from
 * short texts such as "ATK40 HP7", and SubRecipes builds sub-recipe 13 with the flags a case
 * needs. Recipes leads from the equipment to sub-recipe 13, which names the three rows of Options
 * with their ranges.
 */
namespace Velmora.Tests.Model;

using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.TableData;

public class ItemOptionTests
{
    /// <summary>Recipe 1 makes the weapon of row 10100; its third way, 13, gives two options on ATK and one on HP.</summary>
    private static readonly EquipmentItemRecipeSheet Recipes = Rows.Sheet<EquipmentItemRecipeSheet>("1,10100,30100,1,0,0,0,5,11,12,13");

    private static readonly EquipmentItemOptionSheet Options = Rows.Sheet<EquipmentItemOptionSheet>(
        "1,ATK,10,20,,,,,", "2,ATK,15,30,,,,,", "3,HP,5,9,,,,,");

    [Fact]
    public void Options_that_merged_into_the_main_stat_are_counted_back()
    {
        // Four options were counted: one skill, plus one each for HP and ATK, leaves one over. It
        // is credited to the main stat, so ATK counts 2. The main stat goes from 25 to 65 with the
        // 40 added.
        var weapon = Weapon("ATK40 HP7", options: 4);
        weapon.Skills.Add(SkillFactory.Get(Rows.Skill[100001], 9, 20, 0, StatType.NONE));
        var info = new ItemOptionInfo(weapon);

        Assert.Equal([(StatType.HP, 7, 1), (StatType.ATK, 40, 2)], info.StatOptions);
        Assert.Equal((StatType.ATK, 25, 65), info.MainStat);
        Assert.Equal((100001, 9, 20), (info.SkillOptions[0].skillRow.Id, info.SkillOptions[0].power, info.SkillOptions[0].chance));
        // The HP option takes row 3, and the two on ATK take rows 1 and 2, whose joint range of 25
        // to 50 holds 40.
        Assert.Equal([3, 1, 2], ItemOptionHelper.GetStatOptionRows(13, weapon, SubRecipes(""), Options).Select(row => row.Id));
        // ATK 12 lies in the range 10 to 20 of row 1, while HP 99 is outside 5 to 9 and yields no
        // row.
        Assert.Equal([1], ItemOptionHelper.GetStatOptionRows(13, Weapon("ATK12 HP99"), SubRecipes(""), Options).Select(row => row.Id));
        Assert.Empty(ItemOptionHelper.GetStatOptionRows(99, weapon, SubRecipes(""), Options));
    }

    /// <summary>
    /// Two options on ATK give at least 10 + 15 = 25, so 24 falls short, while a single one needs
    /// only 10. Without the flag even 25 does not count.
    /// </summary>
    [Theory]
    [InlineData("ATK25", 2, ",true,0", true)]
    [InlineData("ATK24", 2, ",true,0", false)]
    [InlineData("ATK10", 1, ",true,0", true)]
    [InlineData("ATK25", 2, ",false,0", false)]
    [InlineData("HP99", 1, "", false)]
    public void Options_tell_the_special_recipe(string stats, int count, string flags, bool isSpecial)
    {
        var weapon = Weapon(stats, count);
        Assert.Equal(isSpecial, weapon.IsMadeWithVeduruveredRecipe(Recipes, SubRecipes(flags), Options));
        // The changed element settles the answer before the sub-recipe is looked up: the sheet is
        // empty, yet nothing is thrown, unlike in the next test.
        weapon.ElementalType = ElementalType.Water;
        Assert.False(weapon.IsMadeWithVeduruveredRecipe(Recipes, new(), Options));
    }

    [Fact]
    public void A_missing_recipe_is_named() => Assert.Equal(
        "EquipmentItemSubRecipeSheetV2: Key - 13",
        Assert.Throws<SheetRowNotFoundException>(() => Weapon("ATK25").IsMadeWithVeduruveredRecipe(Recipes, new(), Options)).Message);

    [Theory]
    [InlineData(10513000, "HP2656", false, false)]
    [InlineData(10513000, "HP2657", false, true)]
    [InlineData(10321000, "ATK1", false, true)]
    [InlineData(10511000, "DEF1", false, false)]
    [InlineData(10511000, "DEF1", true, true)]
    [InlineData(10511000, "ATK178", false, false)]
    [InlineData(10100, "ATK9999", true, false)]
    public void Some_equipment_has_limits_of_its_own(int id, string stats, bool maybeOld, bool isSpecial)
    {
        // Each case is built as a Ring with main stat SPD, so the result hangs on the id, the
        // added stat and maybeOld alone.
        var equipment = Make(Rows.Sheet<EquipmentItemSheet>($"{id},Ring,1,Fire,0,SPD,1,2,x,")[id], stats, 0);
        Assert.Equal(isSpecial, equipment.IsMadeWithSpecificVeduruveredRecipe(new ItemOptionInfo(equipment), maybeOld));
    }

    private static EquipmentItemSubRecipeSheetV2 SubRecipes(string flags) =>
        Rows.Sheet<EquipmentItemSubRecipeSheetV2>($"13,0,0,0,,,,,,,1,10000,0,2,10000,0,3,10000,0,,,{flags}");

    private static Equipment Weapon(string stats, int options = 0) => Make(Rows.Equipment[10100], stats, options);

    private static Equipment Make(EquipmentItemSheet.Row row, string stats, int options)
    {
        var equipment = (Equipment)ItemFactory.CreateItemUsable(row, Forms.Guid, 0);
        equipment.OptionCountFromCombination = options;
        foreach (var stat in stats.Split(' '))
        {
            // Cuts the trailing digits off to split name and value: "ATK40" gives ATK and 40.
            var name = stat.TrimEnd("0123456789".ToCharArray());
            equipment.StatsMap.AddStatAdditionalValue(Enum.Parse<StatType>(name), int.Parse(stat[name.Length..]));
        }

        return equipment;
    }
}
