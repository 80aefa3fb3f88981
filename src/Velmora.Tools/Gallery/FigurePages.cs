namespace Velmora.Tools.Gallery;

using System;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Figures, how they stand and how they move.</summary>
internal static class FigurePages
{
    public static IEnumerable<Page> All =>
    [
        new("figure-heroes", Heroes),
        HeroStrips("figure-hero-1", 0, "Idle", "Run", "Attack", "CriticalAttack"),
        HeroStrips("figure-hero-2", 1, "Casting", "CastingAttack", "Hit", "Die"),
        HeroStrips("figure-hero-3", 2, "Win", "Win_02", "Win_03", "Skill_02"),
        HeroStrips("figure-hero-4", 4, "Appear", "StandingToIdle", "TurnOver_02", "Greeting"),
        Strips("figure-mossling", Mossling.Create),
    ];

    private static SKImage Heroes() => Draw(() =>
    {
        for (var i = 0; i < 14; i++)
        {
            var (column, row) = (i % 7, i / 7);
            Put(Hero(i % 7, i % 5, i % 4, i % 6), -5.4f + (column * 1.8f), row == 0 ? .4f : -3.2f, 1.15f);
        }
    });

    private static Page HeroStrips(string name, int style, params string[] clips) => new(name, () => Draw(() =>
    {
        const int count = 10;
        for (var row = 0; row < clips.Length; row++)
        {
            for (var i = 0; i < count; i++)
            {
                Put(Hero(style + 1, style, 0, style, clips[row], i / (float)(clips[row] is "Idle" or "Run" or "Casting" ? count : count - 1)),
                    -6.4f + (12.8f * (i + .5f) / count), 3.6f - (1.8f * (row + .93f)), .62f);
            }
        }
    }));

    private static SceneObject Hero(int cut, int element, int skin, int style, string clip = "Idle", float share = 0)
    {
        var hero = new SceneObject("Hero", new PuppetGroup());
        foreach (var data in (PuppetData[])[HeroParts.HairBack(), HeroParts.Tail(), HeroParts.Ear(), HeroParts.Body(cut, element, skin), HeroParts.Face(), HeroParts.HairFront()])
        {
            var part = new Puppet { Data = data };
            part.SetSkin(data.Name == "body" ? "0" : $"{style}");
            Scene.Place(new(data.Name, part), hero.Transform);
            part.Tracks.Set(0, clip, true)!.TimeScale = share * part.LengthOf(clip);
        }

        return hero;
    }

    /// <summary>Each row is one movement, from its first to its last moment.</summary>
    private static Page Strips(string name, Func<Rig> create) => new(name, () => Draw(() =>
    {
        var data = create().ToPuppet();
        var rows = data.Clips.Take(6).ToArray();
        var high = 7.2f / rows.Length;
        var scale = Math.Min(1.3f, high / (data.Bounds.Height / 100) * .8f);
        for (var row = 0; row < rows.Length; row++)
        {
            var clip = rows[row];
            var count = Math.Clamp((int)(12.4f / (data.Bounds.Width / 100 * scale * 1.1f)), 4, 12);
            for (var i = 0; i < count; i++)
            {
                var puppet = new Puppet { Data = data, SortingOrder = row };
                Put(new(clip.Name, puppet), -6.4f + (12.8f * (i + .5f) / count), 3.6f - (high * (row + .9f)), scale);

                // One second later each shows its own moment.
                puppet.Tracks.Set(0, clip.Name, false)!.TimeScale = clip.Length * i / (clip.Name is "Idle" or "Run" ? count : count - 1);
            }
        }
    }));

    private static void Put(SceneObject figure, float x, float y, float scale)
    {
        figure.Transform.Position = new(x, y, 0);
        figure.Transform.LocalScale = new(scale, scale, 1);
        Scene.Place(figure);
    }

    private static SKImage Draw(Action build)
    {
        using var host = TestHost.Start();
        Scene.Place(new("Camera", new Camera2D { OrthographicSize = 3.6f }));
        build();
        host.Advance(1);
        return host.Snapshot();
    }
}
