/*
 * Creates money and materials for listed recipients and reports them by mail. After CheckMinter,
 * Run makes two passes: the first mints and adds items while noting per recipient what was given,
 * and the second sends one mail to each recipient that is an avatar. The world passes through
 * both, and the avatar is read again for the mail so that it includes the items added before.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Gives money and materials to players, and tells their characters by mail.</summary>
[ActionType("mint_assets")]
public class MintAssets : PlainAction
{
    public MintAssets()
    {
    }

    public MintAssets(IEnumerable<MintSpec> specs, string? memo) => (MintSpecs, Memo) = ([.. specs], memo);

    public List<MintSpec>? MintSpecs { get; private set; }

    public string? Memo { get; private set; }

    /// <summary>
    /// The memo always takes the first place, as a null value if there is none, so specs start at
    /// index 1. Null specs are written like an empty list and load as an empty one.
    /// </summary>
    protected override IValue Values => new List(
        (MintSpecs ?? []).Select(spec => (IValue)spec.Serialize()).Prepend(Memo is null ? Null.Value : (Text)Memo));

    protected override void LoadValues(IValue values)
    {
        var list = (List)values;
        Memo = (list[0] as Text?)?.Value;
        MintSpecs = [.. list.Skip(1).Select(spec => new MintSpec((List)spec))];
    }

    protected override IWorld Run(IActionContext context)
    {
        if (MintSpecs is null)
        {
            throw new InvalidOperationException();
        }

        var world = context.PreviousState;
        CheckMinter(context);

        // Keeps the order in which recipients first appear, so the random mail ids below are drawn
        // in a fixed order.
        OrderedDictionary<Address, (List<FungibleAssetValue> Assets, List<FungibleItemValue> Items)> given = [];
        foreach (var (recipient, assets, items) in MintSpecs)
        {
            // Does nothing if the recipient is already there, so several specs for one recipient
            // end in a single mail. The entry is made even if its item turns out to be unknown.
            given.TryAdd(recipient, ([], []));
            if (assets is { } amount)
            {
                world = world.MintAsset(context, recipient, amount);
                given[recipient].Assets.Add(amount);
            }

            if (items is { } item && TryAddItems(ref world, recipient, item))
            {
                given[recipient].Items.Add(item);
            }
        }

        var random = context.GetRandom();
        foreach (var (recipient, (assets, items)) in given)
        {
            // A recipient without an avatar, such as an agent, keeps its money but gets no mail of
            // its own.
            if (world.GetAvatarState(recipient) is not { } avatar)
            {
                continue;
            }

            // Adds the money given to the avatar's agent: if the agent gets 100 and the avatar 5
            // in one action, the mail lists both. An avatar that is not a recipient itself hears
            // nothing of it.
            var ofAgent = given.TryGetValue(avatar.AgentAddress, out var agent) ? agent.Assets : [];
            avatar.Update(new UnloadFromMyGaragesRecipientMail(
                context.BlockIndex,
                random.GenerateRandomGuid(),
                context.BlockIndex,
                [.. assets.Select(amount => (recipient, amount)), .. ofAgent.Select(amount => (avatar.AgentAddress, amount))],
                items.Select(item => (item.Id, item.Count)),
                Memo));
            world = world.SetAvatarState(recipient, avatar);
        }

        return world;
    }

    /// <summary>The operator for as long as he has the right, and whoever is listed.</summary>
    private static void CheckMinter(IActionContext context)
    {
        // A listed minter passes without a look at the admin state. Others must be the admin named
        // there and also pass CheckPermission.
        if (context.PreviousState.TryGetLegacyState(Addresses.AssetMinters, out List? listed)
            && listed.Any(minter => minter.ToAddress() == context.Signer))
        {
            return;
        }

        if (!TryGetAdminState(context, out var policy) || policy.AdminAddress != context.Signer)
        {
            throw new InvalidMinterException(context.Signer);
        }

        CheckPermission(context);
    }

    /// <summary>False for an item that the table does not know: nobody gets it, and everybody all the rest.</summary>
    private static bool TryAddItems(ref IWorld world, Address recipient, FungibleItemValue item)
    {
        // Items need an avatar: for any other address this throws and ends the whole action, even
        // if the item is unknown.
        var avatar = world.GetAvatarState(recipient) ?? throw new StateNullException(Addresses.Avatar, recipient);
        if (world.GetSheet<MaterialItemSheet>().OrderedList!.FirstOrDefault(row => row.ItemId.Equals(item.Id)) is not { } row)
        {
            return false;
        }

        avatar.Inventory.AddFungibleItem(ItemFactory.CreateMaterial(row), item.Count);
        // Stored at once, so that a later spec for the same recipient adds to this inventory.
        world = world.SetAvatarState(recipient, avatar);
        return true;
    }

    /// <summary>What one account is given.</summary>
    public readonly record struct MintSpec(Address Recipient, FungibleAssetValue? Assets, FungibleItemValue? Items)
    {
        /// <summary>
        /// Reads recipient, money and item by position as Serialize writes them; a part that is not
        /// a list becomes null.
        /// </summary>
        public MintSpec(List encoded)
            : this(
                encoded[0].ToAddress(),
                encoded[1] is List assets ? assets.ToFungibleAssetValue() : null,
                encoded[2] is List items ? new FungibleItemValue(items) : null)
        {
        }

        public List Serialize() => new(Recipient.Serialize(), Assets?.Serialize() ?? Null.Value, Items?.Serialize() ?? Null.Value);
    }
}
