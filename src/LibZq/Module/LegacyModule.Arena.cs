/*
 * Reads arena records from the legacy state and turns their stored form into objects. Weekly
 * states come back as null when they are missing or malformed, with a log entry for either case.
 * The Try methods for the later rounds share TryRead, and GetArenaParticipants and
 * GetArenaAvatarState build on them to supply a new object when none is stored. Nothing here
 * writes, so new objects have to be saved by the caller.
 */
namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Serilog;
using Tagvex.Types;
using Velmora.Model.Arena;
using Velmora.Model.State;
using Velmora.TableData;

/// <summary>The records of the arenas: the weekly one and the rounds after it.</summary>
public static partial class LegacyModule
{
    public static WeeklyArenaState? GetWeeklyArenaState(this IWorldState world, int index) =>
        world.GetWeeklyArenaState(WeeklyArenaState.DeriveAddress(index));

    /// <summary>
    /// Callers cannot see from the null which of the two cases occurred; the log has a warning for
    /// a missing state and an error for a malformed one.
    /// </summary>
    public static WeeklyArenaState? GetWeeklyArenaState(this IWorldState world, Address address)
    {
        if (world.GetLegacyState(address) is not { } form)
        {
            Log.Warning("No weekly arena state ({0})", address.ToHex());
            return null;
        }

        try
        {
            // Only a failed cast is turned into null; other exceptions from the constructor go on
            // to the caller.
            return new(form);
        }
        catch (InvalidCastException e)
        {
            Log.Error(e, "Invalid weekly arena state ({0}): {1}", address.ToHex(), form);
            return null;
        }
    }

    /// <summary>The character's record of the week, a new one if it has not fought yet.</summary>
    public static (Address Address, ArenaInfo Info, bool IsNew) GetArenaInfo(
        this IWorldState world,
        Address weeklyArenaAddress,
        AvatarState avatarState,
        CharacterSheet characterSheet,
        CostumeStatSheet costumeStatSheet)
    {
        // Derived from both the week's address and the character's, so each pair has its own
        // record and a new week starts afresh.
        var address = weeklyArenaAddress.Derive(avatarState.Address.ToByteArray());
        // The address is returned in both cases because the caller needs it to save the record.
        // The sheets and the avatar are used for a new record only; a stored one is not brought up
        // to date with them.
        return world.TryGetLegacyState(address, out Dictionary? form)
            ? (address, new(form), false)
            : (address, new(avatarState, characterSheet, costumeStatSheet, active: true), true);
    }

    /// <summary>
    /// The championship id and round go into a new object only. They are not compared with a stored
    /// one, so the address must belong to the same round.
    /// </summary>
    public static ArenaParticipants GetArenaParticipants(this IWorldState world, Address address, int championshipId, int round) =>
        world.TryGetArenaParticipants(address, out var participants) ? participants : new(championshipId, round);

    /// <summary>
    /// The avatar serves only as the source of a new state; a stored state is returned without
    /// looking at it.
    /// </summary>
    public static ArenaAvatarState GetArenaAvatarState(this IWorldState world, Address address, AvatarState avatarState) =>
        world.TryGetArenaAvatarState(address, out var state) ? state : new(avatarState);

    public static bool TryGetArenaParticipants(
        this IWorldState world, Address address, [NotNullWhen(true)] out ArenaParticipants? participants) =>
        TryRead(world, address, form => new(form), out participants);

    public static bool TryGetArenaAvatarState(this IWorldState world, Address address, [NotNullWhen(true)] out ArenaAvatarState? state) =>
        TryRead(world, address, form => new(form), out state);

    /// <summary>
    /// There is no variant that fills in a default score, so the caller has to handle false.
    /// </summary>
    public static bool TryGetArenaScore(this IWorldState world, Address address, [NotNullWhen(true)] out ArenaScore? score) =>
        TryRead(world, address, form => new(form), out score);

    public static bool TryGetArenaInformation(
        this IWorldState world, Address address, [NotNullWhen(true)] out ArenaInformation? information) =>
        TryRead(world, address, form => new(form), out information);

    /// <summary>
    /// Serves the Try methods for the four record types, which differ only in the constructor that
    /// they pass as reader.
    /// </summary>
    private static bool TryRead<T>(IWorldState world, Address address, Func<List, T> reader, [NotNullWhen(true)] out T? record)
        where T : class
    {
        // The reader runs only when a list was found. What it throws is not caught, so a malformed
        // list raises an exception instead of giving false.
        record = world.TryGetLegacyState(address, out List? form) ? reader(form) : null;
        return record is not null;
    }
}
