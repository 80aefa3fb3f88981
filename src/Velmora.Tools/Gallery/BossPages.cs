namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;

/// <summary>The world bosses, each moment on a page of its own before the hero it means, and all waves side by side.</summary>
internal static class BossPages
{
    private static readonly (string Page, string Clip, float Time, int Wave)[] Moments =
    [
        ("rest", "Idle", .5f, 1), ("wind-up", "Attack", .68f, 1), ("blow", "Attack", .9f, 1), ("hurt", "Hit", .1f, 4),
        ("defeat", "Die", 2.9f, 5), ("bite", "CriticalAttack", .86f, 2),
        ("spell", "CastingAttack", .5f, 1), ("asleep", "Standing", 1, 1), ("flight", "Disappear", .75f, 3), ("fury", "Skill_02", 1.92f, 4),
        ("call", "Skill_01", .96f, 1),
    ];

    public static IEnumerable<Page> All => ((string[])["210001", "210002"]).SelectMany(id => Moments
        .Select(moment => new Page($"boss-{id}-{moment.Page}", () => Theatre.Draw(() => Meet(
            id, moment.Clip, moment.Time, moment.Wave,
            moment.Page switch { "blow" or "bite" or "spell" or "fury" or "call" => "Hit", "defeat" => "Win", _ => "Idle" }))))
        .Append(new($"boss-{id}-faces", () => Theatre.Draw(() =>
        {
            foreach (var (name, x, scale) in ((string, float, float)[])
                [
                    ($"UI/Icons/BigCharacter/{id}", -2.5f, 1.6f), ($"UI/Icons/Character/{id}", 2.4f, 2.4f),
                    ($"UI/Icons/Character/{id}", 5, .7f),
                ])
            {
                Theatre.Put(new(name, new SpriteRenderer { Sprite = Pictures.Find(name) }), x, 0, scale);
            }
        })))
        .Append(new($"boss-{id}-waves", () => Theatre.Draw(() => Waves(id))))
        .Append(new($"boss-{id}-motions", () => Theatre.Draw(() => Motions(id)))));

    private static void Meet(string id, string clip, float time, int wave, string hero)
    {
        if (Pictures.Find($"place/boss/{id}") is { } place)
        {
            Theatre.Put(new("Place", new SpriteRenderer { Sprite = place }), 0, 0, 1);
        }

        Theatre.Put(Beast(id, clip, time, wave), 1.95f, -3.5f, .94f);
        Theatre.Put(HeroFigure.Create(new(10230000, 0) { Weapon = 10140000 }), -4.4f, -2.9f, 1.16f)
            .Play(hero, speed: hero == "Hit" ? .12f : 1);
    }

    private static void Waves(string id)
    {
        for (var i = 0; i < Boss.Waves; i++)
        {
            Theatre.Put(
                Beast(id, i == 4 ? "Hit" : "Idle", .1f, i + 1), i < 3 ? -4.2f + (i * 4.2f) : -2.1f + ((i - 3) * 4.2f),
                i < 3 ? .1f : -3.5f, .45f);
        }
    }

    private static void Motions(string id)
    {
        string[] clips = ["Attack", "Skill_01", "Skill_02", "Die", "Disappear", "StandingToIdle"];
        for (var row = 0; row < clips.Length; row++)
        {
            for (var i = 0; i < 8; i++)
            {
                var length = Assets.Load<PuppetData>(id)!.Clips.Single(clip => clip.Name == clips[row]).Length;
                Theatre.Put(Beast(id, clips[row], length * i / 7, 1), -5.4f + (i * 1.6f), 2.5f - (row * 1.2f), .14f);
            }
        }
    }

    private static SceneObject Beast(string id, string clip, float time, int wave)
    {
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(id)! };
        puppet.SetSkin(Boss.Skin(wave));
        puppet.Tracks.Set(0, clip, false)!.TimeScale = time;
        return new(id, puppet);
    }
}
