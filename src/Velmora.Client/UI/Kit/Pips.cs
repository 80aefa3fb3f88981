namespace Velmora.UI;

using Velmora.Engine;

/// <summary>As many stars as were reached; those that could still come are not shown.</summary>
public sealed class Pips : Component
{
    public required IReadOnlyList<Image> Signs { get; init; }

    public int Value
    {
        get;
        set
        {
            field = value;
            Signs.ShowFirst(value);
        }
    }
}

public static class PipExtensions
{
    public static Pips Pips(this Box box, At at, int most, float size = 16, Align alignment = Align.MiddleLeft)
    {
        var row = box.Row(at, -size * 0.06f, alignment);
        return row.With(new Pips { Signs = [.. Enumerable.Range(0, most).Select(_ => row.Image(At.Size(size, size), "icon/star"))] });
    }
}
