namespace Velmora.UI;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;

/// <summary>The great moment of a thing. Night falls, it stirs in the dark, light gathers and bursts: there it is.</summary>
public sealed class Limelight : Component
{
    private const int Breaths = 3;
    private const double Breath = 0.34;

    private static readonly Vector2 Aside = new(300, 170);

    /// <summary>Flashes are warm and weak: eyes that are used to the dusk see them many times a day.</summary>
    internal static readonly Colour Warmth = new(1, 0.9f, 0.7f, 0.35f);

    private static readonly Colour Dark = 0x140c26, Unseen = new(0.13f, 0.08f, 0.25f);

    public required Image Night { get; init; }

    public required Image Rays { get; init; }

    public required Image Thing { get; init; }

    public required Image Flash { get; init; }

    public required Burst Gathering { get; init; }

    public required Burst Opening { get; init; }

    /// <summary>The things that go into the shown one.</summary>
    public required IReadOnlyList<Image> Offerings { get; init; }

    /// <summary>Whoever presses in the dark also hurries what follows.</summary>
    public Reveal.Haste Haste { get; private set; } = new();

    /// <summary>
    /// Lets the light gather and burst. It hides how the thing comes into the window below, which is seen at the end. A press hurries it.
    /// </summary>
    /// <param name="thing">The thing that is shown.</param>
    /// <param name="grade">Gives the light its colour; 0 for none.</param>
    /// <param name="offerings">The things that go into the shown one.</param>
    public Co Open(Sprite? thing, int grade, params IReadOnlyList<Sprite> offerings)
    {
        SceneObject.GetInParents<Animator>()?.Play("Show", at: 1); // a window that still fades in would show what is below
        Begin(thing, grade, offerings);
        yield return Wait.Run(Gather(grade));
        Night.Enabled = Rays.Enabled = Thing.Enabled = false;
        Burst();
    }

    public void End() => SceneObject.SetActive(false);

    private void Begin(Sprite? thing, int grade, IReadOnlyList<Sprite> offerings)
    {
        Haste = new();
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
        SceneObject.SetActive(true);
        Night.Enabled = Rays.Enabled = Thing.Enabled = true;
        Thing.Sprite = thing;
        Thing.Colour = Unseen;
        Thing.Transform.LocalScale = new(0.8f, 0.8f, 1);
        Rays.Sprite = RaysExtensions.OfGrade(grade);
        Rays.Transform.LocalScale = new(0.1f, 0.1f, 1);
        Night.Colour = Dark;
        Flash.Colour = Colour.Clear;
        Offerings.Show([.. offerings.Index()], (picture, offering) =>
        {
            var turn = Matrix3x2.CreateRotation(MathF.Tau * (offering.Index + 0.5f) / offerings.Count);
            picture.Sprite = offering.Item;
            picture.Rect.AnchoredPosition = (Vector2.Transform(Vector2.UnitX, turn) * Aside) + Thing.Rect.AnchoredPosition;
            picture.Transform.LocalScale = Vector3.One;
        });
    }

    private Co Gather(int grade)
    {
        AudioController.Instance.PlaySfx(grade > 4 ? SfxCode.GreatSuccessDrum : SfxCode.SuccessEffectFadeIn);
        Gathering.Play();
        foreach (var offering in Offerings)
        {
            offering.Rect.MoveAnchored(Thing.Rect.AnchoredPosition, (float)Breath * Breaths).Ease(Ease.InBack);
            offering.Transform.Scale(0.2f, (float)Breath * Breaths).Ease(Ease.InCubic);
        }

        yield return Wait.Run(Reveal.OneByOne(Enumerable.Range(1, Breaths), i =>
        {
            Thing.Transform.Punch(0.05f * i, (float)Breath, 2 + i);
            Rays.Transform.Scale(0.1f + (0.22f * i), (float)Breath).Ease(Ease.OutCubic);
        }, Breath, Haste));
    }

    private void Burst()
    {
        Flash.Colour = Warmth;
        Flash.Fade(0, 0.55f).Ease(Ease.OutCubic);
        Array.ForEach([.. Offerings], offering => offering.SceneObject.SetActive(false));
        Rays.Transform.Scale(1, 0.3f).Ease(Ease.OutBack);
        Opening.Play();
        AudioController.Instance.PlaySfx(SfxCode.Success);
    }
}

public static class Limelights
{
    private const int MostOfferings = 6;

    /// <param name="page">The whole screen.</param>
    /// <param name="at">Where the thing will be.</param>
    public static Limelight Limelight(this Box page, At at)
    {
        var root = page.Add("Limelight", At.Fill());
        var night = root.Add("Night", At.Fill(-40), new Image()).SceneObject.Get<Image>()!;
        var place = root.Add("Place", at);
        var rays = place.Image(At.Center(620, 620), null);
        rays.SceneObject.Add(new Spinner { SecondsPerTurn = 20 });
        var gathering = place.Burst(At.Center(), "GatheringVFX");
        Image[] offerings = [.. Enumerable.Range(0, MostOfferings).Select(_ => place.Image(At.Center(76, 76), null))];
        var thing = place.Image(At.Center(place.Rect.Size.X, place.Rect.Size.Y), null);
        var flash = root.Add("Flash", At.Fill(-40), new Image { Colour = Colour.Clear, TakesHits = false }).SceneObject.Get<Image>()!;
        var light = root.With(new Limelight
        {
            Night = night,
            Rays = rays,
            Thing = thing,
            Flash = flash,
            Gathering = gathering,
            Opening = new Box(place.SceneObject).Burst(At.Center(), "OpeningVFX"),
            Offerings = offerings,
        });
        light.End();
        return light;
    }
}
