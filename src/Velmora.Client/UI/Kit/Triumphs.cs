namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody stands in slowly turning light on a cloth with one word.</summary>
public sealed class Triumph : Component
{
    /// <summary>The place of the figure's feet. At scale 1 the figure has its right size.</summary>
    public required RectTransform Stand { get; init; }

    public required HeroStand Hero { get; init; }

    public required Celebration Word { get; init; }

    public required Image Rays { get; init; }

    /// <summary>Whether the light is warm.</summary>
    public bool IsBright
    {
        set => Rays.Sprite = Assets.Load<Sprite>(value ? "ui/rays/won" : "ui/rays/lost");
    }
}

public static class Triumphs
{
    private const float Height = 336;

    public static Triumph Triumph(this Box page, At at, string key = "", bool isWon = true)
    {
        var root = page.Add("Triumph", at, 460, Height);
        var rays = root.Image(At.Center(720, 720, 0, 20), null);
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 60 });
        var stand = root.Add("Stand", At.Bottom(isWon ? 76 : 104, 0, 0)); // who has lost leans on his sword
        stand.Rect.LocalScale = new(102, 102, 1);
        var word = root.Celebration(At.Bottom(0, 400, 80), isWon: isWon, carries: true);
        word.Rays.Enabled = false;
        if (key.Length > 0)
        {
            word.Label.Says(key);
        }

        return root.With(new Triumph
        {
            Stand = stand.Rect, Hero = stand.With(new HeroStand { Tallest = 2.3f }), Word = word, Rays = rays, IsBright = isWon,
        });
    }

    /// <summary>The way on from every celebration.</summary>
    public static PushButton GoOn(this Box page) => page.MainButton(At.Bottom(18, 236, 70)).Says("UI_CONTEST_CONTINUE");

    /// <summary>Night over what is behind, so that only the celebration counts.</summary>
    public static void Night(this Box page, float depth = 0.72f) =>
        page.Add("Night", At.Fill(0, -30, 0, -30), new Image { Colour = new(0.06f, 0.04f, 0.12f, depth) });

    /// <summary>
    /// A shade below a sheet that lies on boards of the same wood. Presses go through it to other things and their places, but not to
    /// blocks of resin and check marks: those may spend something, or start a fight.
    /// </summary>
    public static void Veil(this Box page) => page.Add("Veil", At.Fill(), new Image
    {
        Colour = new(0.06f, 0.04f, 0.12f, 0.38f),
        LetsThrough = below => below.GetInParents<Control>() is not (PushButton { HearsUnderSheets: false } or CheckLine),
    });

    /// <summary>What reaches up under the header bar sinks into the dark there.</summary>
    public static void Nightfall(this Box page, float solid, float fade)
    {
        page.Add("Nightfall", At.Across(-30, solid + 30), new Image { Colour = new(0.09f, 0.063f, 0.16f, 0.92f), TakesHits = false });
        page.Add(
            "Nightfall", At.Across(solid + fade, fade),
            new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), TakesHits = false }).Rect.LocalScale = new(1, -1, 1);
    }

    /// <summary>What has grown: a sign and a number on a dark patch.</summary>
    public static LabelledPart Gained(this Box box, At at, string icon, string key = "")
    {
        var chip = box.Add("Gained", at, 124, 34, new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(At.Left(-6, 42, 42), icon);
        return LabelledPart.Of(chip, chip.Label(At.Fill(36, 0, 12, 1), Look.Amount.At(18)), key);
    }
}
