/*
 * Turns values stored in the legacy account into model objects, and writes the coupon wallet back.
 * How a missing value ends depends on the path: Read logs a warning and gives null, Required
 * throws, and the coupon and crystal cost readers fall back to an empty wallet or a zero cost.
 * Readers that go through TryGetLegacyState treat a value of another type as missing, whereas the
 * casts behind Read and Required throw on it.
 */
namespace Velmora.Module;

using System.Collections.Immutable;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Coupons;
using Velmora.Model.State;

/// <summary>The records of the older account. A record that is not there is none; one that cannot be read fails.</summary>
public static partial class LegacyModule
{
    /// <summary>
    /// Part of the address of stored wallets: with another text, GetCouponWallet would look
    /// elsewhere and give an empty wallet to agents who have coupons.
    /// </summary>
    private const string CouponWalletKey = "coupon_wallet";

    public static GameConfigState? GetGameConfigState(this IWorldState world) => Read(
        world,
        Addresses.GameConfig,
        form => new GameConfigState((Dictionary)form),
        "No game config state ({0})",
        "Unexpected error occurred during GetGameConfigState()");

    public static CombinationSlotState? GetCombinationSlotStateLegacy(this IWorldState world, Address avatarAddress, int index) => Read(
        world,
        CombinationSlotState.DeriveAddress(avatarAddress, index),
        form => new CombinationSlotState((Dictionary)form),
        "No combination slot state ({0})",
        "Unexpected error occurred during GetCombinationSlotStateLegacy()");

    public static RedeemCodeState? GetRedeemCodeState(this IWorldState world) => Read(
        world,
        Addresses.RedeemCode,
        form => new RedeemCodeState((Dictionary)form),
        "RedeemCodeState is null. ({0})",
        "Unexpected error occurred during GetRedeemCodeState()");

    /// <summary>The entries are read one by one, when somebody walks them.</summary>
    public static IEnumerable<GoldDistribution>? GetGoldDistribution(this IWorldState world) => Read(
        world,
        Addresses.GoldDistribution,
        form => ((List)form).Select(entry => new GoldDistribution(entry)),
        "No gold distribution ({0})",
        "Unexpected error occurred during GetGoldDistribution()");

    /// <summary>
    /// This and the next two methods read the same address and differ in the class that parses the
    /// dictionary, so the caller chooses the version.
    /// </summary>
    public static RankingState GetRankingState(this IWorldState world) => new(Required(world, Addresses.Ranking, nameof(RankingState)));

    public static RankingState1 GetRankingState1(this IWorldState world) =>
        new(Required(world, Addresses.Ranking, nameof(RankingState1)));

    public static RankingState0 GetRankingState0(this IWorldState world) =>
        new(Required(world, Addresses.Ranking, nameof(RankingState0)));

    public static ShopState GetShopState(this IWorldState world) => new(Required(world, Addresses.Shop, nameof(ShopState)));

    public static RaiderState GetRaiderState(this IWorldState world, Address avatarAddress, int raidId) =>
        world.GetRaiderState(Addresses.GetRaiderAddress(avatarAddress, raidId));

    /// <summary>
    /// Takes the finished address, which the overload above works out from avatar and raid. A value
    /// that is not a list throws just as a missing one does.
    /// </summary>
    public static RaiderState GetRaiderState(this IWorldState world, Address raiderAddress) =>
        world.TryGetLegacyState(raiderAddress, out List? form) ? new(form) : throw new FailedLoadStateException("can't find RaiderState.");

    /// <summary>
    /// Two stored entries with the same id but unequal values would make ToImmutableDictionary
    /// throw.
    /// </summary>
    public static IImmutableDictionary<Guid, Coupon> GetCouponWallet(this IWorldState world, Address agentAddress) =>
        world.TryGetLegacyState(agentAddress.Derive(CouponWalletKey), out List? coupons)
            ? coupons.Select(coupon => new Coupon(coupon)).ToImmutableDictionary(coupon => coupon.Id)
            : ImmutableDictionary<Guid, Coupon>.Empty;

    /// <summary>
    /// Replaces the whole list. Sorting by id gives equal wallets the same stored order, since the
    /// dictionary promises none of its own.
    /// </summary>
    public static IWorld SetCouponWallet(this IWorld world, Address agentAddress, IImmutableDictionary<Guid, Coupon> couponWallet) =>
        world.SetLegacyState(
            agentAddress.Derive(CouponWalletKey),
            new List(couponWallet.Values.OrderBy(coupon => coupon.Id).Select(coupon => coupon.Serialize())));

    /// <summary>What was spent in one day or week; nothing yet, if there is no record.</summary>
    public static CrystalCostState GetCrystalCostState(this IWorldState world, Address address) =>
        world.TryGetLegacyState(address, out List? form) ? new(address, form) : new(address, CrystalCalculator.CRYSTAL * 0);

    /// <summary>The costs of this day and week, and from the third week on those of the two weeks before.</summary>
    public static (CrystalCostState Daily, CrystalCostState Weekly, CrystalCostState? PrevWeekly, CrystalCostState? BeforePrevWeekly)
        GetCrystalCostStates(this IWorldState world, long blockIndex, long interval)
    {
        var day = unchecked((int)(blockIndex / CrystalCostState.DailyIntervalIndex));
        // An interval of 0 counts as week 0 instead of dividing by zero. With an interval of 100,
        // block 250 lies in week 2, so weeks 1 and 0 come along; block 150 lies in week 1, and
        // both earlier entries are null.
        var week = interval == 0 ? 0 : unchecked((int)(blockIndex / interval));
        return (
            world.GetCrystalCostState(Addresses.GetDailyCrystalCostAddress(day)),
            OfWeek(week),
            week >= 2 ? OfWeek(week - 1) : null,
            week >= 2 ? OfWeek(week - 2) : null);

        CrystalCostState OfWeek(int index) => world.GetCrystalCostState(Addresses.GetWeeklyCrystalCostAddress(index));
    }

    /// <summary>Lets a character into the first worlds and into those that it has opened.</summary>
    public static void ValidateWorldId(this IWorldState world, Address avatarAddress, int worldId)
    {
        if (worldId <= 1)
        {
            return;
        }

        // The id that is refused in any case needs no state read, so it is tested first. An avatar
        // without a stored list is refused as well.
        if (worldId == GameConfig.VeduruveredWorldId
            || !world.TryGetLegacyState(avatarAddress.Derive("world_ids"), out List? opened)
            || !opened.Any(id => id.ToInteger() == worldId))
        {
            throw new InvalidWorldException($"World {worldId} is not open to {avatarAddress}.");
        }
    }

    /// <summary>
    /// A stored Null is a value, so it passes the check and fails at the cast instead.
    /// </summary>
    private static Dictionary Required(IWorldState world, Address address, string name) =>
        world.GetLegacyState(address) is { } form ? (Dictionary)form : throw new FailedLoadStateException(name);

    private static T? Read<T>(IWorldState world, Address address, Func<IValue, T> reader, string ifAbsent, string ifBroken)
        where T : class
    {
        if (world.GetLegacyState(address) is not { } form)
        {
            Log.Warning(ifAbsent, address.ToHex());
            return null;
        }

        // Guards what the reader does before it returns. For the lazy sequence of
        // GetGoldDistribution that is the cast to a list; a bad entry throws later, at whoever
        // walks it.
        try
        {
            return reader(form);
        }
        catch (Exception e)
        {
            Log.Error(e, ifBroken);
            throw;
        }
    }
}
