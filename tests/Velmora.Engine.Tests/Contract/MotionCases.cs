/*
 * Checks animators, puppets, particle effects and timelines through a table of named cases. A case
 * is a lambda that gets the host, builds its objects in the scene, moves time on where it needs
 * to, and compares state or a log with what is expected. Animate and Puppet place an object and
 * hand back its component, while JumpTrack and ZoomTrack serve the timeline case. Logs and
 * counters are local to a case, but scene, clock and assets are reached through static members.
 */
namespace Velmora.Engine.Tests;

using System.Numerics;
using R3;

/// <summary>Animators, puppets, effects, timelines.</summary>
internal static class MotionCases
{
    public static readonly Cases All = new()
    {
        ["an animator acts inside of the call and tells each event once"] = host =>
        {
            List<string> log = [];
            // The events are listed as 1, 0, 0.5 on purpose: the log below must follow their
            // times, not their order in the list.
            var animator = Animate(
                new AnimatorState("Idle", 0),
                new AnimatorState("Show", 1)
                {
                    Next = "Idle", Events = [new(1, _ => log.Add("end")), new(0, _ => log.Add("begin")), new(0.5f, _ => log.Add("middle"))],
                });
            // An unknown name must leave the current state as it was.
            animator.Play("Nothing");
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Show");
            // No frame has run since Play, so the new state has to be in place when the call
            // returns.
            Assert.Equal(("Show", 1f), (animator.Current().Name, animator.Current().Length));
            host.Step();
            Assert.Equal(["begin"], log);
            host.Advance(5);
            Assert.Equal(["begin", "middle", "end"], log);
            Assert.Equal("Idle", animator.Current().Name);
        },
        ["an animator shows a last frame without events, and runs again after a stop"] = host =>
        {
            var events = 0;
            var animator = Animate(
                new AnimatorState("Idle", 0),
                new AnimatorState("Show", 1)
                {
                    Tracks = [new("", TrackProperty.LocalX, new(0, 0), new(1, 10))], Events = [new(1, _ => events++)],
                });
            // Starting at 1 is starting at the end of the state, so the last key (10) must show
            // before any frame runs.
            animator.Play("Show", at: 1);
            Assert.Equal(10, animator.Transform.LocalPosition.X);
            // The event at 1 lies exactly where play began and must not count as passed.
            host.Advance(1);
            Assert.Equal(0, events);

            animator.Enabled = false;
            // Play alone has to get the animator going again, as nothing here sets Enabled back to
            // true. Half a second in, X is near 5; the range leaves room for the frame length.
            animator.Play("Show");
            host.Advance(0.5);
            Assert.InRange(animator.Transform.LocalPosition.X, 2, 8);
            host.Advance(1);
            Assert.Equal(1, events);
        },
        ["after its end a state leaves the values to the code"] = host =>
        {
            var animator = Animate(new AnimatorState("Show", 0.5f) { Tracks = [new("", TrackProperty.LocalX, new(0, 0), new(0.5f, 10))] });
            host.Advance(1);
            // The track ended at 0.5, so this value has to last. An animator that still wrote its
            // last key would put X back to 10.
            animator.Transform.LocalPosition = new(3, 0, 0);
            host.Advance(1);
            Assert.Equal(3, animator.Transform.LocalPosition.X);
        },
        ["a trigger stays set until a state uses it"] = host =>
        {
            // Idle loops and has no Next, so the trigger is what can lead to Attack.
            var animator = Animate(
                new AnimatorState("Idle", 1) { Loops = true }, new AnimatorState("Attack", 1) { Trigger = "Hit", Next = "Idle" });
            animator.Enabled = false;
            animator.SetTrigger("Hit");
            // A whole second passes while the animator is off, and the trigger must not be lost or
            // used in it.
            host.Advance(1);
            Assert.Equal("Idle", animator.Current().Name);
            animator.Enabled = true;
            host.Step();
            Assert.Equal("Attack", animator.Current().Name);
            // Attack takes 1 second and goes on to Idle. A trigger that was still set would start
            // Attack again, so ending in Idle shows that it was used up.
            host.Advance(3);
            Assert.Equal("Idle", animator.Current().Name);
        },
        ["an event that hides its object is the last one"] = host =>
        {
            List<string> log = [];
            // Both events are due at 0.2, hence in the same frame. The first hides the object, and
            // the second must then be dropped although its time has come.
            var animator = Animate(new AnimatorState("Close", 1)
            {
                Events = [new(0.2f, o => { log.Add("hide"); o.SetActive(false); }), new(0.2f, _ => log.Add("late"))],
            });
            host.Advance(3);
            Assert.Equal(["hide"], log);
        },
        ["an animator begins anew when shown, unless it keeps its state or is told another"] = host =>
        {
            var animator = new Animator { Definition = new(new AnimatorState("Idle", 1), new AnimatorState("Open", 1)) };
            var probe = new Probe();
            var o = new SceneObject("o", probe, animator);
            Scene.Place(o);
            animator.Play("Open");
            Again();
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Open");
            animator.KeepState = true;
            Again();
            Assert.Equal("Open", animator.Current().Name);
            animator.KeepState = false;
            // The animator is in Open already, but with KeepState off a new showing would put it
            // back to Idle. Open at the end therefore comes from this call, which must win over
            // the restart.
            probe.OnActivate = () => animator.Play("Open");
            Again();
            Assert.Equal("Open", animator.Current().Name);

            // Hides and shows within one call, with no frame between, so the restart must come
            // from the activation itself.
            void Again()
            {
                o.SetActive(false);
                o.SetActive(true);
            }
        },
        ["a puppet keeps its weapon, and loops at its own speed"] = host =>
        {
            var puppet = Puppet(
                new PuppetClip("idle", 1) { Bones = [new("body", BoneProperty.Rotation, new Keyframe(0, 0), new Keyframe(1, 90))] });
            var rounds = 0;
            puppet.Tracks.Set(0, "idle", true)!.TimeScale = 2;
            puppet.Completed.Subscribe(_ => rounds++);
            puppet.Slot("hand")!.Override = "sword";
            // At double speed a round of 1 second takes 0.5, so 3 seconds hold 6 rounds; the extra
            // 0.01 carries time safely past the sixth end.
            host.Advance(3.01);
            Assert.Equal("sword", puppet.Slot("hand")!.Override);
            Assert.Equal(6, rounds);
            Assert.Null(puppet.Tracks.Set(0, "nothing", false));
            // The bone lies at (0, 100) in the puppet's data and at height 1 in the world, so a
            // hundred units make one. Its own rotation does not move it.
            Assert.Equal(new Vector3(0, 1, 0), puppet.Bone("body")!.Value.WorldPosition);
        },
        ["who rides on a puppet stays behind it when it turns around"] = host =>
        {
            var puppet = Puppet();
            var rider = Scene.Place(new("rider", new BoneFollower { Puppet = puppet, Bone = "body", Offset = new(-0.5f, 0.25f) }));
            puppet.Transform.LocalScale = new(-2, 2, 1);
            host.Advance(0.1);
            // The body is at (0, 1), which the scale turns into (0, 2). The offset (-0.5, 0.25) is
            // scaled as well and becomes (1, 0.5), so the rider changes sides with the puppet: (0
            // + 1, 2 + 0.5).
            Assert.Equal(new Vector3(1, 2.5f, 0), rider.Transform.Position);
        },
        ["a part that has shrunk to a stray pixel is not drawn"] = host =>
        {
            Assets.AddSource(name => name == "fist" ? new Sprite(name, 10, 10) : null);
            Scene.Place(new("camera", new Camera2D()));
            // Shrinks to a hundredth in the first second and holds that size to the end of the
            // clip, so the second look, at 1.1, finds a 10 by 10 sprite at 0.1 by 0.1.
            Keyframe[] sizes = [new(0, 1), new(1, 0.01f), new(2, 0.01f)];
            var puppet = Puppet(
                new PuppetClip("shrink", 2) { Bones = [new("body", BoneProperty.ScaleX, sizes), new("body", BoneProperty.ScaleY, sizes)] });
            puppet.Tracks.Set(0, "shrink", false);
            host.Advance(0.5);
            Assert.Single(DrawCollector.CollectAll()[0].Items);
            host.Advance(0.6);
            Assert.Empty(DrawCollector.CollectAll()[0].Items);
        },
        ["a puppet tells each event once a round, and goes on to what is queued"] = host =>
        {
            List<string> log = [];
            var puppet = Puppet(
                new PuppetClip("attack", 0.5f) { Events = [(0.4f, "hit"), (0, "swing")] },
                new PuppetClip("idle", 1) { Events = [(0, "breath")] });
            puppet.Events.Subscribe(e => log.Add(e.Name));
            puppet.Completed.Subscribe(entry => log.Add(entry.Name));
            puppet.Tracks.Set(0, "attack", false);
            puppet.Tracks.Queue(0, "idle", true);
            // Two frames without length leave the clip at time 0, where "swing" lies. It must be
            // told in the first and not again in the second.
            host.Engine.Frame(TimeSpan.Zero);
            host.Engine.Frame(TimeSpan.Zero);
            Assert.Equal(["swing"], log);
            // Attack ends at 0.5 and idle takes over with its "breath" at 0. Idle ends its round
            // at 1.5 and begins the next with another "breath", 0.1 before the time reached here.
            host.Advance(1.6);
            Assert.Equal(["swing", "hit", "attack", "breath", "idle", "breath"], log);

            // A loop with something behind it ends its round and makes way.
            puppet.Tracks.Queue(0, "attack", false);
            // Idle is 0.1 into its round, so 0.9 remain. After 1 second attack has run for about
            // 0.1 of its 0.5 and is still current.
            host.Advance(1);
            Assert.Equal("attack", puppet.Tracks.Current(0)!.Name);
        },
        ["who sets another clip in an event hears no more of the old one"] = host =>
        {
            List<string> log = [];
            // The events are 0.01 apart, so one frame can pass both. Setting idle during the first
            // must also cancel the second.
            var puppet = Puppet(new PuppetClip("fall", 0.1f) { Events = [(0.02f, "ground"), (0.03f, "late")] }, new PuppetClip("idle", 1));
            puppet.Events.Subscribe(e =>
            {
                log.Add(e.Name);
                puppet.Tracks.Set(0, "idle", true);
            });
            puppet.Tracks.Set(0, "fall", false);
            host.Advance(0.5);
            Assert.Equal(["ground"], log);
            Assert.Equal("idle", puppet.Tracks.Current(0)!.Name);
        },
        ["an effect ends, seen or not"] = host =>
        {
            var effect = new ParticleEffect { Data = new("e", new Emitter("spark") { Burst = 5, Lifetime = 0.5f }) };
            // Far from the origin, and the case places no camera: the effect's time must run on
            // without being drawn.
            Scene.Place(new("o", effect)).Transform.Position = new(1000, 0, 0);
            host.Advance(0.2);
            Assert.Equal(5, effect.ParticleCount);
            host.Advance(3);
            Assert.True(effect.IsStopped);
        },
        ["a stopped effect lets its particles fade; one that emits nothing still takes its time"] = host =>
        {
            var effect =
                new ParticleEffect { Data = new("e", new Emitter("spark") { Rate = 30, Duration = 1, Lifetime = 1 }) { Loops = true } };
            Scene.Place(new("o", effect));
            host.Advance(2.5);
            // Stop ends the emission but not the particles. With a rate of 30 and a lifetime of 1
            // about 30 are alive, and the effect counts as playing until they are gone, which 1.1
            // seconds cover.
            effect.Stop();
            Assert.True(effect is { IsPlaying: true, IsStopped: false, ParticleCount: > 20 });
            host.Advance(1.1);
            Assert.True(effect.IsStopped);

            effect.Data = effect.Data with { Loops = false };
            // Without particles to wait for, the effect must still last its time: playing at 0.5,
            // and over by 2.5, past duration and lifetime together.
            effect.Emitting = false;
            effect.Play();
            host.Advance(0.5);
            Assert.True(effect is { IsPlaying: true, ParticleCount: 0 });
            host.Advance(2);
            Assert.True(effect.IsStopped);
        },
        ["a timeline jumps back to a marker while a switch is on, and puts back what it changed"] = host =>
        {
            var on = true;
            var rounds = 0;
            var camera = new Camera2D();
            var player = new TimelinePlayer();
            Scene.Place(new("camera", camera));
            Scene.Place(new("player", player));
            var timeline = new Timeline(
                3,
                new MarkerTrack("marks", ("again", 0.25f), ("skip", 2.9f)),
                new JumpTrack("jump", () => on, new TimelineClip(1, 0.2f, 0.25f)),
                new SignalTrack("signal", (0.5f, () => rounds++)),
                new ZoomTrack("zoom", camera));
            player.Play(timeline);
            host.Advance(5);
            Assert.InRange(rounds, 5, 7);
            Assert.Equal(2f, camera.OrthographicSize);

            on = false;
            host.Advance(1);
            Assert.True(player.IsPlaying);
            // Leaves 0.1 of the 3 seconds, so the next 0.2 run over the end and the tracks are
            // stopped.
            player.Time = timeline.TimeOf("skip")!.Value;
            host.Advance(0.2);
            Assert.False(player.IsPlaying);
            Assert.Equal(3.2f, camera.OrthographicSize);
        },
        ["a signal at the very end of a timeline is given"] = host =>
        {
            var calls = 0;
            var player = new TimelinePlayer();
            Scene.Place(new("o", player));
            Clock.Scale = 1;
            // 0.125 and the frame length 0.0625 are exact in binary, so a frame ends precisely on
            // the signal and the end. The frames left over show that it is not given twice.
            player.Play(new(0.125f, new SignalTrack("signals", (0.125f, () => calls++))));
            for (var i = 0; i < 4; i++)
            {
                EngineHost.Current.Frame(TimeSpan.FromSeconds(0.0625));
            }

            Assert.Equal((1, false), (calls, player.IsPlaying));
        },
        ["a loop that begins at its end goes on"] = host =>
        {
            var animator = Animate(new AnimatorState("Turn", 1) { Loops = true });
            // In a loop the end is also the start of the next round: 1 + 0.5 must read as 0.5.
            animator.Play("Turn", at: 1);
            host.Advance(0.5);
            Assert.Equal(0.5f, animator.Current().Position, 0.01f);
        },
        ["nobody waits for an effect that is hidden"] = host =>
        {
            var effect = new ParticleEffect { Data = new("x", new Emitter("x") { Burst = 1 }), PlaysOnActivation = false };
            var o = Scene.Place(new("o", effect));
            o.SetActive(false);
            // Play on a hidden object is remembered but does not count as playing, so waiting on
            // IsPlaying cannot hang. PlaysOnActivation is off, so this call is what starts the
            // effect once it is shown.
            effect.Play();
            Assert.False(effect.IsPlaying);
            o.SetActive(true);
            Assert.True(effect.IsPlaying);
        },
    };

