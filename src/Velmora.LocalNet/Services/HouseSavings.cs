namespace Velmora.LocalNet.Services;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Module;
using Velmora.Module.Guild;

/// <summary>
/// The new coins of each block are shared among all savings of the house's guild. Its owner saves for a crowd: a
/// player alone would get them all.
/// </summary>
internal static class HouseSavings
{
    /// <summary>Who saves 600 gets some five coins an hour.</summary>
    private const int Amount = 120_000;

    public static (IAction Step, FungibleAssetValue Cost)? NextStep(IWorldState world, Address guildOwner) =>
        world.GetStaked(guildOwner).Sign > 0 ? null : (new Stake(Amount), world.GetGoldCurrency() * Amount);
}
