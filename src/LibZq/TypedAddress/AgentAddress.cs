/*
 * Wraps an Address as that of an agent, so that the compiler keeps it apart from guild and pledge
 * addresses. It turns into a plain Address by itself, but the way back needs a constructor.
 */
namespace Velmora.TypedAddress;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

public readonly record struct AgentAddress(Address Value) : ITagvexable
{
    public AgentAddress(byte[] bytes) : this(new Address(bytes))
    {
    }

    public AgentAddress(string hex) : this(new Address(hex))
    {
    }

    public AgentAddress(IValue encoded) : this(new Address(encoded))
    {
    }

    public IValue Encoded => Value.Encoded;

    public override string ToString() => Value.ToString();

    public override int GetHashCode() => Value.GetHashCode();

    public static implicit operator Address(AgentAddress address) => address.Value;
}
