namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Engine;
using Velmora.Tools.Worlds;
using Velmora.UI;

/// <summary>Puts live parts before a camera and takes a picture of them.</summary>
internal static class Stage
{
    /// <param name="build">Fills the sheet.</param>
    /// <param name="then">What happens on it before the picture is taken.</param>
    /// <param name="ground">The picture behind it.</param>
    /// <param name="seconds">The picture is taken so long afterwards.</param>
    /// <param name="hero">Whose game the parts read.</param>
    public static SKImage Draw(
        Action<Box> build, Action<TestHost>? then = null, string? ground = "ui/workbench", double seconds = 0.7, Hero hero = Hero.Nobody)
    {
        using Ground game = new(new("page", hero, _ => { }), Pages.Language);
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        Scene.Place(
            Kit.Screen("Page", ground, frame =>
            {
                build(frame);
                return new Sheet();
            }),
            canvas.Transform);
        game.Host.Step();
        then?.Invoke(game.Host);
        game.Host.Advance(seconds);
        foreach (var fault in ScreenCheck.Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return game.Host.Snapshot();
    }

    private sealed class Sheet : Component;
}
