/*
 * Stores the score of one avatar in one championship round at its own derived address, apart from
 * ArenaInformation. AddScore changes it, and Serialize writes address and score in the order the
 * list constructor reads.
 */
namespace Velmora.Model.Arena;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>The score of a character in one round.</summary>
public class ArenaScore : IState
{
    public const int ArenaScoreDefault = 1000;

    public readonly Address Address;

    public ArenaScore(Address avatarAddress, int championshipId, int round, int score = ArenaScoreDefault) =>
        (Address, Score) = (DeriveAddress(avatarAddress, championshipId, round), score);

    public ArenaScore(List serialized) => (Address, Score) = (serialized[0].ToAddress(), (Integer)serialized[1]);

    public int Score { get; private set; }

    public static Address DeriveAddress(Address avatarAddress, int championshipId, int round) =>
        avatarAddress.Derive($"arena_score_{championshipId}_{round}");

    /// <summary>
    /// The floor is 1000, so 1005 with -20 becomes 1000.
    /// </summary>
    public void AddScore(int score) => Score = Math.Max(Score + score, ArenaScoreDefault);

    public IValue Serialize() => new List(Address.Serialize()).Add(Score);
}
