/*
 * Holds the shared work of redeeming a code: derived actions call Redeem, which marks the code as
 * used and pays out its reward row. Use wraps the call to the code state and logs its two expected
 * failures before passing them on. Items land in the avatar's inventory, gold in the signer's
 * balance. The avatar and the code state are changed in memory and saved together at the end.
 */
namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Redeems a promotion code for a character. The code is a secret until it is used: nothing may write it down.</summary>
public abstract class CodeRedemption : GameAction, IRedeemCodeV1
{
    protected CodeRedemption()
    {
    }

    protected CodeRedemption(string code, Address avatarAddress) => (Code, AvatarAddress) = (code, avatarAddress);

    public string Code { get; private set; } = string.Empty;

    public Address AvatarAddress { get; private set; }

    /// <summary>
    /// Property names serve as keys here, so renaming Code or AvatarAddress changes the serialized
    /// action.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        (nameof(Code), Code.Serialize()),
        (nameof(AvatarAddress), AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        Code = plainValue[nameof(Code)].ToDotnetString();
        AvatarAddress = plainValue[nameof(AvatarAddress)].ToAddress();
    }

    /// <summary>Whoever has no such character gets nothing, and the action succeeds all the same.</summary>
    protected IWorld Redeem(IActionContext context, string addressesHex)
    {
        var world = context.PreviousState;
        // A world without a code state ends the same way, unchanged and without an error.
        if (!world.TryGetAvatarState(context.Signer, AvatarAddress, out var avatar) || world.GetRedeemCodeState() is not { } codes)
        {
            return world;
        }

        // The codes object is the one serialized at the end, so that save records the use.
        var rewardId = Use(codes, addressesHex);
        var items = world.GetItemSheet();
        var random = context.GetRandom();
        // First throws if the table lacks the row the code points to, and nothing is then saved.
        foreach (var reward in world.GetSheet<RedeemRewardSheet>().Values.First(row => row.Id == rewardId).Rewards)
        {
            switch (reward)
            {
                // An item row without an id, or with a quantity of zero or less, matches no case
                // and is skipped.
                case { Type: RedeemRewardSheet.RewardType.Item, ItemId: { } itemId, Quantity: > 0 }:
                    avatar.Inventory.MintItem(items[itemId], reward.Quantity, tradable: false, random);
                    break;
                case { Type: RedeemRewardSheet.RewardType.Gold }:
                    // Gold moves out of the currency's own address and is not minted, so the
                    // supply stays the same. A quantity of 5 pays 5 whole units.
                    world = world.TransferAsset(context, Addresses.GoldCurrency, context.Signer, world.GetGoldCurrency() * reward.Quantity);
                    break;
            }
        }

        return world.SetAvatarState(AvatarAddress, avatar).SetLegacyState(Addresses.RedeemCode, codes.Serialize());
    }

    private int Use(RedeemCodeState codes, string addressesHex)
    {
        try
        {
            return codes.Redeem(Code, AvatarAddress);
        }
        catch (InvalidRedeemCodeException)
        {
            // The exception's message stays out of the log here, since the code may still be
            // unused.
            Log.Error("{AddressesHex}Invalid Code", addressesHex);
            throw;
        }
        catch (DuplicateRedeemException e)
        {
            // Here the message may be logged, because this code has been used already.
            Log.Warning("{AddressesHex}{Message}", addressesHex, e.Message);
            throw;
        }
    }
}
