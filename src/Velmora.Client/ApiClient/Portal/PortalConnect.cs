namespace Velmora.ApiClient.Portal;

/// <summary>The portal where players have their accounts.</summary>
public sealed class PortalConnect(string? url) : RestClient(url ?? string.Empty);
