namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using R3;
using Velmora.Engine;

/// <summary>
/// A record of the chosen hero that is read whenever somebody asks for it. An answer never replaces one that was asked for later.
/// </summary>
/// <param name="read">Reads the record at a state root.</param>
/// <param name="defaultValue">What subscribers hear until the first answer.</param>
public sealed class AsyncUpdatableRxProp<T>(Func<HashDigest<SHA256>, Task<T?>> read, T? defaultValue = null) : Observable<T?>
    where T : class
{
    private readonly ReactiveValue<T?> _value = new(defaultValue, always: true);
    private int _asked;
    private int _answered;
    private int _taken;

    public T? Value => _value.Value;

    /// <summary>Whether an answer is waited for.</summary>
    public bool IsUpdating => _answered < _asked;

    /// <param name="stateRootHash">Where to read.</param>
    /// <param name="forceNotify">Whether an answer that is the same as before is told, too.</param>
    public async Task<T?> UpdateAsync(HashDigest<SHA256> stateRootHash, bool forceNotify = true)
    {
        var number = ++_asked;
        try
        {
            var value = await read(stateRootHash);
            if (number > _taken)
            {
                _taken = number;
                if (forceNotify || !Equals(value, Value))
                {
                    _value.Value = value;
                }
            }

            return value;
        }
        finally
        {
            _answered = Math.Max(_answered, number);
        }
    }

    /// <summary>Gives the answer once.</summary>
    public Observable<T?> UpdateAsObservable(HashDigest<SHA256> stateRootHash, bool forceNotify = true) =>
        UpdateAsync(stateRootHash, forceNotify).ToObservable();

    /// <summary>Asks, and tells the present record, the answer, and whatever comes later.</summary>
    public IDisposable SubscribeWithUpdateOnce(Action<T?> onNext, HashDigest<SHA256> stateRootHash, bool forceNotify = true)
    {
        UpdateAsync(stateRootHash, forceNotify).Forget($"The new {typeof(T).Name}");
        return this.Subscribe(onNext);
    }

    /// <inheritdoc cref="SubscribeWithUpdateOnce"/>
    public IDisposable SubscribeOnMainThreadWithUpdateOnce(Action<T?> onNext, HashDigest<SHA256> stateRootHash, bool forceNotify = true)
    {
        UpdateAsync(stateRootHash, forceNotify).Forget($"The new {typeof(T).Name}");
        return this.OnMain().Subscribe(onNext);
    }

    protected override IDisposable SubscribeCore(Observer<T?> observer) =>
        _value.Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted);
}
