namespace Velmora.ApiClient.GraphQL;

/// <summary>Asks for whole objects at an address; without one it gives nothing.</summary>
public sealed class QuillmoorAPIClient(string? host) : RestClient(host ?? string.Empty)
{
    public bool IsInitialized => !string.IsNullOrEmpty(host);
}
