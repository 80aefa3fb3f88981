/*
 * Checks what is drawn over a fight: speech bubbles, flying numbers, bars of life, titles, signs,
 * boards, and the menu around them. The tests set up a game, place speakers or fighters in the
 * scene, let frames pass, and then compare the corners of the rectangles in world space, where
 * corner 0 is the lower left and corner 2 the upper right. Whatever follows a head has to be given
 * its position again in each frame, before the clock advances. A few tests look at the status bar
 * in the village, which shares its parts with the fight.
 */
namespace Velmora.Client.Tests;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Game.Scenery;
using Velmora.L10n;
using Velmora.Model.Buff;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.UI;

/// <summary>What lies over a fight explains itself.</summary>
public sealed class FightHudTests
{
    /// <summary>
    /// The fight is on stage 4 both times. With 3 stages cleared it has not been won yet and the
    /// guide lights the switch; with 4 cleared it has.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void Light_lies_on_the_speed_until_its_first_fight_is_won(int clearedStage, bool isLit)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        var battle = Widget.Find<UI.Battle>();
        var guide = Widget.Find<Tutorial>();
        battle.Show(StageType.HackAndSlash, 4, isExitReserved: false, isTutorial: false);
        game.Host.Advance(1);
        Assert.Equal((isLit, isLit), (guide.IsActive() && guide.GuideArrow.Circle.Enabled, battle.AccelToggle.IsOn));
        Assert.DoesNotContain( // fights run 1.6 times as fast
            battle.AccelToggle.SceneObject.GetAllInChildren<Label>(inactive: true), sign => sign.Text.Any(char.IsDigit));

        Widget.Find<MailPopup>().Show();
        game.Host.Advance(1);
        // A window over the fight puts out a light that was burning, down to 0. Where the guide
        // never came, the alpha is still at 1.
        Assert.Equal(isLit ? 0 : 1, guide.Light.Alpha);
        Widget.Find<MailPopup>().Close(ignoreCloseAnimation: true);

