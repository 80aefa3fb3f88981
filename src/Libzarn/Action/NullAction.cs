namespace Libzarn.Action;

using Libzarn.Action.State;
using Tagvex.Types;

/// <summary>Stands for any action and does nothing.</summary>
public class NullAction : IAction
{
    public IValue PlainValue { get; private set; } = Null.Value;

    public void LoadPlainValue(IValue plainValue) => PlainValue = plainValue;

    public virtual IWorld Execute(IActionContext context) => context.PreviousState;
}
