namespace Velmora.Tools.Gallery;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class CollectionSamples
{
    public static IEnumerable<Page> All =>
    [
        Views.Of<Collection>("magic-album"), Views.Of<Collection>("magic-album-detail", Detail), Views.Of<Collection>("magic-album-narrow", width: 1024, height: 768),
        Views.Of<CollectionRegistrationPopup>("magic-album-register", behind: "place/nook"), Views.Of<CollectionResultScreen>("magic-album-result"),
    ];

    [Sample]
    private static void Fill(Collection album)
    {
        HeaderSamples.Over(album, AssetVisibleState.CurrencyOnly);
        album.itemTypeToggles[2].toggle.IsOn = true;
        album.itemTypeToggles[3].hasNotificationImage.Call();
        album.statToggles[2].hasNotificationImage.Call();
        (album.collectionEffect.activeCount.Text, album.collectionEffect.maxCount.Text) = ("12", "/ 44");
        album.collectionEffect.empty.SetActive(false);
        string[] values = ["+1,240", "+86", "+42", "+120", "+18", "+3%"];
        for (var i = 0; i < values.Length; i++)
        {
            album.collectionEffect.statViews[i].Value.Text = values[i];
            album.collectionEffect.statViews[i].Gain.Text = i is 0 or 1 ? "+2%" : string.Empty;
        }

        album.sortDropdown.Options = ["Strongest", "Newest", "Grade", "Level"];
        var state = 0;
        foreach (var row in SampleTables.All.Get<CollectionSheet>().OrderedList!.Skip(14).Take(6))
        {
            Fill(album.collectionScroll.cell(), row, state++);
        }
    }

    /// <summary>First what can be completed, then what has begun, at last what is full.</summary>
    private static void Fill(CollectionCell cell, CollectionSheet.Row row, int state)
    {
        var isFull = state > 3;
        for (var i = 0; i < cell.collectionItemViews.Count; i++)
        {
            cell.collectionItemViews[i].SceneObject.SetActive(i < row.Materials.Count);
            if (i < row.Materials.Count)
            {
                Show(cell.collectionItemViews[i].cell, row.Materials[i].ItemId, state == 0 || isFull || (i + state) % 3 == 0, isFull);
            }
        }

        var modifier = row.StatModifiers[0];
        foreach (var stat in (CollectionStat[])[cell.complete, cell.incomplete])
        {
            Tell(stat, string.Empty, string.Create(CultureInfo.InvariantCulture, $"{modifier.StatType} +{modifier.Value}"));
        }

        cell.complete.Transform.Parent!.SceneObject.SetActive(isFull);
        cell.incomplete.SceneObject.SetActive(!isFull);
        cell.activeButton.SceneObject.SetActive(!isFull);
        cell.activeButton.Interactable = state == 0;
        cell.activeButton.Text = state == 0 ? "Complete" : $"{state % 3 + 1} of {row.Materials.Count}";
    }

    private static void Detail(Collection album)
    {
        var info = album.collectionMaterialInfo;
        info.SceneObject.SetActive(true);
        info.itemNameText.Text = L10nManager.Localize("ITEM_NAME_10121000");
        info.itemView.Show(Goods.Items + "10121000", 2, level: 3);
        (info.gradeText.Text, info.subTypeText.Text, info.requiredAmount.Text, info.currentAmount.Text) = ("Rare", "Weapon", "Level +3", "You have +1");
        info.elementalImage.Sprite = Assets.Load<Sprite>("UI/Icons/ElementalType/icon_elemental_fire");
        info.elementalText.Text = "Fire";
        info.description.Text = "Forged in the meadow. It remembers every hand that held it.";
        info.skillRequired.SetActive(false);
        string[] places = ["Workshop", "Market", "Stage 64"];
        for (var i = 0; i < places.Length; i++)
        {
            info.acquisitionPlaceButtons[i].Text = places[i];
        }
    }

    [Sample]
    private static void Fill(CollectionRegistrationPopup popup)
    {
        Tell(popup.collectionStat, "Ember Bronze Arms", "HP +47");
        int[] kinds = [10121000, 10221000, 10321000, 10421000, 10521000];
        for (var i = 0; i < kinds.Length; i++)
        {
            Show(popup.collectionItemViews[i].cell, kinds[i], i < 2, i < 2);
            popup.collectionItemViews[i].selectArrowObject.SetActive(i == 2);
        }

        for (var i = 0; i < 5; i++)
        {
            popup.collectionInventory.cell().Show(Goods.Items + kinds[2], 2, level: i, marks: i == 0 ? CellMarks.Chosen : i == 4 ? CellMarks.Worn : CellMarks.None);
        }

        for (var i = 0; i < 9; i++)
        {
            popup.collectionInventory.cell();
        }
    }

    [Sample]
    private static void Fill(CollectionResultScreen screen)
    {
        (screen.collectionText.Text, screen.collectionCountText.Text, screen.collectionCountMaxText.Text) = ("Ember Bronze Arms", "13", "/ 44");
        screen.collectionEffectStats[0].text.Text = "HP +47";
        Hide(screen.collectionEffectStats[1].gameObject, screen.collectionEffectStats[2].gameObject);
    }

    private static void Show(ItemCell cell, int id, bool has, bool isDone)
    {
        cell.Show(Goods.Items + id, SampleTables.All.Items[id].Grade, marks: isDone ? CellMarks.Taken : CellMarks.None);
        cell.Icon.Colour = has ? Colour.White : new(0.45f, 0.4f, 0.55f, 0.75f);
    }

    private static void Tell(CollectionStat stat, string name, string gift)
    {
        stat.nameText.Text = name;
        for (var i = 0; i < stat.statTexts.Count; i++)
        {
            stat.statTexts[i].Text = i == 0 ? gift : string.Empty;
        }
    }
}
