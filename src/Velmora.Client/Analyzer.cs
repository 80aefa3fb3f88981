namespace Velmora;

using Velmora.Engine;

/// <summary>Where usage events go.</summary>
public interface IUsageSink
{
    void Track(string name, IReadOnlyDictionary<string, object?> properties);
}

/// <summary>Tells the makers how the game is used.</summary>
public static class Analyzer
{
    private static readonly RunLocal<List<IUsageSink>> Known = new(() => []);

    /// <summary>None until start-up or a test has added one.</summary>
    public static IList<IUsageSink> Sinks => Known.Value;

    public static void Track(string name, params IEnumerable<(string Name, object? Value)> properties)
    {
        var all = properties.ToDictionary(property => property.Name, property => property.Value);
        foreach (var sink in Sinks)
        {
            sink.Track(name, all);
        }
    }
}
