namespace Velmora.Dispatch.Staking;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Stake;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

/// <summary>What an account has at stake, and the terms that hold for it.</summary>
internal sealed record Staked(
    StakeState? State, FungibleAssetValue Amount, StakeRegularFixedRewardSheet FixedRewards, StakeRegularRewardSheet RegularRewards)
{
    /// <summary>The level of the stake; 0 below the least amount of the first level.</summary>
    public int Level(Address account) => State is null || Amount < Amount.Currency * FixedRewards.OrderedRows.Min(row => row.RequiredGold)
        ? 0
        : FixedRewards.FindLevelByStakedAmount(account, Amount);

    /// <summary>Reads the stake, or the terms for new ones.</summary>
    public static async Task<Staked> ReadAsync(HashDigest<SHA256> root)
    {
        var agent = Game.Instance.Agent;
        var account = States.Instance.AgentState!.Address;
        var gold = ActionRenderHandler.Instance.GoldCurrency;
        var policy = TableSheets.Instance.StakePolicySheet;
        var stake = await Workers.Run(() => agent.TryGetStakeState(root, account, out var known) ? known : (StakeState?)null);
        var amount = stake is null ? Task.FromResult(gold * 0) : agent.GetStakedByStateRootHashAsync(root, account);
        var fixedRewards = Table<StakeRegularFixedRewardSheet>(
            stake?.Contract.StakeRegularFixedRewardSheetTableName ?? policy.StakeRegularFixedRewardSheetValue);
        var regularRewards = Table<StakeRegularRewardSheet>(
            stake?.Contract.StakeRegularRewardSheetTableName ?? policy.StakeRegularRewardSheetValue);
        await Task.WhenAll(amount, fixedRewards, regularRewards);
        return new(stake, amount.Result, fixedRewards.Result, regularRewards.Result);

        Task<T> Table<T>(string name)
            where T : ISheet, new() => Workers.Run(() =>
            {
                T sheet = new();
                sheet.Set((Text)agent.GetState(root, (ReservedAddresses.LegacyAccount, Addresses.GetSheetAddress(name))));
                return sheet;
            });
    }

    /// <summary>Tells the screens what the player has at stake.</summary>
    public static async Task UpdateAsync(HashDigest<SHA256> root)
    {
        var states = States.Instance;
        var reading = ++states.StakeReadings;
        var staked = await ReadAsync(root);
        if (reading == states.StakeReadings) // else a newer state is being read
        {
            states.SetStakeState(
                staked.State, staked.Amount, staked.Level(states.AgentState!.Address), staked.FixedRewards, staked.RegularRewards);
        }
    }

    /// <summary>What the stake has earned up to the block, drawn with the chain's random seed.</summary>
    public List<MailReward> RewardsAt(long blockIndex, int seed, Address account, ItemSheet items)
    {
        if (State is not { } state || blockIndex < state.ClaimableBlockIndex || Level(account) == 0)
        {
            return [];
        }

        var random = new Libzarn.Action.Random(seed);
        var steps = (int)((blockIndex - state.ClaimableBlockIndex) / state.Contract.RewardInterval) + 1;
        var rewards = StakeRewardCalculator.CalculateFixedRewards(Level(account), random, FixedRewards, items, steps);
        var (regular, money) = StakeRewardCalculator.CalculateRewards(
            Amount.Currency, Amount, Level(account), steps, RegularRewards, items, random);
        return
        [
            .. rewards.Concat(regular)
                .GroupBy(reward => reward.Key.Id, (_, same) => (Item: same.First().Key, Count: same.Sum(reward => reward.Value)))
                .Select(reward => new MailReward(reward.Item, reward.Count)),
            .. money.Select(amount => new MailReward(amount, amount.MajorUnit)),
        ];
    }
}
