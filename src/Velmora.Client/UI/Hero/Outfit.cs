namespace Velmora.UI;

using Velmora.Battle;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;

/// <summary>A hero in what he wears for one kind of fight.</summary>
internal sealed record Outfit(
    AvatarState Hero, IReadOnlyList<Equipment> Equipments, IReadOnlyList<Costume> Costumes, IReadOnlyList<RuneState> Runes,
    AllRuneState AllRunes, CollectionState? Album)
{
    public Costume? Title => Costumes.FirstOrDefault(costume => costume.ItemSubType == ItemSubType.Title);

    /// <summary>
    /// In an order that stays, so that two rings keep their places: the records of outfits and bags are ordered anew by every fight.
    /// </summary>
    public IEnumerable<Equipment> EquipmentsInPlace => Equipments.OrderBy(piece => piece.ItemId);

    private static TableSheets Tables => TableSheets.Instance;

    private CharacterSheet.Row Row => Tables.CharacterSheet.TryGetValue(Hero.CharacterId, out var row)
        ? row
        : throw new SheetRowNotFoundException(nameof(CharacterSheet), Hero.CharacterId);

    private int RuneLevelBonus => RuneHelper.CalculateRuneLevelBonus(AllRunes, Tables.RuneListSheet, Tables.RuneLevelBonusSheet);

    /// <summary>The outfit of the player's hero.</summary>
    public static Outfit Of(BattleType battleType)
    {
        var states = States.Instance;
        var (equipments, costumes) = states.GetEquippedItems(battleType);
        return new(
            states.CurrentAvatarState!, equipments, costumes, states.GetEquippedRuneStates(battleType), states.AllRuneState ?? new(),
            states.CollectionState);
    }

    public long GetPower() => CPHelper.TotalCP(
        Equipments, Costumes, [.. Tables.RuneOptionSheet.OptionsOf(Runes)], Hero.Level, Row, Tables.CostumeStatSheet,
        Album?.GetModifiers(Tables.CollectionSheet) ?? [], RuneLevelBonus);

    /// <param name="food">The food for the fight.</param>
    public CharacterStats GetStats(IEnumerable<Consumable>? food = null)
    {
        CharacterStats stats = new(Row, Hero.Level);
        stats.SetEquipments(Equipments, Tables.EquipmentItemSetEffectSheet);
        stats.SetConsumables(food);
        stats.SetCostumes(Costumes, Tables.CostumeStatSheet);
        foreach (var option in Tables.RuneOptionSheet.OptionsOf(Runes))
        {
            stats.AddRuneStat(option, RuneLevelBonus);
        }

        return stats.SetCollections(Album?.GetModifiers(Tables.CollectionSheet) ?? []);
    }
}
