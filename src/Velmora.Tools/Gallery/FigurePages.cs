namespace Velmora.Tools.Gallery;

using System;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.GameData;
using Velmora.Model.Item;
using Velmora.Tools.Worlds;

/// <summary>Figures, how they stand and how they move.</summary>
internal static class FigurePages
{
    public static IEnumerable<Page> All =>
    [
        new("busy", Busy),
        new("figure-heroes", () => Theatre.Draw(Heroes)),
        new("figure-own", () => Theatre.Draw(OwnDesigns)),
        new("figure-worn", () => Theatre.Draw(Worn)),
        new("figure-costumes", () => Theatre.Draw(() => Costumes(hasPet: false))),
        new("figure-riders", () => Theatre.Draw(() => Costumes(hasPet: true))),
        new("figure-lands", () => Theatre.Draw(Lands)),
        new("figure-portraits", () => Theatre.Draw(Faces)),
        new("figure-land", () => Theatre.Draw(Land)),
        HeroStrips("figure-hero-fight", 0, "Idle", "Run", "Attack", "CriticalAttack", "Hit"),
        HeroStrips("figure-hero-spells", 3, "Casting", "CastingAttack", "Skill_01", "Skill_02", "Touch"),
        HeroStrips("figure-hero-ends", 1, "Die", "TurnOver_02", "Win", "Win_02", "Win_03"),
        HeroStrips("figure-hero-guard", 40100010, "Die", "Hit", "TurnOver_02", "Win"),
        HeroStrips("figure-hero-manners", 4, "Appear", "Disappear", "StandingToIdle", "Greeting", "Emotion"),
        .. Enumerable.Range(201000, 8).Select(id => Strips($"{id}")),
        .. Enumerable.Range(2, Grounds.Count - 1).SelectMany(Natives),
        Strips(FigureNames.Pet(1001)),
        .. ((string[])["smith", "miller", "melter"]).Select(who => Strips(FigureNames.Visitor(who))),
    ];

    private static SKImage Busy()
    {
        using var host = TestHost.Start();
        BusyScreen.Build();
        host.Advance(3);
        return host.Snapshot();
    }

    private static void Heroes()
    {
        for (var i = 0; i < 14; i++)
        {
            var grade = i % 7;
            var element = i < 7 ? 0 : i % 5;
            var armour = 10200000 + (grade * 10000) + (grade == 0 ? 0 : element * 1000);
            Theatre.Put(
                HeroFigure.Create(new(armour, i % 6) { Weapon = armour - 100000, Tail = (i + i / 7) % 6 }), -5.4f + (i % 7 * 1.8f),
                i < 7 ? .4f : -3.2f, 1.1f)
                .Play("Idle", true);
        }
    }

    /// <summary>Coats and blades made to one's own drawing.</summary>
    private static void OwnDesigns()
    {
        TestGame.TellItems();
        for (var i = 0; i < 12; i++)
        {
            var look =
                new HeroLook(i < 6 ? 13201001 + i : 10240000, i % 6) { Weapon = i < 6 ? 10140000 : 13101001 + (i % 6), WeaponLight = 0 };
            Theatre.Put(HeroFigure.Create(look), -5.2f + (i % 6 * 2.1f), i < 6 ? .9f : -1.9f, .95f).Play("Idle", true);
        }

        for (var i = 0; i < 6; i++)
        {
            var name = FigureNames.WeaponInHand(13101001 + i, i % 4);
            Theatre.Put(new(name, new SpriteRenderer { Sprite = Pictures.Find(name) }), -5.6f + (i * 2.1f), -2.9f, 1.3f);
        }
    }

