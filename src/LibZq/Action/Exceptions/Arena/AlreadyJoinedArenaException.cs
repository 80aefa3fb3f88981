/*
 * Reports an avatar that has already joined an arena round, with a constructor that builds the
 * message from championship, round and avatar.
 */
namespace Velmora.Action.Exceptions.Arena;

using Libzarn.Crypto;

public class AlreadyJoinedArenaException(string message) : Exception(message)
{
    public AlreadyJoinedArenaException(int championshipId, int round, Address avatarAddress)
        : this($"Avatar {avatarAddress} has already joined the arena for championship {championshipId}, round {round}.")
    {
    }
}
