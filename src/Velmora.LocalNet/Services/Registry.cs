namespace Velmora.LocalNet.Services;

using Libzarn.Types.Blocks;
using Tagvex;

/// <summary>The list of networks, and their first blocks. This one is the only entry, and it has two hosts, so that one may fail.</summary>
internal sealed class Registry : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        web.MapGet("/registry", () => new[]
        {
            new
            {
                id = LocalNetHost.ZarnId,
                name = "Tolmar",
                genesisHash = net.Chain.Genesis.Hash.ToString(),
                genesisUri = $"{net.HttpBase}genesis-block",
                rpcEndpoints = new Dictionary<string, string[]>
                {
                    ["headless.grpc"] = [$"{net.GrpcBase}", $"http://localhost:{net.GrpcBase.Port}"],
                    ["headless.gql"] = [$"{net.HttpBase}graphql"],
                    ["dp.gql"] = [$"{net.HttpBase}dp/graphql"],
                    ["ravlo.gql"] = [$"{net.HttpBase}ravlo/graphql"],
                    ["market.rest"] = [$"{net.HttpBase}market"],
                    ["arena.rest"] = [$"{net.HttpBase}arena"],
                },
            },
        });
        web.MapGet("/addresses", () => net.Keys.Addresses);
        web.MapGet("/genesis-block", () => Results.Bytes(new Codec().Encode(net.Chain.Genesis.MarshalBlock())));
    }
}
