namespace Velmora.LocalNet.Services;

using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using Libzarn.Crypto;

/// <summary>The portal of the partner programme. Who holds an account's key hears where the account is known.</summary>
internal sealed class Partner : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net) =>
        web.MapPost("/partner/api/qmk/link-status", (Request request) => LocalRoutes.Refusing(() => Answer(net, request)));

    private static IResult Answer(LocalNetHost net, Request request) =>
        PublicKeyOf(net, new(request.AgentAddress)) is { } key
            && key.Verify(
                Encoding.UTF8.GetBytes(request.Timestamp.ToString(CultureInfo.InvariantCulture)), Convert.FromHexString(request.Signature))
            ? Results.Ok(net.Memory.Use((Links links) =>
                new { agentAddress = request.AgentAddress, projects = links.ByAgent.GetValueOrDefault(request.AgentAddress) ?? [] }))
            : Results.Unauthorized();

    /// <summary>An address tells no key; the account's first transaction does.</summary>
    private static PublicKey? PublicKeyOf(LocalNetHost net, Address agent)
    {
        for (var index = net.Chain.GetNextTxNonce(agent) > 0 ? net.Chain.Tip.Index : 0; index > 0; index--)
        {
            if (net.Chain[index].Transactions.FirstOrDefault(tx => tx.Signer == agent) is { } tx)
            {
                return tx.PublicKey;
            }
        }

        return null;
    }

    internal sealed class Links
    {
        public Dictionary<string, List<Project>> ByAgent { get; init; } = [];
    }

    internal sealed record Project(string ProjectId, List<Connection> Connections);

    internal sealed record Connection(string Key, bool Linked, string? Address, string? Nickname);

    private sealed record Request(
        [property: JsonRequired] string AgentAddress, [property: JsonRequired] string Signature, long Timestamp);
}
