namespace Velmora.Module;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Extensions;
using Velmora.Model.State;

public static partial class LegacyModule
{
    /// <summary>The main currency of this world.</summary>
    public static Currency GetGoldCurrency(this IWorldState world) =>
        world.TryGetLegacyState(Addresses.GoldCurrency, out Dictionary? stored)
            ? ((Dictionary)stored["currency"]).Deserialize()
            : throw new InvalidOperationException("The states doesn't contain gold currency.\nCheck the genesis block.");

    public static bool TryGetGoldBalance(this IWorldState world, Address address, Currency currency, out FungibleAssetValue balance)
    {
        try
        {
            balance = world.GetBalance(address, currency);
            return true;
        }
        catch (BalanceDoesNotExistsException)
        {
            balance = default;
            return false;
        }
    }

    public static GoldBalanceState GetGoldBalanceState(this IWorldState world, Address address, Currency currency) =>
        new(address, world.GetBalance(address, currency));

    /// <summary>
    /// Moves a whole unit from each account to the next, so that the balances of all count as changed; a single account gets a new one.
    /// </summary>
    public static IWorld MarkBalanceChanged(this IWorld world, IActionContext context, Currency currency, params Address[] accounts) =>
        accounts is [var only]
            ? world.MintAsset(context, only, currency * 1)
            : accounts.Zip(accounts.Skip(1)).Aggregate(
                world, (states, pair) => states.TransferAsset(context, pair.First, pair.Second, currency * 1));
}
