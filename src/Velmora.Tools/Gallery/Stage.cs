namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Puts live parts before a camera and takes a picture of them.</summary>
internal static class Stage
{
    public static SKImage Draw(
        Action<Box> build, Action<TestHost>? then = null, string? ground = "ui/workbench", double seconds = 0.7,
        int width = 1280, int height = 720)
    {
        ArtCatalogue.Tell();
        SampleTables.Tell();
        using var host = TestHost.Start(options => options.Size = (width, height));
        Scene.Place(new("Camera", new Camera2D()));
        SampleTexts.Tell();
        var canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
        var page = Kit.Screen("Page", ground, frame =>
        {
            build(frame);
            return new Sheet();
        });
        Scene.Place(page, canvas.Transform);
        host.Step();
        then?.Invoke(host);
        host.Advance(seconds);
        foreach (var fault in ScreenCheck.Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return host.Snapshot();
    }

    private sealed class Sheet : Component;
}
