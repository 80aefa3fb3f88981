/*
 * Splits the gold currency of the reward pool in three rounds over the last block's votes, from
 * the migration height on. Each round calls the local Distribute, which takes a fraction of the
 * pool as it then stands, offers every validator taking part its share through the round's own pay
 * function, and sends the unpaid rest to the community pool. The second round works on the
 * validator side, the other two on the guild repository.
 */
namespace Velmora.Action.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

/// <summary>
/// Shares out the main currency of the reward pool by the votes for the last block: a tenth to the validators, a tenth
/// of the rest to those behind them, and all that remains to the members of their guilds.
/// </summary>
public sealed class AllocateReward : PolicyAction
{
    /// <summary>
    /// A divisor, not a percentage. From a pool of 1000 the first round takes 100, the second 90 of
    /// the 900 left, and the third the remaining 810.
    /// </summary>
    private const int Tenth = 10;

    public override IWorld Execute(IActionContext context)
    {
        if (context.PreviousState.GetDelegationMigrationHeight() is not { } height || context.BlockIndex < height)
        {
            return context.PreviousState;
        }

        var currency = context.PreviousState.GetGoldCurrency();
        var guilds = new GuildRepository(context.PreviousState, context);
        if (context.LastCommit is { Votes: var votes })
        {
            var totalPower = votes.GetPower();
            (Address Validator, BigInteger Power)[] takingPart = [.. votes.GetTakingPart()];

            // This round pays the validator's own address directly, where the later two pay into a
            // delegatee's reward pool.
            Distribute(guilds, Tenth, (validator, share) =>
            {
                if (!guilds.TryGetDelegatee(validator, out _))
                {
                    return false;
                }

                guilds.TransferAsset(Addresses.RewardPool, validator, share);
                return true;
            });
            guilds.OnValidatorSide(validators => Distribute(validators, Tenth, (validator, share) =>
                validators.TryGetDelegatee(validator, out var delegatee) && Collect(validators, delegatee, share)));
            // A divisor of 1 takes all that is left, so this round has to stay last; earlier, it
            // would leave nothing for the others.
            Distribute(guilds, 1, (validator, share) =>
                guilds.TryGetDelegatee(validator, out var delegatee) && Collect(guilds, delegatee, share));

            // The pay function must return true only when it has moved the share out of the pool.
            // False keeps the share in the rest, which then goes to the community pool, so a wrong
            // answer would strand money or spend it twice.
            void Distribute(IDelegationRepository repository, int divisor, Func<Address, FungibleAssetValue, bool> pay)
            {
                var amount = repository.GetBalance(Addresses.RewardPool, currency).DivRem(divisor).Quotient;
                if (amount.Sign <= 0 || totalPower.IsZero)
                {
                    return;
                }

                var rest = amount;
                foreach (var (validator, power) in takingPart)
                {
                    // Reckoned from the round's amount, not from the falling rest, so the order of
                    // votes does not matter. With an amount of 90 and powers 2 and 1 of 3, the
                    // shares are 60 and 30; if the second validator has no delegatee, its 30 stays
                    // in the rest.
                    var share = amount.Portion(power, totalPower);
                    if (share.Sign > 0 && pay(validator, share))
                    {
                        rest -= share;
                    }
                }

                if (rest.Sign > 0)
                {
                    repository.TransferAsset(Addresses.RewardPool, Addresses.CommunityPool, rest);
                }
            }
        }

        // Needed where no round moved anything, as with no last commit or a total power of zero.
        guilds.Pay(Addresses.RewardPool, Addresses.CommunityPool, guilds.GetBalance(Addresses.RewardPool, currency));
        return guilds.World;

        bool Collect(IDelegationRepository repository, IDelegatee delegatee, FungibleAssetValue share)
        {
            // The share goes in first, so that it lies in the delegatee's reward pool when the
            // rewards are collected.
            repository.TransferAsset(Addresses.RewardPool, delegatee.RewardPoolAddress, share);
            delegatee.CollectRewards(context.BlockIndex);
            return true;
        }
    }
}
