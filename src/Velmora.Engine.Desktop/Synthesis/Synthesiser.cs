/*
 * Turns a recipe into 16-bit stereo samples. Render sizes a tape in whole grains, Play fills it
 * stretch by stretch, Close folds the ringing of a loop into its beginning or fades out another
 * sound, and Level brings the result to the wanted loudness. Within a stretch the players work in
 * parallel, each on its own buffers and its own chance; only when all are done does one thread mix
 * them and run the effects. Stretches must follow each other in time, since players and effects
 * carry their state onward.
 */
namespace Velmora.Engine.Synthesis;

/// <summary>Makes samples of recipes. Notes begin at the start of a grain, and nothing changes within one.</summary>
public static class Synthesiser
{
    public const int Rate = 48000;
    internal const int Grain = 32;
    internal const float GrainSeconds = (float)Grain / Rate;

    /// <summary>How many grains are made at once.</summary>
    private const int Stretch = 256;

    /// <summary>A little below the loudest that the device can do.</summary>
    private const float HighestPeak = 0.89f;

    public static Samples Render(this Sound sound)
    {
        var grains = GrainsIn(sound.Seconds);
        var tail = sound.Loops ? GrainsIn(sound.TailSeconds) : 0;
        using Tape tape = new((grains + tail) * Grain);
        Play(sound, tape, grains + tail);
        var left = Close(tape.Left, grains * Grain, sound.Loops);
        var right = Close(tape.Right, grains * Grain, sound.Loops);
        return new(Level(left, right, sound.Loudness), sound.Loops);
    }

    /// <summary>
    /// Rounds to whole grains, 1500 to a second, and gives even a sound of no length one grain.
    /// </summary>
    private static int GrainsIn(float seconds) => Math.Max(1, (int)Math.Round(seconds / GrainSeconds));

    /// <summary>The parts play at the same time, each on its own, one stretch after another; the room answers them together.</summary>
    private static void Play(Sound sound, Tape tape, int grains)
    {
        // Each part has its own seeded Random, so the result does not hang on which thread runs
        // first. The array matters too: a lazy query would build new players, back at their first
        // note, on each pass.
        var players = sound.Parts.Select((part, i) => new Player(sound, part, new Random(sound.Seed + (i * 7919)))).ToArray();
        var room = sound.Parts.Any(part => part.Room > 0) && sound.Room.Seconds > 0 ? new RoomEffect(sound.Room) : null;
        var echo = sound.Parts.Any(part => part.Echo > 0) ? new EchoEffect(sound.Echo, sound.BeatSeconds) : null;
        // These hold a full stretch, though the last one may be shorter: 1500 grains end with one
        // of 220. The effects go by the length of the output, so they do not read the rest.
        var sentLeft = new float[Stretch * Grain];
        var sentRight = new float[Stretch * Grain];
        for (var grain = 0; grain < grains; grain += Stretch)
        {
            var from = grain;
            var count = Math.Min(Stretch, grains - from);
            Parallel.ForEach(players, player => player.Play(from, count));
            var toLeft = tape.Left.Slice(from * Grain, count * Grain);
            var toRight = tape.Right.Slice(from * Grain, count * Grain);
            // Mix clears its targets first, so the dry sound has to be written before echo and
            // room add to it.
            Mix(part => 1, toLeft, toRight);
            if (echo is not null)
            {
                Mix(part => part.Echo, sentLeft, sentRight);
                echo.Run(sentLeft, sentRight, toLeft, toRight);
            }

            if (room is not null)
            {
                // Fills the same two buffers anew, so the room hears the parts themselves and not
                // their echo.
                Mix(part => part.Room, sentLeft, sentRight);
                room.Run(sentLeft, sentRight, toLeft, toRight);
            }
        }

        void Mix(Func<Part, float> share, Span<float> toLeft, Span<float> toRight)
        {
            toLeft.Clear();
            toRight.Clear();
            foreach (var player in players)
            {
                player.Send(share(player.Part), toLeft, toRight);
            }
        }
    }

    /// <summary>What rings on after the end of a loop rings in its beginning, so nobody hears where it closes. Others fade out.</summary>
    private static Span<float> Close(Span<float> frames, int length, bool loops)
    {
        for (var i = length; i < frames.Length; i++)
        {
            // The remainder lets a tail longer than the loop go round several times: with a length
            // of 100, frame 260 lands on 60. Without a loop there is no tail, and nothing happens
            // here.
            frames[i % length] += frames[i];
        }

        // At most 480 frames, a hundredth of a second, falling to exactly zero at the last frame
        // so that the end does not click.
        var fade = loops ? 0 : Math.Min(length, Rate / 100);
        for (var i = 0; i < fade; i++)
        {
            frames[length - 1 - i] *= (float)i / fade;
        }

        return frames[..length];
    }

