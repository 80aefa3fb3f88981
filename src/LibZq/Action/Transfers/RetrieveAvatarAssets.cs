/*
 * Moves the whole balance of the gold currency from a character's address to the signer. Run loads
 * the signer's agent state and goes on only when that agent lists the address among its
 * characters; a signer without an agent state ends in the same exception.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.Module;

/// <summary>Brings money of the main currency from a character back to its player.</summary>
[ActionType(TypeIdentifier)]
public class RetrieveAvatarAssets : PlainAction
{
    public const string TypeIdentifier = "retrieve_avatar_assets";

    public RetrieveAvatarAssets()
    {
    }

    public RetrieveAvatarAssets(Address avatarAddress) => AvatarAddress = avatarAddress;

    public Address AvatarAddress { get; private set; }

    protected override IValue Values => Dictionary.Empty.Add("a", AvatarAddress.Serialize());

    protected override void LoadValues(IValue values) => AvatarAddress = Field(values, "a").ToAddress();

    protected override IWorld Run(IActionContext context)
    {
        var world = context.PreviousState;
        // Money leaves the avatar address here, not the signer's, so this condition is what ties
        // the two together and has to come before the transfer.
        return world.GetAgentState(context.Signer) is { } agent && agent.AvatarAddresses.Values.Contains(AvatarAddress)
            ? world.TransferAsset(context, AvatarAddress, context.Signer, world.GetBalance(AvatarAddress, world.GetGoldCurrency()))
            : throw new FailedLoadStateException($"signer({context.Signer}) does not contains avatar address({AvatarAddress}).");
    }
}
