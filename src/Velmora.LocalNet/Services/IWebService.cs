namespace Velmora.LocalNet.Services;

/// <summary>One of the services that players need besides the chain.</summary>
internal interface IWebService
{
    void Map(IEndpointRouteBuilder web, LocalNetHost net);
}
