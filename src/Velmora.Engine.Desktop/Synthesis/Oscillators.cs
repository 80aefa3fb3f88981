namespace Velmora.Engine.Synthesis;

/// <summary>Makes a wave grain by grain; a step is the share of a whole swing that passes with each frame.</summary>
internal abstract class Oscillator
{
    public static Oscillator For(Timbre timbre, float step, Random random)
    {
        // Several voices that begin at the same phase would sound like a single one that wavers.
        var many = timbre.Voices > 1 ? random : null;
        return timbre.Waveform switch
        {
            Waveform.Sine => new PeriodicWave<SineSwing>(many),
            Waveform.Triangle => new PeriodicWave<TriangleSwing>(many),
            Waveform.Saw => new PeriodicWave<SawSwing>(many),
            Waveform.Pulse => new PeriodicWave<PulseSwing>(many, Math.Clamp(timbre.Duty, 0.02f, 0.98f)),
            Waveform.Noise => new NoiseWave(random),
            Waveform.Crackle => new CrackleWave(random),
            Waveform.String => new StringWave(random, step, timbre.Damping),
            _ => throw new ArgumentOutOfRangeException(nameof(timbre)),
        };
    }

    /// <summary>The shifts are added to the phase of each frame. They are empty without a modulator.</summary>
    public abstract void Fill(Span<float> into, float step, ReadOnlySpan<float> shifts);
}

/// <summary>One swing of a wave, for a phase from 0 to 1.</summary>
internal interface ISwing
{
    /// <summary>The phase at which the wave is silent. A note that began elsewhere would click.</summary>
    static abstract float Start { get; }

    static abstract float At(float phase, float step, float duty);
}

/// <summary>Waves that repeat in the same form.</summary>
internal sealed class PeriodicWave<T>(Random? random, float duty = 0) : Oscillator
    where T : struct, ISwing
{
    private float _phase = random?.NextSingle() ?? T.Start;

    public override void Fill(Span<float> into, float step, ReadOnlySpan<float> shifts)
    {
        for (var i = 0; i < into.Length; i++)
        {
            var phase = _phase + (step * i) + (shifts.IsEmpty ? 0 : shifts[i]);
            into[i] = T.At(phase - MathF.Floor(phase), step, duty);
        }

        _phase += step * into.Length;
        _phase -= MathF.Floor(_phase);
    }
}

internal readonly struct SineSwing : ISwing
{
    private const int Size = 2048;
    private static readonly float[] Table = [.. Enumerable.Range(0, Size + 1).Select(i => (float)Math.Sin(Math.Tau * i / Size))];

    public static float Start => 0;

    public static float At(float phase)
    {
        var place = phase * Size;
        var i = Math.Min((int)place, Size - 1);
        return Table[i] + ((Table[i + 1] - Table[i]) * (place - i));
    }

    public static float At(float phase, float step, float duty) => At(phase);
}

internal readonly struct TriangleSwing : ISwing
{
    public static float Start => 0.25f;

    public static float At(float phase, float step, float duty) => 1 - (4 * MathF.Abs(phase - 0.5f));
}

internal readonly struct SawSwing : ISwing
{
    public static float Start => 0.5f;

    public static float At(float phase, float step, float duty) => (2 * phase) - 1 - Smooth(phase, step);

    /// <summary>Rounds off a jump in the wave, which would add tones that nobody played.</summary>
    internal static float Smooth(float phase, float step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - (t * t) - 1;
        }

        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return (t * t) + t + t + 1;
        }

        return 0;
    }
}

internal readonly struct PulseSwing : ISwing
{
    public static float Start => 0;

    public static float At(float phase, float step, float duty)
    {
        var fall = phase - duty;
        fall += fall < 0 ? 1 : 0;
        return (phase < duty ? 1 : -1) + SawSwing.Smooth(phase, step) - SawSwing.Smooth(fall, step) + 1 - (2 * duty);
    }
}

internal sealed class NoiseWave(Random random) : Oscillator
{
    private uint _state = (uint)random.Next(1, int.MaxValue);

    public override void Fill(Span<float> into, float step, ReadOnlySpan<float> shifts)
    {
        foreach (ref var frame in into)
        {
            frame = Next();
        }
    }

    private float Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (int)_state * (1f / int.MaxValue);
    }
}

internal sealed class CrackleWave(Random random) : Oscillator
{
    public override void Fill(Span<float> into, float step, ReadOnlySpan<float> shifts)
    {
        into.Clear();
        if (random.NextSingle() < step * into.Length)
        {
            var strength = random.NextSingle();
            into[random.Next(into.Length)] = 12 * strength * strength * (random.Next(2) == 0 ? 1 : -1);
        }
    }
}

/// <summary>A burst of noise runs round a loop as long as the string; each round takes a little of its brightness.</summary>
internal sealed class StringWave : Oscillator
{
    private readonly float[] _line;
    private readonly float _tuning;
    private readonly float _softness;
    private readonly float _keeps;
    private int _place;
    private float _last;
    private float _tuned;

    public StringWave(Random random, float step, float damping)
    {
        _softness = 0.08f + (0.42f * damping);
        var length = (1 / Math.Clamp(step, 0.0005f, 0.25f)) - _softness;
        _line = new float[(int)(length - 0.3f)];
        var rest = length - _line.Length;
        _tuning = (1 - rest) / (1 + rest);
        var seconds = 0.15f + (7 * (1 - damping) * (1 - damping));
        _keeps = MathF.Pow(10, -3 / (seconds * step * Synthesiser.Rate));
        Pluck(random, damping);
    }

    public override void Fill(Span<float> into, float step, ReadOnlySpan<float> shifts)
    {
        foreach (ref var frame in into)
        {
            var now = _line[_place];
            frame = now;
            var soft = _keeps * (now + (_softness * (_last - now)));
            _last = now;

            // The loop is a whole number of frames long; the rest of the string's length is made by a shift in phase.
            var next = (_tuning * soft) + _tuned;
            _tuned = soft - (_tuning * next);
            _line[_place] = next;
            _place = _place + 1 == _line.Length ? 0 : _place + 1;
        }
    }

    private void Pluck(Random random, float damping)
    {
        var soft = 0f;
        for (var i = 0; i < _line.Length; i++)
        {
            soft += (1 - (0.85f * damping)) * (((random.NextSingle() * 2) - 1) - soft);
            _line[i] = soft;
        }

        // The string is plucked at a fifth of its length, as a hand does. The difference also removes any constant part.
        var far = Math.Max(1, _line.Length / 5);
        var plucked = _line.Select((value, i) => value - _line[(i + far) % _line.Length]).ToArray();
        var loudest = Math.Max(1e-3f, plucked.Max(MathF.Abs));
        for (var i = 0; i < _line.Length; i++)
        {
            _line[i] = plucked[i] / loudest;
        }
    }
}
