namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What works on a fighter, in a row of small rounds.</summary>
public sealed class BuffLayout : Component
{
    public required IReadOnlyList<BuffIcon> pool { get; init; }
}

public sealed record BuffIcon(Image image, Label remainedDurationText);

internal static class BuffLayouts
{
    /// <summary>Small rounds with the turns that are left.</summary>
    public static BuffLayout Buffs(this Box box, At at, Align alignment)
    {
        var row = box.Row(at, 4, alignment);
        return row.With(new BuffLayout
        {
            pool = [.. Enumerable.Range(0, 7).Select(_ =>
            {
                var icon = row.Image(At.Size(30, 30), null);
                return new BuffIcon(icon, new Box(icon.SceneObject).Label(At.Fill(0, 0, -2, -4), Look.Count.At(13)));
            })],
        });
    }
}
