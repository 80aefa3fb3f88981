namespace Velmora.State;

using System.Collections.Concurrent;
using System.Globalization;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Files;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>
/// Keeps a changed outfit on this machine until the next fight, with which the chain hears of it.
/// Where the chain's outfit has changed meanwhile, that one counts.
/// </summary>
internal static class KeptOutfit
{
    private const string Clothes = "WORN", Runes = "WORN_RUNES", Aside = "WORN_ASIDE", AsideRunes = "WORN_ASIDE_RUNES", Lent = "WORN_LENT";

    /// <summary>What the chain has said last, by the key under which the player's own choice is kept.</summary>
    private static readonly RunLocal<ConcurrentDictionary<string, string>> Told = new(() => new());

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    public static void Keep(Address hero, BattleType battleType)
    {
        var worn = States.Instance.CurrentItemSlotStates[battleType];
        var runes = States.Instance.CurrentRuneSlotStates[battleType];
        Keep(KeyOf(Clothes, hero, battleType), TextOf(worn));
        Keep(KeyOf(Runes, hero, battleType), TextOf(runes));
    }

    /// <summary>Forgets the kept outfit after the hero has fought in it.</summary>
    public static void Forget(Address hero, ItemSlotState worn)
    {
        Forget(KeyOf(Clothes, hero, worn.BattleType), TextOf(worn));
        KeepLent(hero, worn.BattleType, FindLent(hero, worn.BattleType).Except(worn.Equipments));
    }

    /// <inheritdoc cref="Forget(Address, ItemSlotState)"/>
    public static void Forget(Address hero, RuneSlotState worn) => Forget(KeyOf(Runes, hero, worn.BattleType), TextOf(worn));

    /// <summary>Puts on what the hero still has of the kept outfit. Places of things that are gone stay empty, as they were left.</summary>
    public static ItemSlotState PutOn(AvatarState hero, ItemSlotState worn)
    {
        if (Read(KeyOf(Clothes, hero.Address, worn.BattleType), TextOf(worn)) is { } kept)
        {
            Guid[] ids = [.. ParseThings(kept)];
            var things = hero.Inventory.Items.Where(entry => !entry.Locked).Select(entry => entry.ItemBase).ToArray();
            worn.UpdateCostumes([.. ids.Intersect(things.OfType<Costume>().Select(costume => costume.ItemId))]);
            worn.UpdateEquipment([.. ids.Intersect(things.OfType<Equipment>().Select(equipment => equipment.ItemId))]);
        }

        return worn;
    }

    /// <summary>Puts the kept runes on.</summary>
    public static void PutOn(AvatarState hero, RuneSlotState worn) =>
        Fill(worn, ParseRunes(Read(KeyOf(Runes, hero.Address, worn.BattleType), TextOf(worn)) ?? []));

    /// <summary>Puts a rune into each slot in turn, or none where there is a 0; locked slots stay empty.</summary>
    public static void Fill(RuneSlotState worn, IEnumerable<int> runes)
    {
        foreach (var (slot, id) in worn.GetRuneSlot().Zip(runes))
        {
            slot.Unequip();
            if (id > 0 && !slot.IsLock)
            {
                slot.Equip(id);
            }
        }
    }

    /// <summary>
    /// Remembers the pieces that have left an outfit for the forge. Those that are back stay remembered until the chain has heard of it: a
    /// fight that was under way meanwhile writes the outfit without them.
    /// </summary>
    public static void KeepLent(Address hero, BattleType battleType, IEnumerable<Guid> lent)
    {
        var key = KeyOf(Lent, hero, battleType);
        var text = string.Join(' ', lent);
        if (text != Preferences.GetText(key))
        {
            Preferences.Set(key, text);
        }
    }

    public static IEnumerable<Guid> FindLent(Address hero, BattleType battleType) =>
        ParseThings(Preferences.GetText(KeyOf(Lent, hero, battleType)).Split(' '));

