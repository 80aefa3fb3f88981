/*
 * Checks how sounds are mixed, played through speakers and kept on disk. The first two tests drive
 * a Mixer by hand and look at the interleaved floats it fills. The next three build a window and
 * an engine on named audio drivers, play or plug in through the engine's audio service, and wait
 * with long time limits, so that a hang turns into a failure. The last works on a MusicStore in a
 * temporary folder, and damages its file to see what is still given out.
 */
namespace Velmora.Engine.Tests;

using System.Collections.Concurrent;
using System.Diagnostics;
using SDL;
using Velmora.Engine.Synthesis;

public sealed class SoundTests
{
    /// <summary>
    /// Shared by several tests. Those that need another loudness or a loop take a copy by "with",
    /// so this one stays as it is.
    /// </summary>
    private static readonly Sound Hum = new(new Part(new Timbre { Envelope = Envelope.Held(0.05f, 0.05f) }, "a3:.2") { Room = 0 });

    [Fact]
    public void Sounds_begin_fade_and_end_without_a_click()
    {
        var mixer = new Mixer();
        var samples = new Sound(new Part(new Timbre(), "a3:8") { Room = 0 }) { LoopBeats = 1 }.Render();
        var first = mixer.Play(Task.FromResult(samples), 1, true);
        var second = mixer.Play(Task.FromResult(samples), 0.5f, true);
        List<float> heard = [];
        // Each round mixes 960 floats, which are 480 stereo frames. The gain of the first voice
        // drops at round 100 and returns at 150. It stops at round 200 and the second at 250,
        // which leaves 50 rounds for the sound to die away.
        for (var i = 0; i < 300; i++)
        {
            if (i is 100 or 150)
            {
                first.Gain = i == 100 ? 0.2f : 1;
            }
            else if (i is 200 or 250)
            {
                (i == 200 ? first : second).Stop();
            }

            var frames = new float[960];
            mixer.Mix(frames);
            // The channels alternate, so the even places are one channel. Neighbours in the list
            // are then neighbours in time, which the step check below relies on.
            heard.AddRange(frames.Where((_, place) => place % 2 == 0));
        }

        Assert.False(first.IsPlaying || second.IsPlaying);
        Assert.Equal(0, heard[^1]);
        Assert.InRange(heard.Max(), 0.1f, 0.9f);
        var steps = heard.Zip(heard.Skip(1), (a, b) => Math.Abs(b - a)).Max();
        // A sine of height A and frequency f moves by at most A * tau * f / rate from one sample
        // to the next. The note a3 is 220 Hz, and a fifth is allowed on top. A sudden change of
        // gain or a hard stop would make a larger step.
        Assert.InRange(steps, 0, heard.Max() * MathF.Tau * 220 / Synthesiser.Rate * 1.2f);
    }

    [Fact]
    public void However_much_plays_at_once_nothing_is_cut_off()
    {
        var mixer = new Mixer();
        var samples = Task.FromResult((Hum with { Loudness = -3 }).Render());
        // Forty equal voices start together and their peaks coincide, so a plain sum would go far
        // beyond 1. The mix must stay loud and yet below 1.
        for (var i = 0; i < 40; i++)
        {
            mixer.Play(samples, 1, false);
        }

        var frames = new float[9600];
        mixer.Mix(frames);
        Assert.InRange(frames.Max(), 0.9f, 0.9999f);

        mixer.SetVolume(AudioGroup.Effects, 0);
        // The first buffer after the change may still hold the fade to silence. The second
        // overwrites it, and only that one is checked.
        mixer.Mix(frames);
        mixer.Mix(frames);
        Assert.Equal(0, frames.Max());
    }

    [Theory]
    [InlineData("dummy")]
    [InlineData("none of this name")]
    public void A_sound_ends_in_its_time_with_speakers_and_without(string driver)
    {
        Sounds.Add("test/hum", () => Hum);
        using var window = new WindowHost(new("test") { Width = 64, Height = 64, VideoDriver = "dummy", AudioDriver = driver });
        using var engine = new EngineHost(window.Services(ProgramPaths.Below(Path.Combine(Path.GetTempPath(), "velmora-tests"))));
        var started = Stopwatch.GetTimestamp();
        var voice = engine.Services.Audio.Play(Assets.Load<AudioClip>("test/hum")!, 1, loop: false);
        while (voice.IsPlaying)
        {
            Assert.True(Stopwatch.GetElapsedTime(started) < TimeSpan.FromMinutes(5));
            Thread.Sleep(10);
            // The engine is told of 0.01 seconds for about every 10 milliseconds slept, so its
            // time runs roughly with the real clock that is measured here.
            engine.Frame(TimeSpan.FromSeconds(0.01));
        }

        // A voice that ended at once for want of speakers would fail here: it has to last its time
        // with either driver.
        Assert.True(Stopwatch.GetElapsedTime(started) > TimeSpan.FromSeconds(0.2));
        Assert.Equal(driver == "dummy", ((SpeakerAudio)engine.Services.Audio).HasSpeakers);
    }

