namespace Velmora.Model.Stake;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Model.State;

public readonly struct StakeState(IValue serialized) : IState
{
    private readonly List _fields = (List)serialized;

    public int StateVersion => (Integer)_fields[1];

    public static Address DeriveAddress(Address agentAddress) => agentAddress.Derive("stake");

    public IValue Serialize() => _fields;

    internal StakeState WithVersion(int version) => new(_fields.SetItem(1, new Integer(version)));
}
