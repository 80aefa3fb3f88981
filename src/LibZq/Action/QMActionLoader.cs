namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Tagvex.Types;

/// <summary>Turns the plain value of any action of the game back into the action.</summary>
public class QMActionLoader : IActionLoader
{
    private static readonly TypedActionLoader Loader = TypedActionLoader.Create(baseType: typeof(ActionBase));

    /// <summary>The action types by their ids.</summary>
    public static IImmutableDictionary<IValue, Type> Types => Loader.Types;

    public IAction LoadAction(long index, IValue value) => Loader.LoadAction(index, value);
}
