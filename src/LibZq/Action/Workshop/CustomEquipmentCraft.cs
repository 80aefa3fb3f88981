/*
 * Makes an order of custom pieces for one avatar. Run checks the order and the owner, loads the
 * avatar once, and calls Craft for the pieces in list order, handing the world from one to the
 * next. The avatar, the random source and the friendship are shared across the order, so a later
 * piece finds the materials already taken and the friendship one higher. Craft stores the slots
 * after its piece, but the avatar and the friendship are stored only when the last piece is done.
 * An exception at any piece leaves Run before it returns a world.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Battle;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Skill;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>One piece that the player orders; icon 0 leaves the look to chance.</summary>
public record struct CustomCraftData(int RecipeId, int SlotIndex, int IconId)
{
    /// <summary>
    /// Reads by position, in the order that Serialize writes: recipe, slot, icon.
    /// </summary>
    public CustomCraftData(List serialized) : this((Integer)serialized[0], (Integer)serialized[1], (Integer)serialized[2])
    {
    }

    public readonly IValue Serialize() => new List((Integer)RecipeId, (Integer)SlotIndex, (Integer)IconId);
}

/// <summary>Has equipment made whose element, strength and options are all drawn. Each piece makes the smith a better friend.</summary>
[ActionType(TypeIdentifier)]
public class CustomEquipmentCraft : PlainAction
{
    public const string TypeIdentifier = "custom_equipment_craft";
    public const int RandomIconId = 0;

    /// <summary>
    /// Divisor of the block multiplier: 10000 keeps the recipe's time, 15000 makes it half as long
    /// again.
    /// </summary>
    private const decimal Scale = 10000;

    public Address AvatarAddress { get; set; }

    public List<CustomCraftData> CraftList { get; set; } = [];

    protected override IValue Values => new List(AvatarAddress.Serialize(), new List(CraftList.Select(craft => craft.Serialize())));

    protected override void LoadValues(IValue values)
    {
        var list = (List)values;
        AvatarAddress = list[0].ToAddress();
        CraftList = [.. ((List)list[1]).Select(craft => new CustomCraftData((List)craft))];
    }

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        // Slots 0, 1, 0 leave two distinct of three and are refused. An empty order passes, makes
        // nothing, and stores the avatar and the friendship as they were read.
        if (CraftList.DistinctBy(craft => craft.SlotIndex).Count() < CraftList.Count)
        {
            throw new DuplicatedCraftSlotIndexException("Craft slot duplicated.");
        }

        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        Requirements.CheckOwnAvatar(TypeIdentifier, context.Signer, AvatarAddress, addressesHex);
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, $"[{addressesHex}] ");
        // One source serves the whole order, so the sequence of draws is part of the outcome:
        // adding, removing or moving a draw changes the ones after it.
        var random = context.GetRandom();
        var relationship = world.GetRelationship(AvatarAddress);
        foreach (var craft in CraftList)
        {
            world = Craft(world, context, avatar, craft, relationship, random, addressesHex);
            // Raised only here, after the piece is made. From 9, three pieces are crafted at 9, 10
            // and 11, and 12 is stored.
            relationship++;
        }

        return world.SetAvatarState(AvatarAddress, avatar).SetRelationship(AvatarAddress, relationship);
    }

    private static void AddSubStats(
        Equipment equipment, CustomEquipmentCraftOptionSheet.Row option, long cp, int level)
    {
        // Splits the drawn strength among the stats by their ratio: with 1000 cp and a ratio of 30
        // out of 100, a stat gets 300 cp, which is then converted for the avatar's level. The cast
        // keeps the division in decimals. Each stat counts as one option.
        foreach (var (stat, ratio) in option.SubStatData)
        {
            equipment.StatsMap.AddStatAdditionalValue(
                stat, CPHelper.ConvertCpToStat(stat, (decimal)cp * ratio / option.TotalOptionRatio, level));
            equipment.OptionCountFromCombination++;
        }
    }

    private IWorld Craft(
        IWorld world, IActionContext context, AvatarState avatar, CustomCraftData craft, int relationship,
        IRandom random, string addressesHex)
    {
        var blockIndex = context.BlockIndex;
        // Read anew for each piece, because the piece before has stored its own slot in the world.
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        var slot = slots.RequireFree(craft.SlotIndex, blockIndex, addressesHex);
        var sheets = world.GetSheets(
            typeof(EquipmentItemSheet),
            typeof(EquipmentItemOptionSheet),
            typeof(MaterialItemSheet),
            typeof(CustomEquipmentCraftRecipeSheet),
            typeof(CustomEquipmentCraftRelationshipSheet),
            typeof(CustomEquipmentCraftIconSheet),
            typeof(CustomEquipmentCraftOptionSheet),
            typeof(CustomEquipmentCraftRecipeSkillSheet),
            typeof(SkillSheet),
            typeof(ArenaSheet));
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();
        var relationshipSheet = sheets.GetSheet<CustomEquipmentCraftRelationshipSheet>();
        var recipe = sheets.GetSheet<CustomEquipmentCraftRecipeSheet>()
            .Require(craft.RecipeId, addressesHex, nameof(EquipmentItemRecipeSheet));
        // Takes the last row whose threshold is reached, which relies on the rows standing in
        // rising order: with 0, 10 and 100, a friendship of 25 takes the row of 10. Last throws
        // when no row qualifies.
        var friendship = relationshipSheet.Values.Last(row => row.Relationship <= relationship);
        // The item depends on the friendship row as well as on the recipe, so one recipe can yield
        // different items as the friendship changes.
        var itemRow = sheets.GetSheet<EquipmentItemSheet>()
            .Require(friendship.GetItemId(recipe.ItemSubType), addressesHex, "equipmentItemSheet");

        var iconCost = world.GetGameConfigState()?.CustomEquipmentCraftIconCostMultiplier ?? 0;
        var (gold, materials) = CustomCraftHelper.CalculateCraftCost(
            craft.IconId, relationship, materialSheet, recipe, friendship, iconCost);
        if (CustomCraftHelper.CalculateAdditionalCost(relationship, relationshipSheet) is { } additional)
        {
            gold += additional.Gold;
            foreach (var (id, amount) in additional.Materials)
            {
                // A material in both costs is summed, so 5 and 3 become a single demand for 8; one
                // that only the additional cost names starts from 0.
                materials[id] = (materials.TryGetValue(id, out var count) ? count : 0) + amount;
            }
        }

        world = world.PayFee(context, world.GetGoldCurrency(), gold);
        foreach (var (id, amount) in materials)
        {
            // Earlier materials may already be gone from the loaded avatar when one falls short,
            // but the exception keeps that avatar from being stored.
            if (!avatar.Inventory.RemoveMaterial(id, blockIndex, amount))
            {
                throw new NotEnoughItemException($"Insufficient material {id}: {amount} needed");
            }
        }

        // Rounded down to whole blocks: 1001 blocks at a multiplier of 7500 give 750.75, so the
        // work takes 750.
        var completeBlockIndex = blockIndex + (long)Math.Floor(recipe.RequiredBlock * friendship.RequiredBlockMultiplier / Scale);
        var equipment = (Equipment)ItemFactory.CreateItemUsable(itemRow, random.GenerateRandomGuid(), completeBlockIndex);
        equipment.ByCustomCraft = true;
        equipment.CraftWithRandom = craft.IconId == RandomIconId;
        (equipment.IconId, equipment.HasRandomOnlyIcon) = ItemFactory.SelectIconId(
            craft.IconId, equipment.CraftWithRandom, itemRow, relationship, sheets.GetSheet<CustomEquipmentCraftIconSheet>(), random);
        // Next excludes its bound, so the value runs from 0 to 4.
        equipment.ElementalType = (ElementalType)random.Next(5);
        var cp = CustomCraftHelper.SelectCp(friendship, random);
        AddSubStats(
            equipment, ItemFactory.SelectOption(recipe.ItemSubType, sheets.GetSheet<CustomEquipmentCraftOptionSheet>(), random), cp,
            avatar.Level);
        equipment.Skills.Add(SkillFactory.SelectSkill(
            recipe.ItemSubType,
            sheets.GetSheet<CustomEquipmentCraftRecipeSkillSheet>(),
            sheets.GetSheet<EquipmentItemOptionSheet>(),
            sheets.GetSheet<SkillSheet>(),
            random));
        // The skill counts as an option too: three sub-stats and the skill add 4 in total.
        equipment.OptionCountFromCombination++;

        // The piece enters the bag when the work starts, not when it ends; the slot and the mail
        // below are given the same object.
        avatar.Inventory.AddItem(equipment);
        avatar.BlockIndex = avatar.UpdatedAt = blockIndex;
        var result = new CombinationConsumable5.ResultModel
        {
            Id = random.GenerateRandomGuid(),
            Gold = gold,
            Materials = materials.ToMaterials(materialSheet),
            ItemUsable = equipment,
            RecipeId = craft.RecipeId,
            SubRecipeId = 0,
        };
        // The slot's result and the mail carry the same id, which lets RapidCombination find the
        // mail of a slot. No pet is passed, unlike in Crafting.Begin, which can take one.
        slot.Update(result, blockIndex, completeBlockIndex);
        slots.SetSlot(slot);
        avatar.Update(new CustomCraftMail(blockIndex, result.Id, completeBlockIndex, equipment));
        // Stores only the slots; the changed avatar is left for Run to store.
        return world.SetCombinationSlotState(AvatarAddress, slots);
    }
}