    /// <summary>
    /// Light by grade, and the ornaments of the partner's collection. Then who guards with ice, and the signs over a fight.
    /// </summary>
    private static void Worn()
    {
        TestGame.TellItems();
        for (var i = 0; i < 12; i++)
        {
            var look = i < 6
                ? new HeroLook(10210000 + (i * 10000), i)
                {
                    Weapon = 10110000 + (i * 10000), WeaponLight = i / 2, Glory = i + 2, Aura = i > 3 ? 10650001 : 0,
                }
                : new HeroLook(10230000, i % 6) { IsQel = true, OnFace = i - 5, BeforeEyes = i - 5, OnHead = i - 5, Skin = i % 4 };
            Theatre.Put(CharacterAppearance.Create(look), -5.2f + (i % 6 * 2.1f), i < 6 ? .7f : -2.3f, 1).Play("Idle", true);
        }

        Theatre.Put(Creature(FigureNames.Visitor("narwhal"), "Idle", 0), -5.6f, -3.4f, .8f);
        string[] signs =
        [
            "HP", "ATK", "DEF", "CRI", "HIT", "SPD", "HP_minus", "ATK_minus", "DEF_minus", "CRI_minus", "HIT_minus", "SPD_minus", "Bleed",
            "Stun", "Vampiric", "Focus", "Dispel", "IceShield", "FrostBite",
        ];
        for (var i = 0; i < signs.Length; i++)
        {
            Theatre.Put(
                new(signs[i], new SpriteRenderer { Sprite = Pictures.Find("UI/Icons/Buff/icon_buff_" + signs[i]) }),
                -4.4f + (i * .55f), -3.1f, .5f);
        }
    }

    /// <summary>Full costumes, each a person of its own.</summary>
    private static void Costumes(bool hasPet)
    {
        int[] all = [.. ShippedTables.All.CostumeItemSheet.Values
            .Where(row => row.ItemSubType == ItemSubType.FullCostume).Select(row => row.Id)];
        var columns = Math.Max(6, (all.Length + 2) / 3);
        for (var i = 0; i < all.Length; i++)
        {
            var (x, y) = (-5.4f + (i % columns * 12.6f / columns), 1.45f - (i / columns * 2.4f));
            var hero = Theatre.Put(CharacterAppearance.Create(new HeroLook(all[i])), x, y, .72f);
            hero.Play("Idle", true);
            if (hasPet)
            {
                Pet.Create(1001 + (i % 4), hero.Transform)!.Ride(hero.Get<Puppet>()!);
            }
        }
    }

    private static void Land()
    {
        (string Name, float X, float Y, float Scale)[] all =
        [
            ("201001", -5.5f, .2f, 1), ("201003", -3.3f, .2f, 1), ("201004", -1.1f, .2f, 1), (FigureNames.Pet(1001), .9f, .2f, 1),
            ("201000", -5.5f, -3.2f, 1), ("201002", -3.1f, -3.2f, 1),
            ("201005", -.6f, -3.2f, 1), ("201006", 2.1f, -3.2f, 1), ("201007", 4.9f, -3.2f, 1),
        ];
        foreach (var (name, x, y, scale) in all)
        {
            Theatre.Put(Creature(name, "Idle", 0), x, y, scale);
        }
    }

    /// <summary>Who lives in the other lands.</summary>
    private static void Lands()
    {
        for (var i = 0; i < 64; i++)
        {
            var figure = Creature($"{202000 + (i / 8 * 1000) + (i % 8)}", "Idle", 0);
            Theatre.Put(figure, -5.6f + (i % 8 * 1.6f), 2.78f - (i / 8 * .89f), i % 8 > 5 ? .22f : .36f);
        }
    }

    private static void Faces()
    {
        var tables = new GameTables(GameDataFolder.Find());
        PortraitPictures.Add(tables.Items.Values);
        var names = Assets.Label("Character")
            .Take(16)
            .Select(id => $"UI/Icons/Character/{id}")
            .Concat(Pictures.Names.Where(name => name.StartsWith("UI/Icons/Profile/", StringComparison.Ordinal)))
            .ToArray();
        for (var i = 0; i < Math.Min(72, names.Length); i++)
        {
            Theatre.Put(
                new(names[i], new SpriteRenderer { Sprite = Pictures.Find(names[i]) }), -5.7f + (i % 12 * 1.04f),
                2.9f - (i / 12 * 1.1f), 1);
        }
    }

    private static Page HeroStrips(string name, int style, params string[] clips) => new(name, () => Theatre.Draw(() =>
    {
        for (var row = 0; row < clips.Length; row++)
        {
            const int count = 11;
            for (var i = 0; i < count; i++)
            {
                var hero = Theatre.Put(
                    CharacterAppearance.Create(style > 100 ? new(style) : new HeroLook(10210000 + (style * 10000), style)),
                    -6.4f + (12.8f * (i + .5f) / count),
                    3.6f - (7.2f / clips.Length * (row + .93f)), .54f);
                hero.Play(
                    clips[row], speed: hero.GetInChildren<Puppet>()!.LengthOf(clips[row]) * i / (count - (IsLoop(clips[row]) ? 0 : 1)));
            }
        }
    }));

