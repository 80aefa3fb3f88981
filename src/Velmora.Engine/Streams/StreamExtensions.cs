namespace Velmora.Engine;

using R3;

public static class StreamExtensions
{
    /// <summary>Fails when nothing comes for so long (real time), counted from the subscription and anew from each element.</summary>
    public static Observable<T> TimeOut<T>(this Observable<T> source, TimeSpan limit) => Observable.Create<T>(observer =>
    {
        var over = false;
        ITimer? timer = null;
        IDisposable? subscription = null;
        timer = ObservableSystem.DefaultTimeProvider.CreateTimer(
            _ => End(Result.Failure(new TimeoutException($"Nothing came for {limit.TotalSeconds} seconds."))), null, limit,
            Timeout.InfiniteTimeSpan);
        subscription = source.Subscribe(
            value =>
            {
                if (!over)
                {
                    timer.Change(limit, Timeout.InfiniteTimeSpan);
                    observer.OnNext(value);
                }
            },
            observer.OnErrorResume,
            End);
        return Disposable.Create(Stop);

        void End(Result result)
        {
            if (!over)
            {
                Stop();
                observer.OnCompleted(result);
            }
        }

        void Stop()
        {
            over = true;
            timer?.Dispose();
            subscription?.Dispose();
        }
    });

    /// <summary>Hands over to the main thread, in the order of publication.</summary>
    public static Observable<T> OnMain<T>(this Observable<T> source) => Observable.Create<T>(observer => source.Subscribe(
        value => MainThread.Post(() => observer.OnNext(value)),
        error => MainThread.Post(() => observer.OnErrorResume(error)),
        result => MainThread.Post(() => observer.OnCompleted(result))));

    /// <summary>Disposes this when the component is destroyed.</summary>
    public static void AddTo(this IDisposable disposable, Component component) => component.Own(disposable);
}
