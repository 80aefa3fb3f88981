/*
 * Derives the address of each delegation record and pool by hashing: the kind of the record is the
 * key, and an address plus optional extra bytes is the message. The metadata addresses come from
 * an owner and its account; the other addresses start from a delegatee's metadata address and add
 * a delegator or a height where one is needed. Overloads that take a delegatee and its account
 * derive the metadata address first and pass it on, so both forms give the same result. No state
 * is shared, and calls may come in any order.
 */
namespace Velmora.Delegation;

using System.Buffers.Binary;
using System.Security.Cryptography;
using Libzarn.Crypto;

/// <summary>
/// Where the records and pools of delegation live. Nothing stores these addresses: all nodes derive the same ones from
/// the owner, the kind of the record and what tells two records of a kind apart.
/// </summary>
public static class DelegationAddress
{
    /// <summary>
    /// The numeric value of a member becomes the hash key, so the order here is part of the
    /// addresses: Bond is 2, UnbondLockIn is 3. Reordering members, or inserting one before others,
    /// would send lookups to addresses where the existing records are not found. A new kind belongs
    /// at the end.
    /// </summary>
    public enum DelegationElementType
    {
        DelegateeMetadata,
        DelegatorMetadata,
        Bond,
        UnbondLockIn,
        RebondGrace,
        RewardBase,
        RewardPool,
        DelegationPool,
        DistributionPool,
    }

    public static Address DelegateeMetadataAddress(Address delegateeAddress, Address delegateeAccountAddress) =>
        DeriveAddress(DelegationElementType.DelegateeMetadata, delegateeAddress, delegateeAccountAddress.ByteArray.AsSpan());

    public static Address DelegatorMetadataAddress(Address delegatorAddress, Address delegatorAccountAddress) =>
        DeriveAddress(DelegationElementType.DelegatorMetadata, delegatorAddress, delegatorAccountAddress.ByteArray.AsSpan());

    /// <summary>
    /// The first argument must be the metadata address, not the delegatee's own. Both have the type
    /// Address, so the compiler accepts a mix-up and the result is just a different address.
    /// </summary>
    public static Address BondAddress(Address delegateeMetadataAddress, Address delegatorAddress) =>
        DeriveAddress(DelegationElementType.Bond, delegateeMetadataAddress, delegatorAddress.ByteArray.AsSpan());

    public static Address BondAddress(Address delegateeAddress, Address delegateeAccountAddress, Address delegatorAddress) =>
        BondAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress), delegatorAddress);

    public static Address UnbondLockInAddress(Address delegateeMetadataAddress, Address delegatorAddress) =>
        DeriveAddress(DelegationElementType.UnbondLockIn, delegateeMetadataAddress, delegatorAddress.ByteArray.AsSpan());

    public static Address UnbondLockInAddress(Address delegateeAddress, Address delegateeAccountAddress, Address delegatorAddress) =>
        UnbondLockInAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress), delegatorAddress);

    public static Address RebondGraceAddress(Address delegateeMetadataAddress, Address delegatorAddress) =>
        DeriveAddress(DelegationElementType.RebondGrace, delegateeMetadataAddress, delegatorAddress.ByteArray.AsSpan());

    public static Address RebondGraceAddress(Address delegateeAddress, Address delegateeAccountAddress, Address delegatorAddress) =>
        RebondGraceAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress), delegatorAddress);

    /// <summary>
    /// Adds no extra bytes, while RewardBaseAddress adds eight for the height. Under the same
    /// RewardBase key, the current record and those kept by height therefore hash different
    /// messages.
    /// </summary>
    public static Address CurrentRewardBaseAddress(Address delegateeMetadataAddress) =>
        DeriveAddress(DelegationElementType.RewardBase, delegateeMetadataAddress);

    public static Address CurrentRewardBaseAddress(Address delegateeAddress, Address delegateeAccountAddress) =>
        CurrentRewardBaseAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress));

    public static Address RewardBaseAddress(Address delegateeMetadataAddress, long height)
    {
        Span<byte> bytes = stackalloc byte[sizeof(long)];
        // The byte order is fixed so that the address does not depend on the processor: height 258
        // becomes 02 01 00 00 00 00 00 00.
        BinaryPrimitives.WriteInt64LittleEndian(bytes, height);
        return DeriveAddress(DelegationElementType.RewardBase, delegateeMetadataAddress, bytes);
    }

    public static Address RewardBaseAddress(Address delegateeAddress, Address delegateeAccountAddress, long height) =>
        RewardBaseAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress), height);

    public static Address RewardPoolAddress(Address delegateeMetadataAddress) =>
        DeriveAddress(DelegationElementType.RewardPool, delegateeMetadataAddress);

    public static Address RewardPoolAddress(Address delegateeAddress, Address delegateeAccountAddress) =>
        RewardPoolAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress));

    public static Address DelegationPoolAddress(Address delegateeMetadataAddress) =>
        DeriveAddress(DelegationElementType.DelegationPool, delegateeMetadataAddress);

    public static Address DelegationPoolAddress(Address delegateeAddress, Address delegateeAccountAddress) =>
        DelegationPoolAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress));

    public static Address DistributionPoolAddress(Address delegateeMetadataAddress) =>
        DeriveAddress(DelegationElementType.DistributionPool, delegateeMetadataAddress);

    public static Address DistributionPoolAddress(Address delegateeAddress, Address delegateeAccountAddress) =>
        DistributionPoolAddress(DelegateeMetadataAddress(delegateeAddress, delegateeAccountAddress));

    /// <summary>
    /// The extra bytes follow the address without a separator. HMAC-SHA1 yields 20 bytes whatever
    /// the length of the message. For RewardPool the key is 06 00 00 00.
    /// </summary>
    private static Address DeriveAddress(DelegationElementType identifier, Address address, ReadOnlySpan<byte> bytes = default)
    {
        Span<byte> key = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(key, (int)identifier);
        return new(HMACSHA1.HashData(key, [.. address.ByteArray, .. bytes]));
    }
}
