namespace Velmora.ApiClient.SeasonPass;

/// <summary>The service that counts what players do in a season.</summary>
public sealed class SeasonPassServiceClient(string? url) : RestClient(url);
