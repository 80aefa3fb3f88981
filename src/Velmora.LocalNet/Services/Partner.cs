namespace Velmora.LocalNet.Services;

/// <summary>The portal of the partner programme.</summary>
internal sealed class Partner : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
