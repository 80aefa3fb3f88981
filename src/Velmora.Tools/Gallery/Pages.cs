namespace Velmora.Tools.Gallery;

using System.Reflection;
using SkiaSharp;
using Velmora.L10n;
using Velmora.Tools.Worlds;

/// <summary>One sheet of the gallery.</summary>
internal sealed record Page(string Name, Func<SKImage> Draw)
{
    public static Page Of(View view) => new(view.Name, () => view.Draw(Pages.Language));

    public void Save(string file)
    {
        using var image = Draw();
        using var pixels = image.PeekPixels()!;
        using var stream = File.Create(file);
        pixels.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 1)); // the smallest file takes a third of all the time
    }
}

internal static class Pages
{
    /// <summary>Of the texts on all pages.</summary>
    public static LanguageType Language { get; set; }

    /// <summary>Whether windows stand on a narrow screen.</summary>
    public static bool AreNarrow { get; set; }

    /// <summary>What every class of the gallery has in its own list, called All.</summary>
    public static IEnumerable<Page> All => typeof(Pages).Assembly.GetTypes()
        .Where(type => type != typeof(Pages)).OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => type.GetProperty(nameof(All), BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(list => list?.PropertyType == typeof(IEnumerable<Page>))
        .SelectMany(list => (IEnumerable<Page>)list!.GetValue(null)!);
}
