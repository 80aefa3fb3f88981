namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Tagvex.Types;

/// <summary>
/// Knows the developers' actions beside those of the game. Each world that a player's own machine keeps loads with it, since the house
/// makes its heroes by them; so do tests.
/// </summary>
public class QMDevActionLoader : IActionLoader
{
    private readonly TypedActionLoader _loader = new(QMActionLoader.Types
        .Union(TypedActionLoader.Create(typeof(QMDevActionLoader).Assembly, typeof(ActionBase)).Types)
        .ToImmutableDictionary());

    public IAction LoadAction(long index, IValue value) => _loader.LoadAction(index, value);
}
