/*
 * Checks BlacksmithMaster.CraftEquipment, which builds an item straight from the tables, without a
 * world or an action. The first test compares its results with the maxima in the option tables,
 * and the second goes through inputs that give null and one that throws. Tables is loaded once
 * from the game's data and only read.
 */
namespace Velmora.Tests.Operators;

using Velmora.Commands;
using Velmora.GameData;
using Velmora.TableData;
using Velmora.Testbed;

public class BlacksmithMasterTests
{
    private static readonly ITables Tables = new GameTables(GameDataFolder.Find());

    [Fact]
    public void A_craft_turns_out_as_well_as_it_can()
    {
        // Sub recipe index 1 is used below, so the recipe must have at least two.
        var recipe = Tables.Get<EquipmentItemRecipeSheet>().OrderedList!.First(recipe => recipe.SubRecipeIds.Count > 1);
        var options = Tables.Get<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[1]].Options
            .Select(option => Tables.Get<EquipmentItemOptionSheet>()[option.Id]).ToList();

        var plain = BlacksmithMaster.CraftEquipment(recipe.ResultEquipmentId, null, 0, 1, Tables, blockIndex: 7)!;
        var enhanced = BlacksmithMaster.CraftEquipment(recipe.ResultEquipmentId, Guid.Empty, 5, 1, Tables, new RandomImpl(4))!;

        Assert.Equal((7, 0, options.Count), (plain.RequiredBlockIndex, plain.Level, plain.OptionCountFromCombination));
        // The sum matches only if the options get their highest value, not a rolled one.
        Assert.Equal(options.Sum(option => option.StatMax), plain.StatsMap.GetAdditionalStats(true).Sum(stat => stat.AdditionalValue));
        Assert.Equal(
            options.Where(option => option.SkillId > 0).Select(option => option.SkillDamageMax), plain.Skills.Select(skill => skill.Power));
        Assert.Equal((Guid.Empty, 5), (enhanced.ItemId, enhanced.Level));
        Assert.True(enhanced.StatsMap.GetBaseStat(enhanced.UniqueStatType) > plain.StatsMap.GetBaseStat(plain.UniqueStatType));
        // Without an id and a random of the caller's, two crafts get the same ItemId, so such
        // items cannot be told apart by it.
        Assert.Equal(plain.ItemId, BlacksmithMaster.CraftEquipment(recipe.ResultEquipmentId, null, 0, 1, Tables)!.ItemId);
    }

    [Fact]
    public void Nothing_comes_of_what_cannot_be()
    {
        Assert.Null(BlacksmithMaster.CraftEquipment(-1, null, 0, 0, Tables));
        Assert.Null(BlacksmithMaster.CraftEquipment(10110000, null, -1, 0, Tables));
        Assert.Null(BlacksmithMaster.CraftEquipment(10110000, null, 0, 0, null));
        // A bad level, missing tables or the id -1 give null, but the id 1 throws, so callers must
        // be ready for both.
        Assert.ThrowsAny<Exception>(() => BlacksmithMaster.CraftEquipment(1, null, 0, 0, Tables));
    }
}
