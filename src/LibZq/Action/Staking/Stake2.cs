namespace Velmora.Action;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using LibZq.Abstractions;
using Serilog;
using Tagvex.Types;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Staking before there were terms and guild coins. The stake was locked, and could only grow until then.</summary>
[ActionType("stake2")]
[ActionObsolete(ObsoleteIndex)]
public class Stake2 : GameAction, IStakeV1
{
    public const long ObsoleteIndex = ClaimStakeReward8.ObsoleteBlockIndex;

    /// <summary>From here on a locked stake cannot be renewed with the same amount.</summary>
    private const long MustGrowIndex = 4_611_070;

    public Stake2()
    {
    }

    public Stake2(BigInteger amount) => Amount = amount.Sign >= 0 ? amount : throw new ArgumentOutOfRangeException(nameof(amount));

    public BigInteger Amount { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("am", (Integer)Amount));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        Amount = plainValue["am"].ToBigInteger();

    public override IWorld Execute(IActionContext context)
    {
        var elapsed = Elapsed.Start();
        CheckObsolete(ObsoleteIndex, context);
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var signer = context.Signer;
        var block = context.BlockIndex;
        Stake.RefuseMonsterCollection(world, signer);
        var addressesHex = GetSignerAndOtherAddressesHex(context, signer);
        Log.Debug("{AddressesHex}Stake exec started", addressesHex);
        if (Amount.Sign < 0 || (!Amount.IsZero && Amount < world.GetSheet<StakeRegularRewardSheet>().Values.Min(row => row.RequiredGold)))
        {
            throw new ArgumentOutOfRangeException(nameof(Amount));
        }

        var stakeAddress = LegacyStakeState.DeriveAddress(signer);
        var gold = world.GetGoldCurrency();
        var staked = world.GetBalance(stakeAddress, gold);
        var target = gold * Amount;
        Stake.CheckBalance(world, signer, gold, staked, Amount);
        if (world.TryGetLegacyStakeState(signer, out var stake))
        {
            if (stake!.IsClaimable(block))
            {
                throw new StakeExistingClaimableException();
            }

            if (!stake.IsCancellable(block) && (block >= MustGrowIndex ? target <= staked : target < staked))
            {
                throw new RequiredBlockIndexException();
            }

            world = world.TransferAsset(context, stakeAddress, signer, staked);
            if (Amount.IsZero && stake.IsCancellable(block))
            {
                return world.RemoveLegacyState(stakeAddress);
            }
        }
        else if (world.TryGetStakeState(signer, out _))
        {
            throw new InvalidOperationException($"{signer} has already staked as versions above 2.");
        }

        Log.Debug("{AddressesHex}Stake Total Executed Time: {Elapsed}", addressesHex, elapsed.Passed);
        return world
            .TransferAsset(context, signer, stakeAddress, target)
            .SetLegacyState(stakeAddress, new LegacyStakeState(stakeAddress, block).SerializeV2());
    }
}
