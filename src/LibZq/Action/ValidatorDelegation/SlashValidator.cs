/*
 * Looks for two offences: missing votes in the last commit, and evidence of double votes. Both go
 * through Punish, which applies the same penalty on the validators' side and then on the guilds'
 * side. One GuildRepository carries the state through all steps, so its world holds everything at
 * the end. Before the delegation migration the state passes unchanged.
 */
namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Libzarn.Types.Evidence;
using Velmora.Delegation;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;

/// <summary>Punishes validators who were absent for too long, and for good those who voted twice.</summary>
public sealed class SlashValidator : PolicyAction
{
    public const int DuplicateVoteSlashFactor = 10;
    public const int LivenessSlashFactor = 10;
    /// <summary>
    /// Counted in blocks: absence found at block 100 means jail until 110.
    /// </summary>
    public const long AbstainJailTime = 10;

    public override IWorld Execute(IActionContext context)
    {
        if (context.PreviousState.GetDelegationMigrationHeight() is null)
        {
            return context.PreviousState;
        }

        var guilds = new GuildRepository(context.PreviousState, context);
        foreach (var absent in FindAbsent(guilds, context))
        {
            Punish(
                guilds,
                absent.Address,
                isSpared: validator => validator.Jailed,
                delegatee =>
                {
                    delegatee.Slash(LivenessSlashFactor, context.BlockIndex, context.BlockIndex);
                    delegatee.Jail(context.BlockIndex + AbstainJailTime);
                });
        }

        // Comes second and spares only the tombstoned, so a validator just jailed for absence can
        // still be tombstoned in the same block.
        foreach (var evidence in context.Evidence.OfType<DuplicateVoteEvidence>())
        {
            if (evidence.Height > context.BlockIndex)
            {
                throw new Exception("Evidence height is greater than block index.");
            }

            // Blocks may bring the same evidence again.
            Punish(
                guilds,
                evidence.TargetAddress,
                isSpared: validator => validator.Tombstoned,
                delegatee =>
                {
                    // Slashed as of the height of the evidence, where absence uses the present
                    // height for both arguments.
                    delegatee.Slash(DuplicateVoteSlashFactor, evidence.Height, context.BlockIndex);
                    delegatee.Tombstone();
                });
        }

        return guilds.World;
    }

    /// <summary>
    /// Without a last commit the list is empty and the history stays as it was.
    /// </summary>
    private static List<PublicKey> FindAbsent(GuildRepository guilds, IActionContext context)
    {
        List<PublicKey> absent = [];
        if (context.LastCommit is { Votes: var votes })
        {
            guilds.OnValidatorSide(validators =>
            {
                var history = validators.GetAbstainHistory();
                absent = history.FindToSlashAndAdd(
                    votes.Where(vote => vote.Flag == VoteFlag.Null).Select(vote => vote.ValidatorPublicKey), context.BlockIndex);
                // The search also adds the new absences to the history, so it is stored even if
                // nobody is to be slashed.
                validators.SetAbstainHistory(history);
            });
        }

        return absent;
    }

    private static void Punish(GuildRepository guilds, Address address, Predicate<IDelegatee> isSpared, Action<IDelegatee> punish)
    {
        if (!guilds.TryGetDelegatee(address, out _))
        {
            return; // put into the set by hand, with nothing at stake
        }

        // Decided on the validators' side alone, before the penalty changes the flag that isSpared
        // reads; the guilds' side follows that verdict.
        var spared = false;
        guilds.OnValidatorSide(validators =>
        {
            var validator = validators.GetDelegatee(address);
            spared = isSpared(validator);
            if (!spared)
            {
                punish(validator);
            }
        });
        if (!spared)
        {
            punish(guilds.GetDelegatee(address));
        }
    }
}
