namespace Velmora.Art;

using SkiaSharp;
using Velmora.Engine;

/// <summary>What the screens of the adventure are made of besides the lands themselves.</summary>
internal static class AdventurePictures
{
    private const int Worlds = 9;

    public static void Add()
    {
        Pictures.Add("place/map", Picture.Recipe(GreatTree.Map));
        Pictures.Add("place/map/hard", Picture.Recipe(c =>
        {
            GreatTree.Map(c);
            c.DrawColor(new(0xffe07078), SKBlendMode.Multiply);
        }) with { Until = "place/map" });
        Pictures.Add("map/mist", new(Picture.Width, Picture.Height, LandMap.Mist) { MaxScale = .25f });
        for (var world = 1; world <= Worlds; world++)
        {
            var own = world;
            Pictures.Add($"map/sky/{own}", new(Picture.Width, Picture.Height, c => LandMap.Evening(c, own)) { MaxScale = 1 });
            Pictures.Add(
                $"map/land/{own}",
                new(220, 330, c => HangingLand.Draw(c, PlacePictures.Hanging[own - 1], 110, 130, 190, PlacePictures.Light, 0, true))
                {
                    Bleed = 60, // for the glow above a mountain of fire
                });
        }

        Pictures.Add("place/heights", Picture.Recipe(Tower.Heights));
        Pictures.Add("tower/floor", new(372, 192, c => Tower.Storey(c, isLit: true)) { Bleed = 30 });
        Pictures.Add("tower/floor/asleep", new(372, 192, c => Tower.Storey(c, isLit: false)) { Bleed = 30 });
        Pictures.Add("tower/door/open", new(100, 130, c => Tower.Door(c, isOpen: true)) { Bleed = 30 });
        Pictures.Add("tower/door/closed", new(100, 130, c => Tower.Door(c, isOpen: false)) { Bleed = 10 });
        Pictures.Add("figure/pup", new(260, 260, c => c.At(130, 246, 1.15f, () => Villagers.Pup(c))) { Bleed = 140 });
        Pictures.Add("icon/growth", new(100, 100, c => c.At(50, 50, .86f, () => Growth(c))) { Bleed = 8 });
    }

    /// <summary>Experience: a sprout that reaches for the light.</summary>
    private static void Growth(SKCanvas c)
    {
        c.Cord(Shape.Line("0,46 2,20 0,-12"), Tone.Leaf.Base, 8, 17);
        c.Body(Foliage.LeafPath(0, 14, 48, -164), Tone.Leaf, 7, 5);
        c.Body(Foliage.LeafPath(0, 14, 48, -16), Tone.Leaf, 7, 5);
        c.Body(Shape.Star(0, -24, 27, 13, 5), Tone.Sap, 6, 5);
    }
}
