namespace Velmora.Tools.Gallery;

using System.Reflection;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;

/// <summary>Marks a static method that fills a widget, its only parameter, with something to look at.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class SampleAttribute : Attribute;

/// <summary>Shows templates as players see them: in their place, and filled with what their samples say.</summary>
public static class TemplateStage
{
    private static readonly Dictionary<Type, MethodInfo> Samples = typeof(TemplateStage).Assembly.GetTypes()
        .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.Public))
        .Where(method => method.IsDefined(typeof(SampleAttribute))).ToDictionary(method => method.GetParameters()[0].ParameterType);

    /// <summary>Windows that no view shows yet, and that need no sample.</summary>
    private static readonly HashSet<string> Plain =
    [
        "HudContainer",
        "QelMain",
        "SpeechBubble",
    ];

    /// <summary>The templates that still have a sample.</summary>
    public static IEnumerable<string> Names
    {
        get
        {
            Templates.Register(typeof(ClientProgram).Assembly);
            return Templates.Names.Where(name => name.StartsWith("Scenes/", StringComparison.Ordinal) || Waits(name.Split("UI_")[^1]));
        }
    }

    private static bool Waits(string window) => Plain.Contains(window) || Samples.Keys.Any(type => type.Name == window);

    /// <param name="name">Of the template.</param>
    /// <param name="over">The screen that it belongs to and goes with; without one it stands on its own.</param>
    public static SceneObject Open(string name, Component? over = null)
    {
        Templates.Register(typeof(ClientProgram).Assembly);
        if (Scene.Find<Game>() is null)
        {
            SampleTables.FillIn(Game.Open().TableSheets); // windows ask it for the player, too, who has nothing yet
        }

        ArtCatalogue.Tell();
        SampleTables.Tell();
        SampleTexts.Tell();
        var made = Templates.Create(name, over?.Transform ?? (name.StartsWith("Scenes/", StringComparison.Ordinal) ? null : Canvas()))
            ?? throw new ArgumentException($"There is no template {name}.", nameof(name));
        made.SetActive(true);
        HashSet<Transform> stood = [.. made.Transform.Parent?.Children ?? []];
        foreach (var component in made.GetAllInChildren<Component>(inactive: true))
        {
            if (component.Exists)
            {
                SampleOf(component.GetType())?.Invoke(null, [component]);
            }
        }

        TakeIn(made.Transform, stood);
        return made;
    }

    /// <summary>The sample of a window, or else that of the class from which it is derived.</summary>
    private static MethodInfo? SampleOf(Type? type) => type is null ? null : Samples.GetValueOrDefault(type) ?? SampleOf(type.BaseType);

    /// <summary>What samples have put behind and before a window goes with it.</summary>
    private static void TakeIn(Transform window, HashSet<Transform> stood)
    {
        foreach (var part in window.Parent?.Children.Where(part => !stood.Contains(part)).ToArray() ?? [])
        {
            var isBehind = part.SiblingIndex < window.SiblingIndex;
            part.SetParent(window, keepWorldPlace: false);
            part.SiblingIndex = isBehind ? 0 : int.MaxValue;
        }
    }

    internal static Transform Canvas()
    {
        if (Scene.Find<Canvas>() is { } canvas)
        {
            return canvas.Transform;
        }

        Scene.Place(new("Camera", new Camera2D()));
        return Scene.Place(SceneObject.Ui("Canvas", new Canvas())).Transform;
    }
}
