/*
 * Builds the game's short sound effects from a handful of synthesised instruments. One table pairs
 * each name with a recipe, a delegate that puts the sound together when it is called. Add hands
 * the pairs to Sounds, and SoundCatalogue lists the same names under the label SfxAudio. The
 * recipes reach Of either directly or through a helper for a common shape, such as a chime, a
 * fanfare or a spell. Static fields are initialised from top to bottom, so their order matters:
 * instruments come before Matter, and Elements before All.
 */
namespace Velmora.Art;

using System;
using Velmora.Engine.Synthesis;
using Key = Velmora.Engine.Synthesis.Key;

/// <summary>
/// Short sounds by name. What one touches is wood and cloth, what one gains is a rising chord of the key in which the lobby plays, what
/// hurts has a skin and a bone.
/// </summary>
internal static class Noises
{
    /// <summary>
    /// Recipes start from one of these levels and shift it where a sound must stand back or stand
    /// out. Quiet - 4 gives typing and footsteps -30, the lowest in use, and Strong + 1 gives a
    /// critical hit -17, the highest.
    /// </summary>
    private const float Quiet = -26, Plain = -22, Clear = -19, Strong = -18;

    /// <summary>
    /// Parts that are given this key write their notes as degrees ("1 3 5"); parts without a key
    /// use note names ("e4") or a bare "x". The scale has five notes to the octave, so degree 6 is
    /// degree 1 an octave up, and 8 is the octave of 3.
    /// </summary>
    private static readonly Key Home = Key.Pentatonic(67);

