namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;

/// <summary>Everything that can be chosen for a new hero.</summary>
internal static class ChoicePages
{
    private static readonly string[] Clips = ["Idle", "CastingAttack", "Greeting", "Run", "Casting", "Emotion"];

    public static IEnumerable<Page> All =>
    [
        // Each choice of hair, ears, eyes and tail
        new("choice-all", () => Theatre.Draw(() => Rows((i, row) => (new(10210000, i), "Idle", 0)))),
        new("choice-mixed", () => Theatre.Draw(() => Rows((i, row) => (
            new(
                10200000 + (i % 7 * 10000) + (i % 7 == 0 ? 0 : i % 5 * 1000), 10110000, i, (i * 5 + 7) % HeroDyes.Choices,
                (i * 7 + 3) % HeroDyes.Choices, (i * 11 + 4) % HeroDyes.Choices), Clips[i % 6], .42f)))),
        new("choice-close", () => Theatre.Draw(() =>
        {
            for (var i = 0; i < 12; i++)
            {
                Theatre.Put(
                    HeroFigure.Create(new(10230000 + (i % 4 * 10000), i + 6)), -4.95f + (i % 6 * 2.09f), .2f - (i / 6 * 3.5f), 1.14f)
                    .Play("Idle");
            }
        })),
        new("choice-portraits", () => Theatre.Draw(Faces)),
    ];

    private static void Rows(Func<int, int, (HeroLook Look, string Clip, float Share)> choose)
    {
        for (var i = 0; i < HeroDyes.Choices; i++)
        {
            var (look, clip, share) = choose(i, i / 6);
            var hero = Theatre.Put(HeroFigure.Create(look), -5.2f + (i % 6 * 2.12f), 1.24f - (i / 6 * 2.36f), .84f);
            hero.Play(clip, speed: hero.GetInChildren<Puppet>()!.LengthOf(clip) * share);
        }
    }

    private static void Faces()
    {
        for (var i = 0; i < HeroDyes.Choices * 2; i++)
        {
            var name = PortraitPictures.Of(i < HeroDyes.Choices
                ? new(10210000, i)
                : new(10200000 + (i % 7 * 10000), 10110000, i % 18, (i * 5 + 1) % 18, (i * 7 + 3) % 18, 0));
            Theatre.Put(
                new(name, new SpriteRenderer { Sprite = Pictures.Find(name) }), -5.2f + (i % 9 * 1.3f), 2.5f - (i / 9 * 1.6f), 1.2f);
        }
    }
}
