/*
 * Builds the multi-line text behind the ToString methods of the transaction types: helpers yield
 * the lines, and Describe puts them in braces.
 */
namespace Libzarn.Types.Tx;

using System.Collections.Immutable;
using System.Globalization;
using Libzarn.Crypto;

/// <summary>Listings of transactions for people and logs.</summary>
internal static class TxText
{
    /// <summary>
    /// Indents only the start of each entry: name X with the entry "a," gives "X {", then "  a,",
    /// then "}". An entry that spans several lines must indent its later lines itself.
    /// </summary>
    public static string Describe(string name, IEnumerable<string> lines) =>
        $"{name} {{\n{string.Concat(lines.Select(line => $"  {line}\n"))}}}";

    public static IEnumerable<string> InvoiceLines(ITxInvoice invoice, char afterAddresses = ',') =>
    [
        Addresses(invoice.UpdatedAddresses) + afterAddresses,
        $"Timestamp = {invoice.Timestamp.ToString(CultureInfo.InvariantCulture)},",
        $"GenesisHash = {invoice.GenesisHash?.ToString() ?? "(null)"},",
        $"Actions = {invoice.Actions.ToString().Replace("\n", "\n  ", StringComparison.Ordinal)},",
    ];

    public static IEnumerable<string> SigningLines(ITxSigningMetadata metadata) =>
        [$"Nonce = {metadata.Nonce},", $"Signer = {metadata.Signer},", $"PublicKey = {metadata.PublicKey},"];

    public static string Addresses(IImmutableSet<Address> addresses) =>
        $"UpdatedAddresses = ({addresses.Count}){string.Concat(addresses.Select(address => $"\n    {address}"))}";
}
