namespace Velmora.LocalNet.Services;

/// <summary>What is on the chain, for those who ask by query.</summary>
internal sealed class GraphQL : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
