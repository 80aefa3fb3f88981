/*
 * Turns a recipe, and possibly a sub-recipe, into equipment that is ready at a later block. Run
 * checks avatar, slot, pet and recipe, takes the payment, makes the item with its options, settles
 * the time and then stores avatar, slots, hammer points and pet. The world is passed on from step
 * to step, while the avatar, slots and hammer state are objects changed in memory that must be
 * written back at the end. Every draw comes from one random source, so moving a draw changes the
 * outcome of the later ones.
 */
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
    /// <summary>
    /// Keys of the stored action: PlainValueInternal writes under them and LoadPlainValueInternal
    /// reads them, so a changed key makes stored actions unreadable.
    /// </summary>
    public const string AvatarAddressKey = "a";
    public const string SlotIndexKey = "s";
    public const string RecipeIdKey = "r";
    public const string SubRecipeIdKey = "i";
    public const string PayByCrystalKey = "p";
    public const string UseHammerPointKey = "h";
    public const string PetIdKey = "pid";

    public Address AvatarAddress;
    public int SlotIndex;
    public int RecipeId;
    /// <summary>
    /// May be null only for a recipe that has no sub-recipes; SubRecipeOf enforces this.
    /// </summary>
    public int? SubRecipeId;

    /// <summary>Missing materials are paid in crystal.</summary>
    public bool PayByCrystal;

    /// <summary>Spends the gathered hammer points for a craft that is sure to give a skill.</summary>
    public bool UseHammerPoint;

    /// <summary>
    /// Null means that no pet helps; otherwise the pet must be free and stays busy until the craft
    /// is done.
    /// </summary>
    public int? PetId;

    /// <summary>
    /// Fields can't implement an interface, so the explicit properties from here on pass them
    /// through.
    /// </summary>
    Address ICombinationEquipmentV4.AvatarAddress => AvatarAddress;

    int ICombinationEquipmentV4.RecipeId => RecipeId;

    int ICombinationEquipmentV4.SlotIndex => SlotIndex;

    int? ICombinationEquipmentV4.SubRecipeId => SubRecipeId;

    bool ICombinationEquipmentV4.PayByCrystal => PayByCrystal;

    bool ICombinationEquipmentV4.UseHammerPoint => UseHammerPoint;

    int? ICombinationEquipmentV4.PetId => PetId;

    protected override Address Mover => AvatarAddress;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (AvatarAddressKey, AvatarAddress.Serialize()),
        (SlotIndexKey, SlotIndex.Serialize()),
        (RecipeIdKey, RecipeId.Serialize()),
        (SubRecipeIdKey, SubRecipeId.Serialize()),
        (PayByCrystalKey, PayByCrystal.Serialize()),
        (UseHammerPointKey, UseHammerPoint.Serialize()),
        (PetIdKey, PetId.Serialize()));

    /// <summary>
    /// Each key must be present, also for the sub-recipe and the pet: these may hold a null value
    /// but can't be left out.
    /// </summary>
    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue[AvatarAddressKey].ToAddress();
        SlotIndex = plainValue[SlotIndexKey].ToInteger();
        RecipeId = plainValue[RecipeIdKey].ToInteger();
        SubRecipeId = plainValue[SubRecipeIdKey].ToNullableInteger();
        PayByCrystal = plainValue[PayByCrystalKey].ToBoolean();
        UseHammerPoint = plainValue[UseHammerPointKey].ToBoolean();
        PetId = plainValue[PetIdKey].ToNullableInteger();
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        var blockIndex = context.BlockIndex;
        var agent = world.RequireAgent(context.Signer, addressesHex);
        var avatar = world.RequireAvatar(context.Signer, AvatarAddress, addressesHex);
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        var slot = slots.RequireFree(SlotIndex, blockIndex, addressesHex);
        // Looked up before anything is paid, so a busy pet stops the craft at once.
        var pet = PetId is { } id ? FreePet(world, id, blockIndex, addressesHex) : null;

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
        var recipe = sheets.GetSheet<EquipmentItemRecipeSheet>().Require(RecipeId, addressesHex);
        var itemRow = sheets.GetSheet<EquipmentItemSheet>().Require(recipe.ResultEquipmentId, addressesHex, "equipmentItemSheet");
        materialSheet.Require(recipe.MaterialId, addressesHex);
        // Begins with the main material; ValidateFromAction gets the same dictionary for the
        // materials of the sub-recipe.
        var required = new Dictionary<int, int> { [recipe.MaterialId] = recipe.MaterialCount };
        CheckUnlocked(world, avatar, recipe, addressesHex);
        var subRecipe = SubRecipeOf(recipe, sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(), addressesHex);
        if (subRecipe is not null)
        {
            materialSheet.ValidateFromAction(subRecipe.Materials, required, addressesHex);
        }

        // Looked up for ordinary crafts too, so a recipe needs its row here even if no hammer
        // points are spent.
        var hammerRow = sheets.GetSheet<CrystalHammerPointSheet>().Require(RecipeId, addressesHex);
        var hammer = HammerPointsOf(world);
        // The sub-recipe's own flag decides; only without a sub-recipe is the recipe asked. The
        // answer bars super crafts and also marks the item.
        var isVeduruvered = subRecipe?.IsVeduruveredSubRecipe ?? recipe.IsVedurUveredSubRecipe(SubRecipeId);
        var petOptionSheet = world.GetSheet<PetOptionSheet>();
        if (UseHammerPoint && isVeduruvered)
        {
            throw new ArgumentException($"Can not super craft with veduruvered recipe. Subrecipe id: {SubRecipeId}");
        }

        // A super craft takes no materials at all, only points and crystal.
        world = UseHammerPoint
            ? PaySuperCraft(world, context, hammerRow, hammer)
            : PayMaterials(world, context, avatar, sheets, required, (pet, petOptionSheet), addressesHex);
        // Only ordinary crafts earn points; a super craft has just reset them and starts again
        // from there.
        if (!UseHammerPoint)
        {
            hammer.AddHammerPoint(HammerPointsFor(recipe, subRecipe), sheets.GetSheet<CrystalHammerPointSheet>());
        }

        // A missing sub-recipe counts as 0: a recipe of 5 points costs 5 alone, and 15 with a
        // sub-recipe of 10.
        var actionPoint = (subRecipe?.RequiredActionPoint ?? 0) + recipe.RequiredActionPoint;
        var gold = (subRecipe?.RequiredGold ?? 0) + recipe.RequiredGold;
        world = world
            .PayActionPoint(avatar, actionPoint, addressesHex)
            .PayFee(context, world.GetGoldCurrency(), gold);

        var random = context.GetRandom();
        // The time before options, super craft and pet. The equipment is made with this block,
        // since CountOption adds the delays of the options onto it.
        var completeBlockIndex = blockIndex + (subRecipe?.RequiredBlockIndex ?? 0) + recipe.RequiredBlockIndex;
        var equipment = (Equipment)ItemFactory.CreateItemUsable(
            itemRow, random.GenerateRandomGuid(), completeBlockIndex, madeWithVeduruveredRecipe: isVeduruvered);
        if (subRecipe is not null)
        {
            var optionSheet = sheets.GetSheet<EquipmentItemOptionSheet>();
            var skillSheet = sheets.GetSheet<SkillSheet>();
            AddAndUnlockOption(pet, equipment, random, subRecipe, optionSheet, petOptionSheet, skillSheet);
            if (UseHammerPoint)
            {
                // The ordinary draw may have given a skill already; only if it hasn't does the
                // fallback step in.
                if (equipment.Skills.Count == 0)
                {
                    AddSkillOption(equipment, random, subRecipe, optionSheet, skillSheet);
                }

                // Replaces the time added up so far, including the delays of the options, so it
                // must follow both option steps.
                equipment.Update(blockIndex + SuperCraftBlocks(sheets.GetSheet<ConsumableItemRecipeSheet>()));
            }

            // Takes over what the options or the super craft have made of the time, as pet and
            // slot work with this variable.
            completeBlockIndex = equipment.RequiredBlockIndex;
        }

        if (pet is not null)
        {
            // The pet shortens the duration, not the block number: from 1000 to 1300 are 300
            // blocks, and if these shrink to 270 the craft ends at 1270.
            completeBlockIndex = blockIndex
                + PetHelper.CalculateReducedBlockOnCraft(completeBlockIndex - blockIndex, 0, pet, petOptionSheet);
            equipment.Update(completeBlockIndex);
            // Keeps the pet busy until the same block at which the equipment is ready; FreePet
            // checks this on the next craft.
            pet.Update(completeBlockIndex);
            world = world.SetLegacyState(PetState.DeriveAddress(AvatarAddress, pet.PetId), pet.Serialize());
        }

        avatar.BlockIndex = avatar.UpdatedAt = blockIndex;
        avatar.QuestList.UpdateCombinationEquipmentQuest(RecipeId);
        avatar.UpdateFromCombination(equipment);
        // After both updates above, so that quests completed by this craft can pay out now.
        avatar.UpdateQuestRewards(materialSheet);

        // Its id is the last draw. The materials are listed in full, even where crystal or hammer
        // points stood in for them.
        var result = new CombinationConsumable5.ResultModel
        {
            Id = random.GenerateRandomGuid(),
            ActionPoint = actionPoint,
            Gold = gold,
            Materials = required.ToMaterials(materialSheet),
            ItemUsable = equipment,
            RecipeId = RecipeId,
            SubRecipeId = SubRecipeId,
        };
        // Needs the final block, and gets the avatar too, so it runs after the pet's step and
        // before the states are stored.
        slots.Begin(slot, avatar, result, blockIndex, completeBlockIndex, PetId);
        // The hammer state is written in either case, as it was reset or increased above.
        world = world
            .SetAvatarState(AvatarAddress, avatar)
            .SetCombinationSlotState(AvatarAddress, slots)
            .SetLegacyState(hammer.Address, hammer.Serialize())
            .SetAgentState(context.Signer, agent);
        return WorldOpenCounter.Tick(world, GlobalCounterType.RECIPE_CRAFT, RecipeId, 1, avatar.Level, blockIndex);
    }

    /// <summary>
    /// A super craft lasts as long as the first consumable recipe in the sheet; an empty sheet
    /// aborts it.
    /// </summary>
    private static long SuperCraftBlocks(ConsumableItemRecipeSheet sheet) => sheet.First?.RequiredBlockIndex
        ?? throw new SheetRowNotFoundException("ConsumableItemRecipeSheet's first row is null.", 0);

    private PetState FreePet(IWorldState world, int id, long blockIndex, string addressesHex)
    {
        var pet = world.RequirePet(AvatarAddress, id, addressesHex);
        return pet.Validate(blockIndex) ? pet : throw new PetIsLockedException($"{addressesHex}Aborted as the pet is already in use.");
    }

    /// <summary>Only recipes that cost crystal are locked at first.</summary>
    private void CheckUnlocked(IWorldState world, AvatarState avatar, EquipmentItemRecipeSheet.Row recipe, string addressesHex)
    {
        // A recipe without a crystal price passes here with no look at the list or the stage.
        if (recipe.CRYSTAL == 0)
        {
            return;
        }

        // The list of unlocked recipes lies at an address derived from the avatar's, so each
        // avatar unlocks for itself.
        if (!world.TryGetLegacyState(AvatarAddress.Derive("recipe_ids"), out List? unlocked))
        {
            throw new FailedLoadStateException("can't find UnlockedRecipeList.");
        }

        // The list holds serialized ids, so the id is compared in that form.
        if (!unlocked.Contains(RecipeId.Serialize()))
        {
            throw new InvalidRecipeIdException($"unlock {RecipeId} first.");
        }

        avatar.RequireStage(recipe.UnlockStage, addressesHex);
    }

    /// <summary>
    /// Returns null only if the recipe has no sub-recipes and none was asked for. Run relies on
    /// this when it treats null as nothing to add.
    /// </summary>
    private EquipmentItemSubRecipeSheetV2.Row? SubRecipeOf(
        EquipmentItemRecipeSheet.Row recipe, EquipmentItemSubRecipeSheetV2 sheet, string addressesHex)
    {
        if (SubRecipeId is not { } id)
        {
            return recipe.SubRecipeIds.Count == 0
                ? null
                : throw new InvalidRecipeIdException($"{addressesHex}Aborted as the recipe {RecipeId} requires a sub recipe.");
        }

        // The id must belong to this very recipe; being in the sheet is not enough.
        return recipe.SubRecipeIds.Contains(id)
            ? sheet.Require(id, addressesHex)
            : throw new SheetRowColumnException($"{addressesHex}Aborted as the sub recipe {id} was failed to load from the sheet.");
    }

    /// <summary>
    /// Points are kept per avatar and recipe, so crafts of one recipe don't help another. Before
    /// the first craft nothing is stored and a new state is made, which Run stores at its end.
    /// </summary>
    private HammerPointState HammerPointsOf(IWorldState world)
    {
        var address = Addresses.GetHammerPointStateAddress(AvatarAddress, RecipeId);
        return world.TryGetLegacyState(address, out List? stored) ? new(address, stored) : new(address, RecipeId);
    }
}
