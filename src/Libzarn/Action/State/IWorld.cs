namespace Libzarn.Action.State;

using Libzarn.Crypto;

/// <summary>The state of the whole game. Every change returns a new world and leaves this one as it was.</summary>
public interface IWorld : IWorldState
{
    IWorldDelta Delta { get; }

    IAccount GetAccount(Address address);

    IWorld SetAccount(Address address, IAccount account);
}
