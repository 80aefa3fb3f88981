namespace Velmora.ApiClient.SeasonPass;

/// <summary>The season passes of the player's hero.</summary>
public sealed class SeasonPassServiceManager(string? url)
{
    public SeasonPassServiceClient Client { get; } = new(url);
}
