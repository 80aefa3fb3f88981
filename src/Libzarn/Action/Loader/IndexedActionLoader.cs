namespace Libzarn.Action.Loader;

using System.Collections.Immutable;
using Tagvex.Types;

/// <summary>Old blocks keep the loader of their time: each one serves from its start index up to the next one's.</summary>
public class IndexedActionLoader : ActionLoaderBase
{
    private readonly ImmutableArray<(long StartIndex, IActionLoader Loader)> _loaders;

    public IndexedActionLoader(IEnumerable<(long StartIndex, IActionLoader Loader)> loaders)
    {
        _loaders = [.. loaders];
        if (_loaders.IsEmpty)
        {
            throw new ArgumentException($"Given {nameof(loaders)} cannot be empty.", nameof(loaders));
        }

        if (_loaders[0].StartIndex != 0)
        {
            throw new ArgumentException($"Given {nameof(loaders)} must start with zero starting index: {_loaders[0]}", nameof(loaders));
        }

        if (_loaders.Zip(_loaders.Skip(1)).Any(pair => pair.Second.StartIndex <= pair.First.StartIndex))
        {
            throw new ArgumentException(
                $"Given {nameof(loaders)}'s starting indices must be strictly increasing.", nameof(loaders));
        }
    }

    protected override IAction Load(long index, IValue value) =>
        _loaders[_loaders.Count(loader => loader.StartIndex <= index) - 1].Loader.LoadAction(index, value);
}
