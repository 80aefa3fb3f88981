namespace Velmora.LocalNet.Services;

using Velmora.Network;

/// <summary>What is published beside the game: the options that clients start with, and the key that all guests share.</summary>
internal sealed class LiveAssets : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var assets = web.MapGroup("/live-assets");
        assets.MapGet("/clo.json", () => new
        {
            rpcClient = true,
            rpcServerHosts = new[] { net.GrpcBase.Host },
            rpcServerPort = net.GrpcBase.Port,
            zarnRegistryUrl = $"{net.HttpBase}registry",
            defaultZarnId = LocalNetHost.ZarnId,
            enableGuestLogin = true,
        });
        assets.MapGet("/guest-key", () => Convert.ToHexStringLower(net.Keys[Role.Guest].ByteArray.AsSpan()));
    }
}
