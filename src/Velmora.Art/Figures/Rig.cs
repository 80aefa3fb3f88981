namespace Velmora.Art;

using System.Numerics;
using Velmora.Engine;

/// <summary>
/// A figure that can move. Movements name only the joints that lead; tails, ears and leaves follow by their own weight, and
/// standing legs keep their feet on the ground. All of that is worked out once, into plain keyframes.
/// </summary>
internal sealed class Rig(Figure figure)
{
    private const float FrameLength = 1 / 30f;
    private const float SwingInSeconds = 8;
    private const int StepsPerFrame = 4;

    /// <summary>Whoever turns around is never seen narrower than that: flat figures have no edge.</summary>
    private const float Narrowest = .7f;

    private readonly Dictionary<string, Loose> _loose = [];
    private readonly Dictionary<string, Leg> _legs = [];
    private readonly Joint[] _joints = [.. figure.Joints];

    public Figure Figure => figure;

    public List<Motion> Motions { get; } = [];

    /// <summary>A joint that swings after what carries it.</summary>
    /// <param name="joint">The joint.</param>
    /// <param name="points">Where it points at rest, clockwise from up.</param>
    /// <param name="stiffness">How fast it comes back, in swings a second.</param>
    /// <param name="damping">From 0, swings forever, to 1, does not swing.</param>
    /// <param name="weight">How far a jerk throws it.</param>
    public Rig Follows(string joint, float points, float stiffness = 2.4f, float damping = .28f, float weight = 1)
    {
        _loose[joint] = new(points * MathF.PI / 180, stiffness * MathF.Tau, damping, weight);
        return this;
    }

    /// <summary>A leg from a joint to the place where its foot stands; the sole hangs on the leg or on one of its joints.</summary>
    public Rig Stands(string leg, string foot, string sole)
    {
        _legs[leg] = new(foot, sole);
        return this;
    }

    public Rig Does(params IEnumerable<Motion> motions)
    {
        Motions.AddRange(motions);
        return this;
    }

    public IReadOnlyList<Bone> Bones => field ??= Array.ConvertAll(_joints, joint =>
    {
        var (place, turn) = Rest(joint);
        return new Bone(joint.Name, joint.Parent?.Name, place.X, -place.Y, -turn);
    });

    public IReadOnlyList<PuppetClip> Clips => field ??= Motions.ConvertAll(Perform);

    private static (Vector2 Place, float Turn) Rest(Joint joint)
    {
        if (joint.Parent is not { } parent)
        {
            return (new(joint.Place.X, joint.Place.Y), joint.Angle);
        }

        var offset = joint.Place - parent.Place;
        return (Vector2.Transform(new(offset.X, offset.Y), Matrix3x2.CreateRotation(-parent.Angle * MathF.PI / 180)), joint.Angle
            - parent.Angle);
    }

    private PuppetClip Perform(Motion motion)
    {
        var frames = Math.Max(1, (int)MathF.Round(motion.Length / FrameLength));
        var poses = new Pose[_joints.Length, frames + 1];
        var scene = new Performance(this, motion);

        // A loop is only taken once everything swings in its time.
        for (var round = motion.Loops ? (int)(SwingInSeconds / motion.Length) : 0; round >= 0; round--)
        {
            for (var frame = 0; frame <= frames; frame++)
            {
                scene.Step(motion.Length * frame / frames, frame == 0 ? 0 : FrameLength);
                for (var i = 0; i < _joints.Length; i++)
                {
                    poses[i, frame] = scene.Poses[i];
                }
            }
        }

        List<BoneTrack> tracks = [];
        for (var i = 0; i < _joints.Length; i++)
        {
            Add(i, BoneProperty.Rotation, pose => -pose.Turn, 0, .3f);
            Add(i, BoneProperty.X, pose => pose.X, 0, .15f);
            Add(i, BoneProperty.Y, pose => -pose.Y, 0, .15f);
            Add(i, BoneProperty.ScaleX, pose => pose.Wide, 1, .002f);
            Add(i, BoneProperty.ScaleY, pose => pose.High, 1, .002f);
        }

        return new(motion.Name, motion.Length) { Bones = tracks, Slots = motion.Slots, Events = [.. motion.Events.OrderBy(e => e.Time)] };

        void Add(int joint, BoneProperty property, Func<Pose, float> value, float rest, float fine)
        {
            var values = new float[frames + 1];
            for (var frame = 0; frame <= frames; frame++)
            {
                values[frame] = value(poses[joint, frame]);
            }

            var turns = property == BoneProperty.ScaleX && values.Any(v => v < 0);
            if (turns)
            {
                values = Array.ConvertAll(values, v => MathF.CopySign(Math.Max(Narrowest, MathF.Abs(v)), v));
            }

            if (values.Any(v => MathF.Abs(v - rest) > fine))
            {
                tracks.Add(new(_joints[joint].Name, property, Thin(values, motion.Length / frames, fine, turns)));
            }
        }
    }

    /// <summary>Leaves out what lies on the straight line between its neighbours. Turns are leaps from one side to the other.</summary>
    private static Keyframe[] Thin(float[] values, float step, float fine, bool turns)
    {
        List<Keyframe> keys = [new(0, values[0], Ease.Linear)];
        for (var from = 0; from < values.Length - 1;)
        {
            var to = from + 1;
            while (to + 1 < values.Length && !IsLeap(from) && !IsLeap(to) && IsStraight(from, to + 1))
            {
                to++;
            }

            if (IsLeap(from))
            {
                keys.Add(new((to * step) - .001f, values[from], Ease.Linear));
            }

            keys.Add(new(to * step, values[to], Ease.Linear));
            from = to;
        }

        return [.. keys];

        bool IsLeap(int from) => turns && values[from] * values[from + 1] < 0;

        bool IsStraight(int from, int to)
        {
            for (var i = from + 1; i < to; i++)
            {
                if (MathF.Abs(values[from] + ((values[to] - values[from]) * (i - from) / (to - from)) - values[i]) > fine)
                {
                    return false;
                }
            }

            return true;
        }
    }

