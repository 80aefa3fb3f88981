namespace Velmora.Model.State;

using Libzarn.Crypto;
using LibZq;
using Tagvex.Types;

/// <summary>A record that knows the address it is kept at.</summary>
public abstract class State : IState
{
    public Address Address;

    protected State(Address address) => Address = address;

    protected State(IValue serialized) => Address = serialized switch
    {
        Dictionary dictionary when dictionary.TryGetValue(SerializeKeys.LegacyAddressKey, out var value) => value.ToAddress(),
        Dictionary dictionary => dictionary[SerializeKeys.AddressKey].ToAddress(),
        List list => list[0].ToAddress(),
        _ => throw new ArgumentException($"{serialized?.Excerpt()} is not a dictionary."),
    };

    public abstract IValue Serialize();

    protected Dictionary SerializeBase() => Dictionary.Empty.Add(SerializeKeys.LegacyAddressKey, Address.Encoded);

    protected Dictionary SerializeV2Base() => Dictionary.Empty.Add(SerializeKeys.AddressKey, Address.Encoded);

    protected List SerializeListBase() => new(Address.Encoded);
}
