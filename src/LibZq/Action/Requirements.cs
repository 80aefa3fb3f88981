/*
 * Gathers the checks and payments that actions share, mostly as extension methods. The Require
 * methods return what was asked for or throw, so callers need no null check, while FindAvatar
 * leaves a missing character to the caller. The paying methods return the world after the payment,
 * and the caller has to go on with that one. Take is different: it changes the given bag in place
 * and writes nothing to the world. Where addressesHex is passed in, it goes into the refusal to
 * tell whose move failed.
 */
namespace Velmora.Action;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Extensions;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.TableData;

/// <summary>What many moves ask for and pay. Who cannot is refused, and the move changes nothing.</summary>
internal static class Requirements
{
    public static AgentState RequireAgent(this IWorldState world, Address agentAddress, string addressesHex) =>
        world.GetAgentState(agentAddress)
            ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the agent state of the signer was failed to load.");

    /// <summary>The whole character, if it is the agent's own.</summary>
    public static AvatarState? FindAvatar(this IWorldState world, Address agentAddress, Address avatarAddress) =>
        world.TryGetAvatarState(agentAddress, avatarAddress, out var avatar) ? avatar : null;

    /// <summary>
    /// A character that is missing and one that belongs to another agent are refused with the same
    /// text, since FindAvatar gives null for both.
    /// </summary>
    public static AvatarState RequireAvatar(this IWorldState world, Address agentAddress, Address avatarAddress, string addressesHex) =>
        world.FindAvatar(agentAddress, avatarAddress) ?? throw NoAvatar(addressesHex);

    /// <summary>The whole character, whoever owns it.</summary>
    public static AvatarState RequireAvatar(this IWorldState world, Address avatarAddress) =>
        world.GetAvatarState(avatarAddress) ?? throw new FailedLoadStateException(avatarAddress, typeof(AvatarState));

    /// <summary>The character with its bag alone, if it is the agent's own.</summary>
    public static AvatarState RequireAvatarAndBag(
        this IWorldState world, Address agentAddress, Address avatarAddress, string addressesHex) =>
        world.GetAvatarState(avatarAddress, getWorldInformation: false, getQuestList: false) is { } avatar
            && avatar.AgentAddress == agentAddress
            ? avatar
            : throw NoAvatar(addressesHex);

    /// <summary>The character's address is one of the agent's; whether the character lives does not matter.</summary>
    public static void CheckOwnAvatar(string actionType, Address signer, Address avatarAddress, string addressesHex)
    {
        // The test gets the two addresses and no world, which is why it cannot tell whether a
        // character is stored there.
        if (!Addresses.CheckAvatarAddrIsContainedInAgent(signer, avatarAddress))
        {
            throw new InvalidActionFieldException(
                actionType, addressesHex, "AvatarAddress", $"Signer({signer}) is not contained in AvatarAddress({avatarAddress}).");
        }
    }

    public static GameConfigState RequireGameConfig(this IWorldState world) =>
        world.GetGameConfigState() ?? throw new FailedLoadStateException(Addresses.GameConfig, typeof(GameConfigState));

    /// <summary>
    /// Same lookup as the overload without addressesHex; here the refusal is a text that names the
    /// addresses, there it names the state's address and type.
    /// </summary>
    public static GameConfigState RequireGameConfig(this IWorldState world, string addressesHex) => world.GetGameConfigState()
        ?? throw new FailedLoadStateException($"{addressesHex}Aborted as the game config state was failed to load.");

    /// <summary>
    /// The refusal names the sheet by its own Name unless the caller gives another.
    /// </summary>
    public static TRow Require<TRow>(this Sheet<int, TRow> sheet, int key, string addressesHex, string? name = null)
        where TRow : SheetRow<int>, new() =>
        sheet.TryGetValue(key, out var row) ? row : throw new SheetRowNotFoundException(addressesHex, name ?? sheet.Name, key);

    public static void RequireStage(this AvatarState avatar, int stageId, string addressesHex)
    {
        if (!avatar.WorldInformation.IsStageCleared(stageId))
        {
            // Looked up for the refusal alone, to set the last cleared stage beside the one
            // required; whether one was found makes no difference to the outcome.
            avatar.WorldInformation.TryGetLastClearedStageId(out var current);
            throw new NotEnoughClearedStageLevelException(addressesHex, stageId, current);
        }
    }

    /// <summary>
    /// Anything but a stored list counts as no pet, and the move is refused.
    /// </summary>
    public static PetState RequirePet(this IWorldState world, Address avatarAddress, int petId, string addressesHex) =>
        world.TryGetLegacyState(PetState.DeriveAddress(avatarAddress, petId), out List? stored)
            ? new(stored)
            : throw new FailedLoadStateException($"{addressesHex}Aborted as the PetState was failed to load.");

