/*
 * Ends the work of chosen slots early in exchange for hourglasses. Run loads the avatar, slots,
 * sheets and game config once, and Finish handles one slot at a time: it checks the slot, takes
 * the price, restores a missing mail, and replaces the slot's result. The avatar and the slots are
 * changed in memory and stored after the loop, whereas a pet is stored in the world by Finish
 * itself. Slots finished in one action therefore draw on the same bag of hourglasses.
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
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Finishes the work of slots at once, for hourglasses.</summary>
[ActionType("rapid_combination10")]
public class RapidCombination : PlayerAction, IRapidCombinationV2
{
    public Address AvatarAddress;
    public List<int> SlotIndexList = [];

    Address IRapidCombinationV2.AvatarAddress => AvatarAddress;

    List<int> IRapidCombinationV2.SlotIndexList => SlotIndexList;

    protected override Address Mover => AvatarAddress;

    /// <summary>
    /// The indexes are sorted, so the order in which they were chosen does not alter the stored
    /// action. Duplicates are kept here and dropped in Run.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("a", AvatarAddress.Serialize()),
        ("s", new List(SlotIndexList.Order().Select(index => (Integer)index))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        AvatarAddress = plainValue["a"].ToAddress();
        SlotIndexList = [.. ((List)plainValue["s"]).Select(index => (int)(Integer)index)];
    }

    protected override IWorld Run(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        _ = world.GetAgentState(context.Signer) ?? throw Requirements.NoAvatar(addressesHex);
        var avatar = world.RequireAvatarAndBag(context.Signer, AvatarAddress, addressesHex);
        var slots = world.GetAllCombinationSlotState(AvatarAddress);
        var sheets = world.GetSheets(typeof(PetOptionSheet), typeof(MaterialItemSheet));
        var gameConfig = world.GetGameConfigState()
            ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the GameConfigState was failed to load.");
        // A slot named twice is finished and paid for once: 2, 2, 3 handles 2 and then 3.
        foreach (var slotIndex in SlotIndexList.Distinct())
        {
            world = Finish(world, avatar, slots, slotIndex, gameConfig, sheets);
        }

        return world
            .SetAvatarState(AvatarAddress, avatar, setWorldInformation: false, setQuestList: false)
            .SetCombinationSlotState(AvatarAddress, slots);

        IWorld Finish(
            IWorld world,
            AvatarState avatar,
            AllCombinationSlotState slots,
            int slotIndex,
            GameConfigState gameConfig,
            Sheets sheets)
        {
            var blockIndex = context.BlockIndex;
            var slot = slots.GetSlot(slotIndex);
            // Works out what is left to wait, on which the price is based.
            var blocks = RapidCombination0.RemainingBlocks(slot, AvatarAddress, slotIndex, blockIndex, addressesHex);
            if (blockIndex < slot.WorkStartBlockIndex)
            {
                throw new AppraiseBlockNotReachedException(
                    $"{addressesHex}Aborted as Item appraisal block section. " +
                    $"context block index: {blockIndex}, actionable block index : {slot.WorkStartBlockIndex}");
            }

            // A pet that was set to the work changes the price: with one, the hourglasses come
            // from the discounted calculation, otherwise from the plain one.
            var pet = slot.PetId is { } petId ? world.RequirePet(AvatarAddress, petId, addressesHex) : null;
            var count = pet is null
                ? RapidCombination0.CalculateHourglassCount(gameConfig, blocks)
                : PetHelper.CalculateDiscountedHourglass(blocks, gameConfig.HourglassPerBlock, pet, sheets.GetSheet<PetOptionSheet>());
            var hourglass = RapidCombination0.HourglassOf(sheets.GetSheet<MaterialItemSheet>());
            if (!avatar.Inventory.RemoveFungibleItem(hourglass, blockIndex, count))
            {
                throw new NotEnoughMaterialException(
                    $"{addressesHex}Aborted as the player has no enough material ({hourglass.Id} * {count})");
            }

            // Comes before UpdateV2, while the slot still holds the result of the work, and before
            // the avatar is updated from the new result.
            RestoreMail(avatar, slot, blockIndex);
            slot.UpdateV2(blockIndex, hourglass, count);
            slots.SetSlot(slot);
            // The cast relies on UpdateV2 having just put a result of this type in the slot, so
            // the two calls must stay in this order.
            avatar.UpdateFromRapidCombinationV2((RapidCombination5.ResultModel)slot.Result!, blockIndex);
            if (pet is null)
            {
                return world;
            }

            // Records the use of the pet and stores it at once; the next slot receives the
            // returned world and so reads the updated pet.
            pet.Update(blockIndex);
            return world.SetLegacyState(PetState.DeriveAddress(AvatarAddress, pet.PetId), pet.Serialize());
        }
    }

    /// <summary>The player may have deleted the mail of the work, or it was trimmed away.</summary>
    private static void RestoreMail(AvatarState avatar, CombinationSlotState slot, long blockIndex)
    {
        // Acts only if the slot has a result id, no mail bears that id, and a mail can be made
        // from the slot. An empty mailbox satisfies the second test, as All is true for no
        // elements.
        if (slot.TryGetResultId(out var id)
            && avatar.MailBox.All(mail => mail.Id != id)
            && slot.TryGetMail(blockIndex, blockIndex, out var combinationMail, out var itemEnhanceMail))
        {
            // Prefers the combination mail and falls back on the enhancement mail, so a successful
            // TryGetMail has to supply one of the two.
            avatar.Update((Model.Mail.Mail?)combinationMail ?? itemEnhanceMail!);
        }
    }
}
