namespace Velmora.Engine;

using System.Numerics;

/// <summary>Anything in the world that is drawn: a picture, a puppet, an effect, or a group or canvas that counts as one thing.</summary>
public interface IWorldRenderer
{
    string SortingLayer { get; }

    int SortingOrder { get; }

    void Emit(DrawContext context);
}

/// <summary>Where a renderer puts what it draws, with what its parents say about it.</summary>
public readonly struct DrawContext(DrawList list, SceneObject owner, Matrix3x2 matrix, Colour tint, Clip? clip)
{
    public DrawList List => list;

    public SceneObject Owner => owner;

    public Matrix3x2 Matrix => matrix;

    public Colour Tint => tint;

    public Clip? Clip => clip;

    public void Add(DrawContent content, Colour colour, DrawParameters? parameters = null, Blend blend = Blend.Normal) =>
        Add(content, matrix, colour, parameters, blend);

    public void Add(DrawContent content, Matrix3x2 place, Colour colour, DrawParameters? parameters = null, Blend blend = Blend.Normal)
    {
        var mixed = colour * tint;
        if (mixed.A > 0.001f || content is MaskContent or MaskEndContent)
        {
            list.Items.Add(new(content, owner, place, mixed, clip, blend, parameters is { IsEmpty: false } ? parameters : null));
        }
    }
}

/// <summary>Puts together what a camera sees: sorted by layer, then order, then place in the tree.</summary>
internal static class DrawCollector
{
    public static List<DrawList> CollectAll()
    {
        var cameras = Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Camera2D>())
            .Where(camera => camera.Enabled).OrderBy(camera => camera.Depth).ToList();
        foreach (var camera in cameras)
        {
            Guard.Run("before drawing", camera.Prepare);
        }

        return cameras.ConvertAll(Collect);
    }

    public static DrawList Collect(Camera2D camera)
    {
        var list = new DrawList(camera);
        foreach (var (renderer, owner) in RenderersOf(camera))
        {
            renderer.Emit(new(list, owner, owner.Transform.WorldMatrix, Colour.White, null));
        }

        return list;
    }

    /// <summary>From back to front; what lies inside of a group or canvas is left to it.</summary>
    public static IEnumerable<(IWorldRenderer Renderer, SceneObject Owner)> RenderersOf(Camera2D camera)
    {
        List<(IWorldRenderer Renderer, SceneObject Owner)> found = [];
        foreach (var root in Scene.Roots)
        {
            Search(root.SceneObject, found, camera);
        }

        return found
            .Where(item => camera.Sees?.Contains(item.Renderer.SortingLayer) ?? true)
            .OrderBy(item => Layers.Number(item.Renderer.SortingLayer))
            .ThenBy(item => item.Renderer.SortingOrder);
    }

    public static void Search(SceneObject from, List<(IWorldRenderer Renderer, SceneObject Owner)> found, Camera2D? camera)
    {
        if (!from.ActiveSelf)
        {
            return;
        }

        foreach (var component in from.Components)
        {
            if (component is not IWorldRenderer renderer || !component.Enabled || (component is Canvas canvas && canvas.Camera != camera))
            {
                continue;
            }

            found.Add((renderer, from));
            if (component is SortingGroup or Canvas)
            {
                return;
            }
        }

        if (from.Get<Canvas>() is not null)
        {
            return;
        }

        foreach (var child in from.Transform.Children)
        {
            Search(child.SceneObject, found, camera);
        }
    }
}

/// <summary>Everything below it is drawn as one thing.</summary>
public class SortingGroup : Component, IWorldRenderer
{
    public string SortingLayer { get; set; } = Layers.Default;

    public int SortingOrder { get; set; }

    public void Emit(DrawContext context)
    {
        List<(IWorldRenderer Renderer, SceneObject Owner)> found = [];
        foreach (var other in SceneObject.Components.OfType<IWorldRenderer>().Where(renderer => renderer != this))
        {
            found.Add((other, SceneObject));
        }

        foreach (var child in Transform.Children)
        {
            DrawCollector.Search(child.SceneObject, found, null);
        }

        foreach (var (renderer, owner) in found.OrderBy(item => Layers.Number(item.Renderer.SortingLayer)).ThenBy(item => item.Renderer.SortingOrder))
        {
            renderer.Emit(new(context.List, owner, owner.Transform.WorldMatrix, context.Tint, context.Clip));
        }
    }
}

/// <summary>A picture in the world, 100 of its pixels to a unit.</summary>
public class SpriteRenderer : Component, IWorldRenderer
{
    private DrawParameters? _parameters;

    public Sprite? Sprite { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    public string SortingLayer { get; set; } = Layers.Default;

    public int SortingOrder { get; set; }

    public Blend Blend { get; set; }

    public ColourShift? Shift { get; set; }

    /// <summary>The size of a tiled picture; a plain one has its own.</summary>
    public Vector2? TiledSize { get; set; }

    public bool FlipX { get; set; }

    public void Set(string parameter, float value) => (_parameters ??= new()).Set(parameter, value);

    public void Set(string parameter, Colour value) => (_parameters ??= new()).Set(parameter, value);

    public void Emit(DrawContext context)
    {
        if (Sprite is not { } sprite)
        {
            return;
        }

        var size = TiledSize ?? sprite.WorldSize;
        var content = new SpriteContent(sprite, new(-size.X * sprite.Pivot.X, -size.Y * sprite.Pivot.Y, size.X, size.Y))
        {
            Mode = TiledSize is null ? SpriteMode.Simple : SpriteMode.Tiled,
            Shift = Shift,
        };
        context.Add(content, FlipX ? Matrix3x2.CreateScale(-1, 1) * context.Matrix : context.Matrix, Colour, _parameters, Blend);
    }
}
