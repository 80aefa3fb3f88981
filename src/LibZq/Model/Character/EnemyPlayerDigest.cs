/*
 * Freezes the look and equipped items of an avatar so that it can be stored and fought later.
 * Serialize writes nine entries by position and the list constructor reads them back in the same
 * order, so the two must change together. EnemyPlayer builds its opponent from the result.
 */
namespace Velmora.Model;

using Tagvex.Types;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>A character as the opponent of a ranking battle.</summary>
public readonly struct EnemyPlayerDigest : IState
{
    public readonly string NameWithHash;
    public readonly int CharacterId;
    public readonly int Level;
    public readonly int HairIndex;
    public readonly int LensIndex;
    public readonly int EarIndex;
    public readonly int TailIndex;
    public readonly IReadOnlyList<Costume> Costumes;
    public readonly IReadOnlyList<Equipment> Equipments;

    public EnemyPlayerDigest(AvatarState enemyAvatarState)
    {
        NameWithHash = enemyAvatarState.NameWithHash;
        CharacterId = enemyAvatarState.CharacterId;
        Level = enemyAvatarState.Level;
        (HairIndex, LensIndex) = (enemyAvatarState.Hair, enemyAvatarState.Lens);
        (EarIndex, TailIndex) = (enemyAvatarState.Ear, enemyAvatarState.Tail);
        // Only equipped items are taken, into a new list, so putting on another item later does
        // not change which ones are in the digest.
        Costumes = [.. enemyAvatarState.Inventory.Costumes.Where(costume => costume.Equipped)];
        Equipments = [.. enemyAvatarState.Inventory.Equipments.Where(equipment => equipment.Equipped)];
    }

    /// <summary>
    /// Positions 0 to 6 are name and numbers, 7 the costumes, 8 the equipment. The casts throw on
    /// an item of the wrong kind.
    /// </summary>
    public EnemyPlayerDigest(List serialized)
    {
        NameWithHash = serialized[0].ToDotnetString();
        CharacterId = serialized[1].ToInteger();
        Level = serialized[2].ToInteger();
        HairIndex = serialized[3].ToInteger();
        LensIndex = serialized[4].ToInteger();
        EarIndex = serialized[5].ToInteger();
        TailIndex = serialized[6].ToInteger();
        Costumes = serialized[7].ToList(costume => (Costume)ItemFactory.Deserialize(costume));
        Equipments = serialized[8].ToList(equipment => (Equipment)ItemFactory.Deserialize(equipment));
    }

    /// <summary>
    /// Needs a digest made by a constructor: in a default struct the item lists are null and Select
    /// throws.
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
        new List(Equipments.Select(equipment => equipment.Serialize())));
}
