namespace Velmora.State;

using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Model.EnumType;
using Velmora.Model.State;

/// <summary>What was put on since the last fight. The chain hears of it with the next one, and the player may rest before.</summary>
internal static class Wardrobe
{
    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public static void Keep(Address hero, ItemSlotState worn) => Preferences.Set(KeyOf(hero, worn.BattleType), string.Join(' ', worn.Costumes.Concat(worn.Equipments)));

    public static void Forget(Address hero, BattleType battleType) => Preferences.Delete(KeyOf(hero, battleType));

    /// <summary>As far as he still has it.</summary>
    public static ItemSlotState PutOn(AvatarState hero, ItemSlotState worn)
    {
        var key = KeyOf(hero.address, worn.BattleType);
        if (Preferences.Has(key))
        {
            Guid[] kept = [.. Preferences.GetText(key).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Guid.Parse)];
            worn.UpdateCostumes([.. kept.Intersect(hero.inventory.Costumes.Select(costume => costume.ItemId))]);
            worn.UpdateEquipment([.. kept.Intersect(hero.inventory.Equipments.Select(equipment => equipment.ItemId))]);
        }

        return worn;
    }

    private static string KeyOf(Address hero, BattleType battleType) => $"WORN_{hero}_{battleType}";
}
