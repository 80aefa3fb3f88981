/*
 * Shows the staked amount as a bare integer, without a currency.
 */
namespace LibZq.Abstractions;

using System.Numerics;

public interface IStakeV1
{
    BigInteger Amount { get; }
}
