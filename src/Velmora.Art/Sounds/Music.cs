namespace Velmora.Art;

using Velmora.Engine.Synthesis;

/// <summary>
/// All music by name. Places have a scale and a band of their own; the tunes are the same few, so that everything belongs together.
/// </summary>
internal static class Music
{
    private static readonly Beat
        Walking = new(Band.Kick, "x . . . . . . . x? . . . . . . .", .5f),
        Patter = new(Band.Brush, ". . x? . x . x? . . . x? . x . x? x?", .6f) { Pan = .2f },
        Seeds = new(Band.Shaker, "x? . x . x? . x . x? . x . x? . x x?", .24f) { Pan = -.3f },
        Marching = new(Band.Drum, "x! . . . . . x . x . . . x? . x? .", .62f),
        Rolling = new(Band.Tom, "x! . x? x . x? x . x! . x? x . x? x x?", .4f) { Pan = -.15f },
        Snap = new(Band.Snare, ". . . . x! . . x? . x? . . x! . . .", .36f),
        Jingle = new(Band.Tambourine, ". . x? . . . x . . . x? . . . x x?", .2f) { Pan = .3f },
        Clack = new(Band.Woodblock, "x? . . x . . x? . . x . . x? . x .", .3f) { Pan = .35f },
        Forge = new(Band.Anvil, "x . . . . . . . . . x? . . . . .", .14f) { Pan = -.35f };

    private static readonly int[]
        Rocking = [1, 3, 2, 3, 4, 3, 2, 3], Galloping = [1, 0, 2, 3, 1, 0, 3, 2], Drifting = [1, 2, 3, 5, 4, 3, 2, 3];
    private static readonly int[] Running = [1, 0, 1, 5, 0, 1, 8, 5], Striding = [1, 0, 5, 0, 8, 0, 5, 0];

    private static readonly Song
        Title = new(Key.Major(57), 74, Tune.Home, Tune.Away)
        {
            Lead = Band.MusicBox, Second = Band.Flute, Ripples = Drifting, LeadOctave = 1, Beats = [Seeds with { Level = .1f }],
            Air = (Band.Wind, "c4:2 . . .", .3f),
        },
        Lobby = new(Key.Major(55), 92, Tune.Home, Tune.Wonder)
        {
            Lead = Band.Lute, Second = Band.Flute, Ripples = Rocking, Steps = Striding, Beats = [Walking, Patter, Seeds],
            Air = (Band.Embers, "x:4", .25f),
        },
        Battle = new(Key.Dorian(50), 132, Tune.Road, Tune.Chase)
        {
            Lead = Band.Fiddle, Second = Band.Horn, Ripple = Band.Lute, Ripples = Galloping, Steps = Running,
            Beats = [Marching, Rolling, Snap, Jingle], Loudness = -20, Room = Room.Chamber, BeginsAlone = false,
        },
        Boss = new(Key.Phrygian(47), 140, Tune.Menace, Tune.Chase)
        {
            Lead = Band.Horn, Second = Band.Choir, Pad = Band.Choir, Ripple = Band.Lute, Low = Band.Growl, Ripples = Galloping,
            Steps = Running, Beats = [Marching, Rolling, Snap, new(Band.Kick, "x . . x . . x . x . . x . . x x", .5f)], Loudness = -19,
            BeginsAlone = false,
        };

    /// <summary>How each land sounds in daylight; its three stretches grow from there.</summary>
    private static readonly (string Name, Song Song)[] Lands =
    [
        ("alfheim", new(Key.Lydian(53), 118, Tune.Wonder, Tune.Road)
        {
            Lead = Band.Flute, Second = Band.Harp, Ripple = Band.Glass, Ripples = Drifting, Steps = Striding,
            Beats = [Walking, Seeds, Jingle],
        }), ("svartalfheim", new(Key.Dorian(48), 112, Tune.Road, Tune.Night)
        {
            Lead = Band.Marimba, Second = Band.Fiddle, Ripple = Band.Lute, Ripples = Galloping, Steps = Running,
            Beats = [Marching, Forge, Clack], Room = Room.Cave,
        }), ("asgard", new(Key.Mixolydian(50), 116, Tune.Chase, Tune.Home)
        {
            Lead = Band.Horn, Second = Band.Choir, Ripples = Rocking, Steps = Striding, Beats = [Marching, Snap, Jingle],
        }), ("muspelheim", new(Key.Phrygian(49), 128, Tune.Menace, Tune.Road)
        {
            Lead = Band.Fiddle, Second = Band.Horn, Ripple = Band.Lute, Low = Band.Growl, Ripples = Galloping, Steps = Running,
            Beats = [Marching, Rolling, Clack], Air = (Band.Embers, "x:4", .4f),
        }), ("jotunheim", new(Key.Minor(52), 108, Tune.Night, Tune.Chase)
        {
            Lead = Band.Glass, Second = Band.Fiddle, Ripples = Drifting, Beats = [Marching, Seeds, Snap],
            Air = (Band.Wind, "c4:2 . . g3:2 .", .8f),
        }), ("niflheim", new(Key.Minor(48), 100, Tune.Night, Tune.Wonder)
        {
            Lead = Band.Flute, Second = Band.Choir, Ripple = Band.Glass, Ripples = Drifting, Beats = [Walking, Clack],
            Air = (Band.Drip, "c6? . . g5? . . . e6?", .2f), Room = Room.Cave,
        }), ("hel", new(Key.HarmonicMinor(50), 96, Tune.Night, Tune.Away)
        {
            Lead = Band.MusicBox, Second = Band.Choir, Ripples = Rocking, Beats = [Walking, Patter], Room = Room.Cave,
        }),
    ];

