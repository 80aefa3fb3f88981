namespace Velmora.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;

/// <summary>Remembers who paid a signer's gas in advance, so that the rest goes back to that purse.</summary>
public static class PayMaster
{
    public static IWorld Mortgage(this IWorld world, IActionContext context, Address signer, Address payer, FungibleAssetValue amount) =>
        world
            .MutateAccount(Addresses.PayMaster, payers => payers.SetState(signer, payer.Encoded))
            .TransferAsset(context, payer, Addresses.MortgagePool, amount);

    /// <summary>From now on the signer pays, so the rest belongs to the signer.</summary>
    public static IWorld ForgetPayer(this IWorld world, Address signer) =>
        world.GetAccountState(Addresses.PayMaster).GetState(signer) is null
            ? world
            : world.MutateAccount(Addresses.PayMaster, payers => payers.RemoveState(signer));

    public static IWorld Refund(this IWorld world, IActionContext context, Address signer, FungibleAssetValue amount) =>
        world.TransferAsset(
            context,
            Addresses.MortgagePool,
            world.GetAccountState(Addresses.PayMaster).GetState(signer) is Binary payer ? new(payer.ByteArray) : signer,
            amount);
}
