namespace Velmora.Action.Guild.Migration;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Action.ValidatorDelegation;
using Velmora.Module.Guild;
using Velmora.ValidatorDelegation;

/// <summary>Activates the validator of the guild that takes in new players. Anybody may send it; it works once.</summary>
[ActionType(TypeIdentifier)]
public sealed class MigrateOrrivaneValidator : PlainAction
{
    public const string TypeIdentifier = "migrate_orrivane_validator";

    protected override IWorld Run(IActionContext context)
    {
        var repository = context.PreviousState.GetGuildRepository(context);
        var guildAddress = (GuildConfig.OrrivaneGuildOwner is { } owner ? repository.GetJoinedGuild(owner) : null)
            ?? throw new InvalidOperationException("The orrivane guild not exists");
        var validatorAddress = repository.GetGuild(guildAddress).ValidatorAddress;
        var validator = new ValidatorRepository(repository).GetDelegatee(validatorAddress);
        if (!context.PreviousState.GetValidatorSet().ContainsPublicKey(validator.PublicKey))
        {
            throw new InvalidOperationException("The orrivane validator is not in the validator set.");
        }

        if (validator.IsActive)
        {
            throw new InvalidOperationException("The orrivane validator is already active.");
        }

        UpdateValidators.Switch(repository, validatorAddress, isActive: true);
        return repository.World;
    }
}
