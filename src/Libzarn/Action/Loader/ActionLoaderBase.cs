namespace Libzarn.Action.Loader;

using Libzarn.Action.Sys;
using Tagvex.Types;

/// <summary>Loads system actions itself, and reports every failure with the value that caused it.</summary>
public abstract class ActionLoaderBase : IActionLoader
{
    public IAction LoadAction(long index, IValue value)
    {
        try
        {
            return Registry.IsSystemAction(value) ? Registry.Deserialize(value) : Load(index, value);
        }
        catch (Exception e)
        {
            throw new InvalidActionException(Message(index, value), value, e);
        }
    }

    protected static string Message(long index, IValue value) => $"Failed to instantiate an action from {value} for index {index}";

    protected static IAction Create(Type type, IValue value)
    {
        var action = (IAction)Activator.CreateInstance(type)!;
        action.LoadPlainValue(value);
        return action;
    }

    protected abstract IAction Load(long index, IValue value);
}
