namespace Velmora.LocalNet.Services;

using Velmora.GameData;
using Velmora.Network;

/// <summary>
/// What is published beside the game: the options that clients start with, the key that all guests share, and the
/// files of <c>data/live</c>.
/// </summary>
internal sealed class LiveAssets : IWebService
{
    /// <summary>One file for each environment, one if that fails, and all of them once more for the Korean market.</summary>
    private static readonly string[] OptionFiles =
        ["clo.json", "clo-kr.json", "clo-mainnet.json", "clo-mainnet-kr.json", "clo-internal.json", "clo-internal-kr.json"];

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var assets = web.MapGroup("/live-assets");
        foreach (var file in OptionFiles)
        {
            assets.MapGet(file, () => new
            {
                rpcClient = true,
                rpcServerHosts = new[] { net.GrpcBase.Host },
                rpcServerPort = net.GrpcBase.Port,
                zarnRegistryUrl = $"{net.HttpBase}registry",
                defaultZarnId = LocalNetHost.ZarnId,
                appProtocolVersion = $"{GraphQL.AppProtocolVersion}/{net.Keys[Role.Operator].Address}",
                seasonPassServiceHost = $"{net.HttpBase}pass",
                portalHost = $"{net.HttpBase}partner",
                zidaPledgePortalUrl = $"{net.HttpBase}portal",
                stateRestoreUrl = $"{net.HttpBase}restore",
                enableGuestLogin = net.Options.Guests,
                secondsPerBlock = net.Options.BlockInterval?.TotalSeconds,
            });
        }

        assets.MapGet("clo-versions.json", () => new { @default = "mainnet" });
        assets.MapGet("guest-key", () => net.Options.Guests
            ? Results.Text(Convert.ToHexStringLower(net.Keys[Role.Guest].ByteArray.AsSpan()))
            : Results.NotFound());
        var folder = GameDataFolder.Find().Live;
        foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            assets.MapGet(Path.GetRelativePath(folder, file).Replace('\\', '/'), () => Results.File(file));
        }
    }
}
