/*
 * Holds a snapshot of a fighter's look, costumes, equipment and runes that can be stored as a list
 * and read back. Constructors that start from an avatar end in the first one, which takes finished
 * item lists. They differ in where the items come from: ids recorded at joining, or the equipped
 * part of the inventory. Serialize and the constructor from a list mirror each other by position,
 * so a change to one needs the same change in the other.
 */
namespace Velmora.Model;

using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>A character as it goes into the arena: its look, and what it wears there.</summary>
public readonly struct ArenaPlayerDigest : IState
{
    public readonly string NameWithHash;
    public readonly int CharacterId;
    public readonly int Level;
    public readonly int HairIndex;
    public readonly int LensIndex;
    public readonly int EarIndex;
    public readonly int TailIndex;
    /// <summary>
    /// The struct keeps the list it is given, without copying it, so readonly protects the
    /// reference and not the contents.
    /// </summary>
    public readonly List<Costume> Costumes;
    public readonly List<Equipment> Equipments;
    public readonly AllRuneState Runes;
    public readonly RuneSlotState RuneSlotState;

    public ArenaPlayerDigest(
        AvatarState avatarState,
        List<Costume> costumes,
        List<Equipment> equipments,
        AllRuneState runes,
        RuneSlotState runeSlotState)
    {
        NameWithHash = avatarState.NameWithHash;
        CharacterId = avatarState.CharacterId;
        Level = avatarState.Level;
        (HairIndex, LensIndex, EarIndex, TailIndex) = (avatarState.Hair, avatarState.Lens, avatarState.Ear, avatarState.Tail);
        (Costumes, Equipments, Runes, RuneSlotState) = (costumes, equipments, runes, runeSlotState);
    }

    /// <summary>
    /// Takes ids instead of items and looks them up in the avatar. Equipment comes before costumes
    /// here, the reverse of the constructor above. Both parameters are List&lt;Guid&gt;, so the
    /// compiler cannot notice when they are swapped.
    /// </summary>
    public ArenaPlayerDigest(
        AvatarState avatarState,
        List<Guid> equipments,
        List<Guid> costumes,
        AllRuneState runes,
        RuneSlotState runeSlotState)
        : this(
            avatarState,
            avatarState.GetNonFungibleItems<Costume>(costumes),
            avatarState.GetNonFungibleItems<Equipment>(equipments),
            runes,
            runeSlotState)
    {
    }

    /// <summary>What the character wore when it joined the round, without runes.</summary>
    public ArenaPlayerDigest(AvatarState avatarState, ArenaAvatarState arenaAvatarState)
        : this(
            avatarState, arenaAvatarState.Equipments, arenaAvatarState.Costumes, new AllRuneState(), new RuneSlotState(BattleType.Arena))
    {
    }

    /// <summary>What the character wears right now.</summary>
    public ArenaPlayerDigest(AvatarState avatarState, AllRuneState runes, RuneSlotState runeSlotState)
        : this(
            avatarState,
            [.. avatarState.Inventory.Costumes.Where(costume => costume.Equipped)],
            [.. avatarState.Inventory.Equipments.Where(equipment => equipment.Equipped)],
            runes,
            runeSlotState)
    {
    }

    /// <summary>
    /// Reads by position: 0 to 6 are name and numbers, 7 and 8 the items, 9 and 10 the runes. A
    /// shorter list fails at the first missing index.
    /// </summary>
    public ArenaPlayerDigest(List serialized)
    {
        NameWithHash = serialized[0].ToDotnetString();
        CharacterId = serialized[1].ToInteger();
        Level = serialized[2].ToInteger();
        HairIndex = serialized[3].ToInteger();
        LensIndex = serialized[4].ToInteger();
        EarIndex = serialized[5].ToInteger();
        TailIndex = serialized[6].ToInteger();
        // The factory returns a general item, and the cast throws if an entry in the costume list
        // is of another kind.
        Costumes = serialized[7].ToList(costume => (Costume)ItemFactory.Deserialize(costume));
        Equipments = serialized[8].ToList(equipment => (Equipment)ItemFactory.Deserialize(equipment));
        Runes = new AllRuneState((List)serialized[9]);
        RuneSlotState = new RuneSlotState((List)serialized[10]);
    }

    /// <summary>
    /// The order is the stored format. Inserting an entry in the middle would shift the positions
    /// that the list constructor reads, and stored digests would no longer load.
    /// </summary>
    public IValue Serialize() => new List(
        NameWithHash.Serialize(),
        CharacterId.Serialize(),
        Level.Serialize(),
        HairIndex.Serialize(),
        LensIndex.Serialize(),
        EarIndex.Serialize(),
        TailIndex.Serialize(),
        new List(Costumes.Select(costume => costume.Serialize())),
        new List(Equipments.Select(equipment => equipment.Serialize())),
        Runes.Serialize(),
        RuneSlotState.Serialize());
}
