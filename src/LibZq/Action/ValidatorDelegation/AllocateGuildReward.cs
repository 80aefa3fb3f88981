/*
 * Empties the reward pool of its Zida, from the migration height on. The steps of Execute share
 * one ValidatorRepository and read the pool's balance anew, so their order sets the amounts: the
 * proposer's part comes off the full pool, the validators' parts off what is left, and the
 * remainder goes to the community pool.
 */
namespace Velmora.Action.ValidatorDelegation;

using System.Collections.Immutable;
using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Libzarn.Types.Consensus;
using Velmora.Delegation;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

/// <summary>
/// Shares out the fees of the reward pool: first to who made the last block, more for more votes, then to all who voted,
/// each of whom keeps a commission and passes the rest on to its guilds.
/// </summary>
public sealed class AllocateGuildReward : PolicyAction
{
    public override IWorld Execute(IActionContext context)
    {
        // With no height set, or below it, the world goes back untouched. The block at the height
        // itself already shares out.
        if (context.PreviousState.GetDelegationMigrationHeight() is not { } height || context.BlockIndex < height)
        {
            return context.PreviousState;
        }

        var repository = new ValidatorRepository(context.PreviousState, context);
        var proposerInfo = repository.GetProposerInfo();
        if (context.LastCommit is { Votes: var votes })
        {
            var validatorSetPower = votes.GetPower();
            DistributeProposerReward(repository, Currencies.Zida, proposerInfo, validatorSetPower, votes);
            DistributeValidatorReward(repository, Currencies.Zida, validatorSetPower, votes);
        }

        // Picks up what the two steps left, such as the parts of voters without a delegatee, or
        // the whole balance when there is no last commit.
        repository.Pay(Addresses.RewardPool, Addresses.CommunityPool, repository.GetBalance(Addresses.RewardPool, Currencies.Zida));
        return repository.World;
    }

    public static void DistributeProposerReward(
        ValidatorRepository repository,
        Currency rewardCurrency,
        ProposerInfo proposerInfo,
        BigInteger validatorSetPower,
        ImmutableArray<Vote> lastVotes)
    {
        var reward = repository.GetBalance(Addresses.RewardPool, rewardCurrency);
        // The stored proposer counts only if it belongs to the block just before: block 101 needs
        // a record of block 100. The power is a divisor below and must not be zero.
        if (proposerInfo.BlockIndex != repository.ActionContext.BlockIndex - 1 || validatorSetPower.IsZero)
        {
            return;
        }

        var preCommitPower = lastVotes.Where(vote => vote.Flag == VoteFlag.PreCommit).GetPower();
        var baseReward = reward.Portion(ValidatorDelegatee.BaseProposerRewardPercentage, 100);
        // The 100 in the divisor lets percentage and vote share apply in one step. If the bonus
        // were 4 percent and 75 of 100 power had pre-committed, the fraction would be 300 /
        // 10,000, or 3 percent of the reward.
        var bonusReward = reward.Portion(preCommitPower * ValidatorDelegatee.BonusProposerRewardPercentage, validatorSetPower * 100);
        repository.Pay(Addresses.RewardPool, proposerInfo.Proposer, baseReward + bonusReward);
    }

    public static void DistributeValidatorReward(
        ValidatorRepository repository, Currency rewardCurrency, BigInteger validatorSetPower, ImmutableArray<Vote> lastVotes)
    {
        var reward = repository.GetBalance(Addresses.RewardPool, rewardCurrency);
        if (reward.Sign <= 0 || validatorSetPower.IsZero)
        {
            return;
        }

        // Each share is reckoned from the same reward and the full power of the votes. A voter
        // without a delegatee is passed over, and its part stays in the pool without raising the
        // others' shares.
        foreach (var (address, power) in lastVotes.GetTakingPart())
        {
            if (repository.TryGetDelegatee(address, out var validator))
            {
                validator.AllocateReward(
                    reward, power, validatorSetPower, Addresses.RewardPool, repository.ActionContext.BlockIndex);
            }
        }
    }
}
