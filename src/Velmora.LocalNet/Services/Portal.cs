namespace Velmora.LocalNet.Services;

using System.Security.Cryptography;
using Libzarn.Crypto;
using Microsoft.AspNetCore.Mvc;

/// <summary>Where players have accounts, and where a new one finds its patron.</summary>
internal sealed class Portal : IWebService
{
    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var portal = web.MapGroup("/portal/api");
        portal.MapPost("/auth/login/google", (Login login) => net.Memory.Use((Accounts accounts) => accounts.SignIn(login.IdToken)));
        portal.MapPost("/account/mobile/contract/address", ([FromForm] string address) => new { txId = net.Newcomers.Welcome(new Address(address)).ToString() })
            .DisableAntiforgery();
    }

    internal sealed record Login(string IdToken);

    internal sealed record Tokens(string AccessToken, string RefreshToken, string Address);

    internal sealed class Accounts
    {
        public Dictionary<string, Tokens> ByName { get; init; } = [];

        public Tokens SignIn(string name) =>
            ByName[name] = new(NewToken(), NewToken(), ByName.TryGetValue(name, out var known) ? known.Address : string.Empty);

        private static string NewToken() => RandomNumberGenerator.GetHexString(32);
    }
}
