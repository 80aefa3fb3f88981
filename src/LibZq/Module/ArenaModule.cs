/*
 * Reads and writes arena participants through layered overloads: the typed ones convert between
 * ArenaParticipant and its stored value, the next turn championship and round into an account
 * address, and the last do the access itself. A participant is keyed by avatar address inside that
 * account.
 */
namespace Velmora.Module;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.Arena;

/// <summary>Each round of the arena has an account of its own.</summary>
public static class ArenaModule
{
    /// <summary>
    /// Null means that nothing is stored for the avatar in this round.
    /// </summary>
    public static ArenaParticipant? GetArenaParticipant(
        this IWorldState worldState, int championshipId, int round, Address avatarAddress) =>
        worldState.GetArenaParticipantState(championshipId, round, avatarAddress) is { } state ? new ArenaParticipant(state) : null;

    public static IValue? GetArenaParticipantState(this IWorldState worldState, int championshipId, int round, Address avatarAddress) =>
        worldState.GetArenaParticipantState(Addresses.GetArenaParticipantAccountAddress(championshipId, round), avatarAddress);

    /// <summary>
    /// Takes a ready account address, so a caller with many avatars of one round need not work it
    /// out each time.
    /// </summary>
    public static IValue? GetArenaParticipantState(this IWorldState worldState, Address accountAddress, Address key) =>
        worldState.GetState(accountAddress, key);

    public static IWorld SetArenaParticipant(
        this IWorld world, int championshipId, int round, Address avatarAddress, ArenaParticipant arenaParticipant) =>
        world.SetArenaParticipant(championshipId, round, avatarAddress, arenaParticipant.Encoded);

    public static IWorld SetArenaParticipant(this IWorld world, int championshipId, int round, Address avatarAddress, IValue state) =>
        world.SetArenaParticipant(Addresses.GetArenaParticipantAccountAddress(championshipId, round), avatarAddress, state);

    public static IWorld SetArenaParticipant(this IWorld world, Address accountAddress, Address key, IValue state) =>
        world.SetState(accountAddress, key, state);
}