    private static readonly (string Name, Song Song)[] Places =
    [
        ("bgm_title", Title), ("bgm_main", Lobby),
        ("bgm_prologue", Title with { Key = Key.Minor(57), First = Tune.Night, Answer = Tune.Home, Lead = Band.Flute, Second = Band.Harp }),
        ("bgm_prologue_battle", Boss with { Tempo = 126 }),
        ("bgm_selectcharacter", Lobby with { Key = Key.Major(58), Tempo = 84, Lead = Band.Harp, First = Tune.Wonder, Answer = Tune.Home }),
        ("bgm_shop", Lobby with
        {
            Key = Key.Mixolydian(53), Tempo = 104, Lead = Band.Marimba, First = Tune.Wonder, Beats = [Walking, Clack, Seeds],
        }), ("bgm_ranking", Lobby with
        {
            Key = Key.Mixolydian(50), Tempo = 100, Lead = Band.Horn, First = Tune.Chase, Beats = [Marching, Jingle],
        }), ("bgm_workshop", Lobby with
        {
            Key = Key.Dorian(52), Tempo = 98, Lead = Band.Lute, First = Tune.Road, Beats = [Walking, Forge, Patter],
        }), ("bgm_custom_craft", Lobby with
        {
            Key = Key.Lydian(52), Tempo = 88, Lead = Band.MusicBox, First = Tune.Wonder, Beats = [Walking, Forge],
        }), ("bgm_stage_green", Battle with
        {
            Tempo = 122, Lead = Band.Flute, Second = Band.Fiddle, Beats = [Walking, Rolling, Seeds, Jingle],
        }), ("bgm_boss1", Boss), ("bgm_pvp_battle", Battle with { Key = Key.Minor(52), Tempo = 140 }),
        ("bgm_hard1", Boss with { Key = Key.HarmonicMinor(50), Tempo = 134, First = Tune.Road }),
        ("bgm_battle_loading", Battle with { Tempo = 110, Beats = [Marching] }),
        ("bgm_qel", Lobby with { Key = Key.Lydian(50), Tempo = 86, Lead = Band.Glass }),
        ("bgm_adventure_boss_01", Boss with { Key = Key.Minor(49), First = Tune.Chase, Answer = Tune.Menace }),
        ("bgm_adventure_boss_lobby", Battle with { Key = Key.Dorian(47), Tempo = 96, Beats = [Marching, Clack] }),
        ("bgm_worldboss_battle_01", Boss with { Key = Key.Phrygian(45), Tempo = 146 }),
        ("bgm_worldboss_battle_02", Boss with { Key = Key.HarmonicMinor(47), Tempo = 152, First = Tune.Chase }),
        ("bgm_worldboss_battle_result", Lobby with { Key = Key.Mixolydian(50), Tempo = 90, Lead = Band.Horn, Beats = [Marching] }),
        ("bgm_worldboss_title", Boss with { Tempo = 100, Beats = [Marching] }),
        ("bgm_christmas", Lobby with
        {
            Key = Key.Major(58), Tempo = 108, Lead = Band.Glass, Second = Band.Choir, Beats = [Walking, Jingle with { Level = .3f }],
        }),
        ("bgm_event_22summer_title", Lobby with { Key = Key.Major(60), Tempo = 112, Lead = Band.Marimba, Beats = [Walking, Seeds, Clack] }),
        .. Enumerable.Range(1, 3).Select(i => ($"bgm_event_22summer_0{i}", Battle with
        {
            Key = Key.Major(53 + i), Tempo = 114 + (6 * i), Lead = Band.Marimba, Second = Band.Flute, First = Tune.Wonder,
            Beats = [Walking, Seeds, Clack, Jingle],
        })), .. Lands.SelectMany(
            land => Enumerable.Range(0, 3).Select(
                stretch => ($"bgm_{land.Name}_0{stretch + 1}", Further(land.Song with { BeginsAlone = false }, stretch)))),
    ];

