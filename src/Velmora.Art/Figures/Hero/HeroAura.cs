namespace Velmora.Art;

using System;
using System.Numerics;
using Velmora.Engine;
using Velmora.Model.Elemental;

/// <summary>The light in which a hero stands. It breathes.</summary>
internal sealed class HeroAura(Sprite picture) : Graphic, IWorldRenderer
{
    private const float Breath = 3.2f;

    private readonly SpriteContent _content = new(picture, new(-picture.Width * picture.Pivot.X, -picture.Height * picture.Pivot.Y, picture.Width, picture.Height));

    public string SortingLayer => "Character";

    public int SortingOrder => 0;

    /// <summary>What comes before all other parts of the figure; nothing for who wears no aura.</summary>
    public static IEnumerable<Component> Of(HeroLook look) =>
        look.Aura > 0 && Assets.Load<Sprite>(FigureNames.Aura(look.Aura, look.AuraPower)) is { } picture ? [new HeroAura(picture) { TakesHits = false }] : [];

    /// <summary>A ring behind head and shoulders in the colour of its grade, set with what its element is made of.</summary>
    public static PictureRecipe Picture(ElementalType element, int grade, int power) => new(260, 300, c =>
    {
        var (e, metal, radius) = (Essence.For(element), Tone.Grade[grade], 84 + (4 * power));
        c.Translate(130, 290);
        c.Glow(0, -122, 98, e.Body, .75f + (.12f * power), 1.28f);
        c.Translate(0, -138);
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
    })
    {
        Pivot = new(.5f, 10 / 300f),
    };

    public override void Emit(DrawContext context)
    {
        var light = .84f + (.16f * MathF.Sin((float)(Clock.Game.TotalSeconds % Breath) * MathF.Tau / Breath));
        context.Add(_content, Matrix3x2.CreateScale(.01f) * context.Matrix, Colour.Fade(light));
    }
}
