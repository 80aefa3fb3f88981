namespace Libzarn.Types.Tx;

using System.Globalization;

/// <summary>Listings of transactions for people and logs.</summary>
internal static class TxText
{
    public static string Describe(string name, IEnumerable<string> lines) => $"{name} {{\n{string.Concat(lines.Select(line => $"  {line},\n"))}}}";

    public static IEnumerable<string> InvoiceLines(ITxInvoice invoice)
    {
        yield return $"UpdatedAddresses = ({invoice.UpdatedAddresses.Count})" +
            string.Concat(invoice.UpdatedAddresses.Select(address => $"\n    {address}"));
        yield return $"Timestamp = {invoice.Timestamp.ToString(CultureInfo.InvariantCulture)}";
        yield return $"GenesisHash = {invoice.GenesisHash?.ToString() ?? "(null)"}";
        yield return $"Actions = {invoice.Actions.ToString().Replace("\n", "\n  ", StringComparison.Ordinal)}";
    }

    public static IEnumerable<string> SigningLines(ITxSigningMetadata metadata) =>
        [$"Nonce = {metadata.Nonce}", $"Signer = {metadata.Signer}", $"PublicKey = {metadata.PublicKey}"];
}
