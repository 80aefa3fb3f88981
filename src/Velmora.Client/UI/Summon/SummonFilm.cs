namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Lookup;
using Velmora.TableData;

/// <summary>The animation of a summon: a bud takes in the dust, swells and bursts. It lasts longer when there is a rare result.</summary>
public sealed class SummonFilm : Component
{
    private const float Seconds = 1.3f, GreatSeconds = 2.4f;

    private static readonly Dictionary<CostType, Colour> Lights = new()
    {
        [CostType.SilverDust] = 0xdfe8ff, [CostType.GoldDust] = 0xffd27a, [CostType.RubyDust] = 0xff9db0, [CostType.EmeraldDust] = 0xa6f0b4,
    };

    public required CanvasGroup Whole { get; init; }

    public required Cover Bud { get; init; }

    public required Image Light { get; init; }

    public required Animator Animator { get; init; }

    /// <summary>Starts the film and returns its length in seconds: 0 for summons that take no dust.</summary>
    public float Begin(SummonSheet.Row row, bool isGreat)
    {
        if (!Lights.TryGetValue((CostType)row.CostMaterial, out var colour))
        {
            return 0;
        }

        Bud.Sprite = Assets.Load<Sprite>(SummonPlaces.PictureOf(SummonFrontHelper.GetSummonResultByRow(row)));
        Light.Colour = colour;
        Tween.KillAll(Whole);
        Whole.Alpha = 1;
        SceneObject.SetActive(true);
        Animator.Play(isGreat ? "Great" : "Film");
        return isGreat ? GreatSeconds : Seconds;
    }

    public void End() => SceneObject.SetActive(false);

    /// <summary>Ends the film so that its light melts into what lies below.</summary>
    public void Dissolve() => Whole.Fade(0, 0.15f).OnComplete(End);

    internal static SummonFilm Fill(Box film)
    {
        var bud = film.Add("Bud", At.Fill(), new Cover());
        var light = film.Image(At.Center(900, 900), "ui/rays/won");
        light.SceneObject.Name = "Light";
        film.Add("Flash", At.Fill(), new CanvasGroup(), new Image { Colour = Limelight.Warmth, TakesHits = false });
        film.TextButton(At.BottomRight(20, 20, 130, 50), "UI_SKIP_FILM", Dye.Heather); // any press skips; this one says so
        return film.With(new SummonFilm
        {
            Whole = film.With(new CanvasGroup()),
            Bud = (Cover)bud.SceneObject.Get<Image>()!,
            Light = light,
            Animator = film.With(new Animator { Definition = new(Swell("Film", Seconds, 1), Swell("Great", GreatSeconds, 3)) }),
        });
    }

    /// <summary>The bud swells and shrinks a number of times, each time more, and then shines.</summary>
    private static AnimatorState Swell(string name, float seconds, int breaths)
    {
        var breath = (seconds - 0.4f) / breaths;
        List<Keyframe> bud = [new(0, 1)], light = [new(0, 0.1f)];
        for (var i = 1; i <= breaths; i++)
        {
            bud.AddRange([new((i - 0.4f) * breath, 1 + (0.07f * i), Ease.OutCubic), new(i * breath, 1 + (0.03f * i))]);
            light.Add(new(i * breath, 0.5f * i / breaths, Ease.InOutCubic));
        }

        return new(name, seconds)
        {
            Tracks =
            [
                new("Bud", TrackProperty.Scale, [.. bud, new(seconds, 1.4f, Ease.InCubic)]),
                new("Light", TrackProperty.Scale, [.. light, new(seconds, 2.6f, Ease.InCubic)]),
                new("Flash", TrackProperty.Alpha, new(0, 0), new(seconds - 0.3f, 0), new(seconds, 1, Ease.InCubic)),
            ],
        };
    }
}