    /// <summary>An opened slot whose work is done.</summary>
    public static CombinationSlotState RequireFree(
        this AllCombinationSlotState slots, int slotIndex, long blockIndex, string addressesHex) =>
        slots.GetSlot(slotIndex) is var slot && slot.ValidateV2(blockIndex)
            ? slot
            : throw new CombinationSlotUnlockException(addressesHex, slot, slotIndex);

    /// <summary>Takes materials out of the bag, tradable or not.</summary>
    public static void Take(
        this Inventory inventory, IEnumerable<KeyValuePair<int, int>> materials, MaterialItemSheet sheet,
        long blockIndex, string addressesHex)
    {
        // Materials leave the bag one after another. If 3 of one and 5 of another are asked for
        // and the second is short, the first 3 are already gone from this object when the
        // exception comes, so the bag must not be stored after a refusal.
        foreach (var (id, count) in materials)
        {
            if (!sheet.TryGetValue(id, out var row) || !inventory.RemoveFungibleItem(row.ItemId, blockIndex, count))
            {
                throw new NotEnoughMaterialException($"{addressesHex}Aborted as the player has no enough material ({id} * {count})");
            }
        }
    }

    /// <summary>Characters that have not played for long still have their action points in their own record.</summary>
    public static long GetActionPoint(this IWorldState world, AvatarState avatar) =>
        world.TryGetActionPoint(avatar.Address, out var actionPoint) ? actionPoint : avatar.ActionPoint;

    public static IWorld PayActionPoint(this IWorld world, AvatarState avatar, int required, string addressesHex)
    {
        // Without this a negative cost would add points: a required -5 would raise 100 to 105.
        if (required <= 0)
        {
            return world;
        }

        // The points may come from the character's own record, but the rest is written to the
        // separate one, which GetActionPoint prefers from then on. With 120 in the character and a
        // cost of 5, 115 is stored there and avatar.ActionPoint still says 120.
        var actionPoint = world.GetActionPoint(avatar);
        return actionPoint >= required
            ? world.SetActionPoint(avatar.Address, actionPoint - required)
            : throw new NotEnoughActionPointException(
                $"{addressesHex}Aborted due to insufficient action point: {actionPoint} < {required}");
    }

    /// <summary>Takes a price from the signer. Of who has too little, <paramref name="refusal"/> opens the message.</summary>
    public static IWorld Pay(this IWorld world, IActionContext context, Address recipient, FungibleAssetValue price, string refusal = "")
    {
        // The balance is read in the currency of the price, and having exactly the price is
        // enough. A price of zero is still passed on to TransferAsset, whereas PayFee skips it.
        var balance = world.GetBalance(context.Signer, price.Currency);
        return balance >= price
            ? world.TransferAsset(context, context.Signer, recipient, price)
            : throw new NotEnoughFungibleAssetValueException($"{refusal}required {price}, but balance is {balance}");
    }

    /// <summary>Pays the signer's money to whom the fees of this block belong.</summary>
    public static IWorld PayFee(this IWorld world, IActionContext context, FungibleAssetValue amount) => amount.Sign > 0
        ? world.TransferAsset(context, context.Signer, world.GetFeeAddress(context.BlockIndex), amount)
        : world;

    /// <summary>
    /// An amount of zero or less gives a product that is not positive, so the other overload
    /// returns the world unchanged.
    /// </summary>
    public static IWorld PayFee(this IWorld world, IActionContext context, Currency currency, BigInteger amount) =>
        world.PayFee(context, currency * amount);

    /// <summary>What the signer has staked, or has still in the monster collection that came before staking.</summary>
    public static FungibleAssetValue GetStakedOrCollected(this IWorldState world, Address signer, AgentState agent)
    {
        // The two sources are not added up. A stake above zero is the answer by itself; with none,
        // the collection's balance counts if a dictionary is stored at its address. With neither,
        // the result is the zero stake.
        var staked = world.GetStaked(signer);
        // The round is part of the address, so the collection looked at is that of the agent's
        // current round.
        var collection = MonsterCollectionState.DeriveAddress(signer, agent.MonsterCollectionRound);
        return staked.RawValue.IsZero && world.TryGetLegacyState(collection, out Dictionary? _)
            ? world.GetBalance(collection, staked.Currency)
            : staked;
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write the throw inside an
    /// expression and the compiler sees that the path ends there.
    /// </summary>
    public static FailedLoadStateException NoAvatar(string addressesHex) =>
        new($"{addressesHex}Aborted as the avatar state of the signer was failed to load.");
}
