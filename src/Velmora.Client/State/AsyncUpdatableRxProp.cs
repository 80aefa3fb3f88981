namespace Velmora.State;

using System.Security.Cryptography;
using Libzarn.Common;
using R3;
using Velmora.Engine;

/// <summary>
/// A record of the chosen hero that is read whenever somebody asks for it. Of several answers, the one that was asked for last counts.
/// </summary>
public sealed class AsyncUpdatableRxProp<T>(Func<HashDigest<SHA256>, Task<T?>> read) : Observable<T?>
    where T : class
{
    private readonly ReactiveValue<T?> _value = new(null, always: true);
    private int _asked;

    public T? Value => _value.Value;

    public async Task<T?> UpdateAsync(HashDigest<SHA256> stateRootHash)
    {
        var number = ++_asked;
        var value = await read(stateRootHash);
        if (number == _asked)
        {
            _value.Value = value;
        }

        return value;
    }

    protected override IDisposable SubscribeCore(Observer<T?> observer) =>
        _value.Subscribe(observer.OnNext, observer.OnErrorResume, observer.OnCompleted);
}
