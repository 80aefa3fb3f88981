namespace Velmora.State;

using System.Globalization;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.State;

/// <summary>What was put on since the last fight. The chain hears of it with the next one, and the player may rest before.</summary>
internal static class Wardrobe
{
    private const string Clothes = "WORN", Runes = "WORN_RUNES";

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public static void Keep(Address hero, BattleType battleType)
    {
        var (worn, runes) = (States.Instance.CurrentItemSlotStates[battleType], States.Instance.CurrentRuneSlotStates[battleType]);
        Preferences.Set(KeyOf(Clothes, hero, battleType), string.Join(' ', worn.Costumes.Concat(worn.Equipments)));
        Preferences.Set(KeyOf(Runes, hero, battleType), string.Join(' ', runes.GetRuneSlot().Select(slot => slot.RuneId ?? 0)));
    }

    public static void Forget(Address hero, BattleType battleType)
    {
        Preferences.Delete(KeyOf(Clothes, hero, battleType));
        Preferences.Delete(KeyOf(Runes, hero, battleType));
    }

    /// <summary>As far as he still has it.</summary>
    public static ItemSlotState PutOn(AvatarState hero, ItemSlotState worn)
    {
        if (Read(KeyOf(Clothes, hero.address, worn.BattleType)) is { } kept)
        {
            Guid[] ids = [.. kept.Select(Guid.Parse)];
            worn.UpdateCostumes([.. ids.Intersect(hero.inventory.Costumes.Select(costume => costume.ItemId))]);
            worn.UpdateEquipment([.. ids.Intersect(hero.inventory.Equipments.Select(equipment => equipment.ItemId))]);
        }

        return worn;
    }

    /// <summary>A place that is locked stays empty.</summary>
    public static void PutOn(AvatarState hero, RuneSlotState worn)
    {
        foreach (var (slot, id) in worn.GetRuneSlot().Zip((Read(KeyOf(Runes, hero.address, worn.BattleType)) ?? []).Select(id => int.Parse(id, CultureInfo.InvariantCulture))))
        {
            slot.Unequip();
            if (id > 0 && !slot.IsLock)
            {
                slot.Equip(id);
            }
        }
    }

    private static string[]? Read(string key) => Preferences.Has(key) ? Preferences.GetText(key).Split(' ', StringSplitOptions.RemoveEmptyEntries) : null;

    private static string KeyOf(string kind, Address hero, BattleType battleType) => $"{kind}_{hero}_{battleType}";
}
