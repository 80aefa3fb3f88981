namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;

/// <summary>
/// Where a part lies in the part around it, in units of a canvas 640 high. Offsets lead inward from the named edge. A part
/// whose size is left out takes its own: a button that of a button, a text the whole width.
/// </summary>
public readonly record struct At
{
    private Vector2 Anchor { get; init; }

    private Vector2 Offset { get; init; }

    private float? Width { get; init; }

    private float? Height { get; init; }

    /// <summary>From left, top, right and bottom; a missing one leaves that side to the size.</summary>
    private Sides? Margins { get; init; }

    public static At Fill(float margin = 0) => new() { Margins = margin };

    public static At Fill(float left, float top, float right, float bottom) => new() { Margins = new(left, top, right, bottom) };

    public static At Center(float? width = null, float? height = null, float x = 0, float y = 0) => Edge(0.5f, 0.5f, x, y, width, height);

    public static At Top(float y = 0, float? width = null, float? height = null, float x = 0) => Edge(0.5f, 1, x, y, width, height);

    public static At Bottom(float y = 0, float? width = null, float? height = null, float x = 0) => Edge(0.5f, 0, x, y, width, height);

    public static At Left(float x = 0, float? width = null, float? height = null, float y = 0) => Edge(0, 0.5f, x, y, width, height);

    public static At Right(float x = 0, float? width = null, float? height = null, float y = 0) => Edge(1, 0.5f, x, y, width, height);

    public static At TopLeft(float x, float y, float? width = null, float? height = null) => Edge(0, 1, x, y, width, height);

    public static At TopRight(float x, float y, float? width = null, float? height = null) => Edge(1, 1, x, y, width, height);

    public static At BottomLeft(float x, float y, float? width = null, float? height = null) => Edge(0, 0, x, y, width, height);

    public static At BottomRight(float x, float y, float? width = null, float? height = null) => Edge(1, 0, x, y, width, height);

    /// <summary>A strip over the whole width, so far below the top.</summary>
    public static At Across(float top, float height, float left = 0, float right = 0) =>
        new() { Anchor = new(0.5f, 1), Offset = new(0, top), Height = height, Margins = new(left, 0, right, 0) };

    /// <summary>A strip over the whole width at the foot.</summary>
    public static At Along(float bottom, float height, float left = 0, float right = 0) =>
        new() { Anchor = new(0.5f, 0), Offset = new(0, bottom), Height = height, Margins = new(left, 0, right, 0) };

    /// <summary>A strip down the left side.</summary>
    public static At DownLeft(float left, float width, float top = 0, float bottom = 0) =>
        new() { Anchor = new(0, 0.5f), Offset = new(left, 0), Width = width, Margins = new(0, top, 0, bottom) };

    /// <summary>A strip down the right side.</summary>
    public static At DownRight(float right, float width, float top = 0, float bottom = 0) =>
        new() { Anchor = new(1, 0.5f), Offset = new(right, 0), Width = width, Margins = new(0, top, 0, bottom) };

    /// <summary>In a row, column or grid, which finds the place itself.</summary>
    public static At Size(float? width = null, float? height = null) => Edge(0, 1, 0, 0, width, height);

    /// <param name="rect">What is placed.</param>
    /// <param name="width">Its own width; without one it takes all there is.</param>
    /// <param name="height">Its own height.</param>
    internal void Place(RectTransform rect, float? width = null, float? height = null)
    {
        if (Margins is { } margins && Height is null && Width is null)
        {
            rect.Fill(margins);
            return;
        }

        var strip = Margins is not null;
        var (w, h) = strip ? (Width, Height) : (Width ?? width, Height ?? height);
        var sides = Margins ?? default;
        var across = w is null;
        var down = h is null;
        rect.Pivot = new(across ? 0.5f : Anchor.X, down ? 0.5f : Anchor.Y);
        rect.AnchorMin = new(across ? 0 : Anchor.X, down ? 0 : Anchor.Y);
        rect.AnchorMax = new(across ? 1 : Anchor.X, down ? 1 : Anchor.Y);
        rect.SizeDelta = new(w ?? -sides.Left - sides.Right, h ?? -sides.Top - sides.Bottom);
        rect.AnchoredPosition = new(
            (Anchor.X == 1 ? -Offset.X : Offset.X) + ((sides.Left - sides.Right) / 2),
            (Anchor.Y == 1 ? -Offset.Y : Offset.Y) + ((sides.Bottom - sides.Top) / 2));
    }

    private static At Edge(float ax, float ay, float x, float y, float? width, float? height) =>
        new() { Anchor = new(ax, ay), Offset = new(x, y), Width = width, Height = height };
}
