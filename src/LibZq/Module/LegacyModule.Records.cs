namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The records of the older account. A record that is not there is none; one that cannot be read fails.</summary>
public static partial class LegacyModule
{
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

    private static T? Read<T>(IWorldState world, Address address, Func<IValue, T> reader, string ifAbsent, string ifBroken)
        where T : class
    {
        if (world.GetLegacyState(address) is not { } form)
        {
            Log.Warning(ifAbsent, address.ToHex());
            return null;
        }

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
