/*
 * Keeps a pet's level and the block from which it is free again. A new pet starts at level 0 and
 * block 0, so Validate lets it through at once, until Update sets a later block.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>A pet of a character, and until when it is busy.</summary>
public class PetState(int petId) : IState
{
    public PetState(List serialized) : this(serialized[0].ToInteger()) =>
        (Level, UnlockedBlockIndex) = (serialized[1].ToInteger(), serialized[2].ToLong());

    public int PetId { get; } = petId;

    public int Level { get; private set; }

    public long UnlockedBlockIndex { get; private set; }

    public static Address DeriveAddress(Address avatarAddress, int petId) => avatarAddress.Derive($"pet-{petId}");

    /// <summary>
    /// At int.MaxValue it throws rather than wrap round to a negative level.
    /// </summary>
    public void LevelUp() => Level = Level < int.MaxValue ? Level + 1 : throw new InvalidOperationException("Pet level is already max.");

    public void Update(long unlockedIndex) => UnlockedBlockIndex = unlockedIndex;

    /// <summary>Whether it is free.</summary>
    public bool Validate(long blockIndex) => blockIndex >= UnlockedBlockIndex;

    /// <summary>
    /// The constructor reads these three by position, so their order is the format.
    /// </summary>
    public IValue Serialize() => new List(PetId.Serialize(), Level.Serialize(), UnlockedBlockIndex.Serialize());
}
