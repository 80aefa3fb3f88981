namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Pieces that put somebody or something into the light.</summary>
public static class Stages
{
    /// <summary>
    /// A stump in a shaft of light. Its "Stand" is the middle of its top: a figure put there at scale 1 is as high as the light.
    /// </summary>
    public static Box Pedestal(this Box box, At at)
    {
        var root = box.Add(
            "Pedestal", at, 427, 436, new Image { Sprite = Assets.Load<Sprite>("ui/pedestal"), TakesHits = false, KeepsAspect = true });
        var unit = root.Rect.Size.X / 480;
        var stand = root.Add("Stand", At.Bottom(88 * unit, 0, 0));
        stand.Rect.LocalScale = new(150 * unit, 150 * unit, 1);
        return stand;
    }

    /// <summary>One word over everything else: won, lost, found. Rays turn behind it.</summary>
    public static Celebration Celebration(this Box box, At at, string text = "", bool isWon = true, bool carries = false)
    {
        var root = box.Add("Celebration", at, 420, 84);
        var rays = root.Image(At.Center(560, 560), null);
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var cloth = root.Add(new Image { TakesHits = false }, At.Fill(), null, null);
        return root.With(new Celebration
        {
            Rays = rays, Cloth = cloth, Label = root.Label(At.Fill(12, 0, 12, 6), Look.Title.At(44), text),
            Carries = carries, IsWon = isWon,
        });
    }

    /// <summary>A face beside a sheet of paper with its words.</summary>
    public static Speech Speech(this Box box, At at, string who = "smith", string name = "", string words = "")
    {
        var root = box.Add("Speech", at, 480, 118);
        var height = root.Rect.Size.Y;
        var bust = root.Image(At.BottomLeft(0, 0, height, height), $"bust/{who}");
        var paper = root.Saying(At.Fill(height + 24, 0, 0, 0));
        return root.With(new Speech
        {
            Bust = bust,
            Name = paper.Label(At.Across(9, 24, 18, 14), Look.PaperTitle, name),
            Words = paper.Label(At.Fill(18, 36, 14, 8), Look.Paper.At(16).To(Align.TopLeft), words),
        });
    }

    /// <summary>A star in its light, and below it what cannot be surpassed.</summary>
    public static Box Summit(this Box box, At at, string key)
    {
        var root = box.Add("Summit", at, 352, 214);
        root.Rays(At.Top(-20, 230, 230));
        root.Image(At.Top(28, 128, 128), "icon/star");
        root.Text(At.Along(0, 52), Look.Title.At(30), key);
        return root;
    }

    /// <summary>A sheet for the words of somebody who stands left of it.</summary>
    public static Box Saying(this Box box, At at)
    {
        var paper = box.Add("Paper", at, new Image { Sprite = Assets.Load<Sprite>("ui/tag"), TakesHits = false });
        var tip = paper.Add("Tip", At.Left(0, 24, 15), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false });
        tip.Rect.Pivot = new(0.5f, 0.5f);
        tip.Rect.AnchoredPosition = new(-6, 6);
        tip.Rect.LocalEulerAngles = new(0, 0, -90);
        return paper;
    }
}

/// <summary>One word on a large cloth.</summary>
public sealed class Celebration : Component
{
    public required Image Rays { get; init; }

    public required Image Cloth { get; init; }

    public required Label Label { get; init; }

    /// <summary>Whether a figure stands on the cloth; otherwise a drop hangs from it.</summary>
    public bool Carries { get; init; }

    public bool IsWon
    {
        get;
        set
        {
            field = value;
            Rays.Sprite = Assets.Load<Sprite>(value ? "ui/rays/won" : "ui/rays/lost");
            Cloth.Sprite = (value ? Dye.Wine : Dye.Asleep).Of(Carries ? "stand" : "banner");
        }
    }
}

public sealed class Speech : Component
{
    public required Image Bust { get; init; }

    public required Label Name { get; init; }

    public required Label Words { get; init; }
}
