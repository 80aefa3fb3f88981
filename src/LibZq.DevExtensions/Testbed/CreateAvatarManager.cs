/*
 * Fills a character with test goods according to a TestbedCreateAvatar, with ExecuteDevExtensions
 * as the way through all steps. Results travel on two paths: runes, soul stones and pets live in
 * the world, which each step takes and returns anew, while items, level and experience are set on
 * the AvatarState itself. One IRandom serves the item steps in turn, so adding, dropping or
 * reordering a draw changes the ids and options that come after it. BlacksmithMaster reaches
 * AddOptionToEquipment too, by way of BestOptions.
 */
namespace Velmora.Testbed;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Gives a character everything that somebody who tries out the game could ask for.</summary>
public static class CreateAvatarManager
{
    /// <summary>
    /// Copies of each costume; auras and grimoires get one more, which makes 11.
    /// </summary>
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
        // Without data the JSON resource is read again at each call, unlike
        // TestbedHelper.LoadTestbedCreateAvatarForQA, which keeps its first result.
        data ??= TestbedHelper.LoadData<TestbedCreateAvatar>(nameof(TestbedCreateAvatar));
        // Each step hands back a new world, so its result has to be assigned; a dropped result
        // would lose what was minted.
        world = AddRunesForTest(context, avatarAddress, world, data.RuneStoneCount);
        world = AddSoulStoneForTest(context, avatarAddress, world, data.SoulStoneCount);
        world = data.AddPet ? AddPetsForTest(avatarAddress, world) : world;
        AddTestItems(context, avatar, random, world.GetSheet<MaterialItemSheet>(), data);
        avatar.Level = data.Level;
        // Level and experience are set together so that they agree; the level therefore needs a
        // row in CharacterLevelSheet.
        avatar.Exp = world.GetSheet<CharacterLevelSheet>()[data.Level].Exp;
        foreach (var recipeId in data.FullOptionEquipmentRecipeIds)
        {
            // These recipe ids are looked up unchecked, whereas an unknown id among the custom
            // equipment is passed over.
            AddFullOptionEquipment(
                avatar,
                random,
                world.GetSheet<EquipmentItemSheet>(),
                world.GetSheet<EquipmentItemRecipeSheet>(),
                world.GetSheet<EquipmentItemSubRecipeSheetV2>(),
                world.GetSheet<EquipmentItemOptionSheet>(),
                world.GetSheet<SkillSheet>(),
                world.GetSheet<EnhancementCostSheetV3>(),
                recipeId);
        }

