namespace Velmora.Tools.Gallery;

using System.Globalization;
using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>
/// More than any screen of the game shows at once: sprites, floating numbers, particles and clipped lists, all in motion.
/// </summary>
internal static class BusyScreen
{
    private const int Sprites = 500, Numbers = 60, Particles = 300, Lists = 3;

    public static void Build()
    {
        ArtCatalogue.Tell();
        Scene.Place(new("Camera", new Camera2D()));
        for (var i = 0; i < Sprites; i++)
        {
            var star = Scene.Place(new("Star", new SpriteRenderer { Sprite = Pictures.Find(i % 2 == 0 ? "icon/star" : "icon/coin") }));
            star.Transform.Position = new((i % 32 * 0.36f) - 5.6f, (i / 32 * 0.4f) - 3, 0);
            star.Transform.LocalScale = new(0.4f, 0.4f, 1);
            star.Transform.Rotate(180, 1 + (i % 7)).Loops(-1, LoopType.YoYo);
        }

        Scene.Place(new("Sparks", new ParticleEffect
        {
            Data = new(
                "sparks",
                new Emitter("fx/sap/crumb") { Rate = Particles, Lifetime = 1, Duration = 1, Speed = new(1, 4), Size = new(0.1f, 0.3f) })
            {
                Loops = true,
            },
        }));
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        Box page = new(canvas);
        for (var i = 0; i < Numbers; i++)
        {
            var number = page.Label(
                At.Center(90, 40, (i % 12 * 90) - 500, (i / 12 * 110) - 260), Look.Hit, (i * 37).ToString(CultureInfo.InvariantCulture));
            number.Rect.MoveAnchoredBlendable(new Vector2(0, 40), 0.5f + (i % 5 * 0.1f)).Loops(-1, LoopType.YoYo);
        }

        for (var i = 0; i < Lists; i++)
        {
            page.Scroll(At.TopLeft(30 + (i * 360), 80, 320, 480), out var content);
            for (var line = 0; line < 20; line++)
            {
                var entry = content.Entry(At.Size(320, 74));
                entry.Title.Text = $"Line {line}";
                entry.Line.Text = "Something to read.";
                entry.Cell.Show("icon/ring", 1 + (line % 9), line);
            }

            content.Rect.MoveAnchoredY(900, 4).Loops(-1, LoopType.YoYo);
        }
    }
}
