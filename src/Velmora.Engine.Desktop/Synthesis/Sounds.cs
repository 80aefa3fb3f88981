namespace Velmora.Engine.Synthesis;

using System.Collections.Concurrent;

/// <summary>Every sound of the program by its name. A recipe is written out when it is first asked for.</summary>
public static class Sounds
{
    private static readonly ConcurrentDictionary<string, Lazy<Sound>> Recipes = new();

    static Sounds() => Assets.AddSource(Clip);

    public static IEnumerable<string> Names => Recipes.Keys.Order(StringComparer.Ordinal);

    public static void Add(string name, Func<Sound> recipe) => Recipes[name] = new(recipe);

    public static Sound? Find(string name) => Recipes.TryGetValue(name, out var recipe) ? recipe.Value : null;

    /// <summary>A sound that loops belongs to the music.</summary>
    private static AudioClip? Clip(string name) =>
        Find(name) is { } sound ? new(name, sound.Seconds, sound.Loops ? AudioGroup.Music : AudioGroup.Effects) : null;
}
