namespace Velmora.LocalNet.Services;

/// <summary>The seasons of the arena, who stands where, and leave to fight.</summary>
internal sealed class Arena : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
    }
}
