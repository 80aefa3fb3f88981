/*
 * Turns assets into wrapped tokens, and tokens into what they stand for. Wrap burns from the owner
 * and mints the same raw value to the signer in the wrapped currency. Unwrap goes through one
 * character's tokens: wrapped currencies are minted into the world, the others are read as items
 * and put into the inventory, and one mail lists both.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Extensions;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Tokens stand for assets and items, and can be sent to anybody.</summary>
internal static class TokenExtensions
{
    private const int MaxClaimDataCount = 100;

    /// <summary>The signer gets a token for what the owner loses.</summary>
    public static IWorld Wrap(this IWorld world, IActionContext context, Address owner, FungibleAssetValue amount) => world
        .BurnAsset(context, owner, amount)
        .MintAsset(
            context, context.Signer, FungibleAssetValue.FromRawValue(Currencies.GetWrappedCurrency(amount.Currency), amount.RawValue));

    public static void CheckCount(IReadOnlyCollection<(Address, IReadOnlyList<FungibleAssetValue>)> claimData)
    {
        // 100 pairs pass and 101 throw. Only pairs are counted, not the tokens within them.
        if (claimData.Count > MaxClaimDataCount)
        {
            throw new ArgumentOutOfRangeException("ClaimData", claimData.Count, $"ClaimData should be less than {MaxClaimDataCount}");
        }
    }

    /// <summary>
    /// Gives a character what the tokens stand for, and mails a list of it. What becomes of the tokens is up to the caller.
    /// </summary>
    public static IWorld Unwrap(
        this IWorld world,
        IActionContext context,
        string actionType,
        string addressesHex,
        Address avatarAddress,
        IReadOnlyList<FungibleAssetValue> tokens,
        string? memo,
        ItemSheet itemSheet,
        IRandom random)
    {
        // World information and quest list are not loaded, and the save at the end leaves out the
        // same two; change both calls together.
        var avatar = world.GetAvatarState(avatarAddress, getInventory: true, getWorldInformation: false, getQuestList: false)
            ?? throw new FailedLoadStateException(actionType, addressesHex, typeof(AvatarState), avatarAddress);
        List<FungibleAssetValue> assets = [];
        List<(int, int)> items = [];
        foreach (var token in tokens)
        {
            if (Currencies.IsWrappedCurrency(token.Currency))
            {
                // The raw value carries over unchanged: a token of raw value 250 becomes 250 raw
                // units of the unwrapped currency.
                var amount = FungibleAssetValue.FromRawValue(Currencies.GetUnwrappedCurrency(token.Currency), token.RawValue);
                world = world.MintReward(context, avatar.AgentAddress, avatarAddress, amount);
                assets.Add(amount);
                continue;
            }

            var (tradable, itemId) = Currencies.ParseItemCurrency(token.Currency);
            // For items the raw value is the count itself, so raw value 3 means three pieces.
            var count = (int)token.RawValue;
            avatar.Inventory.MintItem(itemSheet[itemId], count, tradable, random);
            items.Add((itemId, count));
        }

        var block = context.BlockIndex;
        // Items and mail gather in the avatar object, while minted assets are already in the
        // world, so the save has to stay last. The mail's id comes from the same random that
        // MintItem was given, so another order of steps can change the ids. Without tokens a mail
        // with two empty lists is still added.
        avatar.Update(new ClaimItemsMail(block, random.GenerateRandomGuid(), block, assets, items, memo));
        return world.SetAvatarState(avatarAddress, avatar, setWorldInformation: false, setQuestList: false);
    }
}
