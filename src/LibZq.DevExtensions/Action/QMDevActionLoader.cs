namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;
using Libzarn.Action.Loader;
using Tagvex.Types;

/// <summary>Knows the developers' actions beside those of the game. Only networks for building and testing load with it.</summary>
public class QMDevActionLoader : IActionLoader
{
    private readonly TypedActionLoader _loader = new(QMActionLoader.Types
        .Union(TypedActionLoader.Create(typeof(QMDevActionLoader).Assembly, typeof(ActionBase)).Types)
        .ToImmutableDictionary());

    public IAction LoadAction(long index, IValue value) => _loader.LoadAction(index, value);
}
