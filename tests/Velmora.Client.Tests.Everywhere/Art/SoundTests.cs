namespace Velmora.Client.Tests.Art;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Engine.Synthesis;

public class SoundTests
{
    public SoundTests() => ArtCatalogue.Tell();

    [Fact]
    public void Sounds_are_as_loud_as_wanted_and_none_is_cut_off()
    {
        Assert.All(
            Assets.Label("SfxAudio")
                .AsParallel()
                .Select(name => (Name: name, Wanted: Sounds.Find(name)!.Loudness, Played: Sounds.Find(name)!.Render()))
                .ToArray(),
            sound =>
            {
                Assert.InRange(sound.Played.Loudness, sound.Wanted - 2, sound.Wanted + 0.5f);
                Assert.InRange(sound.Played.Peak, 0.05f, 0.95f);
                Assert.Equal(0, sound.Played.Frames[^1]);
            });
    }

    [Fact]
    public void Fights_begin_with_all_voices()
    {
        var fight = Sounds.Find("bgm_stage_green")!;
        Assert.All(fight.Parts, part => Assert.InRange(part.Phrase.Notes.Min(note => note.At), 0, 4));
        Assert.Contains(Sounds.Find("bgm_title")!.Parts, part => part.Phrase.Notes.Min(note => note.At) > 16);
    }

    [Theory]
    [InlineData("bgm_title")]
    [InlineData("bgm_lose")]
    public void Music_goes_round_without_a_click(string name)
    {
        var music = Sounds.Find(name)!.Render();
        Assert.True(music.Loops);
        Assert.InRange(music.Peak, 0.1f, 0.95f);

        // Where it closes it may jump no further than it does anywhere in its last second.
        var frames = music.Frames;
        var usual = 0;
        for (var i = frames.Length - (Synthesiser.Rate * 2); i < frames.Length; i++)
        {
            usual = Math.Max(usual, Math.Abs(frames[i] - frames[i - 2]));
        }

        Assert.True(Math.Abs(frames[0] - frames[^2]) <= usual && Math.Abs(frames[1] - frames[^1]) <= usual);
    }
}
