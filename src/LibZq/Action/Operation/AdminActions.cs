namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Says until when the operator may operate. He may also say so when his time is over.</summary>
[ActionType("renew_admin_state")]
public class RenewAdminState : GameAction, IRenewAdminStateV1
{
    public const string NewValidUntilKey = "new_valid_until";

    public RenewAdminState()
    {
    }

    public RenewAdminState(long newValidUntil) => NewValidUntil = newValidUntil;

    public long NewValidUntil { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields((NewValidUntilKey, new Integer(NewValidUntil)));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        if (!TryGetAdminState(context, out var admin))
        {
            return context.PreviousState;
        }

        return context.Signer == admin.AdminAddress
            ? context.PreviousState.SetLegacyState(Addresses.Admin, new AdminState(admin.AdminAddress, NewValidUntil).Serialize())
            : throw new PermissionDeniedException(admin, context.Signer);
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        NewValidUntil = (Integer)plainValue[NewValidUntilKey];
}

/// <summary>Hands out more codes that redeem a reward. None may exist already.</summary>
[ActionType("add_redeem_code")]
public class AddRedeemCode : GameAction, IAddRedeemCodeV1
{
    public string RedeemCsv = string.Empty;

    string IAddRedeemCodeV1.RedeemCsv => RedeemCsv;

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("redeem_csv", (Text)RedeemCsv));

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckPermission(context);
        var codes = context.PreviousState.GetRedeemCodeState()
            ?? throw new FailedLoadStateException(Addresses.RedeemCode, typeof(RedeemCodeState));
        var sheet = new RedeemCodeListSheet();
        sheet.Set(RedeemCsv);
        codes.Update(sheet);
        return context.PreviousState.SetLegacyState(Addresses.RedeemCode, codes.Serialize());
    }

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        RedeemCsv = (Text)plainValue["redeem_csv"];
}

/// <summary>
/// Empties the accounts of the miners that the operator runs: a part is kept, a part is earned, the rest is gone for good.
/// </summary>
[ActionType("secure_mining_reward")]
public class SecureMiningReward : PlainAction, ISecureMiningReward
{
    public const int TreasuryRate = 40;
    public const int EarnRate = 20;

    public static readonly Address Nil = new(new string('f', 2 * Address.Size));

    public SecureMiningReward()
    {
    }

    public SecureMiningReward(Address recipient) => Recipient = recipient;

    /// <summary>A setting of the program that runs the rules, as is <see cref="Treasury"/>.</summary>
    public static IReadOnlyList<Address> AuthorizedMiners { get; set; } = [];

    public static Address Treasury { get; set; }

    public Address Recipient { get; private set; }

    protected override IValue Values => Recipient.Serialize();

    protected override void LoadValues(IValue values) => Recipient = values.ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        CheckPermission(context);
        if (Treasury == default)
        {
            throw new InvalidOperationException("There is no treasury to keep its part.");
        }

        var gold = context.PreviousState.GetGoldCurrency();
        return AuthorizedMiners.Aggregate(context.PreviousState, (world, miner) =>
        {
            var balance = world.GetBalance(miner, gold);
            var hundredth = balance.DivRem(100).Quotient;
            var kept = hundredth * TreasuryRate;
            var earned = hundredth * EarnRate;
            (Address Recipient, Libzarn.Types.Assets.FungibleAssetValue Amount)[] shares =
                [(Treasury, kept), (Recipient, earned), (Nil, balance - kept - earned)];
            return shares
                .Where(share => share.Amount.Sign > 0)
                .Aggregate(world, (world, share) => world.TransferAsset(context, miner, share.Recipient, share.Amount));
        });
    }
}
