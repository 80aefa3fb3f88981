namespace Libzarn.Action;

using Libzarn.Action.State;
using Tagvex.Types;

public class ActionEvaluation(IAction action, IActionContext inputContext, IWorld outputState, Exception? exception = null)
    : IActionEvaluation
{
    public IAction Action => action;

    public IActionContext InputContext => inputContext;

    public IWorld OutputState => outputState;

    public Exception? Exception => exception;

    IValue IActionEvaluation.Action => action.PlainValue;
}
