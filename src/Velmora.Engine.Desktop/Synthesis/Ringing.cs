/*
 * Sounds one note with one timbre, a grain at a time. The constructor settles pitch, end, voices
 * and filters. Each Add then fills the wave from the oscillators, drives and filters it, and adds
 * it to both sides with a gain that slides from the last grain's value to the new one. Time, gain,
 * modulator phase and the state of oscillators and filters carry over, so the grains must be asked
 * for in order and an instance serves a single note.
 */
namespace Velmora.Engine.Synthesis;

using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>One layer of one note for as long as it sounds.</summary>
internal sealed class Ringing
{
    private readonly Timbre _timbre;
    private readonly float _pitch;
    private readonly float _seconds;
    private readonly float _end;
    private readonly float _strength;
    private readonly (Oscillator Wave, float Tuning, float Left, float Right)[] _voices;
    private readonly (Filter Filter, StateFilter Left, StateFilter Right)[] _filters;
    private float _time;
    private float _gain;
    private float _shaking;

    public Ringing(Timbre timbre, Note note, float seconds, Random random)
    {
        (_timbre, _seconds, _strength) = (timbre, seconds, note.Strength);
        // A fixed frequency ignores the note's pitch: 440 gives 69. Otherwise the ratio shifts it,
        // and a ratio of 2 adds 12 half tones.
        _pitch = timbre.Hertz is { } hertz ? 69 + (12 * MathF.Log2(hertz / 440)) : note.Pitch + (12 * MathF.Log2(timbre.Ratio));
        _end = timbre.Envelope.End(seconds);
        _voices = [.. Enumerable.Range(0, timbre.Voices).Select(i => MakeVoice(i, random))];
        // Each side has filters of its own, since with several voices the sides carry different
        // waves.
        _filters = [.. timbre.Filters.Select(filter => (filter, new StateFilter(filter), new StateFilter(filter)))];
    }

    /// <summary>Adds the next grain. False when the note has ended.</summary>
    public bool Add(Span<float> left, Span<float> right)
    {
        Span<float> shifts = stackalloc float[Synthesiser.Grain];
        Span<float> wave = stackalloc float[Synthesiser.Grain];
        Span<float> other = stackalloc float[Synthesiser.Grain];
        Span<float> one = stackalloc float[Synthesiser.Grain];
        // Bend and vibrato are taken once, at the start of the grain, and hold for all of it.
        var step = StepOf(_pitch + (_timbre.Bend?.At(_time) ?? 0) + Swing(_timbre.Vibrato));
        shifts = _timbre.Modulator is { } modulator ? Shake(shifts, modulator, step) : [];
        var isWide = _voices.Length > 1;
        if (isWide)
        {
            wave.Clear();
            other.Clear();
            foreach (var (oscillator, tuning, toLeft, toRight) in _voices)
            {
                oscillator.Fill(one, step * tuning, shifts);
                Spread(one, wave, toLeft);
                Spread(one, other, toRight);
            }
        }
        else
        {
            // A single voice has tuning 1 and gain 1 on both sides, so these can be left out and
            // one wave, shaped once, serves left and right.
            _voices[0].Wave.Fill(wave, step, shifts);
        }

        Shape(wave, isLeft: true);
        if (isWide)
        {
            Shape(other, isLeft: false);
        }

        var from = _gain;
        // Moved on before the envelope is asked, so the new gain is the one at the grain's end.
        // The first grain rises from zero.
        _time += Synthesiser.GrainSeconds;
        _gain = _timbre.Level * _strength * _timbre.Envelope.At(_time, _seconds) * (1 + Swing(_timbre.Tremolo));
        var (panLeft, panRight) = Sides(_timbre.Pan);
        Put(wave, left, from * panLeft, _gain * panLeft);
        Put(isWide ? other : wave, right, from * panRight, _gain * panRight);
        return _time < _end;
    }

