namespace Velmora.UI;

using Velmora.Engine;

/// <summary>How somebody stands in a fight: face, name, life and what works on him.</summary>
public sealed class FighterPlate : Component
{
    public required LevelFace Face { get; init; }

    public required Label Name { get; init; }

    public required Bar Life { get; init; }

    public required Label LifeText { get; init; }

    public required BuffLayout Effects { get; init; }
}

public static class FighterPlates
{
    private const float FaceSize = 82;

    /// <summary>For a foe everything is seen in a mirror, so that both look at each other.</summary>
    public static FighterPlate FighterPlate(this Box box, At at, bool isFoe = false)
    {
        var root = box.Add("FighterPlate", at, 400, 120);
        var (near, far) = isFoe ? (Align.MiddleRight, Align.MiddleLeft) : (Align.MiddleLeft, Align.MiddleRight);
        var board = root.Board(isFoe ? At.Across(6, 68, 0, 34) : At.Across(6, 68, 34, 0));
        var life = board.FloatingBar(isFoe ? At.Across(36, 18, 18, 56) : At.Across(36, 18, 56, 18), isFoe ? Dye.Ember : Dye.Leaf);
        life.Rect.LocalScale = new(isFoe ? -1 : 1, 1, 1);
        return root.With(new FighterPlate
        {
            Life = life,
            LifeText = board.Label(isFoe ? At.TopLeft(20, 9, 130, 24) : At.TopRight(20, 9, 130, 24), Look.Caption.At(15).To(far)),
            Name = board.Label(
                isFoe ? At.Across(8, 26, 150, 58) : At.Across(8, 26, 58, 150), Look.Caption.At(18).To(near) with { Cuts = true }),
            Effects = root.Buffs(isFoe ? At.Across(82, 32, 0, FaceSize + 8) : At.Across(82, 32, FaceSize + 8, 0), near),
            Face = root.LevelFace(isFoe ? At.TopRight(0, 0, FaceSize, FaceSize) : At.TopLeft(0, 0, FaceSize, FaceSize)),
        });
    }
}
