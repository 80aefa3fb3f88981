namespace Libzarn.Action.State;

using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>A map from addresses to values. A changed account counts only after it is put back into its world.</summary>
public interface IAccount : IAccountState
{
    IAccount SetState(Address address, IValue? state);

    IAccount RemoveState(Address address);
}
