/*
 * Checks a crafting slot before use and reads out what its last result offers. ValidateFromAction
 * throws when the slot cannot be used, while the two Try methods report failure by returning
 * false. TryGetMail relies on TryGetResultId, both for the id in the mail and to rule out a
 * missing slot or result.
 */
namespace Velmora.Extensions;

using Velmora.Action;
using Velmora.Model.Mail;
using Velmora.Model.State;

public static class CombinationSlotStateExtensions
{
    /// <summary>Refuses a slot that may not be used now. The type of the action is there for the same shape of all such checks.</summary>
    public static void ValidateFromAction(
        this CombinationSlotState? slotState, long blockIndex, AvatarState avatarState, int slotIndex,
        string actionTypeText, string addressesHex)
    {
        if (slotState is null)
        {
            throw new FailedLoadStateException($"{addressesHex}Aborted as the slot state is failed to load: # {slotIndex}");
        }

        // The slot's own Validate decides, from the character and the block; null was ruled out
        // above, so the two failures have different exceptions.
        if (!slotState.Validate(avatarState, blockIndex))
        {
            throw new CombinationSlotUnlockException($"{addressesHex}Aborted as the slot state is invalid: {slotState} @ {slotIndex}");
        }
    }

    /// <summary>
    /// May be called on a null slot, which counts as having no result.
    /// </summary>
    public static bool TryGetResultId(this CombinationSlotState? state, out Guid resultId)
    {
        // The id is read through each concrete class in turn, so a further result class yields no
        // id, and thus no mail, until it has a case here.
        var id = state?.Result switch
        {
            Buy7.BuyerResult result => result.Id,
            Buy7.SellerResult result => result.Id,
            DailyReward2.DailyRewardResult result => result.Id,
            ItemEnhancement13.ResultModel result => result.Id,
            ItemEnhancement7.ResultModel result => result.Id,
            ItemEnhancement9.ResultModel result => result.Id,
            ItemEnhancement10.ResultModel result => result.Id,
            ItemEnhancement11.ResultModel result => result.Id,
            MonsterCollectionResult result => result.Id,
            CombinationConsumable5.ResultModel result => result.Id,
            RapidCombination5.ResultModel result => result.Id,
            SellCancellation.Result result => result.Id,
            _ => (Guid?)null,
        };
        resultId = id ?? Guid.Empty;
        // Success is read from the nullable id, because resultId falls back to Guid.Empty on a
        // miss.
        return id is not null;
    }

    /// <summary>The mail that announces what the slot holds; only crafts and enhancements have one.</summary>
    public static bool TryGetMail(
        this CombinationSlotState? state,
        long blockIndex,
        long requiredBlockIndex,
        out CombinationMail? combinationMail,
        out ItemEnhanceMail? itemEnhanceMail)
    {
        // Both are cleared first, so at most one is set on return and both are null whenever the
        // answer is false.
        combinationMail = null;
        itemEnhanceMail = null;
        if (!state.TryGetResultId(out var id))
        {
            return false;
        }

        // State cannot be null here, since TryGetResultId has succeeded. A result can have an id
        // and still end in the default case, such as a purchase.
        switch (state!.Result)
        {
            case CombinationConsumable5.ResultModel craft:
                combinationMail = new(craft, blockIndex, id, requiredBlockIndex);
                return true;
            case ItemEnhancementResult enhancement:
                itemEnhanceMail = new(enhancement, blockIndex, id, requiredBlockIndex);
                return true;
            default:
                return false;
        }
    }
}
