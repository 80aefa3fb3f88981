/*
 * Lets any thread hand work to the main thread's queue, as an action or by awaiting Switch.
 */
namespace Velmora.Engine;

using System.Runtime.CompilerServices;

public static class MainThread
{
    public static void Post(System.Action action) => EngineHost.Current.Queue.Post(_ => action(), null);

    /// <summary>Awaited, it brings a task back to the main thread.</summary>
    public static Switcher Switch() => new(EngineHost.Current.Queue);

    public readonly struct Switcher : INotifyCompletion
    {
        private readonly MainQueue _queue;

        internal Switcher(MainQueue queue) => _queue = queue;

        /// <summary>
        /// On the main thread the await goes straight on; elsewhere OnCompleted posts the rest of
        /// the method, which resumes when the queue runs.
        /// </summary>
        public bool IsCompleted => _queue.IsCurrent;

        public Switcher GetAwaiter() => this;

        public void OnCompleted(System.Action continuation) => _queue.Post(_ => continuation(), null);

        public void GetResult()
        {
        }
    }
}