    /// <summary>Short ends of battles that turn into something to rest on.</summary>
    private static readonly (string Name, Sound Sound)[] Ends =
    [
        ("bgm_win", Victory(Key.Major(55), 108)), ("bgm_pvp_win", Victory(Key.Major(57), 116)), ("bgm_lose", Defeat(Key.Minor(50), 66)),
        ("bgm_pvp_lose", Defeat(Key.Minor(52), 70)),
    ];

    public static IEnumerable<string> Names => Places.Select(place => place.Name).Concat(Ends.Select(end => end.Name));

    public static void Add()
    {
        foreach (var (name, song) in Places)
        {
            Sounds.Add(name, song.Play);
        }

        foreach (var (name, sound) in Ends)
        {
            Sounds.Add(name, () => sound);
        }
    }

    /// <summary>The further into a land, the faster, the higher and the fuller.</summary>
    private static Song Further(Song song, int stretch) => stretch switch
    {
        0 => song,
        1 => song with { Tempo = song.Tempo + 6, First = song.Answer, Answer = song.First, Beats = [.. song.Beats, Patter] },
        _ => song with
        {
            Tempo = song.Tempo + 14, Key = song.Key with { Root = song.Key.Root + 2 }, Steps = Running, Beats = [.. song.Beats, Rolling],
        },
    };

    /// <summary>The tune of home, at last with everybody.</summary>
    private static Sound Victory(Key key, float tempo)
    {
        var home = Tune.Home;
        return new(
            new(Band.Horn, home.Sing(key, 1) + home.Recall(key, 1)) { Level = .62f, Pan = -.15f, Room = .3f, Looseness = .2f },
            new(Band.Flute, home.Follow(key, 2).Louder(.7f) + home.Sing(key, 1)) { Level = .5f, Pan = .2f, Room = .3f, Looseness = .3f },
            new(Band.Strings, home.Chord(key) + home.Chord(key, 64)) { Level = .17f, Room = .4f },
            new(Band.Harp, home.Broken(key, Drifting, .25f) + home.Broken(key, Rocking))
            {
                Level = .4f, Pan = .3f, Room = .3f, Looseness = .3f,
            }, new(Band.Bass, home.Walk(key, Striding) + home.Walk(key, 1, 0, 0, 0, 5, 0, 0, 0)) { Level = .5f },
            new(Band.Drum, (Phrase.Read(Marching.Steps, .25f) * 8) + Phrase.Rest(home.Beats)) { Level = .5f, Room = .2f, Looseness = .2f },
            new(Band.Tambourine, (Phrase.Read(Jingle.Steps, .25f) * 8) + (Phrase.Read(Jingle.Steps, .25f).Louder(.5f) * 8))
            {
                Level = .2f, Pan = .3f, Looseness = .3f,
            })
        {
            Tempo = tempo, LoopBeats = home.Beats * 2, Room = Room.Hall, Loudness = -19,
        };
    }

    /// <summary>A quiet piece for defeats, made of <see cref="Tune.Home"/> and <see cref="Tune.Night"/>.</summary>
    private static Sound Defeat(Key key, float tempo)
    {
        var home = Tune.Home;
        var night = Tune.Night;
        return new(
            new(Band.Flute, home.Recall(key) + night.Sing(key)) { Level = .6f, Pan = -.1f, Room = .45f, Echo = .2f, Looseness = .5f },
            new(Band.Harp, home.Broken(key, [1, 0, 2, 0, 3, 0, 0, 0]) + night.Broken(key, [1, 0, 3, 0, 4, 0, 2, 0]))
            {
                Level = .36f, Pan = .25f, Room = .4f, Looseness = .5f,
            }, new(Band.Strings, home.Chord(key, 55) + night.Chord(key, 55)) { Level = .17f, Room = .4f },
            new(Band.Bass, home.Walk(key, 1, 0, 0, 0, 0, 0, 0, 0) + night.Walk(key, 1, 0, 0, 0, 0, 0, 0, 0)) { Level = .5f })
        {
            Tempo = tempo, LoopBeats = home.Beats * 2, Room = Room.Hall, Loudness = -23,
        };
    }
}
