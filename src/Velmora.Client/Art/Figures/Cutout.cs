namespace Velmora.Art;

using System.Numerics;
using SkiaSharp;
using Velmora.Engine;

/// <summary>Hands a figure to the engine: its pictures by name, its bones and slots.</summary>
internal static class Cutout
{
    /// <summary>The whole figure as one puppet.</summary>
    public static PuppetData ToPuppet(this Rig rig) => new(rig.Figure.Name, rig.Bones(), rig.Figure.AddPictures(), rig.Clips()) { Bounds = rig.Figure.UpBounds() };

    /// <summary>Its box as the engine counts, with up as up.</summary>
    public static Rect UpBounds(this Figure figure) => figure.Bounds is var b ? new(b.Left, -b.Bottom, b.Width, b.Height) : default;

    /// <summary>Registers a picture for each layer and variant, and gives the slots that show them.</summary>
    public static List<Slot> AddPictures(this Figure figure) => [.. figure.Layers.Select(layer =>
    {
        var (area, joint) = (layer.Area, layer.Joint);
        var name = $"figure/{figure.Name}/{layer.Name}";
        foreach (var (variant, pieces) in layer.Variants)
        {
            Add(name + variant, area, c => figure.Paint(c, layer, pieces));
            if (layer.HasLine)
            {
                Add(name + variant + "/line", area, c => FigurePainter.PaintLine(c, pieces));
            }
        }

        // The picture lies as the figure stands at rest, whatever the angle of its joint: the light in it is right then.
        var offset = Vector2.Transform(new(area.MidX - joint.Place.X, area.MidY - joint.Place.Y), Matrix3x2.CreateRotation(-joint.Angle * MathF.PI / 180));
        return new Slot(layer.Name, joint.Name, name)
        {
            Offset = offset with { Y = -offset.Y },
            Rotation = joint.Angle,
            Blend = layer.IsLight ? Blend.Add : Blend.Normal,
            HasLine = layer.HasLine,
        };
    })];

    private static void Add(string name, SKRect area, Action<SKCanvas> paint) => Pictures.Add(name, new(area.Width, area.Height, c =>
    {
        c.Translate(-area.Left, -area.Top);
        paint(c);
    }));
}
