namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using LibZq.Abstractions;
using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.TableData;
using Velmora.ValidatorDelegation;

public interface IClaimStakeReward : IAction;

/// <summary>Pays one of the agent's characters for every period that its stake has stood.</summary>
[ActionType(ActionTypeText)]
public class ClaimStakeReward : GameAction, IClaimStakeReward, IClaimStakeRewardV1
{
    public const string ActionTypeText = "claim_stake_reward9";

    public ClaimStakeReward()
    {
    }

    public ClaimStakeReward(Address avatarAddress) => AvatarAddress = avatarAddress;

    public Address AvatarAddress { get; private set; }

    protected override IImmutableDictionary<string, IValue> PlainValueInternal => Fields(("aa", AvatarAddress.Serialize()));

    protected override void LoadPlainValueInternal(IImmutableDictionary<string, IValue> plainValue) =>
        AvatarAddress = plainValue["aa"].ToAddress();

    /// <summary>Pays by the terms of the stake, whatever new stakes get.</summary>
    public static IWorld Claim(
        IWorld world, IActionContext context, Address avatarAddress, Address stakeStateAddress,
        AvatarState avatarState, StakeState stakeState)
    {
        var contract = stakeState.Contract;
        var sheets = world.GetSheets(
            (typeof(StakeRegularFixedRewardSheet), contract.StakeRegularFixedRewardSheetTableName),
            (typeof(StakeRegularRewardSheet), contract.StakeRegularRewardSheetTableName),
            (typeof(ConsumableItemSheet), nameof(ConsumableItemSheet)),
            (typeof(CostumeItemSheet), nameof(CostumeItemSheet)),
            (typeof(EquipmentItemSheet), nameof(EquipmentItemSheet)),
            (typeof(MaterialItemSheet), nameof(MaterialItemSheet)));
        var regular = sheets.GetSheet<StakeRegularRewardSheet>();
        var items = sheets.GetItemSheet();
        var staked = world.GetStaked(context.Signer);
        var level = Math.Min(regular.FindLevelByStakedAmount(context.Signer, staked), regular.Keys.Max());
        var steps = (int)((context.BlockIndex - stakeState.ClaimableBlockIndex) / contract.RewardInterval) + 1;
        var random = context.GetRandom();
        AddTo(
            avatarState.Inventory,
            StakeRewardCalculator.CalculateFixedRewards(level, random, sheets.GetSheet<StakeRegularFixedRewardSheet>(), items, steps));
        var (regularItems, assets) = StakeRewardCalculator.CalculateRewards(staked.Currency, staked, level, steps, regular, items, random);
        AddTo(avatarState.Inventory, regularItems);
        return assets
            .Aggregate(world, (current, amount) => current.MintReward(context, context.Signer, avatarAddress, amount))
            .SetLegacyState(stakeStateAddress, new StakeState(contract, stakeState.StartedBlockIndex, context.BlockIndex).Serialize())
            .SetAvatarState(avatarAddress, avatarState);
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        var world = context.PreviousState;
        var addressesHex = GetSignerAndOtherAddressesHex(context, AvatarAddress);
        var stakeAddress = StakeState.DeriveAddress(context.Signer);
        if (new ValidatorRepository(world, context).TryGetDelegatee(context.Signer, out _))
        {
            throw new InvalidOperationException("The validator cannot claim the stake reward.");
        }

        if (!world.TryGetStakeState(context.Signer, out var stake))
        {
            throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(LegacyStakeState), stakeAddress);
        }

        if (stake.StateVersion == 2)
        {
            (world, stake) = StakeStateUtils.TryMigrateV2ToV3(context, world, stakeAddress, stake, out var migrated)
                ? migrated
                : throw new InvalidOperationException("Failed to migrate stake state. Unexpected situation.");
        }

        if (context.BlockIndex < stake.ClaimableBlockIndex)
        {
            throw new RequiredBlockIndexException(ActionTypeText, addressesHex, context.BlockIndex);
        }

        return world.TryGetAvatarState(context.Signer, AvatarAddress, out var avatar)
            ? Claim(world, context, AvatarAddress, stakeAddress, avatar, stake)
            : throw new FailedLoadStateException(ActionTypeText, addressesHex, typeof(AvatarState), AvatarAddress);
    }

    private static void AddTo(Inventory inventory, IEnumerable<KeyValuePair<ItemBase, int>> rewards)
    {
        foreach (var (item, count) in rewards)
        {
            inventory.AddItem(item, count);
        }
    }
}
