namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Crafts equipment in a slot of the workshop. How it pays is in the other part, how it draws options in the third.</summary>
[ActionType("combination_equipment17")]
public partial class CombinationEquipment : PlayerAction, ICombinationEquipmentV4
{
    public const string AvatarAddressKey = "a";
    public const string SlotIndexKey = "s";
    public const string RecipeIdKey = "r";
    public const string SubRecipeIdKey = "i";
    public const string PayByCrystalKey = "p";
    public const string UseHammerPointKey = "h";
    public const string PetIdKey = "pid";

    public Address avatarAddress;
    public int slotIndex;
    public int recipeId;
    public int? subRecipeId;

    /// <summary>Missing materials are paid in crystal.</summary>
    public bool payByCrystal;

    /// <summary>Spends the gathered hammer points for a craft that is sure to give a skill.</summary>
    public bool useHammerPoint;

    public int? petId;

    Address ICombinationEquipmentV4.AvatarAddress => avatarAddress;

    int ICombinationEquipmentV4.RecipeId => recipeId;

    int ICombinationEquipmentV4.SlotIndex => slotIndex;

    int? ICombinationEquipmentV4.SubRecipeId => subRecipeId;

    bool ICombinationEquipmentV4.PayByCrystal => payByCrystal;

    bool ICombinationEquipmentV4.UseHammerPoint => useHammerPoint;

    int? ICombinationEquipmentV4.PetId => petId;

    protected override Address Mover => avatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (AvatarAddressKey, avatarAddress.Serialize()),
        (SlotIndexKey, slotIndex.Serialize()),
        (RecipeIdKey, recipeId.Serialize()),
        (SubRecipeIdKey, subRecipeId.Serialize()),
        (PayByCrystalKey, payByCrystal.Serialize()),
        (UseHammerPointKey, useHammerPoint.Serialize()),
        (PetIdKey, petId.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        avatarAddress = plainValue[AvatarAddressKey].ToAddress();
        slotIndex = plainValue[SlotIndexKey].ToInteger();
        recipeId = plainValue[RecipeIdKey].ToInteger();
        subRecipeId = plainValue[SubRecipeIdKey].ToNullableInteger();
        payByCrystal = plainValue[PayByCrystalKey].ToBoolean();
        useHammerPoint = plainValue[UseHammerPointKey].ToBoolean();
        petId = plainValue[PetIdKey].ToNullableInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var (world, blockIndex) = (context.PreviousState, context.BlockIndex);
        var agent = world.RequireAgent(context.Signer, addressesHex);
        var avatar = world.RequireAvatar(context.Signer, avatarAddress, addressesHex);
        var slots = world.GetAllCombinationSlotState(avatarAddress);
        var slot = slots.RequireFree(slotIndex, blockIndex, addressesHex);
        var pet = petId is { } id ? FreePet(world, id, blockIndex, addressesHex) : null;

        var sheets = world.GetSheets(
            typeof(EquipmentItemRecipeSheet),
            typeof(EquipmentItemSheet),
            typeof(MaterialItemSheet),
            typeof(EquipmentItemSubRecipeSheetV2),
            typeof(EquipmentItemOptionSheet),
            typeof(SkillSheet),
            typeof(CrystalMaterialCostSheet),
            typeof(CrystalFluctuationSheet),
            typeof(CrystalHammerPointSheet),
            typeof(ConsumableItemRecipeSheet));
        var materialSheet = sheets.GetSheet<MaterialItemSheet>();
        var recipe = sheets.GetSheet<EquipmentItemRecipeSheet>().Require(recipeId, addressesHex);
        var itemRow = sheets.GetSheet<EquipmentItemSheet>().Require(recipe.ResultEquipmentId, addressesHex, "equipmentItemSheet");
        materialSheet.Require(recipe.MaterialId, addressesHex);
        var required = new Dictionary<int, int> { [recipe.MaterialId] = recipe.MaterialCount };
        CheckUnlocked(world, avatar, recipe, addressesHex);
        var subRecipe = SubRecipeOf(recipe, sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(), addressesHex);
        if (subRecipe is not null)
        {
            materialSheet.ValidateFromAction(subRecipe.Materials, required, addressesHex);
        }

        var hammerRow = sheets.GetSheet<CrystalHammerPointSheet>().Require(recipeId, addressesHex);
        var hammer = HammerPointsOf(world);
        var isVeduruvered = subRecipe?.IsVeduruveredSubRecipe ?? recipe.IsVedurUveredSubRecipe(subRecipeId);
        var petOptionSheet = world.GetSheet<PetOptionSheet>();
        if (useHammerPoint && isVeduruvered)
        {
            throw new ArgumentException($"Can not super craft with veduruvered recipe. Subrecipe id: {subRecipeId}");
        }

        world = useHammerPoint
            ? PaySuperCraft(world, context, hammerRow, hammer)
            : PayMaterials(world, context, avatar, sheets, required, (pet, petOptionSheet), addressesHex);
        if (!useHammerPoint)
        {
            hammer.AddHammerPoint(HammerPointsFor(recipe, subRecipe), sheets.GetSheet<CrystalHammerPointSheet>());
        }

        var actionPoint = (subRecipe?.RequiredActionPoint ?? 0) + recipe.RequiredActionPoint;
        var gold = (subRecipe?.RequiredGold ?? 0) + recipe.RequiredGold;
        world = world
            .PayActionPoint(avatar, actionPoint, addressesHex)
            .PayFee(context, world.GetGoldCurrency(), gold);

        var random = context.GetRandom();
        var completeBlockIndex = blockIndex + (subRecipe?.RequiredBlockIndex ?? 0) + recipe.RequiredBlockIndex;
        var equipment = (Equipment)ItemFactory.CreateItemUsable(
            itemRow, random.GenerateRandomGuid(), completeBlockIndex, madeWithVeduruveredRecipe: isVeduruvered);
        if (subRecipe is not null)
        {
            var (optionSheet, skillSheet) = (sheets.GetSheet<EquipmentItemOptionSheet>(), sheets.GetSheet<SkillSheet>());
            AddAndUnlockOption(pet, equipment, random, subRecipe, optionSheet, petOptionSheet, skillSheet);
            if (useHammerPoint)
            {
                if (equipment.Skills.Count == 0)
                {
                    AddSkillOption(equipment, random, subRecipe, optionSheet, skillSheet);
                }

                equipment.Update(blockIndex + SuperCraftBlocks(sheets.GetSheet<ConsumableItemRecipeSheet>()));
            }

            completeBlockIndex = equipment.RequiredBlockIndex;
        }

        if (pet is not null)
        {
            completeBlockIndex = blockIndex
                + PetHelper.CalculateReducedBlockOnCraft(completeBlockIndex - blockIndex, 0, pet, petOptionSheet);
            equipment.Update(completeBlockIndex);
            pet.Update(completeBlockIndex);
            world = world.SetLegacyState(PetState.DeriveAddress(avatarAddress, pet.PetId), pet.Serialize());
        }

        avatar.blockIndex = avatar.updatedAt = blockIndex;
        avatar.questList.UpdateCombinationEquipmentQuest(recipeId);
        avatar.UpdateFromCombination(equipment);
        avatar.UpdateQuestRewards(materialSheet);

        var result = new CombinationConsumable5.ResultModel
        {
            id = random.GenerateRandomGuid(),
            actionPoint = actionPoint,
            gold = gold,
            materials = required.ToMaterials(materialSheet),
            itemUsable = equipment,
            recipeId = recipeId,
            subRecipeId = subRecipeId,
        };
        slots.Begin(slot, avatar, result, blockIndex, completeBlockIndex, petId);
        world = world
            .SetAvatarState(avatarAddress, avatar)
            .SetCombinationSlotState(avatarAddress, slots)
            .SetLegacyState(hammer.Address, hammer.Serialize())
            .SetAgentState(context.Signer, agent);
        return WorldOpenCounter.Tick(world, GlobalCounterType.RECIPE_CRAFT, recipeId, 1, avatar.level, blockIndex);
    }

