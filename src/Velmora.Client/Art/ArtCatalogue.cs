namespace Velmora.Art;

/// <summary>Everything drawn, by name. It is told once, before the first picture is asked for.</summary>
public static class ArtCatalogue
{
    private static readonly Lazy<bool> Told = new(() =>
    {
        InterfacePictures.Add();
        IconPictures.Add();
        FigureCatalogue.Add();
        Grounds.Add();
        PlacePictures.Add();
        EffectCatalogue.Add();
        return true;
    });

    public static void Tell() => _ = Told.Value;
}
