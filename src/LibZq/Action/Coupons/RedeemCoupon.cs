/*
 * Exchanges one coupon in the signer's wallet for items in the inventory of one of the signer's
 * characters. Execute looks up the character and the coupon, mints each reward into the inventory,
 * and then stores the character together with the wallet that lacks the coupon.
 */
namespace Velmora.Action.Coupons;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Extensions;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>
/// Turns a voucher into items. Whoever has no such voucher or character gets nothing, and the action succeeds all the same.
/// </summary>
[ActionType("redeem_coupon")]
public sealed class RedeemCoupon : GameAction
{
    public RedeemCoupon()
    {
    }

    public RedeemCoupon(Guid couponId, Address avatarAddress) => (CouponId, AvatarAddress) = (couponId, avatarAddress);

    public Guid CouponId { get; private set; }

    public Address AvatarAddress { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(
        ("coupon_id", CouponId.Serialize()),
        ("avatar_address", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue)
    {
        CouponId = plainValue["coupon_id"].ToGuid();
        AvatarAddress = plainValue["avatar_address"].ToAddress();
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var wallet = world.GetCouponWallet(context.Signer);
        // Both lookups happen before anything changes, so a failure hands back the state just as
        // it came.
        if (!world.TryGetAvatarState(context.Signer, AvatarAddress, out var avatar) || !wallet.TryGetValue(CouponId, out var coupon))
        {
            return world;
        }

        var items = world.GetItemSheet();
        var random = context.GetRandom();
        // Rewards with a quantity of zero are passed over, so they neither reach the sheet lookup
        // nor MintItem.
        foreach (var (itemId, quantity) in coupon.Where(reward => reward.Quantity > 0))
        {
            // The checked cast makes a quantity above 2147483647 throw an OverflowException
            // instead of wrapping to a negative count.
            avatar.Inventory.MintItem(items[itemId], checked((int)quantity), tradable: false, random);
        }

        // Items and wallet go into the same returned state; without removing the coupon here, it
        // could be redeemed again.
        return world.SetAvatarState(AvatarAddress, avatar).SetCouponWallet(context.Signer, wallet.Remove(CouponId));
    }
}
