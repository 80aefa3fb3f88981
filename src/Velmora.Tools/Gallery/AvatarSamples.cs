namespace Velmora.Tools.Gallery;

using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

/// <summary>A hero of some experience, armed for whatever comes.</summary>
internal static class AvatarSamples
{
    private static readonly (int Id, int Level)[] Worn =
        [(10151000, 7), (10230000, 4), (10342000, 2), (10650001, 1), (10454000, 3), (10562000, 5), (49900007, 0)];

    private static readonly int[]
        Carried =
        [
            10160000, 10251000, 10354000, 10553000, 10143000, 10144000, 10241000, 10444000, 10543000, 10132000, 10234000, 10331000,
            10432000, 10534000, 10124000, 10221000, 10320000, 10423000, 10521000, 10114000,
            40100059, 40100043, 40100042, 40100015, 40100014, 40100013, 40200002, 40300003, 40500002,
            250105, 250105, 250203, 250205, 250205, 250205, 250304, 250403, 250502, 250604, 250901, 250902, 250104, 250202,
        ],
        Runes = [10001, 10002, 10011, 10012, 20001, 30001];

    [Sample]
    private static void Fill(AvatarInformation hero)
    {
        Arm();
        hero.Initialize(isAvatarInfo: hero.SceneObject.GetInParents<AvatarInfoPopup>() is not null);
        hero.UpdateInventory(BattleType.Adventure);
    }

    private static void Arm()
    {
        SamplePlayer.Tell(level: 600);
        var states = States.Instance;
        var config = new GameConfigState();
        config.Set(SampleTables.All.Get<GameConfigSheet>());
        states.SetGameConfigState(config);
        var hero = states.CurrentAvatarState!;
        var slots = states.CurrentItemSlotStates[BattleType.Adventure];
        var runes = new AllRuneState();
        slots.Equipments.Clear();
        slots.Costumes.Clear();
        foreach (var (id, level) in Worn.Concat(Carried.Select(id => (id, 0))))
        {
            var item = ItemFactory.CreateItem(
                (ItemSheet.Row)SampleTables.All.Items[id], new Libzarn.Action.Random(hero.Inventory.Items.Count));
            hero.Inventory.AddItem(item);
            if (item is Equipment equipment && level > 0)
            {
                equipment.Level = level;
                slots.Equipments.Add(equipment.ItemId);
            }
            else if (item is Costume { ItemSubType: ItemSubType.Title } title)
            {
                slots.Costumes.Add(title.ItemId);
            }
        }

        var places = states.CurrentRuneSlotStates[BattleType.Adventure].GetRuneSlot();
        for (var i = 0; i < Runes.Length; i++)
        {
            runes.AddRuneState(Runes[i], 30 - (i * 4));
        }

        states.SetAllRuneState(runes);
        places[0].Equip(Runes[0]);
        ReactiveAvatarState.UpdateInventory(hero.Inventory);
    }
}
