/*
 * Gives the garage actions their common frame: one serialized argument list, one entry point,
 * shared checks and the unloading of garages. Execute charges gas and hands over to the subclass's
 * Run, while loading and saving go through the subclass's Arguments property. Unload works in
 * three passes, first money, then materials, then mails, and each pass builds on the world left by
 * the one before. ForEach carries the last two and keeps a single AvatarState per address during a
 * pass.
 */
namespace Velmora.Action.Garages;

using System.Collections.Immutable;
using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Exceptions;
using Velmora.Helper;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Moves money and materials into, out of or between the garages of players.</summary>
public abstract class GarageAction : GameAction
{
    protected sealed override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("l", Arguments));

    /// <summary>
    /// Getter and setter must agree on the number and order of entries, because the list carries no
    /// names.
    /// </summary>
    protected abstract List Arguments { get; set; }

    public sealed override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        return Run(context, GetSignerAndOtherAddressesHex(context));
    }

    /// <summary>
    /// Assigning Arguments fills the subclass's properties. A Null under the key and a value of
    /// another type are told apart by their exceptions.
    /// </summary>
    protected sealed override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        Arguments = plainValue["l"] switch
        {
            List list => list,
            Null => throw new ArgumentNullException("serialized"),
            _ => throw new ArgumentException("The type of serialized must be tagvex list."),
        };

    protected abstract IWorld Run(IActionContext context, string addressesHex);

    /// <summary>
    /// Null and empty both become Null, and ToMemo turns Null into null, so an empty memo does not
    /// survive a round trip.
    /// </summary>
    private protected static IValue ToValue(string? memo) => string.IsNullOrEmpty(memo) ? Null.Value : new Text(memo);

    private protected static string? ToMemo(IValue value) => value is Null ? null : ((Text)value).Value;

    /// <summary>There must be something to move, and none of it less than nothing.</summary>
    private protected static void Check(
        IEnumerable<FungibleAssetValue>? values,
        IEnumerable<(HashDigest<SHA256> FungibleId, int Count)>? counts,
        string addressesHex,
        string fullStop = ".")
    {
        // Only two null lists are refused here; an empty list counts as set and passes.
        if (values is null && counts is null)
        {
            throw new InvalidActionFieldException($"[{addressesHex}] Either FungibleAssetValues or FungibleIdAndCounts must be set.");
        }

        // Zero passes, and only a sign below zero is refused. A null list gives null rather than
        // true and is skipped.
        if (values?.Any(value => value.Sign < 0) is true)
        {
            throw Negative(addressesHex, fullStop);
        }

        // The filter leaves just the negative counts, so entering the loop at all means failure,
        // reported for the first of them.
        foreach (var (id, count) in counts?.Where(entry => entry.Count < 0) ?? [])
        {
            throw new InvalidActionFieldException($"[{addressesHex}] Count of fungible id must be positive. {id}, {count}");
        }
    }

    private protected static InvalidActionFieldException Negative(string addressesHex, string fullStop = ".") =>
        new($"[{addressesHex}] FungibleAssetValue.Sign must be positive{fullStop}");

    /// <summary>Takes money and materials of the signer's garages to whom they are for, then tells all of them by mail.</summary>
    private protected static IWorld Unload(IWorld world, IActionContext context, IReadOnlyList<Unloading> unloadings, IRandom random)
    {
        var garage = Addresses.GetGarageBalanceAddress(context.Signer);
        // Money goes straight to the address paired with each value, not to the avatar of the
        // unloading, and the money of all unloadings moves before the first material does.
        foreach (var (address, value) in unloadings.SelectMany(unloading => unloading.Values ?? []))
        {
            world = world.TransferAsset(context, garage, address, value);
        }

        // The lambda returns the world with the reduced garages, and ForEach passes it to the next
        // unloading. A second unloading of the same material thus starts from what the first one
        // wrote.
        world = ForEach(world, unloadings.Where(unloading => unloading.Counts is not null), (world, unloading, avatar) =>
        {
            foreach (var (_, count, address, items) in GarageUtils.WithGarageTuples(context.Signer, world, unloading.Counts!))
            {
                items.Unload(count);
                avatar.Inventory.AddFungibleItem((Model.Item.ItemBase)items.Item, count);
                world = world.SetLegacyState(address, items.Serialize());
            }

            return world;
        });
        // A separate pass that also covers unloadings without materials. It reads the avatars
        // again from the world in which the material pass has stored them, so the added items are
        // kept. Mail ids are drawn from random in list order, so reordering the unloadings changes
        // which mail gets which id.
        return ForEach(world, unloadings, (world, unloading, avatar) =>
        {
            avatar.MailBox.Add(new UnloadFromMyGaragesRecipientMail(
                context.BlockIndex, random.GenerateRandomGuid(), context.BlockIndex, unloading.Values, unloading.Counts, unloading.Memo));
            avatar.MailBox.CleanUp();
            return world;
        });
    }

    /// <summary>Each character is read and written once, however often it is named.</summary>
    private static IWorld ForEach(IWorld world, IEnumerable<Unloading> unloadings, Func<IWorld, Unloading, AvatarState, IWorld> change)
    {
        // Holds the avatars changed so far. They reach the world only after the loop, so change
        // must alter the avatar object in place. With unloadings for A, B and A again, there are
        // two reads and two writes.
        Dictionary<Address, AvatarState> avatars = [];
        foreach (var unloading in unloadings)
        {
            var address = unloading.RecipientAvatarAddr;
            // Reading A a second time from the world would return it without the first change, and
            // the final write would then lose that change.
            var avatar = avatars.TryGetValue(address, out var known) ? known : avatars[address] = world.RequireAvatar(address);
            world = change(world, unloading, avatar);
        }

        return avatars.Aggregate(world, (world, avatar) => world.SetAvatarState(avatar.Key, avatar.Value));
    }

    /// <summary>What one character and those around it get.</summary>
    private protected sealed record Unloading(
        Address RecipientAvatarAddr,
        IReadOnlyList<(Address Address, FungibleAssetValue Value)>? Values,
        IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? Counts,
        string? Memo);
}
