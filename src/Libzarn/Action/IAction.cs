namespace Libzarn.Action;

using Libzarn.Action.State;
using Tagvex.Types;

/// <summary>
/// A change of the world that a transaction asks for. Every action type has a constructor without arguments:
/// it is read back by creating it and giving it its plain value.
/// </summary>
public interface IAction
{
    /// <summary>Everything that is needed to rebuild the action.</summary>
    IValue PlainValue { get; }

    void LoadPlainValue(IValue plainValue);

    /// <summary>Returns the next world. Must depend on nothing but the action and <paramref name="context"/>.</summary>
    IWorld Execute(IActionContext context);
}
