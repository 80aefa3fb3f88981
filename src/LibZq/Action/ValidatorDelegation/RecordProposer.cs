/*
 * Writes the block's index and its miner into the state through the validator repository. Until
 * the state has a delegation migration height, nothing is written and the previous state comes
 * back as it was.
 */
namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

/// <summary>Notes who made the block, for the next block to reward.</summary>
public sealed class RecordProposer : PolicyAction
{
    public override IValue PlainValue => new Boolean(true);

    public override IWorld Execute(IActionContext context) => context.PreviousState.GetDelegationMigrationHeight() is null
        ? context.PreviousState
        : new ValidatorRepository(context.PreviousState, context).SetProposerInfo(new(context.BlockIndex, context.Miner)).World;
}
