/*
 * Takes the signer's own shares out of its own validator, the signer being delegator and delegatee
 * at once. Run undelegates the shares on the guilds' side first and unbonds them on the
 * validators' side next, both through one GuildRepository whose world is returned.
 */
namespace Velmora.Action.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.Model.Guild;

/// <summary>A validator takes back shares of its own stake; below the minimum it goes to jail.</summary>
[ActionType(TypeIdentifier)]
public sealed class UndelegateValidator : PlainAction
{
    public const string TypeIdentifier = "undelegate_validator";

    public UndelegateValidator()
    {
    }

    public UndelegateValidator(BigInteger share) => Share = share;

    public BigInteger Share { get; private set; }

    protected override IValue Values => new List(new Integer(Share));

    protected override void LoadValues(IValue values) => Share = (Integer)((List)values)[0];

    protected override IWorld Run(IActionContext context)
    {
        // Zero is refused as well, before any repository is opened.
        if (Share.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(Share), Share, "Share must be positive.");
        }

        var guilds = new GuildRepository(context.PreviousState, context);
        guilds.GetReleasedDelegator(context.Signer, context.BlockIndex)
            .Undelegate(guilds.GetDelegatee(context.Signer), Share, context.BlockIndex);
        // Must use the same share as the step before, or the two sides would no longer agree.
        guilds.OnValidatorSide(validators =>
            validators.GetDelegatee(context.Signer).Unbond(validators.GetDelegator(context.Signer), Share, context.BlockIndex));
        return guilds.World;
    }
}