    /// <summary>
    /// Each instrument is made once and shared by the recipes, so a change here is heard in all the
    /// sounds that use it. Knock, Coin, Throat and Voice have a tonal timbre without Hertz and are
    /// played with note names. Those struck with a bare "x" are noise or bring their own Hertz.
    /// Bend and Sweep are lists of points with the time first: Thud starts 16 above its pitch and
    /// has fallen to it by .05, which makes the blow.
    /// </summary>
    private static readonly Instrument
        Knock = new(
            new Timbre { Bend = new((0, 5), (.02f, 0)), Envelope = Envelope.Struck(.06f, .001f) },
            new Timbre(Waveform.Noise) { Level = .25f, Envelope = Envelope.Struck(.012f, .001f), Filters = [Around(2600)] }),
        Thud = new(
            new Timbre { Hertz = 62, Bend = new((0, 16), (.05f, 0)), Envelope = Envelope.Struck(.26f, .001f) },
            new Timbre(Waveform.Noise) { Level = .6f, Envelope = Envelope.Struck(.07f, .001f), Filters = [Below(1400)] }),
        Crack = new(new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.11f, .001f), Filters = [Around(1900)] }, new Timbre(
            Waveform.Triangle) { Level = .5f, Hertz = 240, Bend = new((0, 10), (.05f, 0)), Envelope = Envelope.Struck(.1f, .001f) }),
        Cloth = new Timbre(Waveform.Noise)
        {
            Envelope = new(.05f, .2f, 0, .1f),
            Filters = [new(FilterKind.BandPass, 900) { Resonance = 1, Sweep = new((0, 0), (.16f, 1.4f)) }],
        },
        Whoosh = new Timbre(Waveform.Noise)
        {
            Envelope = new(.07f, .2f, 0, .12f),
            Filters = [new(FilterKind.BandPass, 700) { Resonance = 1.6f, Sweep = new((0, 0), (.1f, 1.9f), (.26f, .4f)) }],
        }, Paper = new Timbre(Waveform.Crackle) { Level = .12f, Hertz = 420, Envelope = new(.01f, .16f, 0, .05f), Filters = [Above(2400)] },
        Coin = new Timbre { Modulator = new(2.41f, 1.6f, .2f), Envelope = Envelope.Struck(.5f, .001f) },
        Steel = new Timbre { Hertz = 1460, Modulator = new(1.71f, 2.2f, .35f), Envelope = Envelope.Struck(.5f, .001f) },
        Breath = new Timbre(Waveform.Noise)
        {
            Voices = 2, Envelope = new(.35f, 0, 1, .5f),
            Filters = [new(FilterKind.BandPass, 520) { Resonance = 2.4f, Sweep = new((0, 0), (.8f, 2)) }],
        },
        Fire = new(new Timbre(Waveform.Noise)
        {
            Envelope = new(.06f, .7f, .1f, .4f), Filters = [new(FilterKind.LowPass, 500) { Sweep = new((0, 0), (.12f, 2), (.7f, .4f)) }],
        },
        new Timbre(Waveform.Crackle) { Level = .12f, Hertz = 60, Envelope = new(.02f, .8f, 0, .3f), Filters = [Above(1200), Below(5000)] }),
        Water = new(
            new Timbre(Waveform.Noise)
            {
                Envelope = new(.03f, .5f, 0, .3f),
                Filters = [new(FilterKind.BandPass, 1100) { Resonance = 1.2f, Sweep = new((0, .8f), (.4f, -.6f)) }],
            },
            new Timbre { Level = .5f, Hertz = 420, Bend = new((0, 0), (.09f, 12)), Envelope = Envelope.Struck(.13f, .004f) }),
        Stone = new(
            new Timbre(Waveform.Noise) { Envelope = Envelope.Struck(.4f, .002f), Filters = [Below(620)] },
            new Timbre(Waveform.Crackle) { Level = .2f, Hertz = 34, Envelope = new(.01f, .5f, 0, .2f), Filters = [Around(900)] },
            new Timbre { Hertz = 54, Envelope = Envelope.Struck(.3f, .001f) }),
        Gust = new Timbre(Waveform.Noise)
        {
            Voices = 2, Envelope = new(.1f, .6f, 0, .3f),
            Filters = [new(FilterKind.BandPass, 800) { Resonance = 3, Sweep = new((0, 0), (.2f, 1.4f), (.6f, .2f)) }],
        },
        Throat = new Timbre(Waveform.Saw)
        {
            Voices = 3, Spread = 30, Drive = .5f, Envelope = new(.12f, 1.2f, .3f, .5f), Modulator = new(.5f, 2),
            Bend = new((0, -3), (.3f, 2), (1.2f, -4)), Filters = [Below(900), new(FilterKind.BandPass, 420) { Resonance = 2 }],
        },
        Voice = new Timbre(Waveform.Triangle)
        {
            Bend = new((0, -2), (.06f, 1), (.16f, 0)), Envelope = new(.02f, .2f, .2f, .07f), Filters = [Around(1100)],
        };

    /// <summary>
    /// Runs parallel to Elements: index 1 is Fire here and "fire" there. Both need the same length
    /// and order, for a missing entry would only fail when the recipe for that element is called.
    /// It copies the instrument references at once, so placed above them it would hold nulls.
    /// </summary>
    private static readonly Instrument[] Matter = [Crack, Fire, Water, Stone, Gust];

    /// <summary>
    /// These become the ends of the names sfx_damage_ and sfx_casting_. The index also counts in
    /// Cast, where it sets the seed and moves the chord by -5 + index, from -5 for normal to -1 for
    /// wind, so a new order changes the sounds too. Index 0 gets a rest in place of its matter
    /// there.
    /// </summary>
    private static readonly string[] Elements = ["normal", "fire", "water", "land", "wind"];

    /// <summary>
    /// In the note strings each token takes one step of the length given after the string, "." is a
    /// silent step, ":n" holds for n steps and brackets sound together. Parts start together, so
    /// rests line them up: in sfx_bgm_failed the bass waits six steps, as long as the horn's 2 + 2
    /// + 2, and enters with b3. The spread entries are expanded when the class is initialised, and
    /// each lambda keeps its own element or i.
    /// </summary>
    private static readonly (string Name, Func<Sound> Recipe)[] All =
    [
        // What one touches
        ("sfx_click", () => One(Knock, "g4", Quiet)), ("sfx_select", () => One(Knock, "e4? b4", Quiet, .06f)),
        ("sfx_cancel", () => One(Knock, "b4? e4", Quiet, .06f)),
        ("sfx_popup", () => Of(Plain - 2, new(Cloth, "x", .3f), new(Knock, "d4 . a4?", .06f) { Level = .8f })),
        ("sfx_typing", () => One(Knock, "c5?", Quiet - 4)),
        ("sfx_inputitem", () => Of(Quiet, new(Cloth, "x", .2f) { Level = .6f }, new(Knock, ". c4", .08f))),
        ("sfx_equipmount", () => Of(
            Plain, new(Cloth, "x", .2f) { Level = .6f }, new(Steel, ". x", .1f) { Level = .5f, Room = .3f },
            new(Thud, ". x?", .1f) { Level = .5f })),
        ("sfx_chainmail2", () => Of(Plain, new(Steel, "x? x x? . x?", .05f) { Level = .5f, Looseness = 1 }, new(Paper, "x", .2f))),
        ("sfx_notice", () => Chime(Band.MusicBox, "3 5", .11f, Plain)), ("sfx_guide_arrow", () => One(Band.Marimba, "e5? a5", Quiet, .09f)),
        // What one gains
        ("sfx_cash", () => Of(Plain, new(Coin, "b5 e6", .07f) { Room = .25f }, new(Paper, "x", .1f) { Level = .3f })),
        ("sfx_buy_item", () => Of(Plain, new(Coin, "b5 e6 g#6?", .07f) { Room = .25f }, new(Thud, "x?", .1f) { Level = .3f })),
        ("sfx_reward_item", () => Chime(Band.MusicBox, "1 3 5 6", .075f, Clear)),
        ("sfx_rewards", () => Chime(Band.Glass, "1 2 3 5 6 8", .07f, Clear, "[1 3 5]:8")),
        ("sfx_star", () => Chime(Band.Glass, "6 8:3", .07f, Clear)),
        ("sfx_success", () => Chime(Band.MusicBox, "1 3 5 8:3", .1f, Clear)),
        ("sfx_failed", () => One(Band.Marimba, "e4 d4 b3:3", Plain, .14f)), ("sfx_levelup", LevelUp),
        ("sfx_win", () => Fanfare("5 5 5 8:5", Clear)),
        ("sfx_unlock_recipe", () => Of(
            Clear, new(Steel, "x", .1f) { Level = .5f }, new(Band.Glass, ". . 1 3 5 8:4", .08f, Home) { Room = .4f })),
        ("sfx_upgrade_number", () => One(Band.Marimba, "c5? e5? g5? c6", Plain, .05f)),
        ("sfx_option_normal", () => Chime(Band.MusicBox, "3 5", .08f, Plain)),
        ("sfx_option_special", () => Chime(Band.Glass, "3 5 6 8", .07f, Clear)),
        ("sfx_successeffect_fadein", () => Of(Plain, new(Breath, "x:3", .3f), new(Band.Harp, "1 2 3 5 6 8", .1f, Home) { Room = .4f })),
        ("sfx_successeffect_slot", () => Of(Plain, new(Thud, "x", .1f) { Level = .6f }, new(Band.MusicBox, "5", .1f, Home))),
        ("sfx_failed_effect", () => Of(Plain, new(Thud, "x", .1f), new(Band.Strings, "[e3 f3 b3]:5", .14f) { Level = .5f, Room = .4f })),
        ("sfx_great_success_drum", () => Of(Strong, new Part(Band.Drum, "x? x? x x x! . x!", .09f) { Room = .4f })),
        ("sfx_bgm_success", () => Fanfare("1 3 5 8:5", Clear)), ("sfx_bgm_great_success", () => Fanfare("1 3 5 8:2 7 8:7", Clear + 1)),
        ("sfx_bgm_failed", () => Of(
            Plain, new(Band.Horn, "e4:2 d4:2 c4:2 b3:6", .13f) { Room = .4f }, new(Band.Bass, ". . . . . . e2:6", .13f))),
        ("sfx_adventure_boss_coin", () => Of(Plain, new Part(Coin, "b5 e6 b5? f#6 e6?", .05f) { Room = .3f, Looseness = 1 })),
        // What hurts
        ("sfx_critical01", () => Critical(1)), ("sfx_critical02", () => Critical(2)),
        ("sfx_miss", () => Of(Plain, new Part(Whoosh, "x", .2f))),
        ("sfx_swing", () => Swing(1)), ("sfx_swing2", () => Swing(2)), ("sfx_swing3", () => Swing(3)),
        ("sfx_footstep-low", () => One(Band.Tom, "c3?", Quiet - 4)), ("sfx_footstep-high", () => One(Band.Tom, "f3?", Quiet - 4)),
        ("sfx_combination_smash", () => Of(Strong, new(Band.Anvil, "x! . x?", .1f) { Room = .4f }, new(Thud, "x!", .1f))),
        ("sfx_adventure_boss_mon_collision", () => Of(Strong, new(Thud, "x!", .1f), new(Crack, "x", .1f))),
        ("sfx_adventure_boss_penetration", () => Of(Plain, new(Whoosh, "x", .2f), new(Crack, ". x!", .09f))),
        ("sfx_adventure_boss_pop_up", () => Of(
            Clear, new(Band.Drum, "x! . . x!", .12f) { Room = .5f }, new(Band.Horn, ". . . [d3 a3]:5", .12f) { Level = .6f, Room = .5f })),
        .. Elements.Select((element, i) => ($"sfx_damage_{element}", (Func<Sound>)(() => Of(
            Strong - 2, new(Thud, "x", .1f) { Level = .8f }, new(Matter[i], "x:2", .1f) { Level = .9f, Room = .2f })))),
        // What is cast and called
        ("sfx_heal", () => Of(
            Clear, new(Band.Harp, "1 3 5 6 8 10", .08f, Home) { Room = .45f },
            new(Band.Choir, "[1 3 5]:7", .1f, Home) { Level = .35f, Room = .5f }, new(Breath, "x:3", .2f) { Level = .25f })),
        ("sfx_battle_cast", () => Cast(0)), .. Elements.Select((element, i) => ($"sfx_casting_{element}", (Func<Sound>)(() => Cast(i)))),
        ("sfx_fenrir_growl_casting", () => Growl("a1:5", .2f)), ("sfx_fenrir_growl_skill", () => Growl("c2:3 a1:5", .2f)),
        ("sfx_fenrir_growl_casting_attack", () => Growl("e2:3", .16f)), ("sfx_fenrir_growl_summon", () => Growl("a1:4 e1:7", .2f)),
        ("sfx_npc_common", () => One(Voice, "e4 g4? f4", Plain - 1, .11f)),
        ("sfx_npc_congrat", () => One(Voice, "e4 g4 c5:2", Plain - 1, .11f)),
        ("sfx_npc_question", () => One(Voice, "e4 d4? a4:2", Plain - 1, .12f)),
        ("sfx_arenabattleloading", () => Of(
            Clear, new(Band.Drum, "x . x . x x x! . . x!", .12f) { Room = .4f },
            new(Steel, ". . . . . . . . . x", .12f) { Room = .5f, Level = .5f })),
        .. Enumerable.Range(1, 3).Select(i => ($"sfx_custom_craft_judge_0{i}", (Func<Sound>)(() => Chime(
            i == 3 ? Band.Glass : Band.MusicBox, i switch { 1 => "1 2:2", 2 => "1 3 5:2", _ => "1 3 5 6 8:4" }, .1f, Plain + i)))),
    ];

    /// <summary>
    /// Reads the same table as Add, so the names listed and the names registered cannot drift
    /// apart. The query runs anew each time it is enumerated.
    /// </summary>
    public static IEnumerable<string> Names => All.Select(noise => noise.Name);

    public static void Add()
    {
        foreach (var (name, recipe) in All)
        {
            // Passes the delegate itself and not its result, so registering builds no sound here,
            // and a mistake in a recipe shows only once that recipe is called.
            Sounds.Add(name, recipe);
        }
    }

    /// <summary>
    /// The other builders all end here. Only Loudness is set; a caller that wants another Room or
    /// Seed for the whole sound adds it using "with", which works on a copy.
    /// </summary>
    private static Sound Of(float loudness, params Part[] parts) => new(parts) { Loudness = loudness };

    /// <summary>
    /// For a single line with little room, .12 against the .4 of a chime. A recipe that needs
    /// Looseness, Level or another Room calls Of itself.
    /// </summary>
    private static Sound One(Instrument instrument, string notes, float loudness, float step = .1f) =>
        Of(loudness, new Part(instrument, notes, step) { Room = .12f });

    /// <summary>
    /// Without a second line there is one part; with it a harp joins at half level in the same
    /// step. For sfx_rewards the chord "[1 3 5]:8" lasts 8 × .07 = .56 and so outlasts the six
    /// notes above it, .42. Array.Empty&lt;Part&gt;() gives the conditional its type, which two
    /// bare collection expressions could not.
    /// </summary>
    private static Sound Chime(Instrument instrument, string degrees, float step, float loudness, string? below = null) => Of(
        loudness, [new(instrument, degrees, step, Home) { Room = .4f }, .. below is null
            ? Array.Empty<Part>()
            : [new(Band.Harp, below, step, Home) { Level = .5f, Room = .4f }]]) with { Room = Room.Hall };

    /// <summary>
    /// One tune is played three times: by the horn as written, by a softer horn 12 semitones lower
    /// and by a still softer glass 12 higher, these two set to opposite sides. The drum strikes at
    /// steps 0 and 3, so a tune should have three single steps before its long note: in "5 5 5 8:5"
    /// the 8 falls at 3 × .13 = .39, with the second stroke.
    /// </summary>
    private static Sound Fanfare(string degrees, float loudness)
    {
        // The root lies 12 below that of Home, the same note an octave down. In this seven-note
        // scale 8 is the octave of 1, so degrees written for a chime mean other notes here.
        var key = Key.Major(55);
        return Of(
            loudness, new(Band.Horn, degrees, .13f, key) { Room = .35f },
            new(Band.Horn, Phrase.Read(degrees, .13f, key).Up(-12)) { Level = .5f, Pan = -.2f, Room = .35f },
            new(Band.Glass, Phrase.Read(degrees, .13f, key).Up(12)) { Level = .3f, Pan = .2f, Room = .5f },
            new(Band.Drum, "x! . . x!", .13f) { Level = .6f, Room = .3f }) with { Room = Room.Hall };
    }

    /// <summary>
    /// The harp runs up in steps of .05 and reaches its ninth note at .4. Glass, choir and drum
    /// each wait eight steps of .07 and land together at .56, just after the run. Their rests and
    /// steps must change together or the chord falls apart.
    /// </summary>
    private static Sound LevelUp() => Of(
        Clear + 1, new(Band.Harp, "1 2 3 5 6 8 10 11 13", .05f, Home) { Room = .5f },
        new(Band.Glass, ". . . . . . . . [6 8 10 13]:12", .07f, Home) { Level = .7f, Room = .5f },
        new(Band.Choir, ". . . . . . . . [1 3 5]:12", .07f, Home) { Level = .5f, Room = .5f },
        new(Band.Drum, ". . . . . . . . x!", .07f) { Level = .7f, Room = .4f }) with { Room = Room.Hall };

    /// <summary>
    /// The seed also picks the steel: 1 rings at once, any other value strikes twice, the second
    /// time at .05.
    /// </summary>
    private static Sound Critical(int seed) => Of(
        Strong + 1, new(Thud, "x!", .1f), new(Crack, "x! x?", .05f) { Level = .55f },
        new(Steel, seed == 1 ? "x!" : "x x!", .05f) { Level = .35f, Room = .4f },
        new(Band.Drum, "x!", .1f) { Level = .6f, Room = .3f }) with { Seed = seed };

    /// <summary>
    /// Higher seeds give a longer, higher stroke with more steel. Seed 1 has a step of .22, raised
    /// by 2, with steel at .06; seed 3 has .26, raised by 6, with steel at .18.
    /// </summary>
    private static Sound Swing(int seed) => Of(
        Plain, new(Whoosh, Phrase.Read("x", .2f + (.02f * seed)).Up(seed * 2)),
        new(Steel, ". x?", .09f) { Level = .06f * seed, Room = .3f }) with { Seed = seed };

    /// <summary>The element gathers, and a chord rises out of it.</summary>
    private static Sound Cast(int element) => Of(
        Clear - 1, new(Breath, "x:4", .2f) { Level = .7f },
        new(Matter[element], element == 0 ? "." : "x:3", .2f) { Level = .5f, Room = .3f },
        new(Band.Glass, Phrase.Read("1 3 5 8 10:4", .13f, Home).Up(-5 + element)) { Level = .5f, Room = .5f }) with
        {
            Room = Room.Hall, Seed = element + 1,
        };

    /// <summary>
    /// The thud sounds only under the first note, however many follow. Room on a part is an amount,
    /// while Room on the sound chooses the kind of place.
    /// </summary>
    private static Sound Growl(string notes, float step) =>
        Of(Strong, new(Throat, notes, step) { Room = .4f }, new(Thud, "x?", .1f) { Level = .3f }) with { Room = Room.Cave };

    /// <summary>
    /// These three are named for what they let through, not for what they cut. The instrument
    /// fields call them while the class is being initialised, so they should not read static fields
    /// that are set further down.
    /// </summary>
    private static Filter Below(float hertz) => new(FilterKind.LowPass, hertz);

    private static Filter Above(float hertz) => new(FilterKind.HighPass, hertz);

    /// <summary>
    /// Fixes the resonance at 1.3. A band that needs another width or a Sweep is written out in
    /// full at its instrument.
    /// </summary>
    private static Filter Around(float hertz) => new(FilterKind.BandPass, hertz) { Resonance = 1.3f };
}
