/*
 * Keeps running totals in one shared account, with an address derived from each counter's id, and
 * counts a missing total as 0.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>What all players together have done.</summary>
public static class GlobalCounterModule
{
    /// <summary>
    /// Id 7 derives from "counter_7"; another text would lead away from the totals already stored.
    /// </summary>
    public static Address CounterKey(int id) => Addresses.GlobalCounter.Derive($"counter_{id}");

    public static long GetCounter(this IWorldState worldState, int id) =>
        worldState.GetAccountState(Addresses.GlobalCounter).GetState(CounterKey(id)) is Integer count ? count : 0;

    /// <summary>
    /// With 40 stored, a delta of 2 writes 42. The checked sum throws on overflow instead of
    /// wrapping round.
    /// </summary>
    public static IWorld AddCounter(this IWorld world, int id, long delta) => world.SetAccount(
        Addresses.GlobalCounter,
        world.GetAccount(Addresses.GlobalCounter).SetState(CounterKey(id), (Integer)checked(world.GetCounter(id) + delta)));
}
