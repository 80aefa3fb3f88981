/*
 * Checks tweens and sequences by advancing the game clock and reading the value they move. A tween
 * changes nothing in the tick in which it starts, so several cases advance by an extra 1/24 second
 * before they look at a point in the middle. Callbacks count or log completions, which shows that
 * ending, killing and the death of the object are told apart. Cases that need linear motion set
 * the ease, so that the expected numbers can be worked out by hand.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;

internal static class TweenCases
{
    public static readonly Cases All = new()
    {
        ["a tween starts after its delay, ends exactly and completes once"] = host =>
        {
            var o = new SceneObject("o", new Probe());
            Scene.Place(o);
            o.SetActive(false);
            var completed = 0;
            var killed = 0;
            var tween = o.Transform.MoveX(10, 1).Delay(1).OnComplete(() => completed++);
            var other = o.Transform.Scale(10, 1).OnComplete(() => killed++);
            // Still within the delay, so x stays 0. A second later the tween is halfway, and at
            // 3.5 seconds it is over. The object is hidden all the while, which must not stop it.
            // The killed tween never reports completion.
            host.Advance(0.5);
            other.Kill();
            Assert.Equal(0, o.Transform.Position.X);
            host.Advance(1);
            Assert.InRange(o.Transform.Position.X, 0.1f, 9.9f);
            host.Advance(2);
            Assert.Equal((10f, 1, 0), (o.Transform.Position.X, completed, killed));
            Assert.True(tween.IsComplete);
        },
        ["a tween reads its start when it starts, and moves nothing in that tick"] = host =>
        {
            var value = 0f;
            Tween.To(() => value, next => value = next, 10, 1).Delay(0.5f).Ease(Ease.Linear);
            // Changed during the delay, after the tween was built. It must start from 4, so half
            // of its second leads to 4 + 6 / 2 = 7.
            value = 4;
            host.Advance(0.5);
            Assert.Equal(4, value);
            host.Advance(0.5);
            Assert.InRange(value, 6.9f, 7.1f);
        },
        ["every ease begins at 0 and ends at 1"] = host =>
        {
            foreach (var ease in Enum.GetValues<Ease>())
            {
                Assert.Equal((0f, 1f), (ease.At(0), ease.At(1)));
                // Just beside its ends an ease must still be close to them, which catches a curve
                // that is right at 0 and 1 but jumps next to them. A small overshoot is allowed.
                Assert.InRange(ease.At(0.0001f), -0.01f, 0.02f);
                Assert.InRange(ease.At(0.9999f), 0.98f, 1.01f);
            }
        },
        ["rounds start again, swing back or go on"] = host =>
        {
            float[] values = [0, 0, 0, 0];
            Move(0).Loops(2);
            Move(1).Loops(2, LoopType.YoYo);
            Move(2).Loops(2, LoopType.Incremental);
            Move(3).Loops(-1, LoopType.Incremental);
            host.Advance(1.5 + (1 / 24.0));
            // Half into the second round: starting again gives 5, swinging back 10 - 5 = 5, going
            // on 10 + 5 = 15. A second later the three with two rounds rest at 10, 0 and 20, and
            // the endless one is at about 25.
            Assert.All(values.Zip([5f, 5f, 15f, 15f]), pair => Assert.Equal(pair.Second, pair.First, 0.1f));
            host.Advance(1);
            Assert.Equal([10f, 0f, 20f], values[..3]);
            Assert.InRange(values[3], 24, 26);

            Tween Move(int i) => Tween.To(() => values[i], value => values[i] = value, 10, 1).Ease(Ease.Linear);
        },
        ["a punch during another leaves the size as it was"] = host =>
        {
            var o = new SceneObject("o");
            Scene.Place(o);
            o.Transform.Punch(0.4f, 0.4f, 2);
            host.Advance(0.1);
            // Starts while the first punch has the size off balance. If it took that size as its
            // base, the object would not return to exactly one.
            o.Transform.Punch(0.4f, 0.4f, 2);
            host.Advance(1);
            Assert.Equal(Vector3.One, o.Transform.LocalScale);
        },
        ["tweens end silently with their object, and a failing one ends alone"] = host =>
        {
            host.ExpectError("broken");
            var o = new SceneObject("o");
            var completed = 0;
            var calls = 0;
            Scene.Place(o);
            o.Transform.MoveX(10, 1).OnComplete(() => completed++);
            // Counts its calls, so that the single call shows the tween was dropped after its
            // first failure instead of throwing in each tick.
            Tween.To(() => 0f, _ => throw new InvalidOperationException($"broken {++calls}"), 1f, 1);
            host.Advance(0.5);
            o.Destroy();
            host.Advance(2);
            Assert.Equal((0, 1), (completed, calls));
            Assert.Equal(0, host.Counts.Motions);
            // The tween must stop before it writes to the destroyed object, or a note would tell
            // of it.
            Assert.DoesNotContain(host.Notes, note => note.Contains("destroyed", StringComparison.Ordinal));
        },
        ["an endless tween still moves after a hundred days"] = host =>
        {
            var o = new SceneObject("o");
            Scene.Place(o);
            o.Transform.Rotate(360, 1).Ease(Ease.Linear).Loops(-1);
            // Makes each step worth weeks or more. A hundred days are 8.64 million seconds, where
            // a float can tell only whole seconds apart, so time kept that way would lose the
            // motion of a single step.
            Clock.Scale = 1e8f;
            host.Step(4);
            Clock.Scale = 1;
            host.Step();
            var before = o.Transform.LocalEulerAngles.Z;
            host.Step();
            // Adding 360 before the remainder handles the passage through zero: from 355 to 7
            // gives 12, not -348.
            Assert.InRange((o.Transform.LocalEulerAngles.Z - before + 360) % 360, 10, 14);
        },
        ["of two tweens on one property both complete and the later writes last"] = host =>
        {
            var o = new SceneObject("o");
            var completed = 0;
            Scene.Place(o);
            o.Transform.MoveX(10, 1).OnComplete(() => completed++);
            o.Transform.MoveX(-10, 1).OnComplete(() => completed++);
            host.Advance(2);
            // Both run to their end, and the order of creation decides who writes last in a tick.
            Assert.Equal((-10f, 2), (o.Transform.Position.X, completed));
        },
        ["what is moved by amounts goes together, and a shake leaves no trace"] = host =>
        {
            var o = SceneObject.Ui("o");
            Scene.Place(o);
            // The amounts add up: 1000 + 500 in x and 500 in y, though the two run for different
            // times. The shake moves the object meanwhile and must take back all it added, or the
            // end values would be off.
            o.Rect().MoveAnchoredBlendable(new(1000, 0), 1);
            o.Rect().MoveAnchoredBlendable(new(500, 500), 0.5f);
            o.Transform.Shake(0.8f, 20);
            host.Advance(0.4);
            Assert.NotInRange(o.Rect().AnchoredPosition.Y, 490, 510);
            host.Advance(2);
            Assert.Equal(1500, o.Rect().AnchoredPosition.X, 0.1f);
            Assert.Equal(500, o.Rect().AnchoredPosition.Y, 0.1f);
            o.Transform.Jump(Vector3.Zero, 50, 1, 1);
            host.Advance(0.5 + (1 / 24.0));
            // Halfway through the jump its height of 50 is reached in full, plus what is left of
            // the way down from the start. A further second must land it exactly on zero.
            Assert.InRange(o.Transform.Position.Y, 50, 54);
            host.Advance(1);
            Assert.Equal(Vector3.Zero, o.Transform.Position);
        },
        ["a sequence plays its parts in their order, in every round"] = host =>
        {
            List<string> log = [];
            var o = new SceneObject("o");
            Scene.Place(o);
            var sequence = new Sequence()
                .Append(o.Transform.MoveX(10, 0.5f).OnComplete(() => log.Add("x")))
                .Insert(0, o.Transform.Scale(4, 0.25f).OnComplete(() => log.Add("scale")))
                .Append(o.Transform.MoveX(0, 0.25f).Delay(0.5f).OnComplete(() => log.Add("back")));
            sequence.Loops(2).OnComplete(() => log.Add("end"));
            // The insert at 0 runs beside the first part and does not push the next one back. The
            // delay counts as well: 0.5 + 0.5 + 0.25 = 1.25.
            Assert.Equal(1.25f, sequence.Duration);
            host.Advance(0.75 + (1 / 24.0));
            // At 0.75 the sequence is within the delay of its last part, which lasts from 0.5 to
            // 1, so x rests at 10.
            Assert.Equal(10, o.Transform.Position.X);
            host.Advance(3);
            Assert.Equal(["scale", "x", "back", "scale", "x", "back", "end"], log);
            Assert.Equal((Vector3.Zero, 4), (o.Transform.Position, o.Transform.LocalScale.X));
        },
        ["a sequence swings back quietly, and can be ended at once"] = host =>
        {
            var value = 0f;
            var ends = 0;
            var sequence = new Sequence()
                .Append(Tween.To(() => value, next => value = next, 10, 1).Ease(Ease.Linear).OnComplete(() => ends++));
            sequence.Loops(2, LoopType.YoYo);
            host.Advance(1.75 + (1 / 24.0));
            // The part completed once on the way up, at 1 second. Three quarters of the way back
            // leave 10 × 0.25 = 2.5, and passing backwards through the part tells nothing.
            Assert.Equal(1, ends);
            Assert.Equal(2.5f, value, 0.1f);
            sequence.Complete();
            // The end of two swinging rounds is the start value, so completing at once leads to 0,
            // not 10, and the part does not report again.
            Assert.Equal((0f, true, 1), (value, sequence.IsComplete, ends));
        },
    };
}
