namespace Velmora.Engine;

using System.Numerics;

/// <summary>A rectangle with its lower left corner first; up is up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Center => new(X + (Width / 2), Y + (Height / 2));

    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Top;

    public Rect Inflate(Sides by) => new(X - by.Left, Y - by.Bottom, Width + by.Left + by.Right, Height + by.Top + by.Bottom);
}

/// <summary>Widths on four sides.</summary>
public readonly record struct Sides(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Sides(float all) => new(all, all, all, all);

    public static Sides operator -(Sides sides) => new(-sides.Left, -sides.Top, -sides.Right, -sides.Bottom);
}
