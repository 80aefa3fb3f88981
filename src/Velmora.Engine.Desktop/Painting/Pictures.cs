namespace Velmora.Engine;

using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

/// <summary>How a picture is drawn: a short program on a canvas of the given size, with down as down.</summary>
public sealed record PictureRecipe(float Width, float Height, Action<SKCanvas> Draw)
{
    /// <summary>A picture that fits itself to the rectangle it is shown in, instead of being stretched.</summary>
    public PictureRecipe(Sides bleed, Action<SKCanvas, SKRect> draw)
        : this(100, 100, canvas => draw(canvas, new(0, 0, 100, 100))) => (Bleed, DrawIn) = (bleed, draw);

    public Sides Border { get; init; }

    /// <summary>How far the picture reaches beyond its rectangle: shadows, glows, overhanging corners.</summary>
    public Sides Bleed { get; init; }

    internal Action<SKCanvas, SKRect>? DrawIn { get; }

    /// <summary>The picture's own point of reference, in shares of its size from the lower left corner. It may lie outside.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Whether the recipe smooths its own edges, as those of whole places do.</summary>
    public bool IsFinished { get; init; }

    /// <summary>The name of a picture of the same size that is seen until this one is drawn.</summary>
    public string? Until { get; init; }

    /// <summary>Pictures larger than the screen needs are drawn once at this scale and kept.</summary>
    public float MaxScale { get; init; } = 3;
}

/// <summary>Every drawn picture of the program by its name.</summary>
public static class Pictures
{
    private static readonly ConcurrentDictionary<string, PictureRecipe> Recipes = new();

    public static IEnumerable<string> Names => Recipes.Keys.Order(StringComparer.Ordinal);

    public static void Add(string name, float width, float height, Action<SKCanvas> draw) => Add(name, new(width, height, draw));

    public static void Add(string name, PictureRecipe recipe) => Recipes[name] = recipe;

    public static Sprite? Find(string name) =>
        RecipeOf(name) is { } recipe
            ? new(name, recipe.Width, recipe.Height)
            {
                Border = recipe.Border, Pivot = recipe.Pivot, TakesAnySize = recipe.DrawIn is not null,
            }
            : null;

    internal static PictureRecipe? RecipeOf(string name) => Recipes.GetValueOrDefault(name);
}
