namespace Velmora.Delegation;

using System.Numerics;
using Libzarn.Crypto;
using Libzarn.Types.Assets;

/// <summary>The amounts of one delegator that are on their way out of one delegatee.</summary>
public interface IUnbonding
{
    Address Address { get; }

    Address DelegateeAddress { get; }

    Address DelegatorAddress { get; }

    /// <summary>-1 when there is nothing left.</summary>
    long LowestExpireHeight { get; }

    bool IsFull { get; }

    bool IsEmpty { get; }

    /// <summary>Lets go of all that has matured; the amount is absent when nothing was paid.</summary>
    (IUnbonding Unbonding, FungibleAssetValue? ReleasedFAV) Release(long height);

    IUnbonding Slash(BigInteger slashFactor, long infractionHeight, long height, Address slashedPoolAddress);
}
