namespace Velmora.Art;

using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>Registers all pictures, figures, effects and sounds by name; once, before the first one is asked for.</summary>
public static class ArtCatalogue
{
    private static readonly Lazy<bool> Told = new(() =>
    {
        InterfacePictures.Add();
        IconPictures.Add();
        FigureCatalogue.Add();
        Busts.Add();
        Grounds.Add();
        PlacePictures.Add();
        MagicPictures.Add();
        TownPictures.Add();
        AdventurePictures.Add();
        ContestPictures.Add();
        Workrooms.Add();
        WorkshopIcons.Add();
        EffectCatalogue.Add();
        SoundCatalogue.Add();
        return true;
    });

    public static void Tell() => _ = Told.Value;

    /// <summary>
    /// Registers the pictures of everything that the tables hold. Called when the tables are read, and again when they change.
    /// </summary>
    public static void Tell(ItemSheet items, RuneSheet runes, PetSheet pets, CustomEquipmentCraftIconSheet ownPieces)
    {
        ItemPictures.Add(items.Values);
        int[] own = [.. ownPieces.Values.Select(row => row.IconId)];
        ItemPictures.AddOwnPieces(own);
        ItemPictures.AddRunes(runes.Values);
        ItemPictures.AddPets(pets.Values);
        FigureCatalogue.AddGear(items.Values);
        FigureCatalogue.AddOwnBlades(own);
        PortraitPictures.Add(items.Values);
    }
}
