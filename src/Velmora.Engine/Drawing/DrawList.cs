namespace Velmora.Engine;

using System.Numerics;

public enum Blend
{
    Normal,
    Add,
}

public enum SpriteMode
{
    Simple,
    Sliced,
    Tiled,
    Filled,
}

public enum FillMethod
{
    Horizontal,
    Vertical,
    Radial360,
}

/// <summary>What is drawn. The painter knows these kinds and no other.</summary>
public abstract record DrawContent;

public sealed record SpriteContent(Sprite Sprite, Rect Area) : DrawContent
{
    public SpriteMode Mode { get; init; }

    public FillMethod FillMethod { get; init; }

    public float Fill { get; init; } = 1;

    public bool FillReversed { get; init; }

    /// <summary>The part that is shown, in shares of the whole.</summary>
    public Rect Part { get; init; } = new(0, 0, 1, 1);

    public ColourShift? Shift { get; init; }

    /// <summary>How long one pixel of a tiled picture is in the area's units.</summary>
    public float PixelLength { get; init; } = 1;

    /// <summary>
    /// Lights the area from its middle for as long as the picture is still being drawn; without it the place stays empty.
    /// </summary>
    public Colour? Until { get; init; }
}

public sealed record TextContent(TextLayout Layout, int VisibleCharacters) : DrawContent;

public sealed record RectContent(Rect Area, float Radius = 0) : DrawContent;

/// <summary>Opens a layer that the picture's opacity masks, until the matching end.</summary>
public sealed record MaskContent(Sprite Mask, Rect Area) : DrawContent;

public sealed record MaskEndContent : DrawContent
{
    public static readonly MaskEndContent Instance = new();
}

/// <summary>Opens a layer that is seen with the item's opacity, as one picture, until the matching end.</summary>
public sealed record FadeContent : DrawContent
{
    public static readonly FadeContent Instance = new();
}

public sealed record FadeEndContent : DrawContent
{
    public static readonly FadeEndContent Instance = new();
}

/// <summary>Nested clips as one chain; each cuts what the outer ones have left.</summary>
public sealed record Clip(Matrix3x2 Matrix, Rect Area, Clip? Outer)
{
    public bool Contains(Vector2 point) =>
        Matrix3x2.Invert(Matrix, out var inverse)
        && Area.Contains(Vector2.Transform(point, inverse))
        && (Outer?.Contains(point) ?? true);
}

/// <summary>The named values that change how a thing is drawn.</summary>
public sealed class DrawParameters
{
    private static readonly HashSet<string> Known = ["_Color", "_Black", "_FillPhase", "_FillColor", "_Size"];

    private readonly Dictionary<string, Colour> _values = [];

    public bool IsEmpty => _values.Count == 0;

    public void Set(string name, float value) => Set(name, new Colour(value, value, value, value));

    public void Set(string name, Colour value)
    {
        if (Known.Contains(name))
        {
            _values[name] = value;
        }
        else
        {
            Debug.WarnOnce($"Nothing is drawn by the parameter {name}.");
        }
    }

    public Colour ColourOf(string name, Colour defaultValue) => _values.GetValueOrDefault(name, defaultValue);

    public float NumberOf(string name, float defaultValue) => _values.TryGetValue(name, out var value) ? value.R : defaultValue;
}

public readonly record struct DrawItem(
    DrawContent Content, SceneObject? Owner, Matrix3x2 Matrix, Colour Colour, Clip? Clip, Blend Blend, DrawParameters? Parameters,
    Entrance? Entrance = null);

/// <summary>Everything that one camera sees, from back to front, in world units, and how it saw it then.</summary>
public sealed class DrawList
{
    public Vector2 Center { get; private set; }

    public float OrthographicSize { get; private set; }

    public Rect ViewportRect { get; private set; }

    public List<DrawItem> Items { get; } = [];

    internal void Begin(Camera2D camera)
    {
        var place = camera.Transform.Position;
        Center = new(place.X, place.Y);
        OrthographicSize = camera.OrthographicSize;
        ViewportRect = camera.ViewportRect;
        Items.Clear();
    }
}

/// <summary>Turns draw lists into pictures.</summary>
public interface IPainter
{
    /// <summary>Whether somebody sees every frame. Otherwise lists are put together only when a picture is asked for.</summary>
    bool ShowsFrames { get; }

    /// <summary>How many pictures are still being drawn aside.</summary>
    int Pending => 0;

    /// <summary>One finished frame: the lists of all cameras, the back one first, on black.</summary>
    void Paint(IReadOnlyList<DrawList> lists);

    /// <summary>A still of what a camera sees; null where nothing can be painted.</summary>
    Sprite? Capture(DrawList list, Vector2 size) => null;

    /// <summary>Releases the memory of pictures that have not been seen for this time.</summary>
    void ReleaseUnused(TimeSpan since)
    {
    }

    /// <summary>
    /// Draws pictures aside that will soon be seen, so that they are there when they are. True when all of them are there.
    /// </summary>
    bool Prepare(DrawList list) => true;
}
