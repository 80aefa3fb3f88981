namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.UI;

/// <summary>Screens of the client in one state each. What a widget shows in every state is told by its sample.</summary>
internal static class Drawn
{
    /// <param name="page">The name of the picture.</param>
    /// <param name="fill">What this state adds to the sample.</param>
    /// <param name="behind">The place that is seen behind a popup.</param>
    /// <param name="seconds">What begins in the dark needs some more.</param>
    public static Page Of<T>(
        string page, Action<T>? fill = null, string? behind = null, int width = 1280, int height = 720, double seconds = 1)
        where T : Component => new(page, () => Draw(fill, behind, width, height, seconds));

    private static SKImage Draw<T>(Action<T>? fill, string? behind, int width, int height, double seconds)
        where T : Component
    {
        using var host = TestHost.Start(options => options.Size = (width, height));
        if (behind is not null)
        {
            Behind(behind);
        }

        var widget = TemplateStage.Open("UI/Prefabs/UI_" + typeof(T).Name).GetInChildren<T>()!;
        fill?.Invoke(widget);
        host.Advance(seconds);
        foreach (var fault in ScreenCheck.Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return host.Snapshot();
    }

    /// <summary>A place of the world behind a screen that has none of its own, or behind a popup.</summary>
    public static Box Behind(string place, Component? screen = null)
    {
        ArtCatalogue.Tell();
        var ground = Scene.Place(Kit.Screen("Behind", place, _ => new Place()), screen?.Transform ?? TemplateStage.Canvas());
        ground.Transform.SiblingIndex = 0;
        return new(ground.Find("Frame")!);
    }

    private sealed class Place : Component;
}
