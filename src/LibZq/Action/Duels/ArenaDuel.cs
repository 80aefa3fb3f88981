/*
 * Supplies the steps of an arena fight that do not depend on tickets or scores: checking the
 * fighter's gear, gathering the opponent, and running the simulation. CheckArenaLoadout turns item
 * ids into validated equipment and costumes, GetArenaOpponent builds a digest from stored state,
 * and Fight plays two digests against each other. None of them writes to the world.
 */
namespace Velmora.Action;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Arena;
using Velmora.Extensions;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>One fight of the arena. The opponent comes as it last went into the arena itself.</summary>
internal static class ArenaDuel
{
    /// <summary>Fighters of the arena last longer than others.</summary>
    public const int HpIncreasingModifier = 5;

    /// <summary>
    /// Takes equipment before costumes but passes costumes first to the validation. Both are lists
    /// of Guid, so the compiler would not notice a swap.
    /// </summary>
    public static (List<Equipment> Equipments, List<Costume> Costumes) CheckArenaLoadout(
        this AvatarState avatar,
        List<Guid> equipments,
        List<Guid> costumes,
        Sheets sheets,
        long blockIndex,
        string addressesHex,
        GameConfigState config) => avatar.ValidEquipmentAndCostumeV2(
            costumes,
            equipments,
            sheets.GetSheet<ItemRequirementSheet>(),
            sheets.GetSheet<EquipmentItemRecipeSheet>(),
            sheets.GetSheet<EquipmentItemSubRecipeSheetV2>(),
            sheets.GetSheet<EquipmentItemOptionSheet>(),
            blockIndex,
            addressesHex,
            config);

    /// <summary>
    /// Reads the slots and runes stored for the arena, so the opponent need not sign or send
    /// anything. A missing set of rune slots is replaced by an empty one, and the flag from
    /// GetRuneState is dropped because nothing is saved here.
    /// </summary>
    public static ArenaPlayerDigest GetArenaOpponent(this IWorldState world, Address enemyAddress)
    {
        var items = world.GetItemSlots(enemyAddress, BattleType.Arena);
        return new(
            world.GetEnemyAvatarState(enemyAddress),
            items.Equipments,
            items.Costumes,
            world.GetRuneState(enemyAddress, out _),
            world.GetRuneSlots(enemyAddress, BattleType.Arena) ?? new(BattleType.Arena));
    }

    /// <summary>
    /// Makes a new simulator for each call but draws from the caller's random source, so repeated
    /// fights between the same two digests can end differently.
    /// </summary>
    public static ArenaLog Fight(
        IRandom random,
        (ArenaPlayerDigest Digest, List<Model.Stat.StatModifier> Modifiers) me,
        (ArenaPlayerDigest Digest, List<Model.Stat.StatModifier> Modifiers) enemy,
        Sheets sheets,
        GameConfigState config) => new ArenaSimulator(random, HpIncreasingModifier, config.ShatterStrikeMaxDamage).Simulate(
            me.Digest,
            enemy.Digest,
            sheets.GetArenaSimulatorSheets(),
            me.Modifiers,
            enemy.Modifiers,
            sheets.GetSheet<BuffLimitSheet>(),
            sheets.GetSheet<BuffLinkSheet>(),
            setExtraValueBuffBeforeGetBuffs: true);
}
