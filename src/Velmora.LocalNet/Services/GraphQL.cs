namespace Velmora.LocalNet.Services;

/// <summary>What is on the chain, for those who ask by query.</summary>
internal sealed class GraphQL : IWebService
{
    /// <summary>Of the programs that speak with each other.</summary>
    public const int AppProtocolVersion = 1;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
