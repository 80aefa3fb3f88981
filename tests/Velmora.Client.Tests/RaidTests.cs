namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Tests.Battle;
using Velmora.UI;

public sealed class RaidTests : IDisposable
{
    private readonly TestGame _game = new();

    public RaidTests()
    {
        _game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        _game.ChooseHero();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The score that has been counted blow by blow is the one that the log has, and nobody was waited for in vain.</summary>
    [Theory]
    [InlineData(1, 4)]
    [InlineData(9, 1)]
    [InlineData(19, 1)]
    [InlineData(101, 100, Explicit = true)]
    public void What_is_shown_is_worth_what_the_log_says(int first, int count)
    {
        var hud = Widget.Find<WorldBossBattle>();
        var result = Widget.Find<WorldBossResultPopup>();
        foreach (var seed in Enumerable.Range(first, count))
        {
            var fight = Fight(seed);
            Lives lives = new(() => [RaidStage.Instance.Player, RaidStage.Instance.Boss]);
            lives.Follow(fight.Log);
            RaidStage.Instance.Play(fight);
            _game.Host.Until(
                () =>
                {
                    lives.See();
                    return result.IsActive();
                },
                limit: 2000);
            Assert.Equal((seed, string.Empty), (seed, lives.Tell()));
            var falls = fight.Log.Count(step => step is Dead { Character: Enemy });
            Assert.Equal(
                (seed, falls, $"{fight.DamageDealt:N0}", $"{fight.DamageDealt:N0}"),
                (seed, hud.ProgressBar.Stars.Count(star =>
                    star.Sprite == Assets.Load<Sprite>("icon/star")), hud.ProgressBar.ScoreText.Text, result.ScoreText.Text));
            result.Close(ignoreCloseAnimation: true);
            RaidStage.Instance.Leave();
        }

        Assert.DoesNotContain(_game.Host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
    }

    /// <summary>
    /// Four times it flees and comes back with new wounds, and no bar of life hides its head; the fifth time it stays down. No blow,
    /// however hard, slows down what follows.
    /// </summary>
    [Fact]
    public void It_falls_five_times()
    {
        var whole = Fight(1);
        var hero = whole.Log.First(step => step is SpawnPlayer);
        var wave = (SpawnWave)whole.Log.First(step => step is SpawnWave);
        BattleLog log = new() { hero };
        for (var i = 0; i < 5; i++)
        {
            log.Add(wave);
            log.Add(new Dead((CharacterBase)wave.Enemies[0].Clone()));
        }

        var stage = RaidStage.Instance;
        var speed = Clock.Scale;
        stage.Play(whole with { Log = log });
        HashSet<CharacterAnimation.Type> seen = [];
        _game.Host.Until(
            () =>
            {
                seen.Add(stage.Boss!.Playing);
                Assert.False(!stage.Boss.IsThere && Widget.Find<WorldBossBattle>().BossStatus.SceneObject.ActiveSelf);
                if (!stage.IsCutscenePlaying)
                {
                    ActionCamera.Instance.Jolt();
                }

                return Widget.Find<WorldBossResultPopup>().IsActive();
            },
            limit: 60);
        Assert.Equal(
            [CharacterAnimation.Type.Appear, CharacterAnimation.Type.Disappear, CharacterAnimation.Type.Idle, CharacterAnimation.Type.Die],
            seen.OrderBy(move => move == CharacterAnimation.Type.Die).ThenBy(move => move));
        Assert.Equal(CharacterAnimation.Type.Die, stage.Boss!.Playing);
        Assert.Equal(1, Widget.Find<WorldBossBattle>().ProgressBar.Slider.Value);
        _game.Host.Advance(1, real: true);
        Assert.Equal(speed, Clock.Scale);
    }

    /// <summary>What a wave has used up is missing in the next one, and the hero falls with the last turn.</summary>
    [Fact]
    public void All_waves_share_their_turns()
    {
        var whole = Fight(1);
        var hero = (SpawnPlayer)whole.Log.First(step => step is SpawnPlayer);
        var wave = (SpawnWave)whole.Log.First(step => step is SpawnWave);
        Widget.Find<OneLineSystem>().Show();
        RaidStage.Instance.Play(whole with
        {
            Log =
            [
                hero, wave, new WaveTurnEnd(hero.Character, 100, 100), new Dead((CharacterBase)wave.Enemies[0].Clone()), wave,
                new WaveTurnEnd(hero.Character, 140, 40), new WaveTurnEnd(hero.Character, 150, 50),
            ],
        });
        HashSet<string> counts = [], told = [];
        HashSet<CharacterAnimation.Type> seen = [];
        _game.Host.Until(
            () =>
            {
                counts.Add(Widget.Find<WorldBossBattle>().PlayerStatus.BattleTimerView.Text);
                told.UnionWith(_game.Host.Texts());
                seen.Add(RaidStage.Instance.Player!.Playing);
                return Widget.Find<WorldBossResultPopup>().IsActive();
            },
            limit: 60);
        Assert.Equal(["0/150", "100/150", "140/150", "150/150"], counts);
        Assert.Contains("Turns left: 10", told);
        Assert.Contains(CharacterAnimation.Type.Die, seen);
    }

    /// <summary>The count of blows in a row leaves the room over the hero to its wounds.</summary>
    [Fact]
    public void The_row_of_blows_covers_no_wound()
    {
        var row = Widget.Find<WorldBossBattle>().ComboText;
        HashSet<string> covered = [];
        var isSeen = false;
        RaidStage.Instance.Play(Fight(1));
        _game.Host.Until(
            () =>
            {
                if (row.SceneObject.ActiveInTree && row.CountText.Colour.A > 0.3f)
                {
                    isSeen = true;
                    var lowest = row.CountText.Rect.Corners.Min(corner => corner.Y);
                    var word = row.Label.Rect.Corners.Min(corner => corner.X);
                    covered.UnionWith(MainCanvas.Instance.SceneObject.GetAllInChildren<FlyingText>()
                        .Where(text => text.Group.Alpha > 0.3f && text.Rect.Position.Y > lowest && text.Rect.Corners[0].X < word)
                        .Select(text => text.Labels.First(label => label.SceneObject.ActiveSelf).Text));
                }

                return Widget.Find<WorldBossResultPopup>().IsActive();
            },
            limit: 2000);
        Assert.True(isSeen);
        Assert.Empty(covered);
    }

    [Fact]
    public void The_beast_casts_at_its_feet_and_its_words_leave_its_bar_of_life_free()
    {
        var stage = RaidStage.Instance;
        stage.Play(Fight(1));
        int castings = 0, words = 0;
        _game.Host.Until(
            () =>
            {
                castings += ObjectPool.Instance.SceneObject.GetAllInChildren<VFX>().Count(effect =>
                    effect.SceneObject.Name.StartsWith("casting_", StringComparison.Ordinal)
                        && effect.Transform.Position == stage.Boss!.Figure!.Transform.Position);
                var bars = MainCanvas.Instance.SceneObject.GetAllInChildren<HpBar>();
                foreach (var bubble in MainCanvas.Instance.SceneObject.GetAllInChildren<SpeechBubble>())
                {
                    words++;
                    Assert.DoesNotContain(bars, bar => Covers(bubble.ContentSize, bar.Rect));
                }

                return castings > 0 && words > 300;
            },
            limit: 60);

        static bool Covers(RectTransform one, RectTransform other) =>
            one.Corners[0].X < other.Corners[2].X && other.Corners[0].X < one.Corners[2].X
                && one.Corners[0].Y < other.Corners[2].Y && other.Corners[0].Y < one.Corners[2].Y;
    }

    /// <summary>The test fails if the end of the program writes an error.</summary>
    [Fact]
    public void The_program_can_end_in_the_middle_of_a_scene()
    {
        RaidStage.Instance.Play(Fight(1));
        _game.Host.Until(() => RaidStage.Instance.IsCutscenePlaying, limit: 2);
        _game.Host.Engine.Quit();
        ActionCamera.Instance.SceneObject.Destroy(); // it may go first
    }

    /// <summary>Whoever looks away from a scene or from the fight still sees what it was worth, once.</summary>
    [Fact]
    public void Scenes_and_fights_can_be_skipped()
    {
        var fight = Fight(1);
        var stage = RaidStage.Instance;
        var result = Widget.Find<WorldBossResultPopup>();
        var speed = Clock.Scale;
        stage.Play(fight);
        _game.Host.Until(() => stage.IsCutscenePlaying, limit: 2);
        var (hero, beast) = (stage.Player!.Transform, stage.Boss!.Transform);
        stage.ReverseX();
        Assert.True(hero.Position.X > beast.Position.X);
        stage.ReverseX();
        Assert.True(hero.Position.X < beast.Position.X);
        _game.Host.Press(Widget.Find<WorldBossBattle>().SceneButton.SceneObject);
        _game.Host.Advance(0.2);
        Assert.False(stage.IsCutscenePlaying);
        Assert.Equal((3.2f, speed), (Camera2D.Main!.OrthographicSize, Clock.Scale));

        stage.SkipBattle();
        _game.Host.Until(() => result.IsActive(), limit: 2);
        Assert.Equal($"{fight.DamageDealt:N0}", result.ScoreText.Text);
        Assert.False(stage.Boss!.SceneObject.ActiveInTree);
        result.Close(ignoreCloseAnimation: true);
        _game.Host.Advance(5);
        Assert.False(result.IsActive());
        stage.SkipBattle();
        _game.Host.Advance(5);
        Assert.False(result.IsActive());
    }

    /// <summary>Whenever he has seen enough, one result comes, game and camera are as before, and nobody strikes any more.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(1.4)]
    [InlineData(7)]
    [InlineData(23)]
    [InlineData(61)]
    [InlineData(500)]
    public void A_raid_can_be_skipped_at_any_moment(double seconds)
    {
        var fight = Fight(3);
        var stage = RaidStage.Instance;
        var result = Widget.Find<WorldBossResultPopup>();
        var speed = Clock.Scale;
        var shown = 0;
        result.OnActivatedObservable.Subscribe(_ => shown++);
        stage.Play(fight);
        _game.Host.Advance(seconds);
        stage.SkipBattle();
        stage.SkipBattle();
        _game.Host.Advance(2);
        for (var i = 0; i < 18; i++)
        {
            Assert.Empty(MainCanvas.Instance.SceneObject.GetAllInChildren<FlyingText>());
            _game.Host.Advance(1);
        }

        Assert.Equal((1, $"{fight.DamageDealt:N0}"), (shown, result.ScoreText.Text));
        Assert.Equal((speed, 3.2f), (Clock.Scale, Camera2D.Main!.OrthographicSize));
    }

    /// <summary>On the way to the village nothing of the raid stays behind, and no result comes later.</summary>
    [Fact]
    public void The_village_ends_a_raid()
    {
        RaidStage.Instance.Play(Fight(2));
        _game.Host.Advance(6);
        Game.Lobby.Enter();
        _game.Host.Advance(5);
        Assert.False(RaidStage.Instance.IsPlaying);
        Assert.Null(RaidStage.Instance.Boss);
        Assert.False(BattleRenderer.Instance.IsOnBattle.Value);
        Assert.False(Widget.Find<WorldBossResultPopup>().IsActive());
        Assert.False(Widget.Find<WorldBossBattle>().IsActive());
    }

    private static RaidFight Fight(int seed)
    {
        var raid = ShippedFights.Raid(seed);
        return new(raid.BossId, raid.Log, ShippedFights.Duellist(seed), raid.DamageDealt);
    }
}
