namespace Libzarn.Action;

using Tagvex.Types;

public static class ActionsExtensions
{
    public static IEnumerable<IValue> ToPlainValues(this IEnumerable<IAction> actions) => actions.Select(action => action.PlainValue);
}
