namespace Velmora.Tools.Gallery;

using SkiaSharp;
using Velmora.Engine;

/// <summary>Every template of the client as it stands, on a wide and on a narrow screen.</summary>
internal static class TemplatePages
{
    private static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1024, 768)];

    public static IEnumerable<Page> All => TemplateStage.Names.SelectMany(name => Sizes.Select(size => new Page(
        $"template-{name.Replace('/', '-')}-{size.Width}", () => Draw(name, size))));

    private static SKImage Draw(string name, (int Width, int Height) size)
    {
        using var host = TestHost.Start(options => options.Size = size);
        TemplateStage.Open(name);
        host.Advance(1);
        foreach (var fault in ScreenCheck.Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return host.Notes.FirstOrDefault(note => note.StartsWith("There is no ", StringComparison.Ordinal)) is { } missing
            ? throw new InvalidOperationException(missing)
            : host.Snapshot();
    }
}
