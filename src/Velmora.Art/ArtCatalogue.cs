namespace Velmora.Art;

using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;

/// <summary>Everything drawn, by name. It is told once, before the first picture is asked for.</summary>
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

    /// <summary>What has a picture because the tables hold it: told as soon as they are read, and again when they change.</summary>
    public static void Tell(ItemSheet items, RuneSheet runes, PetSheet pets, CustomEquipmentCraftIconSheet ownPieces)
    {
        ItemPictures.Add(items.Values);
        int[] own = [.. ownPieces.Values.Select(row => row.IconId)];
        ItemPictures.AddOwnPieces(own);
        ItemPictures.AddRunes(runes.Values);
        ItemPictures.AddPets(pets.Values);
        FigureCatalogue.AddGear(items.Values);
        FigureCatalogue.AddOwnBlades(own);
        Portraits.Add(items.Values);
    }
}
