namespace Velmora.Engine;

using System.Numerics;

/// <summary>Where a renderer puts what it draws, with what its parents say about it.</summary>
public readonly struct DrawContext
{
    private readonly SortedRuns<DrawItem> _items;

    internal DrawContext(SortedRuns<DrawItem> items, SceneObject owner, in ScenePlace place)
    {
        (_items, Owner, Matrix, Alpha, Clip) = (items, owner, place.Matrix, place.Alpha, place.Clip);
    }

    public SceneObject Owner { get; }

    public Matrix3x2 Matrix { get; }

    public float Alpha { get; }

    public Clip? Clip { get; }

    public void Add(DrawContent content, Colour colour, DrawParameters? parameters = null, Blend blend = Blend.Normal) =>
        Add(content, Matrix, colour, parameters, blend);

    public void Add(
        DrawContent content, Matrix3x2 place, Colour colour, DrawParameters? parameters = null, Blend blend = Blend.Normal,
        Entrance? entrance = null)
    {
        var faded = colour.Fade(Alpha);
        if (faded.A > 0.001f)
        {
            _items.Add(new(content, Owner, place, faded, Clip, blend, parameters is { IsEmpty: false } ? parameters : null, entrance));
        }
    }
}
