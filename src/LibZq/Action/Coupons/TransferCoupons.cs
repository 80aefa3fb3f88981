/*
 * Moves coupons from the signer's wallet into the wallets of one or more recipients. Execute keeps
 * the signer's wallet in a local value, takes each coupon out of it while adding it to the
 * recipient's, and writes the signer's wallet last. An id that the signer does not hold makes the
 * whole action fail.
 */
namespace Velmora.Action.Coupons;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Gives vouchers of the signer to others.</summary>
[ActionType("transfer_coupons")]
public sealed class TransferCoupons : GameAction
{
    public TransferCoupons()
    {
    }

    public TransferCoupons(IImmutableDictionary<Address, IImmutableSet<Guid>> couponsPerRecipient) =>
        CouponsPerRecipient = couponsPerRecipient;

    public IImmutableDictionary<Address, IImmutableSet<Guid>> CouponsPerRecipient { get; private set; } =
        ImmutableDictionary<Address, IImmutableSet<Guid>>.Empty;

    /// <summary>
    /// Sorts the ids, since a set has no fixed order and equal sets have to serialize alike.
    /// </summary>
    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("couponsPerRecipient", new Dictionary(
        CouponsPerRecipient.Select(entry => new KeyValuePair<IKey, IValue>(
            (IKey)entry.Key.Encoded, new List(entry.Value.Order().Select(id => id.Serialize())))))));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        CouponsPerRecipient = ((Dictionary)plainValue["couponsPerRecipient"]).ToImmutableDictionary(
            entry => new Address((Binary)entry.Key), entry => (IImmutableSet<Guid>)entry.Value.ToImmutableHashSet(StateExtensions.ToGuid));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var own = world.GetCouponWallet(context.Signer);
        // The signer is left out as a recipient: the final write of own would replace whatever had
        // been stored for the signer here, and the coupons would be lost.
        foreach (var (recipient, ids) in CouponsPerRecipient.OrderBy(entry => entry.Key).Where(entry => entry.Key != context.Signer))
        {
            var wallet = world.GetCouponWallet(recipient);
            foreach (var id in ids)
            {
                wallet = own.TryGetValue(id, out var coupon)
                    ? wallet.Add(id, coupon)
                    : throw new FailedLoadStateException($"Failed to load a coupon (id: {id}).");
                // Removing the id at once also catches repeats: if recipients A and B both list
                // the same coupon, A gets it and the lookup for B throws.
                own = own.Remove(id);
            }

            world = world.SetCouponWallet(recipient, wallet);
        }

        return world.SetCouponWallet(context.Signer, own);
    }
}
