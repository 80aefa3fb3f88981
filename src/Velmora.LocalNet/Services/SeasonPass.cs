namespace Velmora.LocalNet.Services;

/// <summary>What players have earned in each season.</summary>
internal sealed class SeasonPass : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
