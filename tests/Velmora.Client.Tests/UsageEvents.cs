namespace Velmora.Client.Tests;

/// <summary>Keeps what the game tells its makers.</summary>
internal sealed class UsageEvents : List<(string Name, IReadOnlyDictionary<string, object?> Facts)>, IUsageSink
{
    public IReadOnlyDictionary<string, object?> Last => this[^1].Facts;

    public void Track(string name, IReadOnlyDictionary<string, object?> properties) => Add((name, properties));
}