    [Fact]
    public void Whoever_hurries_through_many_places_has_only_the_last_music_made()
    {
        using ManualResetEventSlim gate = new();
        ConcurrentQueue<string> made = new();
        string[] names = ["test/a", "test/b", "test/c", "test/d"];
        names.ToList().ForEach(name => Sounds.Add(name, () =>
        {
            made.Enqueue(name);
            // Holds the making of the first piece open until the other three have been asked for.
            // Play must therefore not make the sound on the calling thread, or it would wait here
            // before the gate can be set.
            gate.Wait(TimeSpan.FromMinutes(5));
            return Hum;
        }));
        using var window = new WindowHost(new("test") { Width = 64, Height = 64, VideoDriver = "dummy", AudioDriver = "dummy" });
        using var engine = new EngineHost(window.Services(ProgramPaths.Below(Path.Combine(Path.GetTempPath(), "velmora-tests"))));
        var first = Play(names[0]);
        // The first piece must be under way before the others are asked for, or it could be passed
        // over as they are.
        Assert.True(SpinWait.SpinUntil(() => !made.IsEmpty, TimeSpan.FromMinutes(5)));
        IVoice[] voices = [first, .. names[1..].Select(Play)];
        Assert.Equal(["test/a"], made);
        gate.Set();
        // The voices of the pieces that are passed over have to end too, though their sound is
        // never made.
        Assert.True(SpinWait.SpinUntil(() => !voices.Any(voice => voice.IsPlaying), TimeSpan.FromMinutes(5)));
        Assert.Equal(["test/a", "test/d"], made);

        IVoice Play(string name) => engine.Services.Audio.Play(new(name, 1, AudioGroup.Music), 1, false);
    }

    [Fact]
    public unsafe void Speakers_that_are_plugged_in_later_are_heard()
    {
        using var window = new WindowHost(
            new("test") { Width = 64, Height = 64, VideoDriver = "dummy", AudioDriver = "none of this name" });
        using var engine = new EngineHost(window.Services(ProgramPaths.Below(Path.Combine(Path.GetTempPath(), "velmora-tests"))));
        var audio = (SpeakerAudio)engine.Services.Audio;
        Assert.False(audio.HasSpeakers);
        // The window began with a driver that doesn't exist. The hint has to name a working one
        // before the event tells of a new device, because the audio is opened again in answer to
        // it.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        var plugged = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED };
        SDL3.SDL_PushEvent(&plugged);
        // Ends Run, which would otherwise go on. The device event is already waiting by then and
        // has to be handled before Run returns.
        MainThread.Post(window.Close);
        window.Run(engine);
        Assert.True(audio.HasSpeakers);
    }

    [Fact]
    public void Music_comes_from_the_disk_as_it_was_made_or_not_at_all()
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            MusicStore store = new(folder.FullName, "1");
            var music = (Hum with { LoopBeats = 1 }).Render();
            store.Keep("hum", music);
            // A second store on the same folder has to read the disk and can't answer from what
            // the first one holds.
            var kept = new MusicStore(folder.FullName, "1").Find("hum")!;
            Assert.Equal(music.Frames, kept.Frames);

            var file = Path.Combine(folder.FullName, "1", "hum");
            var bytes = File.ReadAllBytes(file);
            using (var disk = File.Open(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            {
                disk.SetLength(100); // while the music plays
            }

            // A frame value takes two bytes, so the 100 bytes left hold the first 50 values. The
            // rest must read as silence, and the length stays.
            Assert.Equal([.. music.Frames[..50], .. new short[music.Frames.Length - 50]], kept.Frames);
            // The file has its full length again but one bit is wrong, so only a check of the
            // content can refuse it.
            bytes[100] ^= 1;
            File.WriteAllBytes(file, bytes);
            Assert.Null(store.Find("hum"));
            Assert.Null(store.Find("another"));

            for (var i = 0; i < 20; i++)
            {
                store.Keep($"{i}", music);
            }

            // Far more pieces were kept than 8, so Keep must also delete older files.
            Assert.Equal(8, Directory.GetFiles(Path.GetDirectoryName(file)!).Length);
            Assert.Null(new MusicStore(folder.FullName, "2").Find("19"));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
