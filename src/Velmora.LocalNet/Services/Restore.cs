namespace Velmora.LocalNet.Services;

using System.Globalization;
using System.Text;
using System.Text.Json;
using Libzarn.Crypto;

/// <summary>
/// Sets the states of an account anew when its owner asks for it. Here they are never lost: only the order to
/// refuse the account is taken back.
/// </summary>
internal sealed class Restore : IWebService
{
    private const int MustBeRestored = 9;

    public void Map(IEndpointRouteBuilder web, LocalNetHost net) => web.MapPost("/restore", (Dictionary<string, JsonElement> request) =>
    {
        var timestamp = request["Timestamp"].GetInt64().ToString(CultureInfo.InvariantCulture);
        string?[] signed =
            [timestamp, Text("Address"), Text("TargetAddress") ?? string.Empty, Text("TargetAddress2"), Text("TargetAddress3")];
        var key = PublicKey.FromHex(Text("PublicKey")!);
        if (key.Address != new Address(Text("Address")!)
            || !key.Verify(
                Encoding.UTF8.GetBytes(string.Join('&', signed.Where(part => part is not null))),
                Convert.FromHexString(Text("Signature")!)))
        {
            return Results.Unauthorized();
        }

        net.Switches.Remove(item => item is { Do: "status", Value: MustBeRestored });
        return Results.Ok(new { address = Text("Address") });

        string? Text(string member) => request[member].GetString();
    });
}
