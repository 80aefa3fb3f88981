/*
 * Reads and writes the records of adventure boss seasons in the world state, with an address made
 * from the season number. A missing latest season or bounty board gives a fresh one, while the
 * other plain getters go through Require and throw. The Try variants wrap those getters in
 * StoredRecord.Try. Explorers share the account of the explore boards but stand at an address
 * derived from the avatar and the season. Setters return the resulting world, which the caller has
 * to carry on with.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.AdventureBoss;

/// <summary>Each record of a season stands in the account of its kind under the season's number.</summary>
public static class AdventureBossModule
{
    /// <summary>Where season 0 would stand.</summary>
    public static readonly Address LatestSeasonAddress = SeasonAddress(0);

    /// <summary>Season 0 when there has been none.</summary>
    public static SeasonInfo GetLatestAdventureBossSeason(this IWorldState worldState) =>
        worldState.GetState(Addresses.AdventureBoss, LatestSeasonAddress) is List stored ? new(stored) : new(0, 0, 0, 0);

    /// <summary>
    /// Writes only the entry for the latest season; the season's own record needs SetSeasonInfo as
    /// well.
    /// </summary>
    public static IWorld SetLatestAdventureBossSeason(this IWorld world, SeasonInfo latestSeasonInfo) =>
        world.SetState(Addresses.AdventureBoss, LatestSeasonAddress, latestSeasonInfo.Encoded);

    /// <summary>
    /// Season 0 shares its address with the latest season, so GetSeasonInfo(0) reads that entry.
    /// </summary>
    public static SeasonInfo GetSeasonInfo(this IWorldState worldState, long season) =>
        new(worldState.Require(Addresses.AdventureBoss, SeasonAddress(season)));

    public static IWorld SetSeasonInfo(this IWorld world, SeasonInfo seasonInfo) =>
        world.SetState(Addresses.AdventureBoss, SeasonAddress(seasonInfo.Season), seasonInfo.Encoded);

    /// <summary>
    /// The new board is not stored until SetBountyBoard is called.
    /// </summary>
    public static BountyBoard GetBountyBoard(this IWorldState worldState, long season) =>
        worldState.GetState(Addresses.BountyBoard, SeasonAddress(season)) is List stored ? new(stored) : new(season);

    /// <summary>
    /// The season comes from the argument and not from the board, so the two have to match.
    /// </summary>
    public static IWorld SetBountyBoard(this IWorld world, long season, BountyBoard bountyBoard) =>
        world.SetState(Addresses.BountyBoard, SeasonAddress(season), bountyBoard.Encoded);

    /// <summary>Holds the bounties of a season until they are claimed.</summary>
    public static Address GetBountyPoolAddress(long season) =>
        Addresses.BountyBoard.Derive(AdventureBossHelper.GetSeasonAsAddressForm(season));

    public static ExploreBoard GetExploreBoard(this IWorldState worldState, long season) =>
        new(worldState.Require(Addresses.ExploreBoard, SeasonAddress(season)));

    /// <summary>
    /// Goes through GetExploreBoard, so both use one address and one way to decode.
    /// </summary>
    public static bool TryGetExploreBoard(
        this IWorldState worldState, long season, [NotNullWhen(true)] out ExploreBoard? exploreBoard) =>
        StoredRecord.Try(() => worldState.GetExploreBoard(season), out exploreBoard);

    public static IWorld SetExploreBoard(this IWorld world, long season, ExploreBoard exploreBoard) =>
        world.SetState(Addresses.ExploreBoard, SeasonAddress(season), exploreBoard.Encoded());

    public static ExplorerList GetExplorerList(this IWorldState worldState, long season) =>
        new(worldState.Require(Addresses.ExplorerList, SeasonAddress(season)));

    public static IWorld SetExplorerList(this IWorld world, long season, ExplorerList explorerList) =>
        world.SetState(Addresses.ExplorerList, SeasonAddress(season), explorerList.Encoded);

    public static bool TryGetExplorer(
        this IWorldState worldState, long season, Address avatarAddress, [NotNullWhen(true)] out Explorer? explorer) =>
        StoredRecord.Try(() => worldState.GetExplorer(season, avatarAddress), out explorer);

    public static Explorer GetExplorer(this IWorldState worldState, long season, Address avatarAddress) =>
        new(worldState.Require(Addresses.ExploreBoard, ExplorerAddress(season, avatarAddress)));

    /// <summary>
    /// The address comes from the explorer itself, so GetExplorer finds it only under that same
    /// avatar address.
    /// </summary>
    public static IWorld SetExplorer(this IWorld world, long season, Explorer explorer) =>
        world.SetState(Addresses.ExploreBoard, ExplorerAddress(season, explorer.AvatarAddress), explorer.Encoded);

    /// <summary>
    /// Here the season's address form is the address itself; in ExplorerAddress and
    /// GetBountyPoolAddress it is the key to derive one with.
    /// </summary>
    private static Address SeasonAddress(long season) => new(AdventureBossHelper.GetSeasonAsAddressForm(season));

    private static Address ExplorerAddress(long season, Address avatarAddress) =>
        avatarAddress.Derive(AdventureBossHelper.GetSeasonAsAddressForm(season));

    /// <summary>
    /// The cast makes a value of another kind fail like a missing one.
    /// </summary>
    private static List Require(this IWorldState worldState, Address account, Address address) =>
        worldState.GetState(account, address) as List ?? throw new FailedLoadStateException(string.Empty);
}
