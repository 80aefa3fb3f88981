/*
 * Sets the commission percentage of the signer's own validator. Run hands the percentage to the
 * validator repository together with the signer and the block index, and returns the repository's
 * world.
 */
namespace Velmora.Action.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.ValidatorDelegation;

[ActionType(TypeIdentifier)]
public sealed class SetValidatorCommission : PlainAction
{
    public const string TypeIdentifier = "set_validator_commission";

    public SetValidatorCommission()
    {
    }

    public SetValidatorCommission(BigInteger commissionPercentage) => CommissionPercentage = commissionPercentage;

    public BigInteger CommissionPercentage { get; private set; }

    protected override IValue Values => new List(new Integer(CommissionPercentage));

    /// <summary>
    /// Reads position 0, where Values writes the percentage; the two must change together.
    /// </summary>
    protected override void LoadValues(IValue values) => CommissionPercentage = (Integer)((List)values)[0];

    protected override IWorld Run(IActionContext context)
    {
        var repository = new ValidatorRepository(context.PreviousState, context);
        repository.SetCommissionPercentage(context.Signer, CommissionPercentage, context.BlockIndex);
        return repository.World;
    }
}
