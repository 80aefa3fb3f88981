/*
 * Describes four garage moves as read-only interfaces: loading one's own garages, unloading them,
 * delivering to another agent's, and unloading for many avatars at once. Assets pair a balance
 * address with a value, except in a delivery, where the values stand alone. Items go by fungible
 * id and count. The lists and the memo may be null, so a reader must test them before use.
 */
namespace LibZq.Abstractions;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

// What the moves of garages ask for, for those who watch them without knowing their classes.

public interface ILoadIntoMyGaragesV1
{
    IReadOnlyList<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues { get; }

    Address? AvatarAddr { get; }

    IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; }

    string? Memo { get; }
}

public interface IUnloadFromMyGaragesV1
{
    Address RecipientAvatarAddr { get; }

    IReadOnlyList<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues { get; }

    IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; }

    string? Memo { get; }
}

public interface IDeliverToOthersGaragesV1
{
    Address RecipientAgentAddr { get; }

    IReadOnlyList<FungibleAssetValue>? FungibleAssetValues { get; }

    IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts { get; }

    string? Memo { get; }
}

public interface IBulkUnloadFromGaragesV1
{
    /// <summary>
    /// One entry for a recipient, with its own assets, items and memo; the outer list itself is not
    /// nullable.
    /// </summary>
    IReadOnlyList<(
        Address RecipientAvatarAddr,
        IReadOnlyList<(Address BalanceAddr, FungibleAssetValue Value)>? FungibleAssetValues,
        IReadOnlyList<(HashDigest<SHA256> FungibleId, int Count)>? FungibleIdAndCounts,
        string? Memo)> UnloadData { get; }
}
