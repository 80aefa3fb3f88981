namespace Velmora.LocalNet.Services;

using Libzarn.Crypto;

/// <summary>
/// The looks of a partner's collection: who owns one, and what it is made of. Only those are answered who carry the header of the game.
/// </summary>
internal sealed class Qel : IWebService
{
    private const string HeaderName = "X-Qel-Chain", HeaderValue = "velmora";

    /// <summary>Background, skin, face, ears and tail, ornament of the face, hair, ornaments of eyes and head.</summary>
    private const int Traits = 8;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        var qel = web.MapGroup("/qel");
        qel.MapGet("/avatars", (HttpRequest request) => ForGame(
            request, () => Results.Ok(new { avatars = net.Memory.Use((Owners owners) => owners.IdByHero.ToDictionary()) })));
        qel.MapGet("/metadata/{id:int}.json", (HttpRequest request, int id) => ForGame(request, () => Results.Ok(new
        {
            name = $"Qel #{id}", description = string.Empty, image = string.Empty,
            traits = Enumerable.Range(0, Traits).Select(part => 1 + ((id + part) % 3)),
        })));
        qel.MapGet("/mileage/{agent}", (HttpRequest request, string agent) => ForGame(request, () =>
            net.Now().GetAccountState(Addresses.Agent).GetState(new(agent)) is null
                ? Results.NotFound()
                : Results.Ok(new { mileage = 0 })));

        // Where a real owner would show what he has bought.
        qel.MapPost(
            "/owners", (string hero, int id) => net.Memory.Use((Owners owners) => owners.IdByHero[new Address(hero).ToString()] = id));

        static IResult ForGame(HttpRequest request, Func<IResult> answer) =>
            request.Headers[HeaderName] == HeaderValue ? answer() : Results.Unauthorized();
    }

    internal sealed class Owners
    {
        public Dictionary<string, int> IdByHero { get; init; } = [];
    }
}
