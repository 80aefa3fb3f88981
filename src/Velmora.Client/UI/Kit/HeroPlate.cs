namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Who somebody is: face, name, level, and how far the next level is.</summary>
public sealed class HeroPlate : Component
{
    public required Image Face { get; init; }

    public required Label Name { get; init; }

    public required Label Level { get; init; }

    public required Bar Experience { get; init; }
}

public static class HeroPlates
{
    public static HeroPlate HeroPlate(this Box box, At at)
    {
        var root = box.Add("HeroPlate", at, 250, 84);
        var face = root.Portrait(At.Left(0, 84, 84));
        var shield = root.Add("Level", At.BottomLeft(53, -4, 36, 37), new Image { Sprite = Assets.Load<Sprite>("icon/guard"), TakesHits = false });
        return root.With(new HeroPlate
        {
            Face = face,
            Level = shield.Label(At.Fill(2, 0, 2, 2), Look.Badge.At(13.5f)),
            Name = root.Label(At.Across(6, 30, 93), Look.Title.At(21).To(Align.MiddleLeft)),
            Experience = root.Bar(At.TopLeft(92, 42, 152, 15), Dye.Leaf),
        });
    }
}
