namespace Velmora.Model.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>An account and its characters by slot.</summary>
public class AgentState(Address address) : State(address)
{
    public readonly OrderedDictionary<int, Address> avatarAddresses = [];

    public int MonsterCollectionRound { get; private set; }

    public int Version { get; private set; } = 1;

    public override IValue Serialize() => throw new NotImplementedException();
}
