/*
 * Tries to load each action at the next block's index and turns any exception of the loader into
 * false. One failing action rejects the whole transaction; a transaction without actions passes.
 */
namespace Velmora.Proposer;

using Libzarn.Action.Loader;
using Libzarn.Types.Tx;
using Tagvex.Types;

/// <summary>Passes transactions whose actions the next block will know.</summary>
public class CustomActionsDeserializableValidator(IActionLoader actionLoader, long nextBlockIndex)
{
    public bool Validate(ITransaction transaction) => transaction.Actions.All(action => CanLoadAction(nextBlockIndex, action));

    public bool CanLoadAction(long index, IValue action)
    {
        try
        {
            actionLoader.LoadAction(index, action);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }
}
