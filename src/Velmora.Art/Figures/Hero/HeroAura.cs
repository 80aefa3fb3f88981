namespace Velmora.Art;

using System;
using System.Numerics;
using Velmora.Engine;
using Velmora.Model.Elemental;

/// <summary>The light in which a hero stands. It breathes.</summary>
/// <param name="picture">What shines.</param>
/// <param name="isOnGround">Whether the light lies around the feet, and not behind head and shoulders.</param>
internal sealed class HeroAura(Sprite picture, bool isOnGround) : Graphic, IWorldRenderer
{
    private const float Breath = 3.2f;

    private Puppet? _hero;

    private readonly SpriteContent _content = new(
        picture, new(-picture.Width * picture.Pivot.X, -picture.Height * picture.Pivot.Y, picture.Width, picture.Height));

    public string SortingLayer => "Character";

    public int SortingOrder => 0;

    /// <summary>From which grade on there is light around the feet; each has its own.</summary>
    private const int FirstGlory = 4, LastGlory = 7;

    /// <summary>Auras, which lie behind all other parts of the hero.</summary>
    public static IEnumerable<Component> Of(HeroLook look)
    {
        if (look.Glory >= FirstGlory && Assets.Load<Sprite>(FigureNames.Glory(Math.Min(look.Glory, LastGlory))) is { } glory)
        {
            yield return new HeroAura(glory, isOnGround: true) { TakesHits = false };
        }

        if (look.Aura > 0 && Assets.Load<Sprite>(FigureNames.Aura(look.Aura, look.AuraPower)) is { } aura)
        {
            yield return new HeroAura(aura, isOnGround: false) { TakesHits = false };
        }
    }

    public static void AddGlories()
    {
        for (var grade = FirstGlory; grade <= LastGlory; grade++)
        {
            var own = grade;
            Pictures.Add(
                FigureNames.Glory(own), new(230, 110, c => Glory(c, Tone.Grade[own], own - FirstGlory)) { Pivot = new(.5f, 40 / 110f) });
        }
    }

    /// <summary>A ring on the ground, and the more that rises from it, the higher the grade.</summary>
    private static void Glory(SkiaSharp.SKCanvas c, Tone tone, int steps)
    {
        c.Translate(115, 70);
        c.Glow(0, 0, 108, tone.Base, .5f + (.12f * steps), .36f);
        foreach (var (radius, width) in ((float, float)[])[(88, 5), (70, 2.4f)])
        {
            using var ring = Shape.Oval(0, 0, radius, radius * .3f);
            c.Stroke(ring, tone.Base.Fade(.8f), width * 2, width);
            c.Stroke(ring, tone.Light, width * .6f);
        }

        var count = 6 + (2 * steps);
        for (var i = 0; i < count; i++)
        {
            var (y, x) = MathF.SinCos((i + .5f) * MathF.Tau / count);
            var tall = steps == 0 ? 0 : 12 + (9 * steps * (.6f + (.4f * MathF.Abs(x))));
            if (tall > 0)
            {
                c.Spot(
                    $"{(79 * x) - 3},{24 * y} {79 * x},{(24 * y) - tall}! {(79 * x) + 3},{24 * y} {79 * x},{(24 * y) + 3}",
                    tone.Light.Fade(.75f), 1);
            }

            c.Glint(79 * x, 24 * y, 5 + steps);
        }
    }

    /// <summary>A ring behind head and shoulders in the colour of its grade, set with what its element is made of.</summary>
    public static PictureRecipe Picture(ElementalType element, int grade, int power) => new(260, 300, c =>
    {
        c.Translate(130, 290);
        c.Glow(0, -122, 98, Essence.For(element).Body, .75f + (.12f * power), 1.28f);
        c.Translate(0, -138);
        Ring(c, element, grade, power);
    })
    {
        Pivot = new(.5f, 10 / 300f),
    };

    /// <summary>The icon of an aura in the bag.</summary>
    public static void Icon(SkiaSharp.SKCanvas c, ElementalType element, int grade)
    {
        c.Glow(50, 50, 50, Essence.For(element).Body, .8f);
        c.At(50, 50, .45f, () =>
        {
            c.Stroke(Shape.Circle(0, 0, 84), Hue.Line, 19);
            Ring(c, element, grade, power: 1);
        });
        c.Glint(50, 12, 8);
    }

    private static void Ring(SkiaSharp.SKCanvas c, ElementalType element, int grade, int power)
    {
        var e = Essence.For(element);
        var metal = Tone.Grade[grade];
        var radius = 84 + (4 * power);
        var ring = Shape.Circle(0, 0, radius);
        c.Stroke(ring, e.Body.Fade(.7f), 18, 7);
        c.Stroke(ring, metal.Base, 7);
        c.Stroke(ring, metal.Light, 2.6f);
        var count = 7 + (2 * power);
        for (var i = 0; i < count; i++)
        {
            var turn = (i * 360f / count) - 90;
            var (y, x) = MathF.SinCos(turn * MathF.PI / 180);
            EffectPictures.Crumb(c, e, x * radius, y * radius, i % 2 == 0 ? 3.6f : 2.5f, turn + 90);
        }
    }

    public override void Emit(DrawContext context)
    {
        _hero ??= SceneObject.GetInChildren<Puppet>();
        var light = .84f + (.16f * MathF.Sin((float)(Clock.Game.TotalSeconds % Breath) * MathF.Tau / Breath));
        if (_hero?.Tracks.Current(0) is { Name: "Die" or "TurnOver_02", Time: var fallen })
        {
            light *= Math.Max(0, 1 - (fallen / .3f)); // it stood around him
        }

        context.Add(_content, Matrix3x2.CreateScale(.01f) * Matrix3x2.CreateTranslation(Lunge) * context.Matrix, Colour.Fade(light));
    }

    /// <summary>How far the clip has moved what the light belongs to.</summary>
    private Vector2 Lunge => isOnGround
        ? new(_hero?.Bone("hip")?.Position.X ?? 0, 0)
        : _hero?.Bone("head")?.Position - new Vector2(0, HeroBones.Neck / 100) ?? default;
}
