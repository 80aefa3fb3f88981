namespace Velmora.Blockchain;

using System.Globalization;
using System.Text;
using System.Text.Json;
using Libzarn.Crypto;
using Velmora.Engine;

/// <summary>Asks the network's service to set an account's states anew. The names are those of the wire.</summary>
public sealed record SetAddressStateRequest
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(180);

    /// <param name="key">The account's key.</param>
    /// <param name="heroes">Three at most, in the order of their places.</param>
    /// <param name="zarnId">The network; empty when none is chosen.</param>
    public SetAddressStateRequest(PrivateKey key, IReadOnlyList<Address> heroes, string zarnId)
    {
        (Address, ZarnId, PublicKey) = ($"{key.Address}", zarnId, $"{key.PublicKey}");
        TargetAddress = TextOf(0);
        TargetAddress2 = TextOf(1);
        TargetAddress3 = TextOf(2);
        Timestamp = Clock.UtcNow.ToUnixTimeMilliseconds();
        string?[] parts =
            [Timestamp.ToString(CultureInfo.InvariantCulture), Address, TargetAddress ?? string.Empty, TargetAddress2, TargetAddress3];
        Signature = Convert.ToHexStringLower(key.Sign(Encoding.UTF8.GetBytes(string.Join('&', parts.OfType<string>()))));

        string? TextOf(int index) => index < heroes.Count ? $"{heroes[index]}" : null;
    }

    public string Address { get; }

    public string AccountAddress { get; } = $"{Addresses.Inventory}";

    public string ZarnId { get; }

    public string? TargetAddress { get; }

    public string? TargetAddress2 { get; }

    public string? TargetAddress3 { get; }

    public string PublicKey { get; }

    public string Signature { get; }

    public long Timestamp { get; }

    /// <summary>Whether the service has done it.</summary>
    public async Task<bool> SendAsync(string? stateRestoreUrl)
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(stateRestoreUrl ?? string.Empty)
        {
            Method = "POST",
            Body = JsonSerializer.SerializeToUtf8Bytes(this),
            Headers = new Dictionary<string, string> { ["accept"] = "application/json", ["Content-Type"] = "application/json" },
            TimeOut = Patience,
        });
        if (answer.IsSuccess)
        {
            QmDebug.Log($"[RPCAgent] SetAddressState request successful. Response: {answer.Text}");
        }
        else
        {
            QmDebug.LogError($"[RPCAgent] SetAddressState request failed: HTTP Error: {answer.Code} - {answer.Error}");
        }

        return answer.IsSuccess;
    }
}
