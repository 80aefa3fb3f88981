/*
 * Runs crafting, cooking and early finishing against one Game and compares the slot, bag, mail box
 * and balances that result. Craft and Finish build the actions, Slot reads a slot back from the
 * current world, and Feed supplies materials where a test needs more than the starting bag.
 * Expected amounts are worked out from Game.Tables before the action runs, because the action
 * changes the bag they depend on. A test that needs other rules writes a changed sheet into the
 * world state first.
 */
namespace Velmora.Tests.Action;

using Tagvex.Types;
using Velmora.Action;
using Velmora.GameData;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class CraftingTests
{
    private const int Hourglass = 400000;

    /// <summary>
    /// xUnit creates a new instance of the class for each test, so no test sees the world another
    /// one left.
    /// </summary>
    private readonly Game _game = new();

    [Fact]
    public void A_craft_ends_in_slot_bag_and_mail_and_can_be_finished_early()
    {
        var recipe = Game.Tables.Get<EquipmentItemRecipeSheet>()[1];
        _game.Do(Craft(subRecipeId: 11));

        var slot = Slot(0);
        var result = (CombinationConsumable5.ResultModel)slot.Result!;
        var equipment = Assert.Single(_game.Bag.Equipments);
        var mail = Assert.IsType<CombinationMail>(Assert.Single(_game.State.MailBox));
        // A count of 0 shows that the starting bag holds the main material for exactly one craft;
        // a test that crafts this recipe again has to call Feed.
        Assert.Equal((recipe.ResultEquipmentId, 0), (equipment.Id, _game.Count(recipe.MaterialId)));
        Assert.Equal((result.Id, equipment.RequiredBlockIndex), (mail.Id, mail.RequiredBlockIndex));
        Assert.Equal((equipment.RequiredBlockIndex, equipment.ItemId), (slot.WorkCompleteBlockIndex, result.ItemUsable!.ItemId));
        Assert.Equal(equipment.OptionCountFromCombination, equipment.GetOptionCount());

        // The price of finishing early depends on the blocks still to wait, so they are taken from
        // the slot as it was before Finish replaces its result.
        var blocks = slot.WorkCompleteBlockIndex - _game.Height;
        // With the craft's mail gone, the mail found at index 0 further down must have been put
        // there by the early finish, under the same id but with the current block.
        _game.Change(avatar => avatar.MailBox.Remove(avatar.MailBox[0]));
        var hourglasses = _game.Count(Hourglass);
        // Slot 0 is named twice on purpose: the hourglass check below expects the price of one
        // finish, so a repeated slot must not be charged again.
        _game.Do(Finish(0, 0));

        var spent = RapidCombination0.CalculateHourglassCount(_game.World.GetGameConfigState()!, blocks);
        Assert.Equal(hourglasses - spent, _game.Count(Hourglass));
        Assert.Equal(_game.Height, Assert.Single(_game.Bag.Equipments).RequiredBlockIndex);
        Assert.Equal((result.Id, _game.Height), (_game.State.MailBox[0].Id, _game.State.MailBox[0].RequiredBlockIndex));
        Assert.IsType<RapidCombination5.ResultModel>(Slot(0).Result);
        // The slot is already finished at this height, so there is nothing left to shorten and a
        // second finish is refused.
        Assert.StartsWith("RequiredBlockIndexException: [us]Already met", _game.RefusalOf(Finish(0)));
    }

    [Fact]
    public void A_slot_is_free_at_the_block_in_which_its_work_completes()
    {
        // The second craft must fail or pass because of the slot, not for lack of materials.
        Feed();
        _game.Do(Craft(subRecipeId: 11));
        var complete = Slot(0).WorkCompleteBlockIndex;
        // Tests both sides of the boundary: one block before completion the slot is still taken,
        // at the completion block itself it is free. RefusalOf does not store a new world, so the
        // refused attempt leaves the slot as it was.
        _game.Height = complete - 1;
        Assert.Equal(
            "CombinationSlotUnlockException: [us]Aborted as the slot state is invalid: Velmora.Model.State.CombinationSlotState @ 0",
            _game.RefusalOf(Craft(subRecipeId: 11)));
        _game.Height = complete;
        Assert.Equal("accepted", _game.RefusalOf(Craft(subRecipeId: 11)));
    }

    /// <summary>The item, a chance for each option with what it gives, and the mail.</summary>
    [Fact]
    public void Draws_of_a_craft()
    {
        var draws = _game.DrawsOf(Craft(subRecipeId: 11));
        var expected = new List<string> { "new source", "16 bytes" };
        var equipment = _game.Bag.Equipments.Single();
        var options = Game.Tables.Get<EquipmentItemOptionSheet>();
        // The draws depend on which options hit, and that can be read from the finished item: a
        // stat that is present means its option also drew a value.
        var given = equipment.StatsMap.GetAdditionalStats(ignoreZero: true).Select(stat => stat.StatType).ToHashSet();
        // The chances are drawn from the highest ratio down, so the expected list has to be built
        // in the same order.
        foreach (var option in Game.Tables.Get<EquipmentItemSubRecipeSheetV2>()[11].Options.OrderByDescending(option => option.Ratio))
        {
            var row = options[option.Id];
            // Drawn for each option whether it hits or not; the upper bound is exclusive, so the
            // values are 1 to 10000.
            expected.Add("1..10001");
            if (given.Contains(row.StatType))
            {
                // The sheet's maximum is inclusive and the bound of the draw exclusive, hence the
                // 1: a StatMax of 5 is drawn with an upper bound of 6.
                expected.Add($"{row.StatMin}..{row.StatMax + 1}");
            }
            else if (row.StatType is StatType.NONE && equipment.Skills.Count > 0)
            {
                // An option without a stat stands for a skill, which takes two draws, damage
                // before chance.
                expected.AddRange([$"{row.SkillDamageMin}..{row.SkillDamageMax + 1}", $"{row.SkillChanceMin}..{row.SkillChanceMax + 1}"]);
            }
        }

        Assert.Equal([.. expected, "16 bytes"], draws);
    }

    [Fact]
    public void Refused_crafts()
    {
        Feed();
        // Supplies a signer who has no agent state in the world of _game; its own world is not
        // used.
        var foreign = new Game(102);
        (string Refusal, CombinationEquipment Craft)[] cases =
        [
            ("FailedLoadStateException: [us]Aborted as the agent state of the signer was failed to load.", Craft()),
            ("CombinationSlotNotFoundException: CombinationSlot 4 not found in AllCombinationSlotState", Craft(slot: 4)),
            ("FailedLoadStateException: [us]Aborted as the PetState was failed to load.", Craft(pet: 1001)),
            ("SheetRowNotFoundException: [us]EquipmentItemRecipeSheet: Key - 7777777", Craft(recipe: 7777777)),
            ("SheetRowColumnException: [us]Aborted as the sub recipe 21 was failed to load from the sheet.", Craft(subRecipeId: 21)),
            ("InvalidRecipeIdException: [us]Aborted as the recipe 1 requires a sub recipe.", Craft()),
            ("NotEnoughHammerPointException: Not enough hammer points. Need : 10, own : 0", Craft(subRecipeId: 11, super: true)),
            ("NotEnoughMaterialException: [us]Aborted as the player has no enough material (303201 * 13)", Craft(
                recipe: 2, subRecipeId: 21)),
            ("accepted", Craft(subRecipeId: 11)),
        ];
        // The first case is signed by the foreign player, the others by the owner. No attempt is
        // stored, so the cases do not affect one another, and the accepted one at the end shows
        // that the setup itself permits a craft.
        Assert.Equal(
            cases.Select(c => c.Refusal),
            cases.Select((c, i) => i == 0 ? _game.RefusalOf(c.Craft, foreign.Player) : _game.RefusalOf(c.Craft)));
    }

    /// <summary>Without a mark of its own a way counts as special when it is the third; the first recipe has only two.</summary>
    [Fact]
    public void A_recipe_may_have_few_ways()
    {
        // Keeps the first 22 columns of each line, header included, which drops the mark that
        // would name a special way. A line with fewer columns would make the range throw.
        var unmarked = File.ReadLines(GameDataFolder.Find().TableFile(nameof(EquipmentItemSubRecipeSheetV2)))
            .Select(line => string.Join(',', line.Split(',')[..22]));
        _game.World = _game.World.SetLegacyState(
            Addresses.GetSheetAddress<EquipmentItemSubRecipeSheetV2>(), (Text)string.Join('\n', unmarked));
        _game.Do(Craft(subRecipeId: 11));
        Assert.False(Assert.Single(_game.Bag.Equipments).MadeWithVeduruveredRecipe);
    }

    /// <summary>Only what is missing costs crystal, and the craft gathers a point toward a super craft.</summary>
    [Fact]
    public void Crystal_stands_in_for_missing_materials()
    {
        var recipe = Game.Tables.Get<EquipmentItemRecipeSheet>()[2];
        var costs = Game.Tables.Get<CrystalMaterialCostSheet>();
        // Gives 3 of the main material, so crystal has to cover MaterialCount - 3 of it.
        _game.Give(recipe.MaterialId, 3).Give(Currencies.Crystal * 1000000);
        var before = _game.Balance(Currencies.Crystal);
        var subRecipe = Game.Tables.Get<EquipmentItemSubRecipeSheetV2>()[21];
        var expected = CrystalCalculator.CalculateMaterialCost(recipe.MaterialId, recipe.MaterialCount - 3, costs);
        foreach (var material in subRecipe.Materials)
        {
            // Must be read before the craft empties the bag. With 5 needed and 3 held, 2 are
            // priced; with enough in the bag the difference is zero or negative and adds nothing.
            var missing = material.Count - _game.Count(material.Id);
            expected += missing > 0 ? CrystalCalculator.CalculateMaterialCost(material.Id, missing, costs) : Currencies.Crystal * 0;
        }

        var craft = Craft(recipe: 2, subRecipeId: 21);
        craft.PayByCrystal = true;
        _game.Do(craft);
        Assert.Equal(expected, before - _game.Balance(Currencies.Crystal));
        // The crystal is not burnt: the whole price arrives at the material cost address.
        Assert.Equal(expected, _game.Balance(Currencies.Crystal, Addresses.MaterialCost));
        Assert.Equal(0, _game.Count(recipe.MaterialId));
        // Hammer points are kept per avatar and recipe, here for recipe 2.
        var address = Addresses.GetHammerPointStateAddress(_game.Avatar, 2);
        Assert.Equal(
            CombinationEquipment.BasicSubRecipeHammerPoint,
            new HammerPointState(address, (List)_game.World.GetLegacyState(address)!).HammerPoint);
    }

    [Fact]
    public void A_pet_bargains_and_is_free_when_its_work_is_done()
    {
        var address = PetState.DeriveAddress(_game.Avatar, 1001);
        var pet = new PetState(1001);
        pet.LevelUp();
        // C# evaluates the Give calls on the left before the right side reads World, so the new
        // states are added to a world that already holds the gifts. The sheet is replaced by a
        // single row for pet 1001 at level 1, with a discount of 50.
        _game.Give(Currencies.Crystal * 1000000).Give(Hourglass, 1000).World = _game.World
            .SetLegacyState(address, pet.Serialize())
            .SetLegacyState(
                Addresses.GetSheetAddress<PetOptionSheet>(),
                (Text)"PetId,Level,OptionType,OptionValue\n1001,1,DiscountMaterialCostCrystal,50");
        var alone = Craft(recipe: 2, subRecipeId: 21);
        var helped = Craft(recipe: 2, subRecipeId: 21, pet: 1001);
        alone.PayByCrystal = true;
        helped.PayByCrystal = true;
        // A discount of 50 halves the price, so the craft without the pet costs twice as much.
        Assert.Equal(PriceOf(alone), PriceOf(helped) * 2);

        _game.Do(helped);
        Assert.Equal(Slot(0).WorkCompleteBlockIndex, Pet().UnlockedBlockIndex);
        // Finishing the slot early must release the pet too, at the current block instead of the
        // one first planned.
        _game.Do(Finish(0));
        Assert.Equal(_game.Height, Pet().UnlockedBlockIndex);

        PetState Pet() => new((List)_game.World.GetLegacyState(address)!);

        // Tries the craft in a separate Game, so both prices start from the same world and _game
        // keeps its materials and crystal. The price is what arrived at the material cost address.
        Libzarn.Types.Assets.FungibleAssetValue PriceOf(CombinationEquipment craft) =>
            new Game { World = _game.World.Run(craft, _game.Player, _game.Height) }.Balance(Currencies.Crystal, Addresses.MaterialCost);
    }

    [Fact]
    public void A_super_craft_takes_points_and_crystal_and_always_gives_a_skill()
    {
        var row = Game.Tables.Get<CrystalHammerPointSheet>()[1];
        var points = new HammerPointState(Addresses.GetHammerPointStateAddress(_game.Avatar, 1), 1);
        // Fills the points to the maximum, the amount a super craft of recipe 1 uses up.
        points.AddHammerPoint(row.MaxPoint);
        _game.World = _game.World.SetLegacyState(points.Address, points.Serialize());
        _game.Give(Currencies.Crystal * row.CRYSTAL);
        var materials = _game.Count(303101);

        _game.Do(Craft(subRecipeId: 12, super: true));
        Assert.Equal(materials, _game.Count(303101));
        Assert.Equal(Currencies.Crystal * row.CRYSTAL, _game.Balance(Currencies.Crystal, Addresses.SuperCraft));
        Assert.NotEmpty(Assert.Single(_game.Bag.Equipments).Skills);
        // The waiting time is that of the first row of the consumable recipe sheet, not that of
        // the equipment recipe.
        Assert.Equal(_game.Height + Game.Tables.Get<ConsumableItemRecipeSheet>().First!.RequiredBlockIndex, Slot(0).WorkCompleteBlockIndex);
        // Slot 1 is used because slot 0 is still busy; the refusal then shows that the first super
        // craft spent the points.
        Assert.StartsWith("NotEnoughHammerPointException", _game.RefusalOf(Craft(slot: 1, subRecipeId: 12, super: true)));
    }

    /// <summary>Every hero begins with what the first broth takes.</summary>
    [Fact]
    public void Food_takes_the_materials_of_its_recipe()
    {
        var materials = Game.Tables.Get<ConsumableItemRecipeSheet>()[1].Materials;
        // ToArray fixes the expected remainders now; a lazy query would count the bag after
        // cooking.
        var left = materials.Select(material => _game.Count(material.Id) - material.Count).ToArray();
        var cook = new CombinationConsumable { AvatarAddress = _game.Avatar, RecipeId = 1, SlotIndex = 3 };
        _game.Do(cook);
        Assert.Equal(left, materials.Select(material => _game.Count(material.Id)));
        Assert.Equal(250101, Assert.Single(_game.Bag.Consumables).Id);
        // Slot 3 is still cooking, so another slot is needed for the refusal to come from the
        // empty bag.
        cook.SlotIndex = 2;
        _game.World = _game.World.SetInventory(_game.Avatar, new Inventory());
        Assert.Equal(
            $"NotEnoughMaterialException: [us]Aborted as the player has no enough material ({materials[0].Id} * {materials[0].Count})",
            _game.RefusalOf(cook));
    }

    private static RapidCombination Finish(Game game, int[] slots) => new() { AvatarAddress = game.Avatar, SlotIndexList = [.. slots] };

    private RapidCombination Finish(params int[] slots) => Finish(_game, slots);

    /// <summary>
    /// The defaults give recipe 1 without a sub recipe, which the action refuses, so a craft meant
    /// to succeed has to name one. PayByCrystal is set by the caller afterwards.
    /// </summary>
    private CombinationEquipment Craft(int recipe = 1, int? subRecipeId = null, int slot = 0, int? pet = null, bool super = false) => new()
    {
        AvatarAddress = _game.Avatar,
        RecipeId = recipe,
        SubRecipeId = subRecipeId,
        SlotIndex = slot,
        PetId = pet,
        UseHammerPoint = super,
    };

    private CombinationSlotState Slot(int index) => _game.World.GetAllCombinationSlotState(_game.Avatar).GetSlot(index);

    /// <summary>Materials for many crafts of the first recipe.</summary>
    private void Feed()
    {
        foreach (var id in new[] { 303101, 306011, 306012, 306013 })
        {
            _game.Give(id, 100);
        }
    }
}
