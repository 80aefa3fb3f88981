namespace Velmora.UI;

using Velmora.Engine;

/// <summary>One number of a thing on paper: what it is called, how often it was rolled, how much it is.</summary>
public sealed class FactLine : Component
{
    public required Label Name { get; init; }

    public required Label Value { get; init; }

    public required Pips Stars { get; init; }
}

public static class FactLines
{
    /// <param name="paper">Where the line stands.</param>
    /// <param name="isMain">The one number for which people want the thing.</param>
    public static FactLine Fact(this Box paper, bool isMain = false)
    {
        var root = paper.Add("FactLine", At.Size(null, isMain ? 32 : 25));
        return root.With(new FactLine
        {
            Name = root.Label(At.Fill(0, 0, 100, 0), isMain ? Look.PaperTitle : Look.PaperQuiet.At(15.5f)),
            Stars = root.Pips(At.Right(84, 90, 18), 4, 17, Align.MiddleRight),
            Value = root.Label(
                At.Right(0, 150, null), isMain ? Look.PaperValue.At(24).To(Align.MiddleRight) : Look.PaperGain.To(Align.MiddleRight)),
        });
    }
}
