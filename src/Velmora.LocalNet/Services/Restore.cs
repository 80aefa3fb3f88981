namespace Velmora.LocalNet.Services;

using System.Globalization;
using System.Text;
using System.Text.Json.Serialization;
using Libzarn.Crypto;

/// <summary>
/// Sets the states of an account anew when its owner asks for it. Here they are never lost: only the order to
/// refuse the account is taken back.
/// </summary>
internal sealed class Restore : IWebService
{
    private const int MustBeRestored = 9;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net) => web.MapPost("/restore", (Request request) => LocalRoutes.Refusing(() =>
    {
        string?[] signed =
        [
            request.Timestamp.ToString(CultureInfo.InvariantCulture), request.Address, request.TargetAddress ?? string.Empty,
            request.TargetAddress2, request.TargetAddress3,
        ];
        var key = PublicKey.FromHex(request.PublicKey);
        if (key.Address != new Address(request.Address)
            || !key.Verify(
                Encoding.UTF8.GetBytes(string.Join('&', signed.Where(part => part is not null))),
                Convert.FromHexString(request.Signature)))
        {
            return Results.Unauthorized();
        }

        net.Switches.Remove(item => item is { Do: "status", Value: MustBeRestored });
        return Results.Ok(new { address = request.Address });
    }));

    private sealed record Request(
        [property: JsonRequired] string Address, string? TargetAddress, string? TargetAddress2, string? TargetAddress3,
        [property: JsonRequired] string PublicKey, [property: JsonRequired] string Signature, long Timestamp);
}
