namespace Velmora.Tools.Gallery;

using System;
using System.Collections.Generic;
using System.Linq;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;

/// <summary>
/// The pictures that are published beside the game, in the folders where clients look for them: <c>gallery --save
/// data --only live/</c> paints them anew.
/// </summary>
internal static class PosterPages
{
    private static readonly (string Name, Action Build)[] Posters =
        [("Dungeon", Dungeon), ("Summon", Summon), ("Arena", Arena), ("Gift", Gift), ("Brask", Brask)];

    private static readonly HeroLook
        Rowan = new(10230000, 0) { Weapon = 10151000 }, Ivy = new(10240000, 2) { Weapon = 10141000 },
        Tamsin = new(10251000, 5) { Weapon = 10130000 };

    public static IEnumerable<Page> All =>
    [
        .. Of("Banner", 360, 140, "Dungeon", "Summon", "Arena"), .. Of("Notice", 680, 460, "Dungeon", "Summon", "Arena"),
        .. Of("EventRewardPopup", 620, 276, "Gift", "Dungeon", "Brask"),
        new("live/Images/Etc/QmzStaking", () => Picture("vista/savings/growth")),
        new("live/Images/Etc/StakingReward", () => Picture("vista/savings/harvest")),
    ];

    private static IEnumerable<Page> Of(string folder, int width, int height, params string[] names) =>
        names.Select(name => new Page(
            $"live/Images/{folder}/{name}", () => Cut(Posters.Single(poster => poster.Name == name).Build, width, height)));

    private static SKImage Picture(string name)
    {
        ArtCatalogue.Tell();
        return new PictureCache().Get(Pictures.Find(name)!, 1.5f)!;
    }

    /// <summary>The figures stand in the lower middle, so wide posters lose their sky first.</summary>
    private static SKImage Cut(Action build, int width, int height)
    {
        using var scene = Theatre.Draw(build);
        using var paper = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgb888x));
        var scale = Math.Max((float)width / scene.Width, (float)height / scene.Height);
        var wide = width / scale;
        var high = height / scale;
        paper.Canvas.DrawImage(
            scene, SKRect.Create((scene.Width - wide) / 2, (scene.Height - high) * .72f, wide, high), new SKRect(0, 0, width, height),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return paper.Snapshot();
    }

    private static void Dungeon()
    {
        GroundPages.Put("chapter_03_03", default, 1);
        Stand(Rowan, -2.4f, 1.25f);
        Stand("203006", 2.5f, 1.2f);
        Stand("203004", .5f, 1);
    }

    private static void Summon() => Place("place/summon/aura");

    private static void Arena()
    {
        Place("place/arena/duel");
        Stand(Ivy, -2, 1.3f);
        Stand(Tamsin, 2, -1.3f);
    }

    private static void Gift()
    {
        Place("place/lobby");
        Stand(FigureNames.Visitor("smith"), -2.8f, .86f);
        Stand(FigureNames.Visitor("merchant"), 2.7f, .76f);
        Stand(Rowan, .1f, 1.1f);
    }

    private static void Brask() => Place("place/tree");

    private static void Place(string name) => Theatre.Put(new(name, new SpriteRenderer { Sprite = Pictures.Find(name) }), 0, 0, 1);

    private static void Stand(HeroLook look, float x, float scale)
    {
        var hero = HeroFigure.Create(look);
        Stand(hero, x, scale);
        hero.Play("Idle", true);
    }

    private static void Stand(string creature, float x, float scale)
    {
        var puppet = new Puppet { Data = Assets.Load<PuppetData>(creature)! };
        puppet.Tracks.Set(0, "Idle", true);
        Stand(new SceneObject(creature, puppet), x, scale);
    }

    private static void Stand(SceneObject figure, float x, float scale)
    {
        Theatre.Put(new("Shadow", new SpriteRenderer { Sprite = Pictures.Find("fx/shadow") }), x, -2.4f, 1);
        Theatre.Put(figure, x, -2.4f, Math.Abs(scale)).Transform.LocalScale = new(scale, Math.Abs(scale), 1);
    }
}
