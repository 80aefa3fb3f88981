namespace Velmora.Art;

using System;
using Velmora.Engine.Synthesis;

/// <summary>Eight bars: what is sung, in steps of half a beat and degrees of any scale, and the chord below each bar.</summary>
internal sealed record Tune(string Melody, int[] Chords)
{
    public const float Bar = 4;

    // The same few tunes go through all lands. In each one's own scale they are dressed for another weather.

    /// <summary>Home: the first thing that a player hears, and what every victory quotes.</summary>
    public static readonly Tune Home = new(
        "3:3 4 5:4 | 8:3 7 5:4 | 6:2 5:2 4:2 6:2 | 5:6 . . | 3:3 4 5:4 | 8:3 9 10:4 | 9:2 8:2 7:2 5:2 | 8:6 . .", [1, 6, 4, 5, 1, 6, 5, 1]);

    /// <summary>The answer to <see cref="Home"/>: higher, and not sure.</summary>
    public static readonly Tune Away = new(
        "8:3 9 10:4 | 10:2 9:2 8:4 | 9:3 8 7:4 | 5:6 . . | 6:3 7 8:4 | 10:2 8:2 6:4 | 6:2 7:2 8:2 9:2 | 7:6 . .", [6, 4, 5, 1, 4, 6, 2, 5]);

    public static readonly Tune Road = new(
        "5 5 6 5 3:2 1:2 | 2 2 3 2 0:4 | 1 1 2 3 6:2 5:2 | 4:3 3 2:4 | 5 5 6 5 8:2 5:2 | 7 7 8 7 4:4 | 6 5 3 1 6:2 8:2 | 7:4 5:4",
        [1, 7, 6, 7, 1, 7, 6, 5]);

    public static readonly Tune Chase = new(
        "8:2 5 6 8:2 10:2 | 9:2 7 8 9:4 | 8:2 6 7 8:2 6:2 | 5:3 4 3:4 | 8:2 5 6 8:2 10:2 | 11:2 9 10 11:4 | 10:2 9 8 6:2 8:2 | 9:2 7:2 5:4",
        [1, 7, 6, 1, 1, 4, 6, 5]);

    public static readonly Tune Night = new(
        "3:4 2:2 1:2 | 4:6 6:2 | 5:4 3:4 | 2:6 . . | 8:4 7:2 6:2 | 6:2 5:2 4:4 | 5:2 4:2 2:4 | 1:6 . .", [1, 4, 1, 5, 6, 4, 5, 1]);

    public static readonly Tune Wonder = new(
        "5:2 8:2 9:4 | 9:2 8:2 6:4 | 8:2 6:2 4:4 | 3:6 . . | 10:4 9:2 8:2 | 6:2 8:2 9:4 | 7:2 9:2 7:2 5:2 | 8:6 . .",
        [1, 2, 4, 1, 6, 2, 5, 1]);

    public static readonly Tune Menace = new(
        "1 . 1 3 . 1 2 1 | 1 . 1 3 . 4 3:2 | 2 . 2 4 . 2 3 2 | 1:3 0 1:4 | 5 . 5 6 . 5 4 3 | 5 . 5 6 . 8 6:2 | 4 . 4 6 . 4 5 4 | 3:3 2 1:4",
        [1, 1, 2, 1, 6, 6, 2, 1]);

    public float Beats => Chords.Length * Bar;

    public Phrase Sing(Key key, int octave = 0) => Phrase.Read(Melody, .5f, key).Up(12 * octave);

    /// <summary>A second voice, a third below in the same scale.</summary>
    public Phrase Follow(Key key, int octave = 0)
    {
        var root = key.Pitch(-1);
        return Sing(new(root, [.. key.Steps.Select((_, i) => (int)(key.Pitch(i - 1) - root))]), octave);
    }

    /// <summary>Every other note, held longer: the tune as one remembers it.</summary>
    public Phrase Recall(Key key, int octave = 0)
    {
        var whole = Sing(key, octave);
        return whole with
        {
            Notes = [.. whole.Notes.Where(note => note.At % 2 == 0)
                .Select(note => note with { Length = 2, Strength = note.Strength * .8f })],
        };
    }

    /// <summary>Soft chords whose voices move as little as they can.</summary>
    public Phrase Chord(Key key, float around = 60)
    {
        List<Note> notes = [];
        for (var bar = 0; bar < Chords.Length; bar++)
        {
            foreach (var pitch in key.Chord(Chords[bar]))
            {
                notes.Add(new(bar * Bar, Bar, Near(pitch, around), .6f));
            }
        }

        return new(Beats, notes);
    }

    /// <summary>Broken chords: each step names a voice of the chord, 1 to 3, and 4 to 6 an octave above; 0 is silence.</summary>
    public Phrase Broken(Key key, int[] voices, float step = .5f, float around = 60) => Each((bar, at) =>
    {
        var chord = Array.ConvertAll(key.Chord(Chords[bar]), pitch => Near(pitch, around));
        Array.Sort(chord);
        return Enumerable.Range(0, (int)(Bar / step)).Where(i => voices[i % voices.Length] > 0).Select(i =>
        {
            var voice = voices[i % voices.Length] - 1;
            return new Note(at + (i * step), step, chord[voice % 3] + (12 * (voice / 3)), i % 4 == 0 ? .8f : .6f);
        });
    });

    /// <summary>The lowest line. Each step of half a beat is the root (1), the fifth (5), the octave (8) or silence (0).</summary>
    public Phrase Walk(Key key, params int[] steps) =>
        Each((bar, at) => steps.Select((step, i) => (step, i)).Where(s => s.step > 0).Select(s =>
        {
            var length = .5f * (1 + steps.Skip(s.i + 1).TakeWhile(next => next == 0).Count());
            var root = Near(key.Pitch(Chords[bar]), 40);
            return new Note(at + (s.i * .5f), length, s.step switch { 5 => root + 7, 8 => root + 12, _ => root }, s.i == 0 ? .85f : .7f);
        }));

    /// <summary>The octave of a pitch that is nearest to another one.</summary>
    private static float Near(float pitch, float around) => pitch + (12 * MathF.Round((around - pitch) / 12));

    private Phrase Each(Func<int, float, IEnumerable<Note>> bars) =>
        new(Beats, [.. Enumerable.Range(0, Chords.Length).SelectMany(bar => bars(bar, bar * Bar))]);
}
