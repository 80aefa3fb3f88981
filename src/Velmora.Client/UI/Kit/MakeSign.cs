namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>What a single piece has besides its main value: a star with the number of its stats, and a bolt if it has a skill.</summary>
public sealed class MakeSign : Component
{
    public required Image Star { get; init; }

    public required Label Count { get; init; }

    public required Image Bolt { get; init; }

    /// <summary>All options, skills included.</summary>
    public int Value { get; private set; }

    public void Show(int options, int skills)
    {
        Value = options;
        SceneObject.SetActive(options > 0);
        Star.SceneObject.SetActive(options > skills);
        Count.SceneObject.SetActive(options > skills);
        Count.Text = (options - skills).ToString(CultureInfo.InvariantCulture);
        Bolt.SceneObject.SetActive(skills > 0);
    }
}

public static class MakeSigns
{
    private const float Most = 84;

    /// <summary>
    /// In the lower left corner of a cell, on a shade of its own. It does not grow with large cells, where it would lie on the item.
    /// </summary>
    public static MakeSign MakeSign(this Box cell, float size)
    {
        size = Math.Min(size, Most);
        var sign = size * 0.25f;
        var strip = cell.Add(
            "Make", At.BottomLeft(size * 0.07f, size * 0.1f, sign, sign),
            new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false },
            new HorizontalGroup { Padding = new(size * 0.02f, 0, size * 0.03f, 0), Alignment = Align.MiddleLeft },
            new FitContent { FitsWidth = true });
        return strip.With(new MakeSign
        {
            Star = Mark("mark"), Count = strip.Label(At.Size(sign * 0.6f, sign), Look.Figures.At(size * 0.2f)), Bolt = Mark("mark/skill"),
        });

        Image Mark(string picture) => strip.Image(At.Size(sign, sign), picture);
    }
}
