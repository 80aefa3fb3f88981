namespace Velmora.Client.Tests;

using System.Globalization;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.UI;

public sealed class PrologueTests
{
    private static readonly int[] Written =
    [
        1524, 12733, 4518, 7126, 14352, 5772, 1374, 2748, 4122, 8244, 16488, 6502, 4508, 18701, 6910, 1617, 1617, 4851, 4851, 8085, 8085,
        12936, 12936, 38808, 38808,
        64000, 10897, 76054, 48913, 89976, 580214, 999999,
    ];

    /// <summary>Blow for blow as it is written, also for whoever sees it again; and time goes on as before.</summary>
    [Fact]
    public void The_first_fight_is_the_same_each_time()
    {
        using var game = new TestGame().WithHero();
        var written = Written.Select(number => number.ToString("N0", CultureInfo.InvariantCulture));
        Assert.Equal(written, Watch(game));
        Assert.Equal(1.25f, Clock.Scale);
        Assert.Equal(written, Watch(game));
        Assert.DoesNotContain(game.Host.Notes, note => note.Contains("in vain"));
    }

    /// <summary>Whoever goes to his heroes before the end is not called away from them later.</summary>
    [Theory]
    [InlineData("the pictures")]
    [InlineData("the first talk")]
    [InlineData("the last blow")]
    [InlineData("the last words")]
    public void The_story_can_be_left_at_any_moment(string moment)
    {
        using var game = new TestGame().WithHero();
        Widget.Find<Synopsis>().Show();
        if (moment == "the pictures")
        {
            game.Host.Advance(5);
        }
        else
        {
            game.Host.Until(() => Prologue.Instance.IsPlaying, limit: 60);
            Func<bool> isThere = moment switch
            {
                "the first talk" => () => Widget.TryFind<PrologueDialogPopup>(out var talk) && talk.IsActive(),
                "the last blow" => () => Clock.Scale is > 0.3f and < 0.5f,
                _ => () => Widget.Find<Blind>().Content.Text.Length > 0,
            };
            Follow(game, isThere);
        }

        Prologue.Instance.Cut();
        game.Host.Advance(1);
        Assert.Equal((1.25f, false), (Clock.Scale, Prologue.Instance.IsPlaying));
        game.Host.Advance(60);
        Assert.Equal(
            string.Empty,
            string.Join(' ', Widget.FindWidgets().Where(widget => widget.IsActive()).Select(widget => widget.GetType().Name)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_fight_can_be_skipped_as_the_pictures_can(bool inTalk)
    {
        using var game = new TestGame().WithHero();
        var story = Widget.Find<Synopsis>();
        story.Show();
        game.Host.Until(() => Prologue.Instance.IsPlaying && !story.Story.ActiveSelf, limit: 60);
        game.Host.Advance(2.5);
        var talk = Widget.Find<PrologueDialogPopup>();
        game.Host.Until(() => !inTalk || talk.AnimationState.Value == Widget.AnimationStateType.Shown, limit: 60);
        game.Host.Press((inTalk ? talk.SkipButton : story.SkipButton).SceneObject);
        game.Host.Advance(1);
        Assert.Equal((false, false, false), (Prologue.Instance.IsPlaying, talk.IsActive(), story.IsActive()));
    }

    [Fact]
    public void Nobody_is_seen_where_somebody_else_begins_to_speak()
    {
        using var game = new TestGame();
        var talk = Widget.Find<PrologueDialogPopup>();
        foreach (var (number, silent) in new[] { (0, talk.Reriz), (1, talk.FenrirPuppet) })
        {
            talk.Talk = number;
            talk.Show();
            game.Host.Advance(0.1);
            Assert.Equal(0, silent.Colour.A);
            game.Host.Advance(1);
            talk.Close(ignoreCloseAnimation: true);
        }
    }

    private static List<string> Watch(TestGame game)
    {
        HashSet<Component> seen = [];
        List<string> numbers = [];
        Prologue.Instance.StartPrologue();
        Follow(game, () =>
        {
            foreach (var (piece, labels) in MainCanvas.Instance.SceneObject.GetAllInChildren<HudWidget>()
                .Select(piece => (piece, LabelsOf(piece))))
            {
                if (labels is not null && seen.Add(piece))
                {
                    numbers.Add(labels.Single(label => label.SceneObject.ActiveSelf).Text);
                }
            }

            return !Prologue.Instance.IsPlaying;
        });
        return numbers;
    }

    private static IReadOnlyList<Label>? LabelsOf(HudWidget piece) => (piece as DamageText)?.Labels ?? (piece as CriticalText)?.Labels;

    /// <summary>Whoever is spoken to listens, and presses on.</summary>
    private static void Follow(TestGame game, Func<bool> isOver) => game.Host.Until(
        () =>
        {
            if (Widget.TryFind<PrologueDialogPopup>(out var talk) && talk.IsActive())
            {
                talk.Skip();
            }

            return isOver();
        },
        limit: 200);
}
