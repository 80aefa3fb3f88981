namespace Velmora;

using System.Globalization;
using System.Numerics;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

/// <summary>How much of the main currency one address gets, in every block of a range.</summary>
public sealed record GoldDistribution(Address Address, BigInteger AmountPerBlock, long StartBlock, long EndBlock)
{
    public GoldDistribution(IValue serialized)
        : this((Dictionary)serialized)
    {
    }

    private GoldDistribution(Dictionary serialized)
        : this(
            serialized["addr"].ToAddress(), serialized["amnt"].ToBigInteger(), serialized["strt"].ToLong(), serialized["end"].ToLong())
    {
    }

    /// <summary>The address as a text, with the capitals that are its checksum.</summary>
    public string AddressString
    {
        get => Address.ToHex();
        init => Address = new(value);
    }

    /// <summary>Reads a schedule: a header line, then address, amount, first and last block. The latest end comes first.</summary>
    public static GoldDistribution[] LoadInDescendingEndBlockOrder(string csv) =>
    [
        .. csv.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Skip(1)
            .Select(line => line.Split(','))
            .Select(cells => new GoldDistribution(
                new Address(cells[0]),
                BigInteger.Parse(cells[1], CultureInfo.InvariantCulture),
                long.Parse(cells[2], CultureInfo.InvariantCulture),
                long.Parse(cells[3], CultureInfo.InvariantCulture)))
            .OrderByDescending(distribution => distribution.EndBlock),
    ];

    public BigInteger GetAmount(long blockIndex) => StartBlock <= blockIndex && blockIndex <= EndBlock ? AmountPerBlock : 0;

    public Dictionary Serialize() => Dictionary.Empty
        .Add("addr", Address.Serialize())
        .Add("amnt", AmountPerBlock.Serialize())
        .Add("strt", StartBlock.Serialize())
        .Add("end", EndBlock.Serialize());
}
