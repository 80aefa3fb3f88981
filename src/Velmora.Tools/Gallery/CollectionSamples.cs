namespace Velmora.Tools.Gallery;

using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.UI.Model;

internal static class CollectionSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<Collection>("magic-album"),
        Drawn.Of<Collection>("magic-album-detail", album => Detail(album, ItemType.Equipment)),
        Drawn.Of<Collection>("magic-album-detail-costume", album => Detail(album, ItemType.Costume)),
        Drawn.Of<Collection>("magic-album-materials", album => album.ItemTypes.Choose(ItemType.Material)),
        Drawn.Of<Collection>("magic-album-narrow", width: 1024, height: 768),
        Drawn.Of<CollectionRegistrationPopup>("magic-album-register", behind: "place/nook"),
        Drawn.Of<CollectionRegistrationPopup>(
            "magic-album-register-heaps",
            popup => popup.ShowForFungibleMaterial(Row(ItemType.Material), _ => { }, ignoreShowAnimation: true), "place/nook"),
        Drawn.Of<CollectionRegistrationPopup>("magic-album-register-sheet", Read, "place/nook", width: 1024, height: 768),
        Drawn.Of<CollectionResultScreen>("magic-album-result", seconds: 3),
    ];

    private static CollectionSheet Rows => SampleTables.All.Get<CollectionSheet>();

    /// <summary>A hero who has finished a dozen rows, and could finish another two.</summary>
    private static void Tell()
    {
        SamplePlayer.Tell();
        CollectionState album = new();
        album.Ids.UnionWith(Rows.OrderedList!.Where(row => row.Id % 4 == 0).Select(row => row.Id));
        States.Instance.SetCollectionState(album);
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        var i = 0;
        foreach (var material in Rows.OrderedList!.SelectMany(row => row.Materials))
        {
            switch (SampleTables.All.Items[material.ItemId])
            {
                case MaterialItemSheet.Row row:
                    bag.AddItem(ItemFactory.CreateMaterial(row), material.Count / (1 + (i / 3 % 3)));
                    break;
                case EquipmentItemSheet.Row row when i % 7 != 2:
                    bag.AddItem(ItemFactory.CreateItemUsable(row, Guid.NewGuid(), 0, material.Level));
                    break;
            }

            i++;
        }
    }

    [Sample]
    private static void Fill(Collection album)
    {
        Tell();
        HeaderSamples.Over(album, AssetVisibleState.CurrencyOnly);
        album.ItemTypes.Choose(ItemType.Equipment);
    }

    private static void Detail(Collection album, ItemType type) => album.CollectionScroll.Context.OnClickMaterial.OnNext(
        CollectionModel.GenerateModels().First(row => row.ItemType == type && !row.Active).Materials[0]);

    private static CollectionModel Row(ItemType type)
    {
        Tell();
        return CollectionModel.GenerateModels().First(row => row.ItemType == type && row.CanActivate && row.IsIn(StatType.NONE));
    }

    [Sample]
    private static void Fill(CollectionRegistrationPopup popup) =>
        popup.ShowForNonFungibleMaterial(Row(ItemType.Equipment), _ => { }, ignoreShowAnimation: true);

    /// <summary>The sheet of the chosen piece leaves the button free.</summary>
    private static void Read(CollectionRegistrationPopup popup) =>
        popup.CollectionInventory.Context.OnClick.OnNext(popup.CollectionInventory.ItemsSource[0][0]);

    [Sample]
    private static void Fill(CollectionResultScreen screen) => screen.Show(Rows[15], (13, Rows.Count), (1, 1));
}
