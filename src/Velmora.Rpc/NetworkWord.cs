namespace Velmora.Rpc;

using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Files;

/// <summary>What a network tells the game that has started it: each word is a line on its standard output.</summary>
/// <param name="Progress">How much of a new chain's beginning stands, from 0 to 1.</param>
/// <param name="Greeting">The network is ready.</param>
/// <param name="Trouble">What the player can help with. The network goes on, if it does not take its leave as well.</param>
/// <param name="Farewell">Why the network ends, for who wants to know more.</param>
/// <param name="DamagedWorld">The folder of a world that does not open. Trying once more is of no use.</param>
public sealed record NetworkWord(
    float? Progress = null, NetworkGreeting? Greeting = null, Trouble? Trouble = null, string? Farewell = null, string? DamagedWorld = null)
{
    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    public static NetworkWord Read(string line) => JsonSerializer.Deserialize<NetworkWord>(line, Json)!;

    public string ToLine() => JsonSerializer.Serialize(this, Json);
}

/// <summary>Where a network is, and how it lives.</summary>
/// <param name="SecondsPerBlock">Null where blocks are made on demand.</param>
/// <param name="EndsWithGame">The network ends with the last game that needs it. One that was started by hand goes on.</param>
public sealed record NetworkGreeting(
    Uri Http, Uri Grpc, string ZarnId, string GenesisHash, double? SecondsPerBlock, bool EndsWithGame)
{
    public static NetworkGreeting Read(string line) => JsonSerializer.Deserialize<NetworkGreeting>(line, JsonSerializerOptions.Web)!;

    public string ToLine() => JsonSerializer.Serialize(this, JsonSerializerOptions.Web);
}
