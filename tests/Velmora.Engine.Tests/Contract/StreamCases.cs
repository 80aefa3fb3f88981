/*
 * Checks streams and reactive values against the clocks of the host. Cases about time subscribe,
 * advance the real clock by a known amount and compare the moments at which something arrived.
 * Cases about values set a new value from inside a listener and compare what each listener heard.
 * Expected times allow for the length of a frame, since the clock moves on in frames.
 */
namespace Velmora.Engine.Tests;

using R3;
using static Velmora.Engine.Tests.Stage;

/// <summary>Streams and values that tell their changes.</summary>
internal static class StreamCases
{
    public static readonly Cases All = new()
    {
        ["routines wait in game time, streams in real time"] = host =>
        {
            TimeSpan routine = default, stream = default;
            Co Steps()
            {
                // Both waits are five seconds long, but on different clocks: this one is over when
                // the real clock stands at 4, the time-out of the stream when it stands at 5. A
                // wait put on the wrong clock would show the other number.
                yield return Wait.Seconds(5);
                routine = Clock.Real;
            }

            Place<Probe>("o").StartRoutine(Steps());
            using var timeOut = new Subject<int>().TimeOut(TimeSpan.FromSeconds(5)).Subscribe(_ => { }, _ => { }, _ => stream = Clock.Real);
            host.Advance(6, real: true);
            Assert.Equal(4, routine.TotalSeconds, 0.1);
            Assert.Equal(5, stream.TotalSeconds, 0.1);
        },
        ["a time-out counts from the subscription and from each element"] = host =>
        {
            List<double> ends = [];
            var subject = new Subject<int>();
            new Subject<int>().TimeOut(TimeSpan.FromSeconds(60)).Subscribe(_ => { }, _ => { }, result => ends.Add(Clock.Real.TotalSeconds));
            subject.TimeOut(TimeSpan.FromSeconds(60)).Subscribe(_ => { }, _ => { }, result => ends.Add(Clock.Real.TotalSeconds));
            host.Advance(50, real: true);
            subject.OnNext(1);
            host.Advance(70, real: true);
            // The silent stream ends 60 seconds after it was subscribed to. The other had an
            // element at 50, which started its count anew: 50 + 60 = 110, within the 120 seconds
            // advanced.
            Assert.Equal([60, 110], ends.Select(end => Math.Round(end)));
        },
        ["whoever waits for an answer does not wait while the machine sleeps"] = host =>
        {
            var ends = 0;
            using var timeOut = new Subject<int>().TimeOut(TimeSpan.FromSeconds(60)).Subscribe(_ => { }, _ => { }, _ => ends++);
            var evening = Clock.UtcNow;
            // One single frame of nine hours. The calendar clock takes it in full, but the
            // time-out must hardly notice: it is still waiting after 59 more seconds and ends
            // within the next two.
            host.Engine.Frame(TimeSpan.FromHours(9));
            host.Advance(59, real: true);
            Assert.Equal((0, 9), (ends, (int)(Clock.UtcNow - evening).TotalHours));
            host.Advance(2, real: true);
            Assert.Equal(1, ends);
        },
        ["all listeners end on the newest value, and a failing one starves nobody"] = host =>
        {
            host.ExpectError("listener");
            var value = new ReactiveValue<int>();
            List<int> first = [], last = [];
            value.Subscribe(v =>
            {
                first.Add(v);
                if (v == 1)
                {
                    // Sets 2 while 1 is still being told. The new value has to wait until the last
                    // listener has heard 1; telling it at once would give that listener 2 first
                    // and leave it on the old value.
                    value.Value = 2;
                }
            });
            // Stands between the two others, so the last listener hears something only if the
            // failure is caught for each listener by itself.
            value.Subscribe(_ => throw new InvalidOperationException("listener"));
            value.Subscribe(last.Add);
            // The value was made without a first one, so subscribing alone tells nothing.
            Assert.Empty(last);
            value.Value = 1;
            Assert.Equal([1, 2], first);
            Assert.Equal([1, 2], last);
        },
        ["presses within a second of the last one are left out"] = host =>
        {
            var presses = new Subject<double>();
            var passed = new List<double>();
            presses.ThrottleFirst(TimeSpan.FromSeconds(1)).Subscribe(passed.Add);
            presses.OnNext(0);
            host.Advance(0.9, real: true);
            // Left out, and it must not start the second anew: the press at 1 is counted from the
            // one at 0 and passes exactly at the limit.
            presses.OnNext(0.9);
            host.Advance(0.1, real: true);
            presses.OnNext(1);
            Assert.Equal([0, 1], passed);
        },
        ["an interval keeps its beat from the first period on"] = host =>
        {
            List<double> ticks = [];
            Observable.Interval(TimeSpan.FromSeconds(0.5)).Subscribe(_ => ticks.Add(Clock.Real.TotalSeconds)).AddTo(Place<Probe>("o"));
            host.Advance(10.1, real: true);
            Assert.Equal(20, ticks.Count);
            Assert.InRange(ticks[0], 0.5, 0.54);
            // The twentieth tick is due at 20 × 0.5 = 10. If each period were counted from the
            // frame that told the last tick, the delays would add up and push it out of this
            // range.
            Assert.InRange(ticks[^1], 10, 10.04);
        },
        ["a stream of frames begins with the next one"] = host =>
        {
            var inside = 0;
            var outside = 0;
            var probe = Place<Probe>("o");
            probe.OnEachFrame = () =>
            {
                // Replaces itself first, so that the inner subscription is made in the first frame
                // alone.
                probe.OnEachFrame = () => { };
                Observable.EveryUpdate().Subscribe(_ => inside++).AddTo(probe);
            };
            Observable.EveryUpdate().Subscribe(_ => outside++).AddTo(probe);
            host.Step();
            // The outer stream was subscribed to before the step and counts it; the inner one
            // began during the frame and must wait for the next. After the object is destroyed
            // neither counts on.
            Assert.Equal((0, 1), (inside, outside));
            host.Step();
            Assert.Equal((1, 2), (inside, outside));
            probe.SceneObject.Destroy();
            host.Step();
            Assert.Equal((1, 2), (inside, outside));
        },
        ["who comes while a value is told hears the newest one, once"] = host =>
        {
            List<int> late = [];
            var value = new ReactiveValue<int>(0);
            value.Subscribe(now =>
            {
                if (now == 1)
                {
                    value.Value = 2;
                    value.Value = 3;
                    // Subscribes while 1 is being told and 2 and 3 are already set. It must hear 3
                    // once, not a second time when the waiting values are told to the others.
                    value.Subscribe(late.Add);
                }
            });
            value.Value = 1;
            Assert.Equal([3], late);
            value.Value = 4;
            Assert.Equal([3, 4], late);
        },
    };
}
