namespace Velmora.LocalNet.Services;

/// <summary>All offers, sorted and searched.</summary>
internal sealed class Market : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
