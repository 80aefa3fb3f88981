namespace Libzarn.Action;

using Libzarn.Action.State;
using Tagvex.Types;

public interface IActionEvaluation
{
    IValue Action { get; }

    IActionContext InputContext { get; }

    IWorld OutputState { get; }

    Exception? Exception { get; }
}
