namespace Velmora.ApiClient.Partner;

/// <summary>The portal of the partner programme.</summary>
public sealed class QmkServiceManager(string? url) : RestClient(url);
