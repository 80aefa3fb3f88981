namespace Velmora.Art;

using SkiaSharp;
using Velmora.Engine;

/// <summary>Hands a figure to the engine: its pictures by name, its bones, slots and movements.</summary>
internal static class Cutout
{
    /// <summary>The whole figure as one puppet.</summary>
    public static PuppetData ToPuppet(this Rig rig) => rig.ToPuppet(rig.Figure);

    /// <summary>A puppet of another figure that has the rig's joints and moves as the rig does.</summary>
    public static PuppetData ToPuppet(this Rig rig, Figure figure) =>
        new(figure.Name, rig.Bones, [.. figure.AddPictures()], rig.Clips) { Bounds = figure.UpBounds() };

    /// <summary>
    /// A puppet for a part of a body that moves as the rig does. Each skin shows what another figure has in the same places.
    /// </summary>
    public static PuppetData Dress(this Rig rig, string name, IEnumerable<(string Skin, Figure Figure)> wardrobe)
    {
        List<Slot> slots = [];
        List<(string Name, Slot[] Slots)> worn = [.. wardrobe.Select(skin => (skin.Skin, skin.Figure.AddPictures().ToArray()))];
        foreach (var (_, own) in worn)
        {
            // A layer that only some figures have lies over the same parts as with them.
            for (var (i, after) = (0, 0); i < own.Length; i++)
            {
                var known = slots.FindIndex(slot => slot.Name == own[i].Name);
                if (known < 0)
                {
                    slots.Insert(known = after, own[i]);
                }

                after = known + 1;
            }
        }

        return new(name, rig.Bones, slots, rig.Clips)
        {
            Bounds = rig.Figure.UpBounds(),
            Skins = worn.ConvertAll(skin => new Skin(
                skin.Name,
                slots.ToDictionary(slot => slot.Name, slot => skin.Slots.FirstOrDefault(own => own.Name == slot.Name)?.Picture))),
        };
    }

    /// <summary>Registers a picture for each layer and variant, and gives the slots that show them.</summary>
    public static IEnumerable<Slot> AddPictures(this Figure figure)
    {
        foreach (var layer in figure.Layers)
        {
            var area = layer.Area;
            var joint = layer.Joint;
            var name = $"figure/{figure.Name}/{layer.Name}";
            foreach (var (variant, pieces) in layer.Variants)
            {
                var usual = variant.Length > 0 ? name : null; // nobody loses his face while another one is drawn
                Add(name + variant, area, joint, c => figure.Paint(c, layer, pieces), usual);
                if (layer.HasLine)
                {
                    Add(name + variant + "/line", area, joint, c => FigurePainter.PaintLine(c, pieces));
                }
            }

            // The picture lies as the figure stands at rest, whatever the angle of its joint: the light in it is right then.
            yield return new(layer.Name, joint.Name, name)
            {
                Rotation = joint.Angle,
                Blend = layer.IsLight ? Blend.Add : Blend.Normal,
                HasLine = layer.HasLine,
            };
        }
    }

    /// <summary>The box of the figure as the engine counts, with up as up.</summary>
    private static Rect UpBounds(this Figure figure) => figure.Bounds is var b ? new(b.Left, -b.Bottom, b.Width, b.Height) : default;

    private static void Add(string name, SKRect area, Joint joint, Action<SKCanvas> paint, string? until = null) =>
        Pictures.Add(name, new(area.Width, area.Height, c =>
        {
            c.Translate(-area.Left, -area.Top);
            paint(c);
        })
        {
            Pivot = new((joint.Place.X - area.Left) / area.Width, (area.Bottom - joint.Place.Y) / area.Height),
            Until = until,
        });
}
