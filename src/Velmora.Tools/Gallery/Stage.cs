namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Puts live parts before a camera and takes a picture of them.</summary>
internal static class Stage
{
    public static SKImage Draw(Action<Box> build, Action<TestHost>? then = null, string ground = "ui/workbench", double seconds = 0.7, int width = 1280, int height = 720)
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start(options => options.Size = (width, height));
        Scene.Place(new("Camera", new Camera2D()));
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
        foreach (var fault in Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return host.Snapshot();
    }

    /// <summary>Texts that leave their place or were not found.</summary>
    public static IEnumerable<string> Faults() => Scene.Roots.SelectMany(root => root.SceneObject.GetAllInChildren<Label>()).Where(label => label.Enabled && label.Text.Length > 0)
        .Select(label => (Label: label, Room: label.Rect.Size - label.Layout.Size))
        .Where(text => text.Room.X < -1 || text.Room.Y < -text.Label.Size * 0.5f || text.Label.Text is ['!', .., '!'])
        .Select(text => $"{text.Label.SceneObject.Path}: \"{text.Label.PlainText}\" has no room ({text.Room.X:0}, {text.Room.Y:0})");

    private sealed class Sheet : Component;
}
