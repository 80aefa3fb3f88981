namespace Velmora.Tools.Gallery;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

/// <summary>Whose screens they are.</summary>
internal static class SamplePlayer
{
    private static readonly (int Item, int Count)[] Bag =
        [(400000, 310), (500000, 5), (600201, 240), (600202, 240), (600203, 240), (600206, 240), (800201, 240)];

    /// <summary>From here on all screens show this hero and his purse.</summary>
    public static void Tell(string name = "Rowan", int level = 124, int clearedStage = 211, int gold = 12480, int crystal = 3560)
    {
        var tables = SampleTables.All;
        var key = PrivateKey.FromString(new string('7', 64));
        var lesson = tables.Get<CharacterLevelSheet>()[level];
        AvatarState hero = new(
            Addresses.GetAvatarAddress(key.Address, 0),
            key.Address,
            0,
            new QuestList(
                new QuestSheet(), tables.Get<QuestRewardSheet>(), tables.Get<QuestItemRewardSheet>(),
                tables.Get<EquipmentItemRecipeSheet>()),
            new(0, tables.Get<WorldSheet>(), clearedStage),
            default,
            name)
        {
            Level = level, Exp = lesson.Exp + (lesson.ExpNeed * 2 / 3),
        };
        foreach (var (item, count) in Bag)
        {
            hero.Inventory.AddItem(ItemFactory.CreateMaterial(tables.Get<MaterialItemSheet>()[item]), count);
        }

        GameConfigState config = new();
        config.Set(tables.Get<GameConfigSheet>());
        var states = States.Instance;
        states.SetGameConfigState(config);
        states.UpdateCurrentAvatarState(hero);
        EngineHost.Current.Services.Preferences.Set(DialogPopup.GetPlayerPrefsKey(hero.Address, 1), 1); // he has been greeted
        states.SetGoldBalanceState(new(key.Address, Currency.Legacy("QMZ", 2, null) * gold));
        states.SetCrystalBalance(Currencies.Crystal * crystal);
        states.UpdateActionPoint(86);
    }
}
