namespace Velmora.Engine;

/// <summary>Waits for tasks. Hiding a screen does not end them; their token does.</summary>
public static class Frames
{
    public static Task Next(CancellationToken cancellationToken = default) => Wait(null, cancellationToken);

    public static Task Delay(double gameSeconds, CancellationToken cancellationToken = default) =>
        Wait(Engine.Wait.Seconds((float)gameSeconds), cancellationToken);

    public static Task Until(Func<bool> condition, double limit, CancellationToken cancellationToken = default) =>
        Wait(Engine.Wait.Until(condition, (float)limit, "a task's condition"), cancellationToken);

    private static Task Wait(Wait? wait, CancellationToken cancellationToken)
    {
        cancellationToken.ThrowIfCancellationRequested();
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        var registration = cancellationToken.Register(() => source.TrySetCanceled(cancellationToken));
        EngineHost.Current.Routines.Start(Steps(), null);
        return source.Task;

        Co Steps()
        {
            yield return wait;
            registration.Dispose();
            source.TrySetResult();
        }
    }
}
