namespace Velmora.Lookup;

using System.Reflection;
using Libzarn.Action;

public static class ActionBaseExtensions
{
    /// <summary>The attribute with the name under which the chain knows the action.</summary>
    public static ActionTypeAttribute? GetActionTypeAttribute(this IAction action) =>
        action.GetType().GetCustomAttribute<ActionTypeAttribute>();
}
