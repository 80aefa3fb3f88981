/*
 * Describes a fixed payment to one address over a range of blocks and answers what is due at a
 * given block. It is stored as a dictionary with four short keys that the constructor and
 * Serialize must share.
 */
namespace Velmora.Model.State;

using System.Numerics;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>A payment in the main currency that the chain makes in every block of a range, both ends included.</summary>
public record GoldDistribution : IState
{
    public GoldDistribution()
    {
    }

    public GoldDistribution(IValue serialized)
    {
        var form = (Dictionary)serialized;
        Address = form["addr"].ToAddress();
        AmountPerBlock = form["amnt"].ToBigInteger();
        StartBlock = form["strt"].ToLong();
        EndBlock = form["end"].ToLong();
    }

    public Address Address { get; set; }

    /// <summary>
    /// A view of Address as hex text with no storage of its own; setting either changes both.
    /// </summary>
    public string AddressString
    {
        get => Address.ToHex();
        set => Address = new Address(value);
    }

    /// <summary>In whole units.</summary>
    public BigInteger AmountPerBlock { get; set; }

    public long StartBlock { get; set; }

    public long EndBlock { get; set; }

    /// <summary>
    /// With a range of 10 to 12, blocks 10, 11 and 12 give the full amount, while 9 and 13 give 0.
    /// A range whose start lies after its end gives 0 everywhere.
    /// </summary>
    public BigInteger GetAmount(long blockIndex) => StartBlock <= blockIndex && blockIndex <= EndBlock ? AmountPerBlock : 0;

    public IValue Serialize() => Dictionary.Empty
        .Add("addr", Address.Serialize())
        .Add("amnt", AmountPerBlock.Serialize())
        .Add("strt", StartBlock.Serialize())
        .Add("end", EndBlock.Serialize());
}
