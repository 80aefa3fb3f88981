namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;
using Velmora.Model.Item;
using Velmora.TableData;

/// <summary>Faces in a round, and whole figures, for lists and windows.</summary>
internal static class PortraitPictures
{
    private const float Size = 100, Large = 320;

    /// <summary>Under the number of a creature: its face, and all of it.</summary>
    public static void Add(string id, Func<Figure> figure)
    {
        Pictures.Add($"UI/Icons/Character/{id}", Size, Size, c => Face(c, figure()));
        Pictures.Add($"UI/Icons/BigCharacter/{id}", Large, Large, c => Whole(c, figure()));
    }

    /// <summary>
    /// Those who speak in stories, by their numbers: Ask and Embla, who look after the village, and two who were here before it.
    /// </summary>
    public static void AddFolk()
    {
        (int Number, Func<Figure> Figure)[] folk =
        [
            (1, () => FigureCatalogue.Hero(40100003)), (2, () => FigureCatalogue.Hero(40100004)),
            (11, () => WolfOfFire.Draw("210001", 0)), (12, () => HeronOfStorms.Draw("210002", 0)),
        ];
        foreach (var (number, figure) in folk)
        {
            Pictures.Add($"Images/npc/NPC_{number}", new(Large, Large, c => Whole(c, figure())) { Bleed = 100 });
        }
    }

    /// <summary>The hero in every armour and costume of the tables.</summary>
    public static void Add(IEnumerable<ItemSheet.Row> items)
    {
        foreach (var row in items.Where(row => row.ItemSubType is ItemSubType.Armor or ItemSubType.FullCostume))
        {
            var hat = row.ItemSubType == ItemSubType.FullCostume ? 36 : 0;
            Pictures.Add($"UI/Icons/Profile/{row.Id}", Size, Size, c => Face(c, FigureCatalogue.Hero(row.Id), hat));
        }
    }

    /// <summary>The face of one hero, as it was chosen. It is told when it is first asked for: there are too many to tell all.</summary>
    public static string Of(HeroLook look)
    {
        var name = $"UI/Icons/Profile/{look.Armour}/{look.Face}";
        if (Pictures.Find(name) is null)
        {
            Pictures.Add(name, Size, Size, c => Face(c, FigureCatalogue.Hero(look)));
        }

        return name;
    }

    /// <summary>Paints a whole figure into the box of an icon.</summary>
    public static void Doll(SKCanvas c, Figure figure)
    {
        var all = figure.Layers.Where(layer => !layer.IsLight && layer.Name != "swing").Select(layer => layer.Area).Aggregate(SKRect.Union);
        c.At(50, 50, 100 / MathF.Max(all.Width, all.Height), () =>
        {
            c.Translate(-all.MidX, -all.MidY);
            figure.Paint(c);
        });
    }

    /// <param name="c">A box of 100.</param>
    /// <param name="figure">Whose face it is.</param>
    /// <param name="hat">How much must be seen of what is on it.</param>
    private static void Face(SKCanvas c, Figure figure, float hat = 0)
    {
        var all = figure.Bounds;
        var eyes = figure.Layers.FirstOrDefault(layer => layer.Name is "eyes" or "face")?.Reach ?? all;
        // Great beasts have faces wider than any hero is tall.
        var reach = MathF.Max(eyes.Width * .62f, Math.Clamp(MathF.Min(all.Width, all.Height) * .48f, 50, 104)) + (hat * .7f);
        var round = Shape.Circle(Size / 2, Size / 2, 46);
        c.Inside(round, () =>
        {
            c.Wash(0, Size, Hue.Heather, Hue.Dusk);
            c.Glow(34, 28, 60, Hue.Amber, .4f);
            c.At(Size / 2, Size * .54f, 46 / reach, () =>
            {
                c.Translate(-eyes.MidX, hat - eyes.MidY);
                figure.Paint(c);
            });
        });
        c.Stroke(round, Hue.Line, 4);
    }

    private static void Whole(SKCanvas c, Figure figure)
    {
        var all = figure.Bounds;
        var scale = MathF.Min(1.4f, (Large - 24) / MathF.Max(all.Width, all.Height));
        c.Shadow(Large / 2, Large - 14, all.Width * scale * .36f, 8);
        c.At(Large / 2, Large - 14, scale, () =>
        {
            c.Translate(-all.MidX, 0);
            figure.Paint(c);
        });
    }
}
