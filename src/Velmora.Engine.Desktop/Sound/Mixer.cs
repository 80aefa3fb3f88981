namespace Velmora.Engine;

using Velmora.Engine.Synthesis;

/// <summary>Brings all sounds that are being played together. The device asks for them on a thread of its own.</summary>
public sealed class Mixer
{
    /// <summary>A gain takes a hundredth of a second from nothing to full: faster, and it is heard as a click.</summary>
    private const float Slope = 100f / Synthesiser.Rate;

    /// <summary>Values up to this one stay as they are. Louder ones are pressed together instead of cut off.</summary>
    private const float Straight = 0.75f;

    private readonly Lock _gate = new();
    private readonly List<Voice> _voices = [];
    private readonly float[] _groups = [1, 1];

    public float MasterVolume { get; set; } = 1;

    public void SetVolume(AudioGroup group, float volume) => _groups[(int)group] = Math.Max(0, volume);

    /// <summary>Begins as soon as the samples are there.</summary>
    public IVoice Play(Task<Samples> samples, float gain, bool loop, AudioGroup group = AudioGroup.Effects)
    {
        var voice = new Voice(this, samples, loop, group) { Gain = gain };
        lock (_gate)
        {
            _voices.Add(voice);
        }

        return voice;
    }

    /// <summary>Fills frames of left and right with whatever sounds next.</summary>
    public void Mix(Span<float> frames)
    {
        frames.Clear();
        lock (_gate)
        {
            for (var i = _voices.Count - 1; i >= 0; i--)
            {
                if (!_voices[i].Add(frames))
                {
                    _voices.RemoveAt(i);
                }
            }
        }

        foreach (ref var value in frames)
        {
            var over = Math.Abs(value) - Straight;
            value = over <= 0 ? value : MathF.CopySign(Straight + ((1 - Straight) * over / (over + 1 - Straight)), value);
        }
    }

    private sealed class Voice(Mixer mixer, Task<Samples> samples, bool loop, AudioGroup group) : IVoice
    {
        private volatile bool _over;
        private int _next;
        private float? _gain;

        public bool IsPlaying => !_over;

        public float Gain { get; set; }

        public void Stop() => _over = true;

        /// <summary>Adds the next frames of this sound. False when it has ended.</summary>
        public bool Add(Span<float> frames)
        {
            if (!samples.IsCompletedSuccessfully)
            {
                _over |= samples.IsCompleted;
                return !_over;
            }

            var all = samples.Result;
            var goal = _over ? 0 : Gain * mixer._groups[(int)group] * mixer.MasterVolume;
            var gain = _gain ?? (all.Loops ? 0 : goal); // a loop fades in, since its first frame lies in the middle of a sound
            while (frames.Length > 0)
            {
                if (_next == all.Length)
                {
                    if (!loop)
                    {
                        _over = true;
                        return false;
                    }

                    _next = 0;
                }

                var part = all.Read(_next, Math.Min(frames.Length / 2, all.Length - _next));
                for (var i = 0; i < part.Length; i += 2)
                {
                    gain += Math.Clamp(goal - gain, -Slope, Slope);
                    frames[i] += gain * part[i] / short.MaxValue;
                    frames[i + 1] += gain * part[i + 1] / short.MaxValue;
                }

                _next += part.Length / 2;
                frames = frames[part.Length..];
            }

            _gain = gain;
            return !_over || gain > 0;
        }
    }
}
