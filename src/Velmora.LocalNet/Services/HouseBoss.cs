namespace Velmora.LocalNet.Services;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Module;
using Velmora.Module.Guild;

/// <summary>How a hero of the house calls the adventure boss when no player does.</summary>
internal static class HouseBoss
{
    private const int Savings = 50, Bounty = 100;

    /// <summary>How long the boss waits for a player who calls him.</summary>
    private const int Courtesy = 100;

    /// <summary>The boss comes for a bounty, and only those who have laid something by may put one up.</summary>
    public static (IAction Step, FungibleAssetValue Cost)? NextStep(IWorldState world, long height, Address keeper, Address hero)
    {
        var latest = world.GetLatestAdventureBossSeason();
        var gold = world.GetGoldCurrency();
        return height < latest.NextStartBlockIndex + Courtesy ? null
            : world.GetStaked(keeper) < gold * Savings ? (new Stake(Savings), gold * Savings)
            : (new Wanted { Season = (int)latest.Season + 1, AvatarAddress = hero, Bounty = gold * Bounty }, gold * Bounty);
    }
}
