namespace Velmora.Engine.Tests;

using System.Numerics;
using R3;
using static Velmora.Engine.Tests.Stage;

/// <summary>Tweens, animators, puppets, effects, timelines.</summary>
internal static class MotionCases
{
    public static readonly Cases All = new()
    {
        ["a tween starts after its delay, ends exactly and completes once"] = host =>
        {
            var o = new SceneObject("o", new Probe());
            Scene.Place(o);
            o.SetActive(false);
            var (completed, killed) = (0, 0);
            var tween = o.Transform.MoveX(10, 1).Delay(1).OnComplete(() => completed++);
            var other = o.Transform.MoveY(10, 1).OnComplete(() => killed++);
            host.Advance(0.5);
            other.Kill();
            Assert.Equal(0, o.Transform.Position.X);
            host.Advance(1);
            Assert.InRange(o.Transform.Position.X, 0.1f, 9.9f);
            host.Advance(2);
            Assert.Equal((10f, 1, 0), (o.Transform.Position.X, completed, killed));
            Assert.True(tween.IsComplete);
        },
        ["an animator acts inside of the call and tells each event once"] = host =>
        {
            List<string> log = [];
            var animator = new Animator
            {
                Definition = new(
                    new AnimatorState("Idle", 0),
                    new AnimatorState("Show", 1) { Next = "Idle", Events = [new(0, _ => log.Add("begin")), new(0.5f, _ => log.Add("middle")), new(1, _ => log.Add("end"))] }),
            };
            Scene.Place(new("o", animator));
            animator.Play("Nothing");
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Show");
            Assert.Equal(("Show", 1f), (animator.Current().Name, animator.Current().Length));
            host.Advance(5);
            Assert.Equal(["begin", "middle", "end"], log);
            Assert.Equal("Idle", animator.Current().Name);
            animator.Play("Show", at: 1);
            host.Advance(1);
            Assert.Equal(3, log.Count);
        },
        ["a puppet keeps its weapon, and loops at its own speed"] = host =>
        {
            var clip = new PuppetClip("idle", 1) { Bones = [new("body", BoneProperty.Rotation, new Keyframe(0, 0), new Keyframe(1, 90))] };
            var puppet = new Puppet { Data = new("p", [new("body", null, 0, 100)], [new("hand", "body", "fist")], [clip]) };
            Scene.Place(new("o", puppet));
            var rounds = 0;
            puppet.Tracks.Set(0, "idle", true)!.TimeScale = 2;
            puppet.Completed.Subscribe(_ => rounds++);
            puppet.Slot("hand")!.Override = "sword";
            host.Advance(3);
            puppet.SlotsToSetup();
            Assert.Equal("sword", puppet.Slot("hand")!.Override);
            Assert.InRange(rounds, 5, 6);
            Assert.Null(puppet.Tracks.Set(0, "nothing", false));
            Assert.Equal(new Vector3(0, 1, 0), puppet.Bone("body")!.Value.WorldPosition);
        },
        ["an effect ends once, seen or not"] = host =>
        {
            var ended = 0;
            var effect = new ParticleEffect { Data = new("e", new Emitter("spark") { Burst = 5, Lifetime = 0.5f }) };
            Scene.Place(new("o", effect)).Transform.Position = new(1000, 0, 0);
            effect.Ended += () => ended++;
            host.Advance(0.2);
            Assert.Equal(5, effect.ParticleCount);
            host.Advance(3);
            Assert.True(effect.IsStopped);
            Assert.Equal(1, ended);
        },
        ["a timeline loops while its switch is on, and puts back what it changed"] = host =>
        {
            var (on, rounds) = (true, 0);
            var camera = new Camera2D();
            var player = new TimelinePlayer();
            Scene.Place(new("camera", camera));
            Scene.Place(new("player", player));
            player.Bind("zoom", camera.SceneObject);
            player.Play(new(
                3,
                new LoopTrack("loop", () => on, new TimelineClip(0, 1)),
                new SignalTrack("signal", new TimelineClip(0.5f, 0.1f, (System.Action)(() => rounds++))),
                new CameraTrack("zoom", new TimelineClip(0, 3, 2f))));
            host.Advance(5);
            Assert.True(rounds >= 4);
            Assert.Equal(2f, camera.OrthographicSize);
            on = false;
            host.Advance(4);
            Assert.False(player.IsPlaying);
            Assert.Equal(3.2f, camera.OrthographicSize);
        },
    };
}
