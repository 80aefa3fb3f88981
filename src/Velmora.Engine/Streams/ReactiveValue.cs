namespace Velmora.Engine;

using R3;

/// <summary>
/// A value that tells its changes. It is silent until it is first set; whoever subscribes then hears the current value at once.
/// A value that is set by a listener is told after the running one, so that all end on the newest. Any thread may set it.
/// </summary>
public class ReactiveValue<T> : Observable<T>, IDisposable
{
    private readonly Subject<(T Value, long Number)> _subject = new();
    private readonly Queue<(T Value, long Number)> _pending = new();
    private readonly Lock _lock = new();
    private readonly bool _always;
    private bool _telling;
    private long _sets;
    private T _value = default!;

    public ReactiveValue()
    {
    }

    /// <param name="value">The first value.</param>
    /// <param name="always">Tell every set, also of an equal value.</param>
    public ReactiveValue(T value, bool always = false)
    {
        _value = value;
        _always = always;
        HasValue = true;
    }

    public bool HasValue { get; private set; }

    public T Value
    {
        get => _value;
        set => Set(value, _always);
    }

    /// <summary>Tells the current value again.</summary>
    public void Notify()
    {
        if (HasValue)
        {
            Set(_value, always: true);
        }
    }

    public void Dispose() => _subject.Dispose();

    protected override IDisposable SubscribeCore(Observer<T> observer)
    {
        lock (_lock)
        {
            if (HasValue)
            {
                observer.OnNext(_value);
            }

            // The new listener knows the newest value already; changes that are still being told are older.
            var known = _sets;
            return _subject.Subscribe(
                told =>
                {
                    if (told.Number > known)
                    {
                        observer.OnNext(told.Value);
                    }
                },
                observer.OnErrorResume,
                observer.OnCompleted);
        }
    }

    private void Set(T value, bool always)
    {
        lock (_lock)
        {
            var isKnown = HasValue && !always && EqualityComparer<T>.Default.Equals(_value, value);
            _value = value; // equal values can still differ: table rows compare by their key alone
            HasValue = true;
            if (isKnown)
            {
                return;
            }

            _pending.Enqueue((value, ++_sets));
            if (_telling)
            {
                return; // whoever tells now will tell this one too
            }

            _telling = true;
        }

        while (TryTake(out var next))
        {
            _subject.OnNext(next); // a failing listener is logged and does not come back here
        }
    }

    private bool TryTake(out (T Value, long Number) next)
    {
        lock (_lock)
        {
            return _telling = _pending.TryDequeue(out next);
        }
    }
}
