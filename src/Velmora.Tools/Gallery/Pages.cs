namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;

/// <summary>One sheet of the gallery.</summary>
internal sealed record Page(string Name, Func<SKImage> Draw)
{
    public void Save(string file)
    {
        using var image = Draw();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }
}

internal static class Pages
{
    public static IEnumerable<Page> All =>
    [
        .. ItemPages.All,
        .. PlacePages.All,
        .. ScreenPages.All,
        .. GroundPages.All,
        new("kit", () => Stage.Draw(KitPage.Build, KitPage.Use)),
        new("kit-more", () => Stage.Draw(KitMorePage.Build)), new("kit-lines", () => Stage.Draw(KitMorePage.Lines)),
        .. KitStudies.All,
        .. ShellPages.All,
        .. AdventureSamples.All,
        .. FigurePages.All,
        .. EffectPages.All,
        .. TemplatePages.All,
    ];
}