    private static short[] Level(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float loudness)
    {
        // Not zero, so that silence can be divided by it.
        var peak = 1e-9f;
        for (var i = 0; i < left.Length; i++)
        {
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        }

        // Loudness is measured as if the peak were 1, and the last division undoes that. If -12 is
        // measured and -18 wanted, the peak goes to about 0.5; if -30 is measured, the factor
        // would be 3.98, and the cap holds it at 0.89, quieter than wanted but within the range of
        // a short.
        var gain = Math.Min(HighestPeak, MathF.Pow(10, (loudness - LoudnessMeter.Measure(left, right, 1 / peak)) / 20)) / peak;
        var frames = new short[left.Length * 2];
        for (var i = 0; i < left.Length; i++)
        {
            frames[2 * i] = (short)MathF.Round(left[i] * gain * short.MaxValue);
            frames[(2 * i) + 1] = (short)MathF.Round(right[i] * gain * short.MaxValue);
        }

        return frames;
    }

    /// <summary>One part on its way through its notes.</summary>
    private sealed class Player
    {
        private readonly Random _random;
        private readonly float _beatSeconds;
        private readonly (int Grain, Timbre Timbre, Note Note)[] _coming;
        private readonly List<Ringing> _ringing = [];
        private readonly float[] _left = new float[Stretch * Grain];
        private readonly float[] _right = new float[Stretch * Grain];
        private int _next;

        public Player(Sound sound, Part part, Random random)
        {
            (Part, _random, _beatSeconds) = (part, random, sound.BeatSeconds);
            // Loosened once per note, before the layers split, so that all layers of a note shift
            // together. Looseness and delays can change the order, and Play stops at the first
            // entry that lies ahead, hence the sorting.
            _coming = [.. sound.NotesOf(part).Select(Loosen)
                .SelectMany(note => part.Instrument.Layers.Select(layer => (GrainOf(note, layer), layer, note)))
                .OrderBy(coming => coming.Item1)];
        }

        public Part Part { get; }

        public void Play(int from, int count)
        {
            Array.Clear(_left);
            Array.Clear(_right);
            for (var grain = 0; grain < count; grain++)
            {
                // Starts whatever is due by now, several at once if need be, before the loop below
                // lets it sound in this same grain.
                for (; _next < _coming.Length && _coming[_next].Grain <= from + grain; _next++)
                {
                    var (_, timbre, note) = _coming[_next];
                    _ringing.Add(new(timbre, note, note.Length * _beatSeconds, _random));
                }

                // Backwards, so that removing a finished one moves only those already served.
                for (var i = _ringing.Count - 1; i >= 0; i--)
                {
                    if (!_ringing[i].Add(_left.AsSpan(grain * Grain, Grain), _right.AsSpan(grain * Grain, Grain)))
                    {
                        _ringing.RemoveAt(i);
                    }
                }
            }
        }

        /// <summary>
        /// Adds the last played stretch to the targets, so it may be called several times with
        /// different shares between two calls of Play.
        /// </summary>
        public void Send(float share, Span<float> toLeft, Span<float> toRight)
        {
            var (left, right) = Ringing.Sides(Part.Pan);
            left = left * Part.Level * share;
            right = right * Part.Level * share;
            if (share > 0)
            {
                for (var i = 0; i < toLeft.Length; i++)
                {
                    toLeft[i] += _left[i] * left;
                    toRight[i] += _right[i] * right;
                }
            }
        }

        /// <summary>
        /// A loosened note can fall before the beginning and is then moved to grain 0.
        /// </summary>
        private int GrainOf(Note note, Timbre timbre) =>
            Math.Max(0, (int)MathF.Round(((note.At * _beatSeconds) + timbre.Delay) / GrainSeconds));

        private Note Loosen(Note note)
        {
            // A random value up to the given most on either side of zero, scaled by the looseness.
            // The shift in time is in seconds and is divided because At counts beats: 0.014
            // seconds are 0.028 beats at a tempo of 120.
            float Around(float most) => Part.Looseness * most * ((_random.NextSingle() * 2) - 1);
            return Part.Looseness <= 0 ? note : note with
            {
                At = note.At + (Around(0.014f) / _beatSeconds),
                Strength = Math.Clamp(note.Strength * (1 + Around(0.25f)), 0, 1),
                Pitch = note.Pitch + Around(0.04f),
            };
        }
    }
}
