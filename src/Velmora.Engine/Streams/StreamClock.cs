/*
 * Puts its own time and frame providers in place of R3's defaults, so that streams move only when
 * the engine calls in. FireTimers runs the timers that are due by the host's real time, and
 * FireFrame moves each per-frame item one step. Timers and items may be added at any moment, also
 * from within a callback. Dispose puts back the providers found at construction, so nested clocks
 * must be disposed in reverse order.
 */
namespace Velmora.Engine;

using R3;

/// <summary>Drives the streams' timers by real time at the start of a frame, and the per-frame streams after the components.</summary>
internal sealed class StreamClock : IDisposable
{
    private readonly Provider _time;
    private readonly FrameTicks _frames;
    /// <summary>
    /// Read before the constructor's body runs, and so still the provider that was there before
    /// this clock.
    /// </summary>
    private readonly TimeProvider _outerTime = ObservableSystem.DefaultTimeProvider;
    private readonly FrameProvider _outerFrames = ObservableSystem.DefaultFrameProvider;

    public StreamClock(EngineHost host)
    {
        _time = new(host);
        _frames = new(host);
        ObservableSystem.DefaultTimeProvider = _time;
        ObservableSystem.DefaultFrameProvider = _frames;
        ObservableSystem.RegisterUnhandledExceptionHandler(e => Debug.Error($"A stream failed: {e.Message}", e));
    }

    public void FireTimers() => _time.Fire();

    public void FireFrame() => _frames.Fire();

    public void Dispose()
    {
        ObservableSystem.DefaultTimeProvider = _outerTime;
        ObservableSystem.DefaultFrameProvider = _outerFrames;
    }

    private sealed class Provider(EngineHost host) : TimeProvider
    {
        /// <summary>
        /// Sorted by due time, then by the order of scheduling, so timers due together fire in the
        /// order they were armed.
        /// </summary>
        private readonly PriorityQueue<Timer, (long, long)> _timers = new();
        private readonly Lock _lock = new();
        private long _order;

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override long GetTimestamp() => host.Time.Real.Ticks;

        public override DateTimeOffset GetUtcNow() => host.Time.UtcNow;

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
        {
            var timer = new Timer(this, callback, state);
            timer.Change(dueTime, period);
            return timer;
        }

        public void Fire()
        {
            var now = GetTimestamp();
            while (true)
            {
                Timer timer;
                lock (_lock)
                {
                    if (!_timers.TryPeek(out _, out var next) || next.Item1 > now)
                    {
                        return;
                    }

                    timer = _timers.Dequeue();
                    // Rearming or stopping a timer leaves its old entry in the queue; an entry
                    // whose time is no longer the timer's Due is dropped here.
                    if (timer.Due != next.Item1)
                    {
                        continue;
                    }

                    // Marks it idle, so a second entry with the same due time cannot fire it
                    // again.
                    timer.Due = long.MaxValue;
                }

                // Runs outside the lock, so a slow callback does not hold up other threads that
                // arm timers.
                Guard.Run("timer", () => timer.Fire(now));
            }
        }

        private void Schedule(Timer timer, long due)
        {
            lock (_lock)
            {
                timer.Due = due;
                if (due != long.MaxValue)
                {
                    _timers.Enqueue(timer, (due, _order++));
                }
            }
        }

        private sealed class Timer(Provider provider, TimerCallback callback, object? state) : ITimer
        {
            private TimeSpan _period;

            public long Due { get; set; } = long.MaxValue;

            private long Beat { get; set; }

            public bool Change(TimeSpan dueTime, TimeSpan period)
            {
                _period = period;
                // A negative due time, such as Timeout.InfiniteTimeSpan, leaves the timer idle.
                // Zero makes it due at once, but it still waits for Fire.
                Beat = dueTime < TimeSpan.Zero ? long.MaxValue : provider.GetTimestamp() + dueTime.Ticks;
                provider.Schedule(this, Beat);
                return true;
            }

            /// <summary>Keeps its beat; beats that a long frame has swallowed are left out.</summary>
            public void Fire(long now)
            {
                if (_period > TimeSpan.Zero)
                {
                    // With a beat at 100, a period of 10 and now at 135, three beats were missed:
                    // the callback runs once and the next beat is 140.
                    var missed = (now - Beat) / _period.Ticks;
                    // Scheduled before the callback, so that a Change or Dispose made in there has
                    // the last word.
                    provider.Schedule(this, Beat += (missed + 1) * _period.Ticks);
                }

                callback(state);
            }

            public void Dispose() => provider.Schedule(this, long.MaxValue);

            public ValueTask DisposeAsync()
            {
                Dispose();
                return default;
            }
        }
    }

    private sealed class FrameTicks(EngineHost host) : FrameProvider
    {
        private readonly List<(IFrameRunnerWorkItem Item, long Since)> _items = [];
        /// <summary>
        /// Kept apart because an item may register another while Fire is walking through _items.
        /// </summary>
        private readonly List<(IFrameRunnerWorkItem Item, long Since)> _new = [];

        public override long GetFrameCount() => host.FrameCount;

        public override void Register(IFrameRunnerWorkItem callback)
        {
            lock (_new)
            {
                _new.Add((callback, host.FrameCount));
            }
        }

        /// <summary>Who joins in a frame hears of the next one.</summary>
        public void Fire()
        {
            lock (_new)
            {
                _items.AddRange(_new);
                _new.Clear();
            }

            // An item registered in frame 7 is first moved in frame 8, even if frame 7 has yet to
            // fire.
            _items.RemoveAll(entry => entry.Since < host.FrameCount && !GoesOn(entry.Item));
        }

        private bool GoesOn(IFrameRunnerWorkItem item)
        {
            try
            {
                return item.MoveNext(host.FrameCount);
            }
            catch (Exception e)
            {
                Debug.Error($"A stream failed: {e.Message}", e);
                // Drops the failed item; an exception let through would break off RemoveAll and
                // keep the remaining items from their turn.
                return false;
            }
        }
    }
}
