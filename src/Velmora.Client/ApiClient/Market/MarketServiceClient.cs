namespace Velmora.ApiClient.Market;

/// <summary>The service that knows all offers.</summary>
public sealed class MarketServiceClient(string? url) : RestClient(url);