    /// <summary>Each row is one movement, from its first to its last moment.</summary>
    private static Page Strips(string name) => new($"figure-{name.Split('/')[^1]}", () => Theatre.Draw(() =>
    {
        var data = Assets.Load<PuppetData>(name)!;
        var clips = data.Clips.Where(clip => clip.Name is not ("Appear" or "Disappear" or "Casting")).Take(6).ToArray();
        var high = 7.2f / clips.Length;
        var scale = Math.Min(1, high / (data.Bounds.Height / 100) * .72f);
        for (var row = 0; row < clips.Length; row++)
        {
            var count = Math.Clamp((int)(12.6f / (data.Bounds.Width / 100 * scale * 1.2f)), 4, 12);
            for (var i = 0; i < count; i++)
            {
                Theatre.Put(
                    Creature(name, clips[row].Name, i / (float)(count - (IsLoop(clips[row].Name) ? 0 : 1))),
                    -6.4f + (12.8f * (i + .5f) / count), 3.6f - (high * (row + .9f)), scale);
            }
        }
    }));

    /// <summary>
    /// All who live in a land, then each on its own ground: how it stands, strikes and is glad, and how it comes and goes.
    /// </summary>
    private static IEnumerable<Page> Natives(int world) =>
    [
        new($"figure-natives-{world}", () => Theatre.Draw(() => Together(world))),
        .. Enumerable.Range(200000 + (world * 1000), 8).SelectMany(id => (Page[])
        [
            Strips($"{id}"),
            Poses($"{id}", world, "fights", ("Idle", 0), ("Attack", .02f), ("Attack", .1f), ("Win", .3f)),
            Poses($"{id}", world, "ends", ("Run", .4f), ("Casting", .3f), ("Die", .45f), ("Die", 1)),
        ]),
    ];

    /// <summary>An attack is shown as it begins, and so many seconds after it has struck.</summary>
    private static Page Poses(string name, int world, string kind, params (string Clip, float Moment)[] poses) =>
        new($"figure-{name}-{kind}", () => Theatre.Draw(() =>
        {
            GroundPages.Put($"chapter_{world:00}_01", default, 1, scrolled: 5);
            var data = Assets.Load<PuppetData>(name)!;
            var attack = data.Clips.Single(clip => clip.Name == "Attack");
            var scale = Math.Min(1.3f, Math.Min(390 / data.Bounds.Height, 235 / data.Bounds.Width));
            float[] places = [-5.1f, -2.45f, 2.05f, 5];
            for (var i = 0; i < poses.Length; i++)
            {
                var (clip, moment) = poses[i];
                var share = clip != "Attack" ? moment : i == 1 ? Happens("AttackStart") : Happens("AttackPoint") + (moment / attack.Length);
                Theatre.Put(Creature(name, clip, share), places[i], -2.6f, scale);
            }

            // As small as it ever gets
            Theatre.Put(Creature(name, "Idle", .5f), -5.9f, 1.4f, 64 / data.Bounds.Height);

            float Happens(string moment) => attack.Events.Single(e => e.Name == moment).Time / attack.Length;
        }));

    private static void Together(int world)
    {
        GroundPages.Put($"chapter_{world:00}_01", default, 1, scrolled: 5);
        (int Kind, float X, float Y)[] all =
        [
            (7, 4.75f, -1.75f), (6, 2.1f, -1.8f), (5, -.5f, -1.8f), (3, -2.45f, -1.75f), (0, -3.2f, .3f), (4, 3.5f, -3.2f),
            (2, .9f, -3.25f), (1, -1.35f, -3.2f),
        ];
        foreach (var (kind, x, y) in all)
        {
            Theatre.Put(Creature($"{200000 + (world * 1000) + kind}", "Idle", 0), x, y, 1);
        }

        Theatre.Put(HeroFigure.Create(new(10210000, 0) { Weapon = 10130000 }), -4.9f, -2.9f, 1.16f).Play("Idle", true);
    }

    /// <summary>One second later it shows that share of its movement.</summary>
    private static SceneObject Creature(string name, string clip, float share)
    {
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(name)! };
        puppet.Tracks.Set(0, clip, false)!.TimeScale = puppet.LengthOf(clip) * share;
        return new(name, puppet);
    }

    private static bool IsLoop(string clip) => clip is "Idle" or "Run" or "Casting";
}