    private sealed record Loose(float Points, float Stiffness, float Damping, float Weight);

    private sealed record Leg(string Foot, string Sole);

    private record struct Pose(float Turn, float X, float Y, float Wide, float High);

    /// <summary>Works out one movement, step by step.</summary>
    private sealed class Performance(Rig rig, Motion motion)
    {
        private readonly Joint[] _joints = rig._joints;
        private readonly Matrix3x2[] _world = new Matrix3x2[rig._joints.Length];
        private readonly float[] _angles = new float[rig._joints.Length];
        private readonly Swing[] _swings = new Swing[rig._joints.Length];
        private bool _begun;

        public Pose[] Poses { get; } = new Pose[rig._joints.Length];

        public void Step(float time, float seconds)
        {
            for (var step = StepsPerFrame; step > 0; step--)
            {
                var behind = seconds * (step - 1) / StepsPerFrame;
                for (var i = 0; i < _joints.Length; i++)
                {
                    Place(i, Math.Max(0, time - behind), seconds / StepsPerFrame);
                }

                _begun = true;
            }
        }

        private void Place(int i, float time, float seconds)
        {
            var joint = _joints[i];
            var pose = Read(joint, time);
            var (place, turn) = Rest(joint);
            var above = joint.Parent is null ? -1 : Array.IndexOf(_joints, joint.Parent);
            var parent = above < 0 ? Matrix3x2.Identity : _world[above];
            place += new Vector2(pose.X, pose.Y);
            if (rig._legs.TryGetValue(joint.Name, out var leg) && motion.Stands)
            {
                pose = Reach(joint, leg, pose, time, place, turn, parent);
            }

            if (rig._loose.TryGetValue(joint.Name, out var loose))
            {
                var carried = (above < 0 ? 0 : _angles[above]) + turn + pose.Turn;
                pose.Turn += Follow(ref _swings[i], loose, joint, Vector2.Transform(place, parent), carried, seconds) - carried;
            }

            _angles[i] = (above < 0 ? 0 : _angles[above]) + turn + pose.Turn;
            _world[i] = Local(pose, place, turn) * parent;
            Poses[i] = pose;
        }

        private static Matrix3x2 Local(Pose pose, Vector2 place, float turn) => Matrix3x2.CreateScale(pose.Wide, pose.High)
            * Matrix3x2.CreateRotation((turn + pose.Turn) * MathF.PI / 180) * Matrix3x2.CreateTranslation(place);

        private Pose Read(Joint joint, float time) => new(
            motion.At(joint.Name, BoneProperty.Rotation, time), motion.At(joint.Name, BoneProperty.X, time),
            motion.At(joint.Name, BoneProperty.Y, time), motion.At(joint.Name, BoneProperty.ScaleX, time),
            motion.At(joint.Name, BoneProperty.ScaleY, time));

        /// <summary>Turns and stretches a leg until its sole is where its foot stands.</summary>
        private Pose Reach(Joint joint, Leg leg, Pose pose, float time, Vector2 place, float turn, Matrix3x2 parent)
        {
            var foot = _world[Array.FindIndex(_joints, other => other.Name == leg.Foot)].Translation;
            Matrix3x2.Invert(parent, out var into);
            var way = Vector2.Transform(foot, into) - place;
            var sole = Vector2.Zero;
            for (var below = _joints.First(other => other.Name == leg.Sole); below != joint; below = below.Parent!)
            {
                var (at, angle) = Rest(below);
                var bent = Read(below, time);
                sole = Vector2.Transform(sole, Local(bent, at + new Vector2(bent.X, bent.Y), angle));
            }

            var aim = (MathF.Atan2(way.Y, way.X) - MathF.Atan2(sole.Y, sole.X)) * 180 / MathF.PI - turn;
            var size = Math.Clamp(way.Length() / sole.Length(), .7f, 1.25f);
            return pose with { Turn = aim - (360 * MathF.Round(aim / 360)), Wide = size, High = size };
        }

        /// <summary>A pendulum on a spring: it wants to be where it is carried, and what jerks its joint throws it the other way.</summary>
        private float Follow(ref Swing swing, Loose loose, Joint joint, Vector2 at, float carried, float seconds)
        {
            if (!_begun)
            {
                swing = new(carried, 0, at, at);
                return carried;
            }

            if (seconds <= 0)
            {
                return swing.Angle;
            }

            var jerk = (at - (2 * swing.At) + swing.Before) / (seconds * seconds);
            jerk = Vector2.Clamp(jerk, new(-9000), new(9000));
            var points = loose.Points + ((swing.Angle - joint.Angle) * MathF.PI / 180);
            var thrown = (MathF.Cos(points) * jerk.X) + (MathF.Sin(points) * jerk.Y);
            var pull = (loose.Stiffness * loose.Stiffness * (carried - swing.Angle)) - (2 * loose.Damping * loose.Stiffness * swing.Speed)
                - (thrown * loose.Weight);
            var speed = swing.Speed + (pull * seconds);
            swing = new(swing.Angle + (speed * seconds), speed, at, swing.At);
            return swing.Angle;
        }

        private readonly record struct Swing(float Angle, float Speed, Vector2 At, Vector2 Before);
    }
}