    /// <summary>
    /// The first state given is the one the animator starts in; cases rely on this when they don't
    /// call Play.
    /// </summary>
    private static Animator Animate(params AnimatorState[] states) =>
        Scene.Place(new("o", new Animator { Definition = new(states) })).Get<Animator>()!;

    /// <summary>
    /// One bone, "body" at (0, 100), carries one slot, "hand", showing "fist". The numbers expected
    /// in the cases rest on these values.
    /// </summary>
    private static Puppet Puppet(params PuppetClip[] clips) =>
        Scene.Place(new("o", new Puppet { Data = new("p", [new("body", null, 0, 100)], [new("hand", "body", "fist")], clips) }))
            .Get<Puppet>()!;

    /// <summary>As a screen would write it: back to a time as long as a switch is on.</summary>
    private sealed class JumpTrack(string name, Func<bool> isOn, params TimelineClip[] clips) : TimelineTrack(name, clips)
    {
        public override void Mix(TimelinePlayer player, float from, float to)
        {
            // Looks at the end of the frame's stretch alone, so a clip must be long enough for a
            // frame to end inside it. The switch is asked last, when a clip has been found.
            if (Clips.FirstOrDefault(clip => clip.WeightAt(to) > 0) is { } clip && isOn())
            {
                // The cast needs a float in the clip's data, as in 0.25f.
                player.Time = (float)clip.Data!;
            }
        }
    }

    private sealed class ZoomTrack(string name, Camera2D camera) : TimelineTrack(name)
    {
        /// <summary>
        /// Taken in Begin, before Mix writes 2, and given back in Stopped. Taken any later, it
        /// would hold the track's own value.
        /// </summary>
        private float _before;

        public override void Begin(TimelinePlayer player) => _before = camera.OrthographicSize;

        public override void Mix(TimelinePlayer player, float from, float to) => camera.OrthographicSize = 2;

        public override void Stopped(TimelinePlayer player) => camera.OrthographicSize = _before;
    }
}
