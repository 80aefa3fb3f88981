/*
 * Checks routines and tasks through a table of named cases. A case writes its routine as a local
 * iterator returning Co, starts it on a Probe placed in the scene, moves the host on by frames or
 * seconds, and compares what was logged or stored. Control enters a routine inside StartRoutine up
 * to its first wait and comes back to it as frames run. Cases that throw on purpose announce the
 * message with ExpectError first.
 */
namespace Velmora.Engine.Tests;

using static Velmora.Engine.Tests.Stage;

/// <summary>Routines and tasks.</summary>
internal static class RoutineCases
{
    public static readonly Cases All = new()
    {
        ["a routine runs to its first wait in the start call"] = host =>
        {
            List<string> log = [];
            Co Steps()
            {
                log.Add("a");
                yield return null;
                log.Add("b");
            }

            var probe = Place<Probe>("o");
            // Steps() by itself runs nothing, as it is an iterator; StartRoutine drives it to the
            // first yield, so "a" is there before any frame.
            probe.StartRoutine(Steps());
            Assert.Equal(["a"], log);
            host.Step();
            Assert.Equal(["a", "b"], log);
        },
        ["a routine that hides its object still ends its stretch"] = host =>
        {
            List<string> log = [];
            var probe = Place<Probe>("o");
            Co Steps()
            {
                try
                {
                    yield return null;
                    // Hiding the object ends the routine, but not in the middle of a stretch:
                    // "flag" is still logged, and at the next yield the finally block runs instead
                    // of the rest.
                    probe.SceneObject.SetActive(false);
                    log.Add("flag");
                    yield return null;
                    log.Add("never");
                }
                finally
                {
                    log.Add("finally");
                }
            }

            probe.StartRoutine(Steps());
            host.Step(5);
            Assert.Equal(["flag", "finally"], log);
        },
        ["waiting for a failed routine goes on and finds its error"] = host =>
        {
            host.ExpectError("broken");
            var probe = Place<Probe>("o");
            Exception? error = null;
            Co Broken()
            {
                yield return null;
                throw new InvalidOperationException("broken");
            }

            Co Parent()
            {
                var part = probe.StartRoutine(Broken());
                // The error does not pass through this wait. The parent goes on as after a normal
                // end and has to read Error itself.
                yield return part;
                error = part.Error;
            }

            probe.StartRoutine(Parent());
            host.Step(5);
            Assert.Equal("broken", error?.Message);
        },
        ["a nested part fails with its parent, the inner finally first"] = host =>
        {
            host.ExpectError("broken");
            List<string> log = [];
            Co Inner()
            {
                try
                {
                    yield return null;
                    throw new InvalidOperationException("broken");
                }
                finally
                {
                    log.Add("inner");
                }
            }

            Co Outer()
            {
                try
                {
                    // Unlike a wait for a started routine, Wait.Run makes the part belong to its
                    // parent, so the exception comes out here and skips "never".
                    yield return Wait.Run(Inner());
                    log.Add("never");
                }
                finally
                {
                    log.Add("outer");
                }
            }

            Place<Probe>("o").StartRoutine(Outer());
            host.Step(5);
            Assert.Equal(["inner", "outer"], log);
            // The failure crosses two levels but must be reported once.
            Assert.Single(host.Errors);
        },
        ["hiding a screen ends its routines but not its tasks"] = host =>
        {
            var probe = Place<Probe>("o");
            bool routine = false, task = false;
            Co Steps()
            {
                yield return Wait.Seconds(1);
                routine = true;
            }

            async Task Delay()
            {
                await Frames.Delay(1);
                task = true;
            }

            probe.StartRoutine(Steps());
            Delay().Forget("delay");
            // Both waits last 1 second and are still open here. The routine belongs to the hidden
            // object and ends with it; the task does not and finishes within the 2 seconds.
            probe.SceneObject.SetActive(false);
            host.Advance(2);
            Assert.False(routine);
            Assert.True(task);
        },
        ["tasks wait for the next frame, and their token ends them"] = host =>
        {
            List<string> log = [];
            using var cancel = new CancellationTokenSource();
            async Task Steps()
            {
                log.Add("a");
                await Frames.Next();
                log.Add("b");
                // The condition stays false, so in this case the token is what ends the wait.
                await Frames.Until(() => false, 1e9, cancellationToken: cancel.Token);
            }

            var task = Steps();
            host.Step();
            Assert.Equal(["a", "b"], log);
            cancel.Cancel();
            // The cancelled wait gets a frame to end in; the task must then be cancelled, not
            // failed.
            host.Step();
            Assert.True(task.IsCanceled);
        },
        ["waiting for a routine that was stopped or has ended goes on in a later frame"] = host =>
        {
            var probe = Place<Probe>("o");
            var frames = 0;
            Co Short()
            {
                yield break;
            }

            Co Endless()
            {
                while (true)
                {
                    yield return null;
                }
            }

            Co Parent()
            {
                // Short has ended inside the start call, yet waiting for it must not go on at
                // once: frames is still 0 when the outer StartRoutine returns.
                yield return probe.StartRoutine(Short());
                frames = (int)EngineHost.Current.FrameCount;
                var endless = probe.StartRoutine(Endless());
                endless.Stop();
                yield return endless;
                // Packs both frame numbers into one: the first wait goes on in frame 1 and the
                // second in frame 2, so 2 * 10 + 1 = 21.
                frames = ((int)EngineHost.Current.FrameCount * 10) + frames;
            }

            probe.StartRoutine(Parent());
            Assert.Equal(0, frames);
            host.Step(3);
            Assert.Equal(21, frames);
            // The stopped endless routine must be gone from the count as well.
            Assert.Equal(0, host.Counts.Routines);
        },
        ["a condition that fails ends its routine with an error"] = host =>
        {
            host.ExpectError("broken");
            static Co Steps()
            {
                // The exception comes from the condition, not from the routine's own body, and
                // must still end the routine and be kept as its Error.
                yield return Wait.Until(() => throw new InvalidOperationException("broken"));
            }

            var routine = Stage.Place<Probe>("o").StartRoutine(Steps());
            host.Step();
            Assert.Equal((true, "broken"), (routine.IsEnded, routine.Error?.Message));
        },
    };
}
