/*
 * Marks an Address as that of a pledge. The constructors take bytes, hex or the encoded form, and
 * Encoded writes the inner value alone, so the type is not part of the stored data.
 */
namespace Velmora.TypedAddress;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

public readonly record struct PledgeAddress(Address Value) : ITagvexable
{
    public PledgeAddress(byte[] bytes) : this(new Address(bytes))
    {
    }

    public PledgeAddress(string hex) : this(new Address(hex))
    {
    }

    public PledgeAddress(IValue encoded) : this(new Address(encoded))
    {
    }

    public IValue Encoded => Value.Encoded;

    public override string ToString() => Value.ToString();

    public override int GetHashCode() => Value.GetHashCode();

    public static implicit operator Address(PledgeAddress address) => address.Value;
}
