namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Consensus;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.ValidatorDelegation;

/// <summary>Hands the making of blocks to the strongest validators; the coins of those who come and go change pools.</summary>
public sealed class UpdateValidators : PolicyAction
{
    public override IWorld Execute(IActionContext context)
    {
        var world = context.PreviousState;
        if (world.GetDelegationMigrationHeight() is null)
        {
            return world;
        }

        var next = new ValidatorRepository(world, context).GetValidatorList().ActiveSet();
        if (next is [])
        {
            return world; // without any validator no block could follow
        }

        var guilds = new GuildRepository(world, context);

        // The operator can put anybody into the set, also without a stake: there are no coins to move then.
        Address[] before =
        [
            .. world.GetValidatorSet().Validators
                .Select(validator => validator.OperatorAddress).Where(address => guilds.TryGetDelegatee(address, out _)),
        ];
        Address[] after = [.. next.Select(validator => validator.OperatorAddress)];
        foreach (var address in before.Except(after))
        {
            Switch(guilds, address, isActive: false);
        }

        foreach (var address in after.Except(before))
        {
            Switch(guilds, address, isActive: true);
        }

        return guilds.World.SetValidatorSet(new ValidatorSet(next));
    }

    /// <summary>On the side of validators and on that of guilds.</summary>
    internal static void Switch(GuildRepository guilds, Address address, bool isActive)
    {
        guilds.OnValidatorSide(validators =>
        {
            var validator = validators.GetDelegatee(address);
            if (validator.IsActive == isActive)
            {
                return; // a chain can begin with validators that nobody has activated
            }

            if (isActive)
            {
                validator.Activate();
            }
            else
            {
                validator.Deactivate();
            }

            validators.SetDelegatee(validator);
        });

        var delegatee = guilds.GetDelegatee(address);
        if (isActive)
        {
            delegatee.Activate();
        }
        else
        {
            delegatee.Deactivate();
        }

        guilds.SetDelegatee(delegatee);
    }
}
