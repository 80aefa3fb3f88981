/*
 * Burns the signer's tokens and gives each listed character what they stand for. Execute works
 * entry by entry, burning all tokens of an entry before Give, and hands the resulting world to the
 * next one.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Module;

/// <summary>Pays for what characters get with tokens of the signer.</summary>
[ActionType(ActionTypeText)]
public class ClaimItems : TokenClaim
{
    public const string ActionTypeText = "claim_items";

    public ClaimItems()
    {
    }

    public ClaimItems(
        IReadOnlyList<(Address address, IReadOnlyList<FungibleAssetValue> fungibleAssetValues)> claimData, string? memo = null) =>
        (ClaimData, Memo) = (claimData, memo);

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        TokenExtensions.CheckCount(ClaimData);
        // One generator serves all entries, so their order affects what is drawn.
        var random = context.GetRandom();
        var items = context.PreviousState.GetItemSheet();
        return ClaimData.Aggregate(context.PreviousState, (world, entry) =>
        {
            // Later entries see the balance left by earlier ones.
            world = entry.fungibleAssetValues.Aggregate(world, (current, token) => current.BurnAsset(context, context.Signer, token));
            return Give(world, context, ActionTypeText, entry, items, random);
        });
    }
}
