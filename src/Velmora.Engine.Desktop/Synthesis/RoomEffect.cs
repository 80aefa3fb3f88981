/*
 * Answers a stereo mix with reverberation or with an echo that changes sides. Both effects read
 * what was sent to them, add their answer onto the output spans and leave what is already there.
 * Their delay lines live on between calls, so one instance belongs to one sound and must get its
 * blocks in order of time. The room smears its input through a chain of Scatter before eight
 * feedback lines take it up, while the echo passes its sound between two lines of equal length.
 */
namespace Velmora.Engine.Synthesis;

/// <summary>A room: eight paths of different length between its walls, each fed by all others.</summary>
internal sealed class RoomEffect
{
    private const int Paths = 8;
    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    private readonly float[][] _lines = new float[Paths][];
    private readonly int[] _places = new int[Paths];
    private readonly float[] _keeps = new float[Paths];
    private readonly float[] _soft = new float[Paths];
    private readonly Scatter[] _left = [new(211), new(163), new(563), new(409)];
    private readonly Scatter[] _right = [new(223), new(173), new(577), new(419)];
    private readonly float _dullness;

    public RoomEffect(Room room)
    {
        // Held below 1, because at 1 the softening in Run would keep its old value and let nothing
        // new in.
        _dullness = Math.Clamp(room.Dullness, 0, 0.95f);
        var size = Math.Clamp(0.35f + (room.Seconds / 3), 0.35f, 1.3f);
        for (var i = 0; i < Paths; i++)
        {
            // The last bit makes each length odd. A room of 0.5 seconds has size 0.517, so the
            // first path gets 740, then 741 frames.
            _lines[i] = new float[(int)(Lengths[i] * size) | 1];
            // The share left after one pass, chosen so that a thousandth is left after the room's
            // seconds: 741 frames in a room of 0.5 seconds keep about 0.81.
            _keeps[i] = MathF.Pow(10, -3 * _lines[i].Length / (room.Seconds * Synthesiser.Rate));
        }
    }

    public void Run(ReadOnlySpan<float> left, ReadOnlySpan<float> right, Span<float> toLeft, Span<float> toRight)
    {
        Span<float> came = stackalloc float[Paths];
        for (var frame = 0; frame < toLeft.Length; frame++)
        {
            var l = left[frame];
            var r = right[frame];
            for (var i = 0; i < _left.Length; i++)
            {
                l = _left[i].Next(l);
                r = _right[i].Next(r);
            }

            var sum = 0f;
            for (var i = 0; i < Paths; i++)
            {
                var raw = _lines[i][_places[i]] * _keeps[i];
                _soft[i] = raw + (_dullness * (_soft[i] - raw));
                sum += came[i] = _soft[i];
            }

            // Taking a quarter of the sum from each path mixes them without changing their energy,
            // so only the keeps and the softening make the room die. A lone 1 becomes 0.75 in its
            // own path and -0.25 in seven others, whose squares again add up to 1.
            sum *= 2f / Paths;
            for (var i = 0; i < Paths; i++)
            {
                _lines[i][_places[i]] = came[i] - sum + (i % 2 == 0 ? l : r);
                _places[i] = _places[i] + 1 == _lines[i].Length ? 0 : _places[i] + 1;
            }

            toLeft[frame] += 0.5f * (came[0] - came[2] + came[4] - came[6]);
            toRight[frame] += 0.5f * (came[1] - came[3] + came[5] - came[7]);
        }
    }

    /// <summary>Spreads a sound in time and leaves the balance of its tones as it is.</summary>
    private sealed class Scatter(int length)
    {
        private readonly float[] _line = new float[length];
        private int _place;

        public float Next(float value)
        {
            var old = _line[_place];
            var kept = value + (0.65f * old);
            _line[_place] = kept;
            _place = _place + 1 == _line.Length ? 0 : _place + 1;
            // The factor must equal the one above, or some tones would come out louder than
            // others. A single 1 gives -0.65 now and 0.5775 one line length later.
            return old - (0.65f * kept);
        }
    }
}

/// <summary>Throws a sound from one side to the other and back.</summary>
internal sealed class EchoEffect(Echo echo, float beatSeconds)
{
    /// <summary>
    /// At least one frame, so that an echo of zero beats still has a place to read.
    /// </summary>
    private readonly float[] _left = new float[Math.Max(1, (int)(echo.Beats * beatSeconds * Synthesiser.Rate))];
    private readonly float[] _right = new float[Math.Max(1, (int)(echo.Beats * beatSeconds * Synthesiser.Rate))];
    private int _place;
    private float _soft;

    public void Run(ReadOnlySpan<float> left, ReadOnlySpan<float> right, Span<float> toLeft, Span<float> toRight)
    {
        for (var frame = 0; frame < toLeft.Length; frame++)
        {
            var l = _left[_place];
            var r = _right[_place];
            toLeft[frame] += l;
            toRight[frame] += r;
            _soft += 0.5f * (r - _soft);
            // Both sides enter on the left as one. The right line gets its sound only from the
            // left, and the left gets it back softened, so each crossing costs one share.
            _left[_place] = (echo.Share * _soft) + (0.5f * (left[frame] + right[frame]));
            _right[_place] = echo.Share * l;
            _place = _place + 1 == _left.Length ? 0 : _place + 1;
        }
    }
}