    private static long SuperCraftBlocks(ConsumableItemRecipeSheet sheet) => sheet.First?.RequiredBlockIndex
        ?? throw new SheetRowNotFoundException("ConsumableItemRecipeSheet's first row is null.", 0);

    private PetState FreePet(IWorldState world, int id, long blockIndex, string addressesHex)
    {
        var pet = world.RequirePet(avatarAddress, id, addressesHex);
        return pet.Validate(blockIndex) ? pet : throw new PetIsLockedException($"{addressesHex}Aborted as the pet is already in use.");
    }

    /// <summary>Only recipes that cost crystal are locked at first.</summary>
    private void CheckUnlocked(IWorldState world, AvatarState avatar, EquipmentItemRecipeSheet.Row recipe, string addressesHex)
    {
        if (recipe.CRYSTAL == 0)
        {
            return;
        }

        if (!world.TryGetLegacyState(avatarAddress.Derive("recipe_ids"), out List? unlocked))
        {
            throw new FailedLoadStateException("can't find UnlockedRecipeList.");
        }

        if (!unlocked.Contains(recipeId.Serialize()))
        {
            throw new InvalidRecipeIdException($"unlock {recipeId} first.");
        }

        avatar.RequireStage(recipe.UnlockStage, addressesHex);
    }

    private EquipmentItemSubRecipeSheetV2.Row? SubRecipeOf(
        EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2 sheet, string addressesHex)
    {
        if (subRecipeId is not { } id)
        {
            return recipe.SubRecipeIds.Count == 0
                ? null
                : throw new InvalidRecipeIdException($"{addressesHex}Aborted as the recipe {recipeId} requires a sub recipe.");
        }

        return recipe.SubRecipeIds.Contains(id)
            ? sheet.Require(id, addressesHex)
            : throw new SheetRowColumnException($"{addressesHex}Aborted as the sub recipe {id} was failed to load from the sheet.");
    }

    private HammerPointState HammerPointsOf(IWorldState world)
    {
        var address = Addresses.GetHammerPointStateAddress(avatarAddress, recipeId);
        return world.TryGetLegacyState(address, out List? stored) ? new(address, stored) : new(address, recipeId);
    }
}
