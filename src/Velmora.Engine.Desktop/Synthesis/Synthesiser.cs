namespace Velmora.Engine.Synthesis;

/// <summary>Makes samples of recipes. All that sounds begins at the edge of a grain, and within one nothing changes its course.</summary>
public static class Synthesiser
{
    public const int Rate = 48000;
    internal const int Grain = 32;
    internal const float GrainSeconds = (float)Grain / Rate;

    /// <summary>A little below the loudest that the device can do.</summary>
    private const float HighestPeak = 0.89f;

    public static Samples Render(this Sound sound)
    {
        var grains = GrainsIn(sound.Seconds);
        var (left, right) = Play(sound, grains + (sound.Loops ? GrainsIn(sound.TailSeconds) : 0));
        if (sound.Loops)
        {
            (left, right) = (Fold(left, grains * Grain), Fold(right, grains * Grain));
        }
        else
        {
            FadeOut(left);
            FadeOut(right);
        }

        return new(Level(left, right, sound.Loudness), sound.Loops);
    }

    private static int GrainsIn(float seconds) => Math.Max(1, (int)Math.Round(seconds / GrainSeconds));

    private static (float[] Left, float[] Right) Play(Sound sound, int grains)
    {
        var (left, right) = (new float[grains * Grain], new float[grains * Grain]);
        var players = sound.Parts.Select((part, i) => new Player(sound, part, new Random(sound.Seed + (i * 7919)))).ToArray();
        var room = sound.Room.Seconds > 0 ? new RoomEffect(sound.Room) : null;
        var echo = sound.Parts.Any(part => part.Echo > 0) ? new EchoEffect(sound.Echo, sound.BeatSeconds) : null;
        var buses = new float[4][];
        for (var i = 0; i < buses.Length; i++)
        {
            buses[i] = new float[Grain];
        }

        for (var grain = 0; grain < grains; grain++)
        {
            Array.ForEach(buses, Array.Clear);
            var toLeft = left.AsSpan(grain * Grain, Grain);
            var toRight = right.AsSpan(grain * Grain, Grain);
            foreach (var player in players)
            {
                player.Add(grain, toLeft, toRight, buses);
            }

            echo?.Run(buses[2], buses[3], toLeft, toRight);
            room?.Run(buses[0], buses[1], toLeft, toRight);
        }

        return (left, right);
    }

    /// <summary>What rings on after the end of a loop rings in its beginning, so nobody hears where it closes.</summary>
    private static float[] Fold(float[] frames, int length)
    {
        for (var i = length; i < frames.Length; i++)
        {
            frames[i % length] += frames[i];
        }

        return frames[..length];
    }

    private static void FadeOut(float[] frames)
    {
        var length = Math.Min(frames.Length, Rate / 100);
        for (var i = 0; i < length; i++)
        {
            frames[^(i + 1)] *= (float)i / length;
        }
    }

    private static short[] Level(float[] left, float[] right, float loudness)
    {
        var peak = Math.Max(1e-9f, Math.Max(left.Max(MathF.Abs), right.Max(MathF.Abs)));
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
        private readonly Part _part;
        private readonly Random _random;
        private readonly float _beatSeconds;
        private readonly (int Grain, Timbre Timbre, Note Note)[] _coming;
        private readonly List<Ringing> _ringing = [];
        private readonly float[] _left = new float[Grain];
        private readonly float[] _right = new float[Grain];
        private int _next;

        public Player(Sound sound, Part part, Random random)
        {
            (_part, _random, _beatSeconds) = (part, random, sound.BeatSeconds);
            _coming = [.. sound.NotesOf(part).Select(Loosen)
                .SelectMany(note => part.Instrument.Layers.Select(layer => (GrainOf(note, layer), layer, note))).OrderBy(coming => coming.Item1)];
        }

        public void Add(int grain, Span<float> toLeft, Span<float> toRight, float[][] buses)
        {
            for (; _next < _coming.Length && _coming[_next].Grain <= grain; _next++)
            {
                var (_, timbre, note) = _coming[_next];
                _ringing.Add(new(timbre, note, note.Length * _beatSeconds, _random));
            }

            if (_ringing.Count == 0)
            {
                return;
            }

            Array.Clear(_left);
            Array.Clear(_right);
            for (var i = _ringing.Count - 1; i >= 0; i--)
            {
                if (!_ringing[i].Add(_left, _right))
                {
                    _ringing.RemoveAt(i);
                }
            }

            var (left, right) = Ringing.Sides(_part.Pan);
            Send(_left, toLeft, buses[0], buses[2], left);
            Send(_right, toRight, buses[1], buses[3], right);
        }

        private void Send(float[] from, Span<float> dry, float[] room, float[] echo, float side)
        {
            for (var i = 0; i < Grain; i++)
            {
                var value = from[i] * side * _part.Level;
                dry[i] += value;
                room[i] += value * _part.Room;
                echo[i] += value * _part.Echo;
            }
        }

        private int GrainOf(Note note, Timbre timbre) => Math.Max(0, (int)MathF.Round(((note.At * _beatSeconds) + timbre.Delay) / GrainSeconds));

        private Note Loosen(Note note)
        {
            float Around(float most) => _part.Looseness * most * ((_random.NextSingle() * 2) - 1);
            return _part.Looseness <= 0 ? note : note with
            {
                At = note.At + (Around(0.014f) / _beatSeconds),
                Strength = Math.Clamp(note.Strength * (1 + Around(0.25f)), 0, 1),
                Pitch = note.Pitch + Around(0.04f),
            };
        }
    }
}