    /// <summary>How loud a sound is on either side. In the middle it is as loud as at the sides.</summary>
    internal static (float Left, float Right) Sides(float pan)
    {
        // The angle runs from 0 to a quarter turn: -1 gives about 1.41 and 0, the middle gives 1
        // and 1. The squares add up to 2 throughout.
        var angle = (Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4;
        return (MathF.Sqrt(2) * MathF.Cos(angle), MathF.Sqrt(2) * MathF.Sin(angle));
    }

    private static void Spread(ReadOnlySpan<float> from, Span<float> to, float gain)
    {
        // The cast drops what does not fill a whole vector, so a grain must be a multiple of the
        // vector's size or its last frames would be lost.
        var source = MemoryMarshal.Cast<float, Vector<float>>(from);
        var target = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < target.Length; i++)
        {
            target[i] += source[i] * gain;
        }
    }

    private static void Put(ReadOnlySpan<float> wave, Span<float> into, float from, float to)
    {
        var rise = (to - from) / into.Length;
        for (var i = 0; i < into.Length; i++)
        {
            // With i + 1 the last frame reaches the new gain exactly: from 0 to 1 over four frames
            // gives 0.25, 0.5, 0.75 and 1.
            into[i] += wave[i] * (from + (rise * (i + 1)));
        }
    }

    /// <summary>
    /// Held below half a swing for each frame, beyond which a tone would fold back to a lower one.
    /// </summary>
    private static float StepOf(float pitch) => Math.Min(0.45f, 440 * float.Exp2((pitch - 69) / 12) / Synthesiser.Rate);

    private (Oscillator Wave, float Tuning, float Left, float Right) MakeVoice(int index, Random random)
    {
        // Runs evenly from -1 to 1: three voices get -1, 0 and 1. A single one would divide by
        // zero.
        var place = _timbre.Voices == 1 ? 0 : (2f * index / (_timbre.Voices - 1)) - 1;
        // Spread is the distance between the outermost voices in hundredths of a half tone: 20
        // puts them 10 below and 10 above.
        var tuning = float.Exp2(place * _timbre.Spread / 2400);
        // Voices at random phases add up by power, so four of them at half gain are about as loud
        // as one.
        var gain = 1 / MathF.Sqrt(_timbre.Voices);
        var (left, right) = Sides(0.8f * (index % 2 == 0 ? place : -place));
        // A string takes its length from this step and ignores later ones, so bend and vibrato do
        // not reach it.
        return (Oscillator.For(_timbre, StepOf(_pitch) * tuning, random), tuning, gain * left, gain * right);
    }

    private Span<float> Shake(Span<float> shifts, Modulator modulator, float step)
    {
        // Stronger notes are modulated more. After the decay time about a twentieth of the depth
        // is left, and dividing by a full turn makes a share of a swing out of radians.
        var depth = _strength * modulator.Depth * (float.IsPositiveInfinity(modulator.Decay) ? 1 : MathF.Exp(-3 * _time / modulator.Decay))
            / MathF.Tau;
        for (var i = 0; i < shifts.Length; i++)
        {
            shifts[i] = depth * SineSwing.At(_shaking);
            _shaking += step * modulator.Ratio;
            // Kept below 1, because the sine table covers a single swing.
            _shaking -= MathF.Floor(_shaking);
        }

        return shifts;
    }

    /// <summary>
    /// Both the sine and its depth start from zero after the delay, so nothing jumps; full depth
    /// comes a third of a second later.
    /// </summary>
    private float Swing(Sway? sway) => sway is { } s && _time > s.Delay
        ? s.Depth * Math.Min(1, 3 * (_time - s.Delay)) * MathF.Sin(MathF.Tau * s.Hertz * (_time - s.Delay))
        : 0;

    private void Shape(Span<float> wave, bool isLeft)
    {
        if (_timbre.Drive > 0)
        {
            var force = 1 + (15 * _timbre.Drive);
            // Makes a frame of 1 stay 1 while quieter ones rise: at full drive the force is 16,
            // and 0.1 becomes about 0.65.
            var scale = (1 + force) / force;
            foreach (ref var frame in wave)
            {
                frame = scale * force * frame / (1 + MathF.Abs(force * frame));
            }
        }

        // After the drive, so that the filters also work on the overtones it adds.
        foreach (var (filter, left, right) in _filters)
        {
            // Counted from pitch 60: with Follows at 1, a note at 72 doubles the filter's
            // frequency.
            var octaves = (filter.Sweep?.At(_time) ?? 0) + (filter.Follows * (_pitch - 60) / 12);
            (isLeft ? left : right).Run(wave, filter.Hertz * float.Exp2(octaves));
        }
    }
}
