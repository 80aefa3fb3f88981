namespace Libzarn.Types.Tx;

using System.Collections;
using System.Collections.Immutable;
using Libzarn.Crypto;

/// <summary>A set that keeps the order in which its addresses were first met: that order is signed.</summary>
public sealed class AddressSet : IImmutableSet<Address>, IEquatable<AddressSet>
{
    public static readonly AddressSet Empty = new([], true);

    private readonly ImmutableArray<Address> _addresses;

    public AddressSet(IEnumerable<Address> addresses) => _addresses = [.. addresses.Distinct()];

    public AddressSet(ImmutableArray<Address> addresses, bool bypassCheck) =>
        _addresses = bypassCheck ? addresses : throw new ArgumentException("Make sure if this call is intended.", nameof(bypassCheck));

    public int Count => _addresses.Length;

    public AddressSet Clear() => Empty;

    public AddressSet Add(Address value) => new(_addresses.Add(value));

    public AddressSet Remove(Address value) => new(_addresses.Remove(value), true);

    public AddressSet Union(IEnumerable<Address> other) => new(_addresses.Concat(other));

    public AddressSet Intersect(IEnumerable<Address> other) => new(_addresses.Intersect(other));

    public AddressSet Except(IEnumerable<Address> other) => new(_addresses.Except(other));

    public AddressSet SymmetricExcept(IEnumerable<Address> other)
    {
        Address[] others = [.. other];
        return Union(others).Except(Intersect(others));
    }

    public bool Contains(Address value) => _addresses.Contains(value);

    public bool TryGetValue(Address equalValue, out Address actualValue)
    {
        actualValue = equalValue;
        return Contains(equalValue);
    }

    public bool SetEquals(IEnumerable<Address> other)
    {
        Address[] others = [.. other];
        return others.Length == Count && _addresses.All(others.Contains);
    }

    public bool IsSubsetOf(IEnumerable<Address> other) => other.ToHashSet().IsSupersetOf(_addresses);

    public bool IsSupersetOf(IEnumerable<Address> other) => other.ToHashSet().IsSubsetOf(_addresses);

    public bool IsProperSubsetOf(IEnumerable<Address> other) => other.ToHashSet().IsProperSupersetOf(_addresses);

    public bool IsProperSupersetOf(IEnumerable<Address> other) => other.ToHashSet().IsProperSubsetOf(_addresses);

    public bool Overlaps(IEnumerable<Address> other) => other.Any(Contains);

    public bool Equals(AddressSet? other) => other is not null && other.SetEquals(this);

    public override bool Equals(object? obj) => Equals(obj as AddressSet);

    public override int GetHashCode() => _addresses.Aggregate(0, (hash, address) => hash ^ address.GetHashCode());

    public IEnumerator<Address> GetEnumerator() => ((IEnumerable<Address>)_addresses).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    IImmutableSet<Address> IImmutableSet<Address>.Clear() => Clear();

    IImmutableSet<Address> IImmutableSet<Address>.Add(Address value) => Add(value);

    IImmutableSet<Address> IImmutableSet<Address>.Remove(Address value) => Remove(value);

    IImmutableSet<Address> IImmutableSet<Address>.Union(IEnumerable<Address> other) => Union(other);

    IImmutableSet<Address> IImmutableSet<Address>.Intersect(IEnumerable<Address> other) => Intersect(other);

    IImmutableSet<Address> IImmutableSet<Address>.Except(IEnumerable<Address> other) => Except(other);

    IImmutableSet<Address> IImmutableSet<Address>.SymmetricExcept(IEnumerable<Address> other) => SymmetricExcept(other);
}
