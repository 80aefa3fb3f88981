/*
 * Registers the signer as a validator and stakes its coins in one action. The validator side comes
 * first: the delegatee is created from the key and the amount is bonded to it. The guild side then
 * gets a delegatee of its own and the same amount is delegated there.
 */
namespace Velmora.Action.ValidatorDelegation;

using System.Numerics;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Model.Guild;
using Velmora.Module.Guild;
using Velmora.Module.ValidatorDelegation;
using Velmora.ValidatorDelegation;

/// <summary>Makes the signer's key a validator, with coins of its own at stake.</summary>
[ActionType(TypeIdentifier)]
public sealed class PromoteValidator : PlainAction
{
    public const string TypeIdentifier = "promote_validator";

    public PromoteValidator()
    {
    }

    public PromoteValidator(PublicKey publicKey, FungibleAssetValue fav)
        : this(publicKey, fav, ValidatorDelegatee.DefaultCommissionPercentage)
    {
    }

    public PromoteValidator(PublicKey publicKey, FungibleAssetValue fav, BigInteger commissionPercentage)
    {
        PublicKey = publicKey;
        FAV = fav;
        CommissionPercentage = commissionPercentage;
    }

    /// <summary>
    /// Null after the empty constructor, so such an instance has to be loaded before Values or
    /// ExecutePublic can use it.
    /// </summary>
    public PublicKey PublicKey { get; private set; } = null!;

    public FungibleAssetValue FAV { get; private set; }

    public BigInteger CommissionPercentage { get; private set; }

    /// <summary>
    /// Stored by position, key, amount and commission; LoadValues reads the same three places.
    /// </summary>
    protected override IValue Values => new List(
        new Binary(PublicKey.ToImmutableArray(true)), FAV.Serialize(), new Integer(CommissionPercentage));

    public IWorld ExecutePublic(IActionContext context)
    {
        // The validator's delegatee is made from the key but the delegator from the signer, so
        // both must be the same address for the stake to be the validator's own.
        if (PublicKey.Address != context.Signer)
        {
            throw new ArgumentException("The public key does not match the signer.");
        }

        var validators = new ValidatorRepository(context.PreviousState, context);
        var validator = ValidatorDelegateeModule.CreateDelegatee(validators, PublicKey, CommissionPercentage);
        validator.Bond(validators.GetDelegator(context.Signer), FAV, context.BlockIndex);

        // Continues from the validator repository, so the new validator and its bond are in the
        // world that the guild side goes on to change.
        var guilds = new GuildRepository(validators);
        guilds.GetDelegator(context.Signer).Delegate(
            GuildDelegateeModule.CreateDelegatee(guilds, context.Signer), FAV, context.BlockIndex);
        return guilds.World;
    }

    protected override void LoadValues(IValue values)
    {
        var fields = (List)values;
        PublicKey = new(((Binary)fields[0]).ByteArray);
        FAV = new(fields[1]);
        CommissionPercentage = (Integer)fields[2];
    }

    protected override IWorld Run(IActionContext context) => ExecutePublic(context);
}
