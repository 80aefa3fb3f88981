namespace Velmora.Rpc;

using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.Files;

/// <summary>What a network tells the game that has started it: each word is a line on its standard output.</summary>
/// <param name="Text">The whole trouble in words, for who wants to know more.</param>
/// <param name="Trouble">What the player can help with.</param>
/// <param name="Place">Where the world lies that does not open.</param>
/// <param name="Done">How many of the first blocks stand.</param>
public sealed record NetworkWord(
    NetworkWordKind Kind, string? Text = null, Trouble? Trouble = null, string? Place = null, int Done = 0, int Of = 0,
    NetworkGreeting? Greeting = null)
{
    private static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web)
    {
        Converters = { new JsonStringEnumConverter() }, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    public static NetworkWord Read(string line) => JsonSerializer.Deserialize<NetworkWord>(line, Json)!;

    public string ToLine() => JsonSerializer.Serialize(this, Json);
}

public enum NetworkWordKind
{
    /// <summary>A new chain grows.</summary>
    Progress,
    Ready,

    /// <summary>Something is amiss, and the network goes on.</summary>
    Trouble,

    /// <summary>The world does not open, and trying once more is of no use.</summary>
    Damaged,

    /// <summary>A file of the program is missing or damaged.</summary>
    Incomplete,

    /// <summary>The network ends for any other reason.</summary>
    Failed,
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
