/*
 * Lets permitted signers give items for tokens that they need not own in full. Execute checks the
 * signer and the number of entries, burns what the signer holds of the requested tokens, and then
 * passes every entry to Give on the resulting world.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Module;

/// <summary>The operator gives characters what tokens stand for, and uses up its own tokens as far as they go.</summary>
[ActionType(ActionTypeText)]
public class GrantItems : TokenClaim
{
    private const string ActionTypeText = "grant_items";

    public GrantItems()
    {
    }

    public GrantItems(
        IReadOnlyList<(Address address, IReadOnlyList<FungibleAssetValue> fungibleAssetValues)> claimData, string? memo = null)
    {
        ArgumentNullException.ThrowIfNull(claimData);
        (ClaimData, Memo) = (claimData, memo);
    }

    /// <summary>Who may grant beside the operator; a setting of the network.</summary>
    public static IReadOnlyList<Address> AllowedSigners { get; set; } = [];

    /// <summary>
    /// A listed signer passes at once. Others need an admin state to exist and must then pass
    /// CheckPermission, which throws to refuse.
    /// </summary>
    public static void CheckSignerAllowed(IActionContext context)
    {
        if (AllowedSigners.Contains(context.Signer))
        {
            return;
        }

        if (!TryGetAdminState(context, out _))
        {
            throw new InvalidMinterException(context.Signer);
        }

        CheckPermission(context);
    }

    public override IWorld Execute(IActionContext context)
    {
        GasTracer.UseGas(1);
        CheckSignerAllowed(context);
        TokenExtensions.CheckCount(ClaimData);
        var random = context.GetRandom();
        var world = BurnOwn(context);
        var items = world.GetItemSheet();
        return ClaimData.Aggregate(world, (current, entry) => Give(current, context, ActionTypeText, entry, items, random));
    }

    private IWorld BurnOwn(IActionContext context)
    {
        var tokens = ClaimData.SelectMany(entry => entry.fungibleAssetValues).ToArray();
        // Checked before summing, since a negative amount would lower the total and hide part of
        // what is granted.
        if (tokens.Any(token => token.Sign < 0))
        {
            throw new ArgumentException("requestedToken must be non-negative.", nameof(ClaimData));
        }

        // Amounts can be added only within one currency, hence the groups.
        return tokens.GroupBy(token => token.Currency).Aggregate(context.PreviousState, (world, group) =>
        {
            var total = group.Aggregate((sum, token) => sum + token);
            var balance = world.GetBalance(context.Signer, group.Key);
            // Burns the smaller of the two: requests of 30 and 50 against a balance of 60 burn 60,
            // and Give still hands out all 80. A zero balance skips the burn.
            var burnt = balance < total ? balance : total;
            return burnt.Sign > 0 ? world.BurnAsset(context, context.Signer, burnt) : world;
        });
    }
}