        return world;
    }

    /// <summary>
    /// The aggregate feeds the world from one mint into the next: with 3 runes in the sheet and a
    /// count of 5 there are three mints of 5 each. An empty sheet gives the world back unchanged.
    /// </summary>
    public static IWorld AddRunesForTest(IActionContext context, Address avatarAddress, IWorld world, int count) =>
        world.GetSheet<RuneSheet>().OrderedList!.Aggregate(
            world, (current, rune) => current.MintAsset(context, avatarAddress, Currencies.GetRune(rune.Ticker) * count));

    /// <summary>
    /// Mints once for each pet, not for each ticker, so two pets that named the same soul stone
    /// would bring twice the count of it.
    /// </summary>
    public static IWorld AddSoulStoneForTest(IActionContext context, Address avatarAddress, IWorld world, int count) =>
        world.GetSheet<PetSheet>().OrderedList!.Aggregate(
            world, (current, pet) => current.MintAsset(context, avatarAddress, Currencies.GetSoulStone(pet.SoulStoneTicker) * count));

    /// <summary>Every pet on its first level.</summary>
    public static IWorld AddPetsForTest(Address avatarAddress, IWorld world) =>
        world.GetSheet<PetSheet>().OrderedList!.Aggregate(world, (current, row) =>
        {
            // A fresh state has not reached the first level yet, hence the single LevelUp before
            // it is written. The address comes from the avatar and the pet's id, so a state
            // already there is replaced.
            PetState pet = new(row.Id);
            pet.LevelUp();
            return current.SetLegacyState(PetState.DeriveAddress(avatarAddress, row.Id), pet.Serialize());
        });

    /// <summary>All things but those of full options, by the tables from before the action.</summary>
    public static void AddTestItems(
        IActionContext context, AvatarState avatar, IRandom random, MaterialItemSheet materialSheet, TestbedCreateAvatar? data = null)
    {
        // ExecuteDevExtensions passes its own data on; the fallback serves callers who come here
        // directly.
        data ??= TestbedHelper.LoadData<TestbedCreateAvatar>(nameof(TestbedCreateAvatar));
        var world = context.PreviousState;
        var equipmentSheet = world.GetSheet<EquipmentItemSheet>();
        AddItemsForTest(
            avatar, random, world.GetSheet<CostumeItemSheet>(), materialSheet, equipmentSheet, world.GetSheet<ConsumableItemSheet>(),
            data.MaterialCount, data.TradableMaterialCount, data.FoodCount);
        // Comes after the general items and draws from the same random, so the number of ids drawn
        // above decides what these pieces get.
        foreach (var item in data.CustomEquipmentItems)
        {
            AddCustomEquipment(
                avatar, random, world.GetSheet<SkillSheet>(), equipmentSheet, world.GetSheet<EquipmentItemOptionSheet>(),
                item.Level, item.Id, item.OptionIds);
        }
    }

    public static void AddItemsForTest(
        AvatarState avatar,
        IRandom random,
        CostumeItemSheet costumeSheet,
        MaterialItemSheet materialSheet,
        EquipmentItemSheet equipmentSheet,
        ConsumableItemSheet consumableSheet,
        int materialCount,
        int tradableMaterialCount,
        int foodCount)
    {
        var bag = avatar.Inventory;
        // Repeats the whole sheet, not each row: costumes A and B come as A, B, A, B and so on.
        // This order decides which drawn id goes to which costume.
        foreach (var row in Enumerable.Repeat(costumeSheet.OrderedList!, AddItemCount).SelectMany(rows => rows))
        {
            bag.AddItem(ItemFactory.CreateCostume(row, random.GenerateRandomGuid()));
        }

        foreach (var row in materialSheet.OrderedList!)
        {
            // Materials take no id of their own and go in by count, so this loop draws nothing
            // from the random.
            bag.AddItem(ItemFactory.CreateMaterial(row), materialCount);
            // These two kinds are given twice over, once as plain material above and once in
            // tradable form with a count of its own.
            if (row.ItemSubType is ItemSubType.Hourglass or ItemSubType.ApStone)
            {
                bag.AddItem(ItemFactory.CreateTradableMaterial(row), tradableMaterialCount);
            }
        }

        // The bound itself is left out: id 10100000 is skipped, 10100001 is given.
        foreach (var row in equipmentSheet.OrderedList!.Where(row => row.Id > LastCraftedEquipmentId))
        {
            AddUsable(row, row.ItemSubType is ItemSubType.Aura or ItemSubType.Grimoire ? AddItemCount + 1 : 1);
        }

        foreach (var row in consumableSheet.OrderedList!)
        {
            AddUsable(row, foodCount);
        }

        void AddUsable(ItemSheet.Row row, int count)
        {
            // A new item is made in each round because each needs its own id. A count of 0 or less
            // adds nothing.
            for (var i = 0; i < count; i++)
            {
                bag.AddItem(ItemFactory.CreateItemUsable(row, random.GenerateRandomGuid(), 0));
            }
        }
    }

    /// <summary>An equipment with options as a craft would draw them; nothing when the table does not know it.</summary>
    public static void AddCustomEquipment(
        AvatarState avatar,
        IRandom random,
        SkillSheet skillSheet,
        EquipmentItemSheet equipmentSheet,
        EquipmentItemOptionSheet optionSheet,
        int level,
        int equipmentId,
        params IEnumerable<int> optionIds)
    {
        if (equipmentSheet.TryGetValue(equipmentId, out var row))
        {
            // The item's id is drawn before the call, and the options draw afterwards. Equipment
            // the sheet lacks draws nothing at all, and option ids the sheet lacks are dropped
            // inside AddEquipment.
            avatar.AddEquipment(row, random.GenerateRandomGuid(), level, optionIds, optionSheet, skillSheet, random);
        }
    }

    /// <summary>Returns the ids of the options.</summary>
    public static HashSet<int> AddOption(
        SkillSheet skillSheet, Equipment equipment, IReadOnlyCollection<EquipmentItemOptionSheet.Row> optionRows, IRandom random)
    {
        // The helper sorts the rows by id before it draws, so their order here does not matter. A
        // row given twice is applied twice, though its id stands once in the returned set.
        TestbedHelper.AddOption(skillSheet, equipment, optionRows, random);
        return [.. optionRows.Select(row => row.Id)];
    }

    /// <summary>An equipment with every option of the recipe's second kind, each as good as it can be.</summary>
    public static void AddFullOptionEquipment(
        AvatarState avatar,
        IRandom random,
        EquipmentItemSheet equipmentSheet,
        EquipmentItemRecipeSheet recipeSheet,
        EquipmentItemSubRecipeSheetV2 subRecipeSheet,
        EquipmentItemOptionSheet optionSheet,
        SkillSheet skillSheet,
        EnhancementCostSheetV3 enhancementCostSheet,
        int recipeId)
    {
        var recipe = recipeSheet[recipeId];
        // Index 1 is the second sub-recipe; a recipe with fewer than two fails here, before
        // anything reaches the inventory.
        var subRecipe = subRecipeSheet[recipe.SubRecipeIds[1]];
        var equipment = (Equipment)ItemFactory.CreateItemUsable(
            equipmentSheet[recipe.ResultEquipmentId],
            random.GenerateRandomGuid(),
            0,
            madeWithVeduruveredRecipe: subRecipe.IsVeduruveredSubRecipe ?? false);
        // Options first, then levels, the same order as in BlacksmithMaster.CraftEquipment. The
        // item enters the inventory last, when it is complete.
        equipment.AddBestOptions(subRecipe, optionSheet, skillSheet);
        EnhanceEquipmentToMaxLevel(equipment, enhancementCostSheet, random);
        avatar.Inventory.AddItem(equipment);
    }

    /// <summary>One option, as good as it can be.</summary>
    public static void AddOptionToEquipment(Equipment equipment, EquipmentItemOptionSheet.Row option, SkillSheet skillSheet)
    {
        // An option is either a stat or a skill, and StatType.NONE marks the skill. Both branches
        // take the table's maximum, so nothing is drawn here.
        if (option.StatType is not StatType.NONE)
        {
            equipment.StatsMap.AddStatAdditionalValue(option.StatType, option.StatMax);
        }
        else
        {
            equipment.Skills.Add(SkillFactory.Get(
                skillSheet[option.SkillId], option.SkillDamageMax, option.SkillChanceMax, option.StatDamageRatioMax,
                option.ReferencedStatType));
        }

        // Counts stats and skills alike: a recipe with two stat options and one skill raises it by
        // 3.
        equipment.OptionCountFromCombination++;
    }

    /// <summary>
    /// Takes the lower of the two limits: if the table ends at 10 the item gets level 10, if it
    /// goes to 25 the item stops at 20.
    /// </summary>
    public static void EnhanceEquipmentToMaxLevel(Equipment equipment, EnhancementCostSheetV3 enhancementCostSheet, IRandom random) =>
        equipment.SetLevel(
            random,
            Math.Min(FullLevel, ItemEnhancement.GetEquipmentMaxLevel(equipment, enhancementCostSheet)),
            enhancementCostSheet);
}