        // The guide is still up in the first case, and must not keep the player from pressing
        // other buttons.
        game.Host.Press(battle.HelpButton.SceneObject);
        Assert.True(HelpTooltip.Instance.IsActive());
        battle.Close(ignoreCloseAnimation: true);
        Assert.False(guide.IsActive());
    }

    /// <summary>A boss speaks below its plate; whoever stands at the side of a board speaks beside it.</summary>
    [Theory]
    [InlineData(3.8f, 2, true)]
    [InlineData(2.4f, 2, false)]
    [InlineData(0.2f, 2, true)]
    [InlineData(0.2f, 2, true, StageType.AdventureBoss)]
    public void What_the_tallest_say_is_not_hidden_by_a_board(
        float x, float height, bool isOverHead, StageType kind = StageType.InfiniteTower)
    {
        using var game = new TestGame();
        game.ChooseHero(20);
        var battle = Widget.Find<UI.Battle>();
        battle.Show(kind, 4, isExitReserved: false, isTutorial: false);
        battle.BossStatus.Show(100, 100, 96, "Queen of Pollen", null);
        var effects = Widget.Find<InfiniteTowerStageCondition>();
        var some = TableSheets.Instance.InfiniteTowerConditionSheet.Values.Take(2);
        effects.SetConditions([.. some.Select(row => new InfiniteTowerCondition(row))]);
        var effect = Widget.Find<AdventureBossStageBuff>();
        // Each mode has its own board, and the other one stays unfilled; the check at the end
        // picks its board by the same condition.
        if (kind == StageType.AdventureBoss)
        {
            effect.Show("Great Fury");
        }
        else
        {
            effects.Show();
        }

        var bubble = Widget.Create<SpeechBubble>(activate: true);
        bubble.Say("Who wakes me?");
        var speaker = Scene.Place(new("Speaker")).Transform;
        speaker.Position = Camera2D.Main!.Transform.Position + new Vector3(x, height, 0);
        // Half a second in steps of a frame, so that the bubble has grown and moved to its final
        // place before it is measured.
        for (var i = 0; i < 30; i++)
        {
            bubble.UpdatePosition(speaker, default);
            game.Host.Advance(1 / 60d);
        }

        var (low, high) = (bubble.ContentSize.Corners[0], bubble.ContentSize.Corners[2]);
        // Over the head means that the speaker's x lies between the edges of the bubble. Beside a
        // board, the whole bubble has to be to one side of him.
        Assert.Equal(isOverHead, low.X < speaker.Position.X && high.X > speaker.Position.X);
        // A bubble is free of a board if it lies wholly to its right, to its left or below it.
        // Lying above does not count.
        Assert.All(
            [battle.BossStatus.Rect, battle.Pennant, kind == StageType.AdventureBoss ? effect.Board : effects.Board],
            board => Assert.True(
                low.X > board.Corners[2].X || high.X < board.Corners[0].X || high.Y < board.Corners[0].Y, board.SceneObject.Name));
    }

    /// <summary>Each button can be pressed beside it.</summary>
    [Theory]
    [InlineData(2, StageType.HackAndSlash, false)]
    [InlineData(20, StageType.HackAndSlash, true)]
    [InlineData(20, StageType.AdventureBoss, false)]
    public void From_the_third_stage_on_the_menu_stays_in_fights_on_stages(int clearedStage, StageType kind, bool isThere)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage);
        var battle = Widget.Find<UI.Battle>();
        // With 2 stages cleared the fight runs as a tutorial, so this case covers the missing menu
        // of a beginner; the adventure boss covers a mode without it.
        battle.Show(kind, 4, isExitReserved: false, isTutorial: clearedStage < 3);
        game.Host.Advance(1);
        Assert.Equal(isThere, Widget.Find<HeaderMenuStatic>().IsActive());
        Assert.Empty(ScreenCheck.Faults());
        battle.Close(ignoreCloseAnimation: true);
        Assert.False(Widget.Find<HeaderMenuStatic>().IsActive());
    }

    /// <summary>The door leads to the village, and so it stands only where the way goes there.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, true)]
    [InlineData(StageType.InfiniteTower, false)]
    [InlineData(StageType.AdventureBoss, false)]
    public void The_door_leads_where_it_says(StageType stage, bool isThere)
    {
        using var game = new TestGame();
        game.ChooseHero(20);
        var battle = Widget.Find<UI.Battle>();
        battle.Show(stage, 1, isExitReserved: false, isTutorial: false);
        Assert.Equal(isThere, battle.ExitToggle.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Numbers_of_one_moment_can_all_be_read()
    {
        using var game = new TestGame();
        // Six numbers start at the same place and moment with the same drift, so without spreading
        // they would lie exactly on top of each other.
        for (var i = 0; i < 6; i++)
        {
            DamageText.Show(default, new(0, 0.7f, 0), $"{4851 + i}", DamageText.TextGroupState.Basic);
        }

        game.Host.Advance(0.4);
        var numbers = MainCanvas.Instance.SceneObject.GetAllInChildren<DamageText>()
            .Select(number => (At: number.Rect.AnchoredPosition, Size: number.Labels[0].PreferredSize()))
            .ToArray();
        Assert.Equal(6, numbers.Length);
        // Two numbers overlap when their centres are closer than one's width and also closer than
        // its height. A number is at distance 0 from itself, so exactly one match means that it
        // meets no other.
        Assert.All(numbers, one => Assert.Single(
            numbers, other => Math.Abs(other.At.X - one.At.X) < one.Size.X && Math.Abs(other.At.Y - one.At.Y) < one.Size.Y));
    }

    [Fact]
    public void The_count_of_hits_in_a_row_is_not_covered_by_numbers()
    {
        using var game = new TestGame();
        var battle = Widget.Find<UI.Battle>();
        battle.Show();
        // Two hits, so that there is a row to count before the numbers fly past it.
        battle.ShowComboText(attacked: true);
        battle.ShowComboText(attacked: true);
        game.Host.Advance(0.4);
        var word = battle.ComboText.Label;
        for (var i = 0; i < 12; i++)
        {
            DamageText.Show(new(-3.2f, 0.6f, 0), default, "4,851", DamageText.TextGroupState.Damage);
        }

        // Text sizes are in canvas units and corners in world units. The width of the same
        // rectangle in both gives the factor between them.
        var unit = (word.Rect.Corners[2].X - word.Rect.Corners[0].X) / word.Rect.Size.X;
        // The end of the written word, not of its rectangle, which may be wider than the text.
        var end = word.Rect.Corners[0].X + (word.PreferredSize().X * unit);
        // Position is taken as the middle of a number, so half its width is subtracted to get its
        // left edge.
        Assert.All(MainCanvas.Instance.SceneObject.GetAllInChildren<DamageText>(), number => Assert.True(
            number.Rect.Position.X - (number.Labels[0].PreferredSize().X * unit / 2) > end));
    }

    /// <summary>In the village the same bar tells the way to the next level.</summary>
    [Fact]
    public void No_warning_of_a_fight_follows_into_the_village()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var status = Widget.Find<Status>();
        // Kept before the bar is dyed, to have something to compare with after the return to the
        // village.
        var calm = status.HpBar.Liquid.Sprite;
        status.HpBar.Pour(Dye.Ember);
        var hero = States.Instance.CurrentAvatarState!;
        var level = TableSheets.Instance.CharacterLevelSheet[hero.Level];
        // The level's own threshold is subtracted for display: 5 points above it read as 5, not as
        // the hero's total.
        hero.Exp = level.Exp + 5;
        status.UpdateForLobby(hero, [], []);
        Assert.Same(calm, status.HpBar.Liquid.Sprite);
        Assert.Equal($"EXP 5/{level.ExpNeed.Parted()}", status.ExpText.Text);
    }

    /// <summary>The window has become narrower since the hero came home.</summary>
    [Fact]
    public void In_the_village_the_name_ends_before_the_purse()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var status = Widget.Find<Status>();
        status.Show();
        status.UpdateForLobby(States.Instance.CurrentAvatarState!, [], []);
        var header = Widget.Find<HeaderMenuStatic>();
        header.Show(AssetVisibleState.Main);
        // Resized after both widgets are filled, so the name has to be fitted again without
        // anybody setting it anew.
        game.Host.Resize(1024, 768);
        game.Host.Advance(1);
        // The lower bound is the smallest float, so what counts is the upper one: the name must
        // end left of the icon of the action points.
        Assert.InRange(status.NameText.Rect.Corners[2].X, float.MinValue, header.ActionPoint.Counter.Icon.Rect.Corners[0].X);

        status.HpBar.Value = 0.8f;
        game.Host.Resize(1280, 720);
        game.Host.Advance(1);
        var liquid = status.HpBar.Liquid;
        // The front of the liquid has to sit where the filling ends in the new width; a place
        // computed before the resize would be off.
        Assert.Equal(liquid.Rect.Size.X * liquid.Fill, status.HpBar.Front.Rect.AnchoredPosition.X, 0.5f);
    }

    [Fact]
    public void On_a_narrow_screen_the_bars_come_with_the_fight_and_not_with_the_press()
    {
        using var game = new TestGame(options => options.Size = (1024, 768));
        game.ChooseHero();
        var page = Widget.Find<BattlePreparation>();
        page.Show(StageType.HackAndSlash, 1, 1, "Yggdrasil 1");
        // The fight has begun while the preparation page is still open. The picture keeps its full
        // height until that page closes, or the bars would flash up behind it.
        BattleRenderer.Instance.IsOnBattle.Value = true;
        game.Host.Advance(0.1);
        Assert.Equal(1, ActionCamera.Instance.Cam.ViewportRect.Height);
        page.Close(ignoreCloseAnimation: true);
        game.Host.Advance(0.1);
        // The picture keeps the shape 16:9: 1024 wide gives 576 high, and 576 / 768 is 0.75.
        Assert.Equal(0.75f, ActionCamera.Instance.Cam.ViewportRect.Height, 0.01f);
    }

    /// <summary>The hero's title hangs over the signs of what works on him, and a raid has a board beside the beast's bar.</summary>
    [Theory]
    [InlineData("fight-words")]
    [InlineData("boss-battle-marks")]
    public void What_hangs_over_a_head_can_be_seen(string name)
    {
        var view = View.All.Single(view => view.Name == name);
        using Ground ground = new(view);
        ground.Show(view, inVillage: false);
        var canvas = MainCanvas.Instance.SceneObject;
        var heads = canvas.GetAllInChildren<HudContainer>();
        RectTransform[] titles = [.. heads.SelectMany(head => head.TitleSocket.Children).Cast<RectTransform>()];
        // The signs come from a pool and are reused, so those switched off are left out; they
        // cover nothing and need not be seen.
        RectTransform[] signs = [.. heads.SelectMany(head => head.SceneObject.GetAllInChildren<BuffLayout>())
            .SelectMany(row => row.Pool.Where(sign => sign.Image.SceneObject.ActiveSelf)).Select(sign => sign.Image.Rect)];
        // The tip of a bubble reaches beyond its box and can hide a title by itself, so both are
        // taken.
        RectTransform[] covers = [.. canvas.GetAllInChildren<SpeechBubble>().SelectMany(bubble => new[] { bubble.ContentSize, bubble.Tip }),
            .. canvas.GetAllInChildren<RaidProgressBar>().Select(board => (RectTransform)board.Transform)];
        // With an empty list the last check would pass without having compared anything, so the
        // view must really contain all three kinds.
        Assert.NotEmpty(titles);
        Assert.NotEmpty(signs);
        Assert.NotEmpty(covers);
        // Two boxes overlap if, on both axes, each begins before the other ends. Touching edges do
        // not count.
        Assert.DoesNotContain(titles.Concat(signs), part => covers.Any(cover =>
            part.Corners[0].X < cover.Corners[2].X && cover.Corners[0].X < part.Corners[2].X
                && part.Corners[0].Y < cover.Corners[2].Y && cover.Corners[0].Y < part.Corners[2].Y));
    }

    /// <summary>Under a tall hat and a buff, nothing fits above the title; nor above the bar of a giant.</summary>
    [Theory]
    [InlineData(-3, 0.5f, true, 0, 1)]
    [InlineData(-3, 1.3f, true, 1, 0)]
    [InlineData(3, 1.3f, true, -1, 0)]
    [InlineData(3, 2, false, 0, -1)]
    public void What_anybody_says_leaves_free_what_hangs_over_his_head(float x, float height, bool hasTitle, int aside, int up)
    {
        using var game = new TestGame();
        game.ChooseHero();
        BattleRenderer.Instance.IsOnBattle.Value = true;
        var tables = TableSheets.Instance;
        Model.Player hero = new(1, tables.CharacterSheet, tables.CharacterLevelSheet, tables.EquipmentItemSetEffectSheet);
        hero.Buffs[1] = BuffFactory.GetStatBuff(tables.StatBuffSheet.Values.First());
        LifeOverhead life = new();
        // The title comes from a worn costume. Without one, the bar of life is what must stay
        // free.
        if (hasTitle)
        {
            life.Bear([(Costume)ItemFactory.CreateItem(tables.CostumeItemSheet[49900001], new Libzarn.Action.Random(0))]);
        }

        life.Show(hero, 10);
        var speaker = Scene.Place(new("Speaker")).Transform;
        speaker.Position = Camera2D.Main!.Transform.Position + new Vector3(x, height, 0);
        var bubble = Widget.Create<SpeechBubble>(activate: true);
        bubble.Say("Something big is waking up.");
        for (var i = 0; i < 30; i++)
        {
            // The title and the bar move first and the bubble after them, so that it makes way for
            // where they are in this frame and not in the last.
            life.Follow(speaker, default, isSeen: true);
            bubble.UpdatePosition(speaker, new(0, 0.8f, 0));
            game.Host.Advance(1 / 60d);
        }

        var head = MainCanvas.Instance.SceneObject.GetAllInChildren<HudContainer>().Single();
        var part = (hasTitle ? (RectTransform)head.TitleSocket.Children[0] : head.Life!.Rect).Corners;
        var words = bubble.ContentSize.Corners;
        // Reads the place of the words against the protected part: 1 is wholly right of or above
        // it, -1 wholly left of or below it, and 0 an overlap on that axis. One of the two must
        // differ from 0 for the part to be free. Near the left edge at x = -3 the words go to the
        // right, and near the right edge to the left.
        Assert.Equal((aside, up), (
            words[0].X > part[2].X ? 1 : words[2].X < part[0].X ? -1 : 0, words[0].Y > part[2].Y ? 1 : words[2].Y < part[0].Y ? -1 : 0));
    }

    /// <summary>The bar of a fighter who runs comes from the left, and passes below.</summary>
    [Fact]
    public void A_bar_that_comes_along_is_never_covered()
    {
        using var game = new TestGame();
        game.ChooseHero();
        CriticalText.Show(default, new(0, 0.4f, 0), "481", DamageText.TextGroupState.Basic);
        var star = MainCanvas.Instance.SceneObject.GetAllInChildren<CriticalText>().Single();
        var runner = Scene.Place(new("Runner")).Transform;
        LifeOverhead life = new();
        life.Show(new Model.Player(
            1, TableSheets.Instance.CharacterSheet, TableSheets.Instance.CharacterLevelSheet,
            TableSheets.Instance.EquipmentItemSetEffectSheet), 10);
        var bar = MainCanvas.Instance.SceneObject.GetAllInChildren<HpBar>().Single();
        // About 80 frames, from left of the star to right of it, so that the bar passes through
        // the place where the number stands.
        for (var x = -3f; x < 1.8f; x += 0.06f)
        {
            runner.Position = new(x, 0, 0);
            life.Follow(runner, default, isSeen: true);
            game.Host.Advance(1 / 60d);
            var (foot, head) = (bar.Rect.Corners[0], bar.Rect.Corners[2]);
            // Half of 70 percent of the star's size: its outer points may touch the bar, while its
            // middle may not.
            var half = (star.Rect.Corners[2] - star.Rect.Corners[0]) * 0.35f;
            var isBeside = star.Rect.Position.X + half.X < foot.X || star.Rect.Position.X - half.X > head.X;
            // ReadableHeight is in canvas units, so its share of the bar's height is applied to
            // the height in the world. What lies above that line may be covered.
            var top = foot.Y + ((head.Y - foot.Y) * bar.ReadableHeight / bar.Rect.Size.Y);
            Assert.True(isBeside || star.Rect.Position.Y - half.Y > top, $"At {x} the star lies on the bar.");
        }
    }

    [Fact]
    public void Whoever_cries_out_does_so_above_the_number_of_the_blow()
    {
        using var game = new TestGame();
        var foe = Scene.Place(new("Foe")).Transform;
        CriticalText.Show(default, new(0, 0.4f, 0), "481", DamageText.TextGroupState.Basic);
        var bubble = Widget.Create<SpeechBubble>(activate: true);
        Assert.True(bubble.SetKey("ENEMY_DAMAGE_"));
        bubble.ShowText();
        var star = MainCanvas.Instance.SceneObject.GetAllInChildren<CriticalText>().Single();
        // The bubble is checked for 0.8 seconds while the number flies, since it has to keep its
        // distance from a moving thing and not just at the start.
        for (var i = 0; i < 8; i++)
        {
            bubble.UpdatePosition(foe, default);
            game.Host.Advance(0.1);
            // A third of the star's height is the least distance between the two positions.
            Assert.True(bubble.Rect.Position.Y >= star.Rect.Position.Y + ((star.Rect.Corners[1].Y - star.Rect.Corners[0].Y) / 3));
        }

        // Two more seconds let the number vanish. The bubble must then sink back to the speaker
        // instead of staying where it was pushed.
        for (var i = 0; i < 120; i++)
        {
            game.Host.Advance(1 / 60d);
            bubble.UpdatePosition(foe, default);
        }

        Assert.Equal(foe.Position.Y, bubble.Rect.Position.Y, 0.01f); // the number is gone
    }

    /// <summary>A hero and three foes are struck again and again, and one of them always speaks.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_number_covers_another_or_what_is_said(int seed)
    {
        using var game = new TestGame();
        // A fixed seed makes a failing run repeatable.
        Random dice = new(seed);
        var fighters = ((float X, float Head)[])[(-3.5f, 0.9f), (0.9f, 0.4f), (2, 0.7f), (3.2f, 0.2f)];
        var speakers = Array.ConvertAll(fighters, fighter =>
        {
            var bubble = Widget.Create<SpeechBubble>();
            Assert.True(bubble.SetKey("ENEMY_DAMAGE_"));
            var head = Scene.Place(new("Head")).Transform;
            head.Position = new(fighter.X, fighter.Head, 0);
            return (Head: head, Bubble: bubble);
        });
        // 900 frames are 15 seconds, and a blow falls in each 14th, the first at frame 0, which
        // makes 65 blows.
        for (var frame = 0; frame < 900; frame++)
        {
            if (frame % 14 == 0)
            {
                var (head, bubble) = speakers[dice.Next(speakers.Length)];
                Action<Vector3, Vector3, string, DamageText.TextGroupState> show =
                    dice.Next(3) == 0 ? (place, drift, text, state) => CriticalText.Show(place, drift, text, state) : DamageText.Show;
                show(head.Position + new Vector3(0, 0.6f, 0), new(-0.1f, 0.15f, 0), $"{dice.Next(100, 9999)}", default);
                // A new speaker begins only when nobody else is speaking, so there is one bubble
                // at a time for the numbers to avoid.
                if (!speakers.Any(speaker => speaker.Bubble.IsActive()))
                {
                    bubble.ShowText();
                }
            }

            // The silent bubbles are moved too, so that one that starts to speak is already at its
            // head.
            foreach (var (head, bubble) in speakers)
            {
                bubble.UpdatePosition(head, new(0, 0.8f, 0));
            }

            game.Host.Advance(1 / 60d);
            (Vector3 Low, Vector3 High)[] boxes =
            [
                .. MainCanvas.Instance.SceneObject.GetAllInChildren<FlyingText>().Where(text => text.Group.Alpha > 0.4f).Select(BoxOf),
                .. speakers.Select(speaker => speaker.Bubble)
                    .Where(bubble => bubble.IsActive() && bubble.ContentSize.LocalScale.X > 0.9f)
                    .Select(bubble => (bubble.ContentSize.Corners[0], bubble.ContentSize.Corners[2])),
            ];
            // As each box overlaps itself, a single match means that it is clear of the rest.
            // Numbers that have faded to 0.4 or less and bubbles that are still growing or
            // shrinking were left out above, as they may cross others.
            Assert.All(boxes, one => Assert.Single(
                boxes,
                other => one.Low.X < other.High.X && other.Low.X < one.High.X && one.Low.Y < other.High.Y && other.Low.Y < one.High.Y));
        }

        static (Vector3 Low, Vector3 High) BoxOf(FlyingText text)
        {
            // The letters fill less than the height of their line, so 0.7 of it is counted.
            var words = text.Labels.First(label => label.SceneObject.ActiveSelf).PreferredSize() * new Vector2(1, 0.7f);
            var unit = (text.Rect.Corners[2].X - text.Rect.Corners[0].X) / text.Rect.Size.X;
            // For a critical hit the star around the number is measured, reduced to 0.7 of its
            // size; for others the words themselves. Both are turned into world units and halved,
            // to be laid around the position.
            var half = new Vector3(text is CriticalText ? text.Rect.Size * 0.7f : words, 0) * unit / 2;
            return (text.Rect.Position - half, text.Rect.Position + half);
        }
    }

    /// <summary>A shirt, a top hat, and antlers.</summary>
    [Theory]
    [InlineData(10210000)]
    [InlineData(40100003)]
    [InlineData(40100059)]
    public void The_bar_of_life_stands_above_every_hat(int costume)
    {
        using var game = new TestGame();
        game.ChooseHero();
        Player hero = new(Stage.Instance);
        // The hero has to be in the scene before his costume is shown and measured.
        Scene.Place(new("Hero", hero));
        hero.Show(CharacterAppearance.Create(new(costume)));
        LifeOverhead life = new();
        life.Show(new Model.Player(
            1, TableSheets.Instance.CharacterSheet, TableSheets.Instance.CharacterLevelSheet,
            TableSheets.Instance.EquipmentItemSetEffectSheet), 10);
        life.Follow(hero.Transform, hero.HUDOffset, isSeen: true);
        var bar = MainCanvas.Instance.SceneObject.GetAllInChildren<HpBar>().Single();
        // The figure consists of several puppets, and those without a head give null, which Max
        // passes over. If none had a head, the comparison with null would be false and the test
        // would fail.
        var top = hero.Figure!.GetAllInChildren<Puppet>().Max(part => part.TopOf("head"));
        Assert.True(bar.Slider.Rect.Corners.Min(corner => corner.Y) > top);
    }

    /// <summary>The glow of a candle reaches far above the monk who carries it on his head.</summary>
    [Fact]
    public void Light_above_a_head_lifts_no_bar_of_life()
    {
        using var game = new TestGame();
        var monk = Scene.Place(new("Monk", new Puppet { Data = Assets.Load<PuppetData>("208002")! })).Get<Puppet>()!;
        // The head must end between 70 and 105 percent of the top of the bounds, so light far
        // above it is not counted. A missing head becomes 0 and falls out of the range.
        Assert.InRange(monk.TopOf("head") ?? 0, monk.Bounds.Top * 0.7f, monk.Bounds.Top * 1.05f);
    }

    [Fact]
    public void Lent_life_lies_behind_the_rest()
    {
        using var game = new TestGame();
        var bar = Widget.Create<HpBar>(activate: true);
        bar.Set(80, 30, 100);
        // Of the two bars, the one behind reaches to 80 / 100 and the one in front to 0.7, which
        // is (100 - 30) / 100. The strip of 0.1 between them is the lent life that can be seen.
        Assert.Equal(("80 / 100", 0.7f, 0.8f), (bar.Label.Text, bar.Slider.Value, bar.AdditionalSlider.Value));
        var level = (RectTransform)bar.LevelText.Transform.Parent!;
        // The number may grow to the left as far as the sign of the level, but not into it.
        Assert.True(bar.Label.Rect.Corners[0].X >= level.Corners[2].X); // a great life takes all the room of its number
    }

    [Theory]
    [InlineData(StageType.HackAndSlash, 215)]
    [InlineData(StageType.AdventureBoss, 180)]
    public void Over_the_tallest_the_bar_stays_on_the_screen(StageType kind, float highest)
    {
        using var game = new TestGame();
        // The kind of fight is set before the position is computed, because the highest place
        // allowed depends on it.
        Stage.Instance.Fight = new(new(), kind);
        BattleRenderer.Instance.IsOnBattle.Value = true;
        var hud = Widget.Create<HudContainer>(activate: true);
        // An offset of 40 lies far above the screen, so the result shows the limit and not the
        // place asked for.
        hud.UpdatePosition(Scene.Place(new("Boss")).Transform, new(0, 40, 0));
        Assert.Equal(highest, hud.Rect.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void Blows_in_a_row_are_counted_up_to_the_most_and_anew()
    {
        using var game = new TestGame();
        var row = Widget.Find<UI.Battle>().ComboText;
        // With a most of 3, the fourth blow starts again at 1.
        row.ComboMax = 3;
        Widget.Find<UI.Battle>().Show();
        Assert.Equal(["1", "2", "3", "1"], Enumerable.Range(0, 4).Select(_ =>
        {
            row.Show(attacked: true);
            // A hidden row yields an empty text, so a count that is right but cannot be seen fails
            // too.
            return row.SceneObject.ActiveSelf ? row.CountText.Text : string.Empty;
        }));
    }

    /// <summary>Some are taller than the screen.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    [InlineData(40)]
    public void What_anybody_says_in_a_fight_can_be_read(float height)
    {
        using var game = new TestGame();
        var words = Widget.Create<SpeechBubble>();
        var boss = Scene.Place(new("Boss"));
        words.Say("Burn!");
        game.Host.Advance(1);
        // The offset stands for the height of the speaker. At 40 his head is far outside the
        // picture, and the words must still be brought back into it.
        words.UpdatePosition(boss.Transform, new(0, height, 0));
        Assert.Empty(ScreenCheck.Faults());
        Assert.Contains("Burn!", game.Host.Texts());
    }

    [Fact]
    public void A_sign_tells_what_it_does_and_for_how_long()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var status = Widget.Find<Status>();
        status.Show();
        var buff = BuffFactory.GetStatBuff(TableSheets.Instance.StatBuffSheet.Values.First());
        status.BuffLayout.SetBuff(new Dictionary<int, Buff> { [1] = buff });
        game.Host.Advance(1);
        game.Host.Press(status.BuffLayout.Pool[0].Image.SceneObject);
        Assert.Equal((true, buff.GetLocalizedName()), (status.BuffTooltip.IsActive, status.BuffTooltip.Title.Text));
        // Only the end of the text is compared, because the description of the effect stands
        // before the remaining turns.
        Assert.EndsWith(L10nManager.Localize("UI_REMAININGTURN", buff.RemainedDuration), status.BuffTooltip.Body.Text);

        // What was left of it at the end of a fight is forgotten in the next one.
        status.BuffLayout.SetBuff(null);
        Assert.False(status.BuffLayout.HasBuff(buff.RowData.StatType));
        status.BuffLayout.SetBuff(new Dictionary<int, Buff> { [1] = buff });
        // The same buff counts as newly added, which it would not if the layout still remembered
        // it from before.
        Assert.True(status.BuffLayout.IsBuffAdded(buff.RowData.StatType));
    }

    [Fact]
    public void Whoever_says_much_still_speaks_from_his_mouth()
    {
        using var game = new TestGame();
        var bubble = Widget.Create<SpeechBubble>(activate: true);
        Assert.True(bubble.SetKey("PLAYER_INIT_"));
        // Taken before the first word, to compare with the place after five texts. A small shift
        // left behind by each showing would add up here.
        var height = bubble.ContentSize.AnchoredPosition.Y;
        for (var line = 0; line < 5; line++)
        {
            var told = MainCanvas.Instance.StartRoutine(bubble.CoShowText());
            game.Host.Advance(0.5);
            // After half a second the bubble is open and its routine still runs; five seconds
            // later both have ended, so the next round starts from a closed bubble.
            Assert.Equal((true, false), (bubble.IsActive(), told.IsEnded));
            game.Host.Advance(5);
            Assert.Equal((false, true), (bubble.IsActive(), told.IsEnded));
        }

        Assert.Equal(height, bubble.ContentSize.AnchoredPosition.Y, 0.01f);
    }
}
