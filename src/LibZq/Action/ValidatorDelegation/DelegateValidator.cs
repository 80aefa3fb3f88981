/*
 * Adds an amount to the stake that the signer holds in itself, as delegator and delegatee at once.
 * The guild side delegates the amount first, then the validator side bonds it, and the guild
 * repository's world is returned.
 */
namespace Velmora.Action.ValidatorDelegation;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Guild;

/// <summary>A validator adds to its own stake.</summary>
[ActionType(TypeIdentifier)]
public sealed class DelegateValidator : PlainAction
{
    public const string TypeIdentifier = "delegate_validator";

    public DelegateValidator()
    {
    }

    public DelegateValidator(FungibleAssetValue fav) => FAV = fav;

    public FungibleAssetValue FAV { get; private set; }

    protected override IValue Values => new List(FAV.Serialize());

    protected override void LoadValues(IValue values) => FAV = new(((List)values)[0]);

    protected override IWorld Run(IActionContext context)
    {
        // Zero is refused as well. The test sits in Run, not in the constructor, so it also covers
        // amounts that were loaded.
        if (FAV.Sign <= 0)
        {
            throw new ArgumentOutOfRangeException(nameof(FAV), FAV, "Fungible asset value must be positive.");
        }

        var guilds = new GuildRepository(context.PreviousState, context);
        guilds.GetReleasedDelegator(context.Signer, context.BlockIndex)
            .Delegate(guilds.GetDelegatee(context.Signer), FAV, context.BlockIndex);
        // Both sides get the same amount; change one only together with the other.
        guilds.OnValidatorSide(validators =>
            validators.GetDelegatee(context.Signer).Bond(validators.GetDelegator(context.Signer), FAV, context.BlockIndex));
        return guilds.World;
    }
}
