namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class AvatarSamples
{
    private static readonly (int Id, int Level)[]
        Worn = [(10151000, 7), (10230000, 4), (10342000, 2), (10650001, 1), (10454000, 3), (10562000, 5), (0, 0), (-1, 0)],
        Dressed = [(0, 0), (40200002, 0), (49900007, 0), (40300003, 0), (0, 0), (40500002, 0)],
        Eaten = [(250105, 0), (250203, 0), (0, 0), (-1, 0), (-1, 0)];

    private static readonly int[]
        Arms =
        [
            10151000, 10230000, 10342000, 10650001, 10454000, 10562000, 10160000, 10251000, 10354000, 10553000, 10143000, 10144000, 10241000, 10444000, 10543000, 10132000, 10234000, 10331000, 10432000, 10534000,
            10124000, 10221000, 10320000, 10423000, 10521000, 10114000,
        ],
        Costumes = [40200002, 49900007, 40300003, 40500002, 40100059, 40100043, 40100042, 40100015, 40100014, 40100013, 40100012, 40100011, 40100010, 40100009, 40200003, 40200005, 40300002, 40400003, 40500005, 49900003],
        Food = [250105, 250203, 250205, 250304, 250403, 250502, 250604, 250901, 250902, 250104, 250202, 250303, 250402, 250601, 250102, 250201],
        Runes = [10001, 10002, 10011, 10012, 20001, 30001, 40001, 40002, 40003, 40004, 40005, 40006, 40007, 40008];

    [Sample]
    private static void Fill(AvatarInformation hero)
    {
        PlacePages.Hero(new Box(hero.stand.SceneObject));
        hero.cp.Text = "48,210";
        string[] numbers = ["8,420", "1,206", "584", "23%", "310", "146"];
        for (var i = 0; i < numbers.Length; i++)
        {
            hero.stats.statViews[i].Value.Text = numbers[i];
        }

        Wear(hero.equipmentSlots, Worn);
        Wear(hero.costumeSlots, Dressed);
        Wear(hero.consumeSlots, Eaten);
        SampleBag.Fill(hero.inventory);
        Carry(hero, Arms.Select(id => Goods.Some(id)), [.. Worn.Take(6).Select(item => item.Level)]);
        CellsOf(hero)[6].Show(Goods.Some(Arms[6]), 2, CellMarks.New);
        CellsOf(hero)[7].Show(Goods.Some(Arms[7]), 3, CellMarks.Chosen);
        hero.inventory.consumableButton.Notification.Call();
        new Box(hero.titleSocket.SceneObject).Add("Flag", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/flag/wine"), TakesHits = false }).Label(At.Fill(12, 0, 12, 1), Look.Flag.At(14), "Root Walker");
        Show(hero, hero.equipmentSlots);
    }

    public static void ShowCostumes(AvatarInformation hero)
    {
        Show(hero, hero.costumeSlots);
        hero.inventory.costumeButton.Tab.IsOn = true;
        Carry(hero, Costumes.Select(id => Goods.Some(id)), [0, 0, 0, 0]);
    }

    public static void ShowFood(AvatarInformation hero)
    {
        Show(hero, hero.consumeSlots);
        hero.inventory.consumableButton.Tab.IsOn = true;
        Carry(hero, Food.Select((id, i) => Goods.Some(id, 1 + (i * 7 % 12))), [0, 0]);
    }

    /// <summary>Runes are worn, one more can be had, and some are still shut.</summary>
    public static void ShowRunes(AvatarInformation hero)
    {
        Show(hero, hero.runeSlots);
        hero.inventory.runeButton.Tab.IsOn = true;
        int[] levels = [12, 13, 16];
        Carry(hero, Runes.Select(Goods.Rune), levels);
        for (var i = 0; i < hero.runeSlots.slots.Count; i++)
        {
            var (slot, rune, isOpen) = (hero.runeSlots.slots[i], i switch { < 2 => i, 4 => 2, _ => -1 }, i % 4 < 3);
            slot.cell.Show(Goods.Rune(Runes[Math.Max(0, rune)]), rune < 0 ? 0 : levels[rune], rune < 0 ? CellMarks.Wanted : CellMarks.None);
            slot.lockObject.SceneObject.SetActive(!isOpen);
            slot.lockPriceObject.SetActive(!isOpen);
            slot.lockPrice.Text = "500";
            slot.loadingObject.SetActive(false);
        }
    }

    private static ItemCell[] CellsOf(AvatarInformation hero) => [.. hero.inventory.scroll.SceneObject.GetAllInChildren<ItemCell>(inactive: true)];

    /// <summary>The first things are worn, and so good.</summary>
    private static void Carry(AvatarInformation hero, IEnumerable<Reward> things, int[] levels)
    {
        var (cells, all) = (CellsOf(hero), things.ToArray());
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].Clear();
            if (i < all.Length)
            {
                cells[i].Show(all[i], i < levels.Length ? levels[i] : 0, i < levels.Length ? CellMarks.Worn : CellMarks.None);
            }
        }
    }

    private static void Show(AvatarInformation hero, Component group)
    {
        foreach (var other in (Component[])[hero.equipmentSlots, hero.costumeSlots, hero.consumeSlots, hero.runeSlots])
        {
            other.SceneObject.SetActive(other == group);
        }
    }

    /// <param name="slots">The places around the hero.</param>
    /// <param name="worn">What and how good; 0 for an empty place, -1 for one that is shut.</param>
    private static void Wear(EquipmentSlots slots, (int Id, int Level)[] worn)
    {
        for (var i = 0; i < worn.Length; i++)
        {
            var (slot, (id, level)) = (slots.slots[i], worn[i]);
            slot.lockImage.Opens = "Lv. 150";
            slot.lockImage.SceneObject.SetActive(id < 0);
            if (id > 0)
            {
                slot.cell.Show(Goods.Some(id), level);
            }
            else
            {
                slot.cell.Show(slot.defaultImage, 1, marks: CellMarks.Wanted);
            }
        }
    }
}
