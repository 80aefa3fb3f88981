namespace Velmora.Model.State;

using Tagvex.Types;

/// <summary>
/// A record that stays in its written form until somebody needs it, so that a large record of many entries decodes
/// only those that an action touches and writes the others back byte for byte.
/// </summary>
public sealed class LazyState<TState, TEncoding> : IState
    where TState : IState
    where TEncoding : IValue
{
    private TEncoding? _serialized;
    private Func<TEncoding, TState>? _loader;
    private TState? _loaded;

    public LazyState(TState loadedValue) => _loaded = loadedValue;

    public LazyState(TEncoding serialized, Func<TEncoding, TState> loader) => (_serialized, _loader) = (serialized, loader);

    public TState State
    {
        get
        {
            if (_loader is { } loader)
            {
                _loaded = loader(_serialized!);
                _serialized = default;
                _loader = null;
            }

            return _loaded!;
        }
    }

    public static TState LoadState(LazyState<TState, TEncoding> lazyState) => lazyState.State;

    public static KeyValuePair<TKey, TState> LoadStatePair<TKey>(KeyValuePair<TKey, LazyState<TState, TEncoding>> lazyPair) =>
        new(lazyPair.Key, lazyPair.Value.State);

    /// <summary>True with the record when it is decoded, false with its written form when it is not. Never decodes.</summary>
    public bool GetStateOrSerializedEncoding(out TState? loadedState, out TEncoding? serialized)
    {
        loadedState = _loaded;
        serialized = _serialized;
        return _loader is null;
    }

    public IValue Serialize() => _loader is null ? _loaded!.Serialize() : _serialized!;
}
