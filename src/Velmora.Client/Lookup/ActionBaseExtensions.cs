namespace Velmora.Lookup;

using System.Reflection;
using Libzarn.Action;

public static class ActionBaseExtensions
{
    /// <summary>By what the chain knows an action of this kind.</summary>
    public static ActionTypeAttribute? GetActionTypeAttribute(this IAction action) => action.GetType().GetCustomAttribute<ActionTypeAttribute>();
}
