namespace Velmora.Lookup;

using Velmora.Battle;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>How strong the chosen hero is, in the one number that the rules have for it.</summary>
public static class CombatPower
{
    public static long TotalCP(this States states, BattleType battleType) =>
        states.TotalCP(battleType, states.AllRuneState, states.CollectionState);

    /// <summary>The power before and after a row of the album was filled.</summary>
    public static (long Before, long After) GetCpChanged(this States states, CollectionState? previous, CollectionState? current) =>
        (states.TotalCP(BattleType.Adventure, states.AllRuneState, previous), states.TotalCP(
            BattleType.Adventure, states.AllRuneState, current));

    /// <summary>The power before and after a rune was raised.</summary>
    public static (long Before, long After) GetCpChanged(this States states, AllRuneState previous, AllRuneState current) =>
        (states.TotalCP(BattleType.Adventure, previous, states.CollectionState), states.TotalCP(
            BattleType.Adventure, current, states.CollectionState));

    /// <summary>The power of a rune; 0 for a level that the table does not know.</summary>
    public static long GetRuneCp(this RuneState rune) =>
        TableSheets.Instance.RuneOptionSheet.TryGetOptionInfo(rune.RuneId, rune.Level, out var option) ? option.Cp : 0;

    /// <summary>The power of a hero in a battle, without runes and album.</summary>
    public static long GetCP(this Player player, CostumeStatSheet costumeStatSheet) => CPHelper.DecimalToLong(
        CPHelper.GetStatsCP(player.Stats.BaseStats, player.Level)
        + player.Equipments.Sum(equipment => (decimal)CPHelper.GetCP(equipment))
        + player.Costumes.Sum(costume => (decimal)CPHelper.GetCP(costume, costumeStatSheet)));

    private static long TotalCP(this States states, BattleType battleType, AllRuneState? runes, CollectionState? collection)
    {
        var tables = TableSheets.Instance;
        var avatar = states.CurrentAvatarState!;
        var (equipments, costumes) = states.GetEquippedItems(battleType);
        runes ??= new();
        return CPHelper.TotalCP(
            equipments,
            costumes,
            [.. tables.RuneOptionSheet.OptionsOf(states.GetEquippedRuneStates(runes, battleType))],
            avatar.Level,
            tables.CharacterSheet.TryGetValue(avatar.CharacterId, out var row)
                ? row
                : throw new SheetRowNotFoundException(nameof(CharacterSheet), avatar.CharacterId),
            tables.CostumeStatSheet,
            collection?.GetModifiers(tables.CollectionSheet) ?? [],
            RuneHelper.CalculateRuneLevelBonus(runes, tables.RuneListSheet, tables.RuneLevelBonusSheet));
    }
}
