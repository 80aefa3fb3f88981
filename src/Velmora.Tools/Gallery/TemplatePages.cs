namespace Velmora.Tools.Gallery;

using System.Reflection;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Marks a static method that fills a widget, its only parameter, with something to look at.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class SampleAttribute : Attribute;

/// <summary>Every template of the client as it stands, on a wide and on a narrow screen.</summary>
internal static class TemplatePages
{
    private static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1024, 768)];

    private static readonly Dictionary<Type, MethodInfo> Samples = typeof(TemplatePages).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public))
        .Where(method => method.IsDefined(typeof(SampleAttribute))).ToDictionary(method => method.GetParameters()[0].ParameterType);

    public static IEnumerable<Page> All
    {
        get
        {
            Templates.Register(typeof(ClientProgram).Assembly);
            return Templates.Names.SelectMany(name => Sizes.Select(size => new Page(
                $"template-{name.Replace('/', '-')}-{size.Width}", () => Draw(name, size))));
        }
    }

    private static SKImage Draw(string name, (int Width, int Height) size)
    {
        ArtCatalogue.Tell();
        using var host = TestHost.Start(options => options.Size = size);
        Transform? above = null;
        if (!name.StartsWith("Scenes/", StringComparison.Ordinal))
        {
            Scene.Place(new("Camera", new Camera2D()));
            above = Scene.Place(SceneObject.Ui("Canvas", new Canvas())).Transform;
        }

        var made = Templates.Create(name, above)!;
        made.SetActive(true);
        foreach (var component in made.GetAllInChildren<Component>(inactive: true))
        {
            if (Samples.GetValueOrDefault(component.GetType()) is { } fill)
            {
                fill.Invoke(null, [component]);
            }
        }

        host.Advance(1);
        foreach (var fault in Stage.Faults())
        {
            Console.Error.WriteLine(fault);
        }

        return host.Snapshot();
    }
}
