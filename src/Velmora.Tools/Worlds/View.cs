namespace Velmora.Tools.Worlds;

using System.Reflection;
using SkiaSharp;
using Velmora.L10n;

/// <summary>A picture of the real game: who plays, and what opens the window as players open it.</summary>
/// <param name="Name">Of the picture.</param>
/// <param name="Hero">Whose game it is.</param>
/// <param name="Show">Opens it, with the game's own methods.</param>
/// <param name="Moment">When.</param>
/// <param name="Seconds">The picture is taken so long afterwards.</param>
internal sealed record View(string Name, Hero Hero, Action<Ground> Show, Moment Moment = Moment.Open, double Seconds = 1)
{
    public static readonly (int Width, int Height) Usual = (1280, 720), Narrow = (1024, 768), Wide = (2560, 1080);

    /// <summary>What every class below Gallery/Views has in its own list, called All.</summary>
    public static IEnumerable<View> All => typeof(View).Assembly.GetTypes()
        .Where(type => type != typeof(View)).OrderBy(type => type.Name, StringComparer.Ordinal)
        .Select(type => type.GetProperty(nameof(All), BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        .Where(list => list?.PropertyType == typeof(IEnumerable<View>))
        .SelectMany(list => (IEnumerable<View>)list!.GetValue(null)!);

    public (int Width, int Height) Size { get; init; } = Usual;

    /// <summary>Winter, unless the view wants another season.</summary>
    public DateTimeOffset Date { get; init; } = new(2026, 1, 1, 12, 0, 0, TimeSpan.Zero);

    /// <summary>False for what players see before they come to the village.</summary>
    public bool HasVillage { get; init; } = true;

    public SKImage Draw(LanguageType language)
    {
        using Ground ground = new(this, language);
        ground.Show(this, inVillage: true);
        return ground.Host.Notes.FirstOrDefault(note => note.StartsWith("There is no ", StringComparison.Ordinal)) is { } missing
            ? throw new InvalidOperationException(missing)
            : ground.Host.Snapshot();
    }
}
