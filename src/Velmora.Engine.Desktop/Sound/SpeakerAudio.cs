/*
 * Brings the mixer's sound to the default playback device through SDL. Play hands the mixer a task
 * from the sample store, so a voice can exist before its samples do. SDL calls the static Feed
 * when its stream wants data, and the instance behind the handle mixes just that much. Without a
 * device a timer mixes instead, into a buffer that nobody hears.
 */
namespace Velmora.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Velmora.Engine.Synthesis;
using static SDL.SDL3;

/// <summary>Plays through the machine's speakers.</summary>
public sealed unsafe class SpeakerAudio : IAudio, IDisposable
{
    private readonly Mixer _mixer = new();
    private readonly SampleStore _samples;
    private readonly GCHandle _handle;
    private SDL_AudioStream* _stream;
    private Timer? _silence;
    private float[] _frames = new float[4096];

    /// <param name="music">Keeps it from one start to the next.</param>
    public SpeakerAudio(MusicStore? music = null)
    {
        _samples = new(music);
        // A normal handle keeps this object alive and lets native code name it by a number, until
        // Dispose frees it.
        _handle = GCHandle.Alloc(this);
        Open();
    }

    public bool HasSpeakers => _stream is not null;

    public float MasterVolume
    {
        get => _mixer.MasterVolume;
        set => _mixer.MasterVolume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Without speakers the game runs on in silence, until some are plugged in.</summary>
    public void Open()
    {
        if (HasSpeakers)
        {
            return;
        }

        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Synthesiser.Rate };
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Feed, GCHandle.ToIntPtr(_handle));
        }

        if (HasSpeakers)
        {
            // The timer has to go once the device asks for frames, for two callers would move the
            // voices on too fast.
            _silence?.Dispose();
            SDL_ResumeAudioStreamDevice(_stream);
        }
        else if (_silence is null)
        {
            Debug.Warning($"There is no sound: {SDL_GetError()}");
            // A fiftieth of a second of left and right, mixed fifty times a second: voices advance
            // at about their real speed and still come to an end.
            var unheard = new float[2 * Synthesiser.Rate / 50];
            var length = TimeSpan.FromSeconds(1 / 50.0);
            _silence = new(_ => _mixer.Mix(unheard), null, length, length);
        }
    }

    public void SetVolume(AudioGroup group, float volume) => _mixer.SetVolume(group, volume);

    public void Prepare(AudioClip clip) => _samples.Prepare(clip);

    public IVoice Play(AudioClip clip, float gain, bool loop) => _mixer.Play(_samples.Get(clip), gain, loop, clip.Group);

    public void Dispose()
    {
        _silence?.Dispose();
        if (_stream is not null)
        {
            SDL_DestroyAudioStream(_stream);
        }

        // Only after the stream is gone, since Feed looks the object up through this handle.
        _handle.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint owner, SDL_AudioStream* stream, int missing, int total)
    {
        // SDL counts in bytes and a frame takes eight, so 4096 missing bytes are 512 frames.
        if (missing > 0)
        {
            ((SpeakerAudio)GCHandle.FromIntPtr(owner).Target!).Feed(stream, missing / (2 * sizeof(float)));
        }
    }

    private void Feed(SDL_AudioStream* stream, int count)
    {
        // The buffer only grows, so that most calls need no new memory.
        if (_frames.Length < 2 * count)
        {
            _frames = new float[2 * count];
        }

        var frames = _frames.AsSpan(0, 2 * count);
        _mixer.Mix(frames);
        fixed (float* data = frames)
        {
            SDL_PutAudioStreamData(stream, (nint)data, frames.Length * sizeof(float));
        }
    }
}