    public static IEnumerable<Guid> FindLent(AvatarState hero, BattleType battleType, ItemSubType kind) =>
        FindLent(hero.Address, battleType)
            .Intersect(hero.Inventory.Equipments.Where(piece => piece.ItemSubType == kind).Select(piece => piece.ItemId));

    /// <summary>The player has chosen what he wears of this kind: nothing that the forge had takes its place any more.</summary>
    public static void ForgetLent(AvatarState hero, BattleType battleType, ItemSubType kind) =>
        KeepLent(hero.Address, battleType, FindLent(hero.Address, battleType).Except(FindLent(hero, battleType, kind)));

    /// <summary>The pieces of an outfit that the forge had, and that can be worn again.</summary>
    public static IEnumerable<Equipment> FindReturned(AvatarState hero, BattleType battleType)
    {
        var lent = FindLent(hero.Address, battleType).ToArray();
        if (lent.Length == 0)
        {
            return []; // asked with each block, and the bag may be large
        }

        var now = Game.Instance.Agent.BlockIndex;
        return hero.Inventory.Items.Where(entry => !entry.Locked).Select(entry => entry.ItemBase).OfType<Equipment>()
            .Where(piece => lent.Contains(piece.ItemId) && piece.RequiredBlockIndex <= now && piece.IsInTables());
    }

    /// <summary>Remembers what the rule of a floor has taken off in the tower.</summary>
    /// <param name="hero">The hero who wore it.</param>
    /// <param name="things">All that he wore of the forbidden kinds.</param>
    /// <param name="runes">One for each slot, and 0 where none was taken.</param>
    public static void PutAside(Address hero, IEnumerable<Guid> things, IEnumerable<int> runes)
    {
        Preferences.Set(KeyOf(Aside, hero, BattleType.InfiniteTower), string.Join(' ', things));
        Preferences.Set(KeyOf(AsideRunes, hero, BattleType.InfiniteTower), string.Join(' ', runes));
    }

    /// <summary>What was put aside, is still in the hero's bag and can be worn.</summary>
    public static IEnumerable<ItemBase> FindPutAside(AvatarState hero)
    {
        var things = Preferences.GetText(KeyOf(Aside, hero.Address, BattleType.InfiniteTower)).Split(' ');
        return hero.Inventory.Items.Where(entry => !entry.Locked).Select(entry => entry.ItemBase)
            .Where(item => item is INonFungibleItem { NonFungibleId: var id } && things.Contains($"{id}") && item.IsInTables());
    }

    /// <summary>The runes that were put aside, as they were given.</summary>
    public static IEnumerable<int> FindRunesPutAside(Address hero) => ParseRunes(
        Preferences.GetText(KeyOf(AsideRunes, hero, BattleType.InfiniteTower)).Split(' ', StringSplitOptions.RemoveEmptyEntries));

    private static string TextOf(ItemSlotState worn) => string.Join(' ', worn.Costumes.Concat(worn.Equipments));

    private static string TextOf(RuneSlotState worn) => string.Join(' ', worn.GetRuneSlot().Select(slot => slot.RuneId ?? 0));

    private static IEnumerable<Guid> ParseThings(string[] ids) =>
        ids.Select(id => Stored.Read(id, Guid.Parse)).Where(id => id != Guid.Empty);

    /// <summary>One for each slot: where it is damaged, the slot stays empty.</summary>
    private static IEnumerable<int> ParseRunes(string[] ids) =>
        ids.Select(id => Stored.Read(id, text => int.Parse(text, CultureInfo.InvariantCulture)));

    private static void Keep(string key, string worn) => Preferences.Set(key, $"{Told.Value.GetValueOrDefault(key)}|{worn}");

    private static void Forget(string key, string told)
    {
        Told.Value[key] = told;
        Preferences.Delete(key);
    }

    private static string[]? Read(string key, string told)
    {
        Told.Value[key] = told;
        return Preferences.Has(key) && Preferences.GetText(key).Split('|') is [.. var before, var worn] && before.All(said => said == told)
            ? worn.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            : null;
    }

    private static string KeyOf(string kind, Address hero, BattleType battleType) => $"{kind}_{hero}_{battleType}";
}
