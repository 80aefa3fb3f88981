/*
 * Gives guild addresses a type of their own around a plain Address. Text, hash and encoded form
 * all come from the inner value, so wrapping does not change what is stored.
 */
namespace Velmora.TypedAddress;

using Libzarn.Crypto;
using Tagvex;
using Tagvex.Types;

public readonly record struct GuildAddress(Address Value) : ITagvexable
{
    public GuildAddress(byte[] bytes) : this(new Address(bytes))
    {
    }

    public GuildAddress(string hex) : this(new Address(hex))
    {
    }

    public GuildAddress(IValue encoded) : this(new Address(encoded))
    {
    }

    public IValue Encoded => Value.Encoded;

    public override string ToString() => Value.ToString();

    public override int GetHashCode() => Value.GetHashCode();

    public static implicit operator Address(GuildAddress address) => address.Value;
}
