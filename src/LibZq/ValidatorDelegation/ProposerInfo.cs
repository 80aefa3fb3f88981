namespace Velmora.ValidatorDelegation;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

/// <summary>Who made the last block.</summary>
public sealed class ProposerInfo(long blockIndex, Address proposer) : ITagvexable
{
    public ProposerInfo(IValue serialized)
        : this((List)serialized)
    {
    }

    private ProposerInfo(List serialized)
        : this((Integer)serialized[0], new(serialized[1]))
    {
    }

    public static Address Address { get; } = new("0000000000000000000000000000000000000003");

    public long BlockIndex => blockIndex;

    public Address Proposer => proposer;

    public IValue Encoded => new List(new Integer(BlockIndex), Proposer.Encoded);
}
