/*
 * Reads and writes all runes of an avatar as one record, and falls back to the older record per
 * rune when that is missing. After a fallback the caller stores the result with SetRuneState;
 * until then every read gathers the runes again.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;
using Velmora.TableData;

public static class RuneStateModule
{
    /// <summary>Gathers the older records, one of each rune, until the caller has written them together.</summary>
    public static AllRuneState GetRuneState(this IWorldState worldState, Address avatarAddress, out bool migrateRequired)
    {
        var serialized = worldState.GetState(Addresses.RuneState, avatarAddress);
        // True even if the avatar has no older runes, as the combined record is missing all the
        // same.
        migrateRequired = serialized is null;
        if (serialized is not null)
        {
            return new AllRuneState((List)serialized);
        }

        var runes = new AllRuneState();
        // The table supplies the ids to look for; a rune without a row here is not found.
        foreach (var row in worldState.GetSheet<RuneListSheet>())
        {
            if (worldState.TryGetLegacyState(RuneState.DeriveAddress(avatarAddress, row.Id), out List? rune))
            {
                runes.AddRuneState(new RuneState(rune));
            }
        }

        return runes;
    }

    public static IWorld SetRuneState(this IWorld world, Address avatarAddress, AllRuneState allRuneState) =>
        world.SetState(Addresses.RuneState, avatarAddress, allRuneState.Serialize());
}
