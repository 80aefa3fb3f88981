namespace Velmora.Testbed;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Gives a character everything that somebody who tries out the game could ask for.</summary>
public static class CreateAvatarManager
{
    private const int AddItemCount = 10;

    /// <summary>Unless the tables end before.</summary>
    private const int FullLevel = 20;

    /// <summary>Equipment up to this id is what players craft; beyond it one of each is given.</summary>
    private const int LastCraftedEquipmentId = 10100000;

    /// <summary>
    /// Runes, soul stones and pets go into the returned world. The character changes in place; writing it is the caller's matter.
    /// </summary>
    public static IWorld ExecuteDevExtensions(
        IActionContext context, Address avatarAddress, IWorld world, AvatarState avatar, IRandom random, TestbedCreateAvatar? data = null)
    {
        data ??= TestbedHelper.LoadData<TestbedCreateAvatar>(nameof(TestbedCreateAvatar));
        var pets = world.GetSheet<PetSheet>().OrderedList!;
        world = Mint(world.GetSheet<RuneSheet>().OrderedList!.Select(rune => Currencies.GetRune(rune.Ticker) * data.RuneStoneCount));
        world = Mint(pets.Select(pet => Currencies.GetSoulStone(pet.SoulStoneTicker) * data.SoulStoneCount));
        world = data.AddPet ? pets.Aggregate(world, (current, pet) => AddPet(current, avatarAddress, pet.Id)) : world;

        AddItems(world, avatar.Inventory, data, random);
        foreach (var item in data.CustomEquipmentItems)
        {
            avatar.AddEquipment(world, item.Id, random.GenerateRandomGuid(), item.Level, item.OptionIds, random);
        }

        avatar.Level = data.Level;
        avatar.Exp = world.GetSheet<CharacterLevelSheet>()[data.Level].Exp;
        foreach (var recipeId in data.FullOptionEquipmentRecipeIds)
        {
            avatar.Inventory.AddItem(MakeFullOptionEquipment(world, recipeId, random));
        }

        return world;

        IWorld Mint(IEnumerable<FungibleAssetValue> values) =>
            values.Aggregate(world, (current, value) => current.MintAsset(context, avatarAddress, value));
    }

    private static IWorld AddPet(IWorld world, Address avatarAddress, int petId)
    {
        var pet = new PetState(petId);
        pet.LevelUp();
        return world.SetLegacyState(PetState.DeriveAddress(avatarAddress, petId), pet.Serialize());
    }

    private static void AddItems(IWorld world, Inventory bag, TestbedCreateAvatar data, IRandom random)
    {
        foreach (var row in Enumerable.Repeat(world.GetSheet<CostumeItemSheet>().OrderedList!, AddItemCount).SelectMany(rows => rows))
        {
            bag.AddItem(ItemFactory.CreateCostume(row, random.GenerateRandomGuid()));
        }

        foreach (var row in world.GetSheet<MaterialItemSheet>().OrderedList!)
        {
            bag.AddItem(ItemFactory.CreateMaterial(row), data.MaterialCount);
            if (row.ItemSubType is ItemSubType.Hourglass or ItemSubType.ApStone)
            {
                bag.AddItem(ItemFactory.CreateTradableMaterial(row), data.TradableMaterialCount);
            }
        }

        foreach (var row in world.GetSheet<EquipmentItemSheet>().OrderedList!.Where(row => row.Id > LastCraftedEquipmentId))
        {
            AddUsable(row, row.ItemSubType is ItemSubType.Aura or ItemSubType.Grimoire ? AddItemCount + 1 : 1);
        }

        foreach (var row in world.GetSheet<ConsumableItemSheet>().OrderedList!)
        {
            AddUsable(row, data.FoodCount);
        }

        void AddUsable(ItemSheet.Row row, int count)
        {
            for (var i = 0; i < count; i++)
            {
                bag.AddItem(ItemFactory.CreateItemUsable(row, random.GenerateRandomGuid(), 0));
            }
        }
    }

    /// <summary>Every option of the recipe's second kind, each as good as it can be.</summary>
    private static Equipment MakeFullOptionEquipment(IWorld world, int recipeId, IRandom random)
    {
        var recipe = world.GetSheet<EquipmentItemRecipeSheet>()[recipeId];
        var subRecipe = world.GetSheet<EquipmentItemSubRecipeSheetV2>()[recipe.SubRecipeIds[1]];
        var equipment = (Equipment)ItemFactory.CreateItemUsable(
            world.GetSheet<EquipmentItemSheet>()[recipe.ResultEquipmentId],
            random.GenerateRandomGuid(),
            0,
            madeWithVeduruveredRecipe: subRecipe.IsVeduruveredSubRecipe ?? false);
        equipment.AddBestOptions(subRecipe, world.GetSheet<EquipmentItemOptionSheet>(), world.GetSheet<SkillSheet>());
        var costs = world.GetSheet<EnhancementCostSheetV3>();
        equipment.SetLevel(random, Math.Min(FullLevel, ItemEnhancement.GetEquipmentMaxLevel(equipment, costs)), costs);
        return equipment;
    }
}
