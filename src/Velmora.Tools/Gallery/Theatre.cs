namespace Velmora.Tools.Gallery;

using System;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.GameData;

/// <summary>A dusky place to show figures and effects in.</summary>
internal static class Theatre
{
    public static SceneObject Put(SceneObject figure, float x, float y, float scale)
    {
        figure.Transform.Position = new(x, y, 0);
        figure.Transform.LocalScale = new(scale, scale, 1);
        return Scene.Place(figure);
    }

    /// <summary>Takes the picture one second later, unless something else is to happen before.</summary>
    public static SKImage Draw(Action build, Action<TestHost>? then = null)
    {
        ArtCatalogue.Tell();
        FigureCatalogue.AddGear(new GameTables(GameDataFolder.Find()).Items.Values);
        Pictures.Add("gallery/dusk", 1280, 720, c =>
        {
            c.Wash(0, 720, Hue.Hex("3a2860"), Hue.Hex("5a4080"), Hue.Hex("7a5688"));
            c.Glow(640, 300, 620, Hue.Hex("ffb070"), .3f);
        });
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D { OrthographicSize = 3.6f }));
        Scene.Place(new("Dusk", new SpriteRenderer { Sprite = Pictures.Find("gallery/dusk") }));
        build();
        if (then is null)
        {
            host.Advance(1);
        }
        else
        {
            then(host);
        }

        return host.Snapshot();
    }
}
