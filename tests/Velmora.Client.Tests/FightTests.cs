namespace Velmora.Client.Tests;

using System.Collections;
using Velmora.Battle;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model;
using Velmora.Model.BattleStatus;
using Velmora.Model.BattleStatus.AdventureBoss;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Mail;
using Velmora.Model.Skill;
using Velmora.State;
using Velmora.Tests.Battle;
using Velmora.UI;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;

public sealed class FightTests
{
    /// <summary>Life as the log has it, one outcome, nobody who was waited for in vain.</summary>
    [Theory]
    [InlineData(StageType.HackAndSlash, 4)] // a cure and a blow at the same time
    [InlineData(StageType.HackAndSlash, 7)]
    [InlineData(StageType.HackAndSlash, 19)]
    [InlineData(StageType.InfiniteTower, 3)]
    [InlineData(StageType.AdventureBoss, 5)]
    public void What_is_shown_ends_as_the_log_does(StageType kind, int seed)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var log = LogOf(kind, seed);
        var hero = States.Instance.CurrentAvatarState!;
        var told = new UsageEvents();
        Analyzer.Sinks.Add(told);
        Play(game, kind, log);
        Assert.All(Stage.Instance.Actors, actor => Assert.False(actor.Figure!.ActiveInTree)); // else they look out between the signs
        Assert.Equal(log.OfType<SpawnPlayer>().First().Character.AttackCountMax, Widget.Find<UI.Battle>().ComboText.ComboMax);
        Assert.DoesNotContain(game.Host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
        Assert.Equal(
            kind == StageType.HackAndSlash
                ? [(log.StageId, log.ClearedWaveNumber, CPHelper.GetCPV2(
                    hero, ShippedTables.All.CharacterSheet, ShippedTables.All.CostumeStatSheet))]
                : [],
            told.Where(one => one.Name == "Vantor/Stage End")
                .Select(one => ((int)one.Facts["StageId"]!, (int)one.Facts["ClearedWave"]!, (long)one.Facts["CP"]!)));
    }

    /// <summary>The ox before the bone cart would cover whoever comes before him.</summary>
    [Fact]
    public void A_broad_monster_stands_behind_the_others()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var log = LogOf(StageType.HackAndSlash, 7);
        var wave = log.Events.OfType<SpawnWave>().First().Enemies;
        var hero = (Velmora.Model.Player)log.OfType<SpawnPlayer>().First().Character;
        wave.Clear();
        wave.AddRange(new[] { 208001, 208002, 208005 }.Select(id => new Enemy(hero, ShippedTables.All.CharacterSheet[id], 1)));
        Begin(game, StageType.HackAndSlash, log);
        game.Host.Until(() => Stage.Instance.Actors.Count() == 4, 20);
        game.Host.Advance(0.1);
        Assert.Equal([2, 0, 1], Stage.Instance.Actors.OfType<StageMonster>().OrderBy(monster => monster.Transform.SiblingIndex)
            .Select(monster => monster.Model.SpawnIndex));
    }

    [Fact]
    public void The_task_does_not_stick_out_behind_a_talk()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var battle = Widget.Find<Battle>();
        battle.Show(StageType.HackAndSlash, 1, isExitReserved: false, isTutorial: false);
        foreach (var isTalking in new[] { false, true, false })
        {
            Widget.Find<DialogPopup>().SceneObject.SetActive(isTalking);
            game.Host.Advance(0.1);
            Assert.Equal(isTalking ? 0 : 1, battle.Tasks.Alpha);
        }
    }

    /// <summary>The guide's words take presses on the whole screen.</summary>
    [Fact]
    public void The_guide_keeps_nobody_from_the_buttons_of_a_fight()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        Widget.Find<Battle>().Show(StageType.HackAndSlash, 11, isExitReserved: false, isTutorial: false);
        var guide = Widget.Find<Tutorial>();
        var header = Widget.Find<HeaderMenuStatic>();
        var menu = header.MenuToggleDropdown;
        guide.PlaySmallGuide(1002);
        game.Host.Advance(5);
        foreach (var (pressed, isOpen, speaks) in new (Component, bool, bool)[]
            {
                (menu, true, true), (header.BesideMenu, false, true), (guide.Button, false, false),
            })
        {
            game.Host.Press(pressed.SceneObject);
            game.Host.Advance(1);
            Assert.Equal((isOpen, speaks), (menu.IsOn, guide.IsActive()));
        }
    }

    [Fact]
    public void Whoever_stands_nearer_is_drawn_before_the_others_and_no_foe_hides_the_face_of_another()
    {
        using var game = new TestGame();
        game.ChooseHero();
        List<float> ways = [];
        Play(game, StageType.HackAndSlash, LogOf(StageType.HackAndSlash, 4), () =>
        {
            var heights = Stage.Instance.Transform.Children.Select(part => part.SceneObject.Get<Actor>())
                .OfType<Actor>()
                .Select(actor => actor.Transform.Position.Y)
                .ToArray();
            Assert.Equal(heights.OrderDescending(), heights);
            var places = Stage.Instance.Actors.OfType<StageMonster>().Select(monster => monster.Transform.Position).ToArray();
            ways.AddRange(places.Zip(places.Skip(1), (one, next) => next.X - one.X));
            Assert.Equal(places.OrderByDescending(place => place.Y), places);
        });
        Assert.InRange(ways.Min(), 1.19f, 1.61f);
    }

    [Fact]
    public void Nobody_is_drawn_over_a_hero_who_has_run_past_floors()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var log = LogOf(StageType.AdventureBoss, 5);
        var floor = ShippedTables.All.AdventureBossFloorWaveSheet[log.StageId];
        log.Events.Insert(1, new Breakthrough(log.First().Character, log.StageId, floor.Waves[0].Monsters));
        Play(game, StageType.AdventureBoss, log, () =>
        {
            var heights = Stage.Instance.Actors.OrderBy(actor => actor.Transform.SiblingIndex).Select(actor => actor.Transform.Position.Y);
            Assert.Equal(heights.OrderDescending(), heights);
        });
    }

    [Fact]
    public void Messages_do_not_hide_the_hero()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 10);
        MainCanvas.Instance.InitializeFirst();
        var notes = Widget.Find<NotificationSystem>().Scroll.SceneObject;
        List<float> gaps = [];
        var isTold = false;
        Play(game, StageType.HackAndSlash, WonFirstStage(), () =>
        {
            if (Stage.Instance.SelectedPlayer is not { IsActive: true } hero)
            {
                return;
            }

            if (!isTold)
            {
                isTold = true;
                NotificationSystem.Push(MailType.Workshop, "Ashwood Sword is ready.", NotificationCell.NotificationType.Notification);
                NotificationSystem.Push(MailType.System, "One more hour for the boss.", NotificationCell.NotificationType.Information);
            }

            var head = hero.Transform.Position.Y + hero.HUDOffset.Y;
            gaps.AddRange(notes.GetAllInChildren<NotificationCell>().Select(note => note.Rect.Corners[0].Y - head));
        });
        Assert.InRange(gaps.Min(), 0, float.MaxValue);
    }

    /// <summary>The player reads the hint, or lets it stand.</summary>
    [Fact]
    public void A_hint_after_the_last_wave_is_seen_and_keeps_nobody_from_his_result()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var guide = Widget.Find<Tutorial>();
        var seen = 0;
        Play(
            game, StageType.HackAndSlash, WonFirstStage(),
            () => seen += guide.IsActive() && guide.GuideDialog.Sheet.Words.Text == L10nManager.Localize("BATTLE_HINT_1004") ? 1 : 0);
        Assert.True(seen > 60, $"It was there for {seen} frames.");
        Assert.Equal((false, true), (guide.IsActive(), Widget.Find<BattleResultPopup>().IsActive()));
    }

    [Fact]
    public void A_won_stage_is_struck_from_the_tasks_and_praised_without_a_press()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        var task = Widget.Find<UI.Battle>().GuidedQuest.WorldQuestCell;
        var praise = Widget.Find<CelebratesPopup>();
        var isMarked = false;
        var isPraised = false;
        HashSet<bool> besideTalk = [];
        Play(game, StageType.HackAndSlash, WonFirstStage(), () =>
        {
            isMarked |= task.SceneObject.ActiveInTree && task.EffectedBodyImage.Enabled;
            isPraised |= praise.IsActive();
            if (Widget.Find<DialogPopup>().IsActive())
            {
                besideTalk.Add(Widget.Find<Status>().IsActive());
            }
        });
        Assert.Equal([false], besideTalk); // the hat of who speaks would lie on the hero's life
        game.Host.Advance(1);
        Assert.Equal((true, true, false, true), (isMarked, isPraised, praise.IsActive(), Widget.Find<BattleResultPopup>().IsActive()));
        Assert.DoesNotContain(game.Host.Notes, note => note.Contains("in vain"));
    }

    [Theory]
    [InlineData(1, "A new recipe: ATK 5")]
    [InlineData(2)]
    [InlineData(11, "A new recipe: ATK 10")]
    public void A_recipe_that_a_victory_opens_is_celebrated(int stageId, params string[] news)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var won = WonFirstStage();
        won.StageId = stageId;
        var praise = Widget.Find<CelebratesPopup>();
        HashSet<string> seen = [];
        var isBrightAgain = false;
        Play(game, StageType.HackAndSlash, won, () =>
        {
            if (praise.RecipeArea.ActiveInTree)
            {
                seen.Add($"{praise.TitleText.Text}: {praise.RecipeOptionText.Text}");
            }

            isBrightAgain |= seen.Count > 0 && !praise.IsActive() && !Widget.Find<BattleResultPopup>().IsActive();
        });
        Assert.Equal(news, seen);
        Assert.False(isBrightAgain);
    }

    /// <summary>The end of the fight takes his letters from his hand; the next fight must not begin by itself as well.</summary>
    [Theory]
    [InlineData(false, BattleResultPopup.NextState.NextStage)]
    [InlineData(true, BattleResultPopup.NextState.None)]
    public void Who_reads_letters_in_a_fight_decides_on_the_next_one(bool reads, BattleResultPopup.NextState next)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 3);
        ReactiveAvatarState.UpdateActionPoint(120);
        Play(game, StageType.HackAndSlash, WonFirstStage(), () =>
        {
            if (reads && Widget.Find<UI.Battle>().CanHandleInputEvent && Widget.Find<HeaderMenuStatic>() is { IsWindowOpen: false } header)
            {
                header.TutorialActionClickBottomMenuMailButton();
            }
        });
        var result = Widget.Find<BattleResultPopup>();
        Assert.Equal((next, true), (NextSteps.After(result.SharedModel, canRefill: false).AfterCountdown, result.NextButton.Interactable));
    }

    [Fact]
    public void The_road_grows_with_each_monster_that_falls_and_a_new_level_calls_for_its_gift()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var road = Widget.Find<UI.Battle>().StageProgressBar;
        var ways = new List<float>();
        Play(game, StageType.HackAndSlash, LogOf(StageType.HackAndSlash, 4), () => ways.Add(road.Won + road.Fallen));
        Assert.Equal(ways.Order(), ways);
        Assert.Contains(ways, way => way % 1 is > 0.05f and < 0.95f);

        var preferences = EngineHost.Current.Services.Preferences;
        Assert.Equal(0, preferences.GetInt("PORTAL_REWARD_NOTIFICATION"));
        Stage.Instance.SelectedPlayer!.GetExp(ShippedTables.All.CharacterLevelSheet[301].Exp);
        Assert.Equal(1, preferences.GetInt("PORTAL_REWARD_NOTIFICATION"));
    }

    /// <summary>Whoever falls in the same turn as the last enemy has not won, and is told so.</summary>
    [Theory]
    [InlineData(3, 3, false)]
    [InlineData(2, 2, true)]
    public void Only_a_wave_that_counts_gets_its_tick(int counted, int ticks, bool isTold)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var log = WonFirstStage();
        log.ClearedWaveNumber = counted;
        Play(game, StageType.HackAndSlash, log);
        Assert.Equal(
            (ticks, isTold),
            (Widget.Find<UI.Battle>().StageProgressBar.Won, Widget.Find<BattleResultPopup>().SharedModel.FellWithLast));
    }

    /// <summary>Speed and door answer at any moment. Whoever is called away from one fight sees the next one whole.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(12)]
    [InlineData(25)]
    public void Nobody_is_held_by_a_fight(double at)
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        var battle = Widget.Find<UI.Battle>();
        var stage = Stage.Instance;
        var log = WonFirstStage();
        Begin(game, StageType.HackAndSlash, log);
        game.Host.Advance(at);
        stage.Leave();
        game.Host.Advance(1);
        Assert.False(stage.IsPlaying);

        var begin = Clock.Game;
        var isPressed = false;
        Play(game, StageType.HackAndSlash, log, () =>
        {
            if (!isPressed && (Clock.Game - begin).TotalSeconds >= at && battle.CanHandleInputEvent)
            {
                isPressed = true;
                game.Host.Press(battle.AccelToggle.SceneObject);
                Assert.Equal(Stage.AcceleratedAnimationTimeScaleWeight, stage.AnimationTimeScaleWeight);
                game.Host.Press(battle.ExitToggle.SceneObject);
            }
        });
        Assert.Equal(
            (BattleResultPopup.NextState.GoToMain, Stage.DefaultAnimationTimeScaleWeight),
            (NextSteps.After(Widget.Find<BattleResultPopup>().SharedModel, canRefill: false).AfterCountdown, stage.AnimationTimeScaleWeight));
    }

    /// <summary>The question itself still comes and goes.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_fight_waits_while_the_player_thinks_of_leaving(bool isStory)
    {
        using var game = new TestGame().WithHero();
        if (isStory)
        {
            Widget.Find<Synopsis>().Show();
            game.Host.Until(() => Prologue.Instance.IsPlaying, limit: 60);
        }
        else
        {
            Stage.Instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(new(WonFirstStage())));
            game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true);
            BattleRenderer.Instance.IsOnBattle.Value = true;
        }

        game.Host.Advance(3);
        var question = Widget.Find<QuitSystem>();
        question.Show();
        var now = Clock.Game;
        game.Host.Advance(2, real: true);
        Assert.Equal((true, now), (question.CanHandleInputEvent, Clock.Game));
        question.Close();
        game.Host.Advance(1, real: true);
        Assert.Equal((false, true), (question.IsActive(), Clock.Game > now));
    }

    /// <summary>All parts of a page still come. A message of the system ends the wait, for it could not appear.</summary>
    [Fact]
    public void A_fight_waits_while_the_player_reads_its_help()
    {
        using var game = new TestGame().WithHero();
        Stage.Instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(new(WonFirstStage())));
        game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true);
        BattleRenderer.Instance.IsOnBattle.Value = true;
        game.Host.Advance(3);
        HelpTooltip.HelpMe(2);
        var help = HelpTooltip.Instance;
        var now = Clock.Game;
        while (!help.GotItButton.SceneObject.ActiveInTree)
        {
            help.NextButton.Press();
        }

        game.Host.Advance(2, real: true);
        Assert.Equal((true, now), (help.IsEndOfCurrentPage(), Clock.Game));
        help.GotItButton.Press();
        game.Host.Advance(1, real: true);
        Assert.Equal((false, true), (help.IsActive(), Clock.Game > now));

        HelpTooltip.HelpMe(2);
        var message = Widget.Find<IconAndButtonSystem>();
        message.Show("UI_ERROR", "ERROR_FILE_HELD");
        game.Host.Advance(1, real: true);
        Assert.True(message.CanHandleInputEvent);
    }

    [Fact]
    public void The_hero_is_hidden_only_while_the_whole_page_of_a_new_level_lies_before_him()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var praise = Widget.Find<LevelUpCelebratePopup>();
        Dictionary<Widget.AnimationStateType, int> hidden = [];
        Play(game, StageType.HackAndSlash, WonFirstStage(), () =>
        {
            if (Stage.Instance.SelectedPlayer is { Model: { Level: 1, Exp: var lesson } })
            {
                lesson.Current = lesson.Max - 1; // not much is missing
            }

            if (praise.IsActive() && !Stage.Instance.SelectedPlayer!.Figure!.ActiveInTree)
            {
                hidden[praise.AnimationState.Value] = hidden.GetValueOrDefault(praise.AnimationState.Value) + 1;
            }
        });
        Assert.True(hidden.Remove(Widget.AnimationStateType.Shown));
        Assert.InRange(hidden.Values.Sum(), 0, 1); // he comes with the frame after the one in which it begins to close
    }

    /// <summary>Whoever falls has learned something, too.</summary>
    [Fact]
    public void A_fallen_hero_is_guarded_by_his_pet_and_praised_for_a_new_level()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Game.SavedPetId = 1001;
        var log = Enumerable.Range(0, 100)
            .Select(i => LogOf(StageType.HackAndSlash, i))
            .First(log => log.Outcome == BattleLog.Result.Lose && log.Last() is GetExp { Exp: > 0 });
        var praise = Widget.Find<LevelUpCelebratePopup>();
        var result = Widget.Find<BattleResultPopup>();
        var seen = new List<string>();
        var isDoubled = false;
        var isDisturbed = false;
        var covered = 0;
        HashSet<string> said = [];
        Play(game, StageType.HackAndSlash, log, () =>
        {
            if (Stage.Instance.SelectedPlayer is { IsAlive: true } hero)
            {
                hero.ShowSpeech("PLAYER_ATTACK");
            }

            said.UnionWith(MainCanvas.Instance.SceneObject.GetAllInChildren<SpeechBubble>().Select(bubble => bubble.LocalizationKey));
            var now = (Stage.Instance.SelectedPlayer?.IsAlive, praise.IsActive(), result.IsActive()) switch
            {
                (false, false, false) => "lies",
                (false, true, false) => "praise",
                (false, _, true) => "defeat",
                (true, false, false) => "fights",
                _ => "muddle",
            };
            isDoubled |= now is "defeat" && Stage.Instance.SelectedPlayer!.Figure!.ActiveInTree;
            covered += Stage.Instance.SelectedPlayer is { Playing: CharacterAnimation.Type.Die } && Widget.Find<Battle>().Tasks.Alpha > 0 ? 1 : 0;
            if (seen.LastOrDefault() != now)
            {
                seen.Add(now);
            }

            if (now == "lies")
            {
                Stage.Instance.SelectedPlayer!.Model.Exp.Current = Stage.Instance.SelectedPlayer.Model.Exp.Max - 1; // not much is missing
                Widget.Find<HeaderMenuStatic>().TutorialActionClickBottomMenuWorkShopButton();
                isDisturbed |= Widget.Find<CombinationSlotsPopup>().IsActive();
            }
        });
        Assert.Equal(["fights", "lies", "praise", "defeat"], seen);
        Assert.True(result.ExpText.Whole.ActiveInTree);
        Assert.True(Stage.Instance.SelectedPlayer!.Pet!.Transform.LocalPosition.X > 0.5f); // else it hides the hero, or he lies on it
        Assert.False(isDoubled || isDisturbed);
        Assert.InRange(covered, 0, 1); // the task goes with the frame after the one in which he begins to fall
        Assert.Contains("PLAYER_LOSE_", said); // whatever the hero was saying
    }

    [Fact]
    public void A_guard_comes_with_a_shield_of_ice_and_frost_grows_with_each_bite_and_both_outlast_praise()
    {
        using var game = new TestGame();
        game.ChooseHero();
        Play(game, StageType.HackAndSlash, LogOf(StageType.HackAndSlash, 4));
        var hero = Stage.Instance.SelectedPlayer!;
        var tables = ShippedTables.All;
        var shield = new IceShield(tables.ActionBuffSheet.Values.First(row => row.ActionBuffType == ActionBuffType.IceShield));
        Take(shield);
        Assert.NotNull(Guard());

        var frost = new StatBuff(tables.StatBuffSheet.Values.First(row => row.GroupId == Combatant.FrostBite));
        frost.SetStack(4);
        Take(frost);
        Assert.Contains("buff_FrostBite_3", Effects());

        // A new level was praised meanwhile.
        hero.SetSeen(false);
        game.Host.Advance(1);
        Assert.Equal((null, 0), (Guard(), Effects().Count()));
        hero.SetSeen(true);
        Assert.NotNull(Guard());
        Assert.Contains("buff_FrostBite_3", Effects());

        hero.Model.Buffs.Clear();
        hero.UpdateBuffVfx();
        game.Host.Advance(1);
        Assert.Null(Guard());

        IceGuard? Guard() => hero.SceneObject.GetInChildren<IceGuard>();

        IEnumerable<string> Effects() => ObjectPool.Instance.SceneObject.GetAllInChildren<VFX>()
            .Where(effect => effect.IsPlaying)
            .Select(effect => effect.SceneObject.Name);

        void Take(Model.Buff.Buff buff)
        {
            hero.Model.Buffs[buff.BuffInfo.GroupId] = buff;
            hero.Actions.Add(new(0, [Blow.FrostBitten(hero.Model, buff, 0)], [], hero.CoBuff));
            game.Host.Advance(2);
        }
    }

    [Fact]
    public void Nothing_rains_on_after_a_great_blow()
    {
        using var game = new TestGame();
        var blow = VFXController.Get("blowattack_m_water_area", default)!;
        blow.PlayOnce();
        game.Host.Advance(1);
        Assert.True(blow.IsPlaying);
        game.Host.Advance(5);
        Assert.False(blow.IsPlaying);
    }

    /// <summary>An effect that is hidden early has not ended.</summary>
    [Theory]
    [InlineData(0.5, "interrupted")]
    [InlineData(5, "finished terminated interrupted")]
    public void An_effect_tells_how_it_ends(double after, string expected)
    {
        using var game = new TestGame();
        var effect = VFXController.Get("BattleAttack01VFX", default)!;
        List<string> told = [];
        effect.OnFinished = () => told.Add("finished");
        effect.OnTerminated = () => told.Add("terminated");
        effect.OnInterrupted = () => told.Add("interrupted");
        effect.Play();
        game.Host.Advance(after);
        effect.Stop();
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void Thirty_fights_leave_no_more_behind_than_three()
    {
        using var game = new TestGame();
        game.ChooseHero();
        List<(Counts Counts, long Megabytes)> left = [];
        for (var i = 0; i < 30; i++)
        {
            Play(game, StageType.HackAndSlash, LogOf(StageType.HackAndSlash, 4));
            Widget.Find<BattleResultPopup>().Close(ignoreCloseAnimation: true);
            Stage.Instance.Leave();
            game.Host.Advance(5);
            left.Add((game.Host.Counts, GC.GetTotalMemory(forceFullCollection: true) >> 20));
        }

        Assert.Equal(left[3].Counts, left[^1].Counts);
        Assert.InRange(left[^1].Megabytes, 0, left[3].Megabytes + 8);
    }

    [Fact]
    public void A_battle_goes_on_after_a_step_that_fails_and_tells_its_end_once()
    {
        using var host = TestHost.Start();
        host.ExpectError("no such");
        var stage = Scene.Place(new("Stage", new Spot())).Get<Spot>()!;
        List<string> seen = [];
        Replay replay = new(stage);
        Task Say(string word)
        {
            seen.Add(word);
            return Task.CompletedTask;
        }

        IEnumerator Event(string name)
        {
            yield return Part();
            IEnumerator Part()
            {
                yield return Wait.Seconds(0.5);
                seen.Add(name);
                if (name == "b")
                {
                    throw new InvalidOperationException("no such figure");
                }
            }
        }

        Assert.True(replay.Play([Event("a"), Event("b"), Event("c")], () => Say("end")));
        Assert.False(replay.Play([], () => Say("refused")));
        host.Advance(3);
        Assert.Equal(["refused", "a", "b", "c", "end"], seen);
        Assert.False(replay.IsPlaying);

        seen.Clear();
        replay.Play([Event("a"), Event("c")], () => Say("end"));
        host.Advance(0.1);
        replay.Cut();
        host.Advance(3);
        Assert.Equal(["end"], seen);
    }

    [Fact]
    public void One_action_at_a_time_and_none_for_ever()
    {
        using var host = TestHost.Start();
        var figure = Scene.Place(new("Fighter", new Spot())).Get<Spot>()!;
        List<int> begun = [];
        Co Act(int n)
        {
            begun.Add(n);
            yield return Wait.Seconds(n == 1 ? 100 : 1);
        }

        ActionQueue<int> queue = new(figure, Act);
        queue.Add(1);
        queue.Add(2);
        for (var i = 0; i < 20 * 30; i++)
        {
            queue.Next();
            host.Step();
        }

        Assert.Equal([1, 2], begun);
        Assert.False(queue.HasAction);
        Assert.Contains(host.Notes, note => note.Contains("ActionTimer Timeout. Fighter"));
    }

    /// <summary>The hero sees them come, and the player does not see them appear.</summary>
    [Fact]
    public void Foes_of_floors_that_are_run_past_come_into_view_and_leave_with_the_fight()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var stage = Stage.Instance;
        Begin(game, StageType.AdventureBoss, LogOf(StageType.AdventureBoss, 5));
        game.Host.Until(() => stage.SelectedPlayer is not null, realTime: true);
        var hero = stage.SelectedPlayer!;
        stage.SetSpeed(Stage.StageSkipSpeed);
        game.Host.Advance(0.5);
        var sweep = stage.StartRoutine(BreakthroughCharacter.CoSweep(hero, [201000, 201001, 201002], stage.Transform));
        var edge = ActionCamera.Instance.GetWorldPosition(PivotPresetType.MiddleRight).X;
        Assert.All(Foes(), foe => Assert.True(foe.Transform.Position.X > edge));
        game.Host.Until(() => sweep.IsEnded, limit: 2);
        Assert.DoesNotContain(Foes(), foe => foe.Transform.Children.Any(
            part => part.SceneObject is { Name: "Shadow", ActiveSelf: true })); // they turn in the air
        Assert.True(hero.Transform.Position.X < ActionCamera.Instance.Cam.Transform.Position.X - 1); // most of the way is still before him

        var drop = stage.StartRoutine(DropItem.CoDrop(default));
        Assert.Equal((true, true), (Foes().Count > 0, Scene.Find("DropItem") is not null));
        drop.Stop();
        stage.Leave();
        game.Host.Advance(0.1);
        Assert.Equal((0, null), (Foes().Count, Scene.Find("DropItem")));

        IReadOnlyList<BreakthroughCharacter> Foes() => stage.SceneObject.GetAllInChildren<BreakthroughCharacter>();
    }

    /// <summary>Each fighter bears his life over his head, the hero and the boss like all others.</summary>
    [Fact]
    public void A_boss_is_felt_and_seen_before_he_comes()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var stage = Stage.Instance;
        var log = Enumerable.Range(0, 40).Select(i => LogOf(StageType.HackAndSlash, 9 + (100 * i)))
            .First(log => log.OfType<SpawnWave>().Any(wave => wave.HasBoss));
        TimeSpan? felt = null, came = null;
        HashSet<string> bare = [];
        Play(game, StageType.HackAndSlash, log, () =>
        {
            if (stage.WaveNumber == log.WaveCount)
            {
                felt ??= Clock.Game;
                came ??= stage.Boss is null ? null : Clock.Game;
            }

            var bars = MainCanvas.Instance.SceneObject.GetAllInChildren<HudContainer>().Where(hud => hud is { Life: not null, CanvasGroup.Alpha: > 0 });
            if (stage.IsShowHud && stage.Actors.Count(actor => actor.IsAlive) is var alive && alive > bars.Count() + 1)
            {
                bare.Add($"{stage.WaveNumber}: {alive}, {bars.Count()}");
            }
        });
        Assert.InRange((came - felt)!.Value.TotalSeconds, 7, 8.5);
        Assert.Empty(bare);
    }

    [Fact]
    public void Whoever_runs_hurries_when_the_fight_does()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var stage = Stage.Instance;
        Begin(game, StageType.HackAndSlash, WonFirstStage());
        game.Host.Until(() => stage.Actors.OfType<StageMonster>().Any(), limit: 60);
        float[] before = [.. stage.Actors.Select(actor => actor.RunSpeed)];
        Assert.DoesNotContain(0, before);
        stage.SetSpeed(Stage.AcceleratedAnimationTimeScaleWeight);
        Assert.Equal(before.Select(speed => speed * 1.6f), stage.Actors.Select(actor => actor.RunSpeed));
        stage.SetSpeed(Stage.DefaultAnimationTimeScaleWeight);
        Assert.Equal(before, stage.Actors.Select(actor => actor.RunSpeed));
    }

    [Fact]
    public void Whoever_has_fallen_runs_to_nobody()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var stage = Stage.Instance;
        stage.StartRoutine(BattleRenderer.Instance.LoadStageResources(new(WonFirstStage())));
        game.Host.Until(() => stage.Actors.OfType<StageMonster>().Any(), limit: 60, realTime: true);
        var foe = stage.Actors.OfType<StageMonster>().First();
        var dead = (CharacterBase)foe.Model.Clone();
        dead.CurrentHP = 0;
        Blow last = new(dead, foe.CurrentHp, false, SkillCategory.NormalAttack, 0, ElementalType.Normal, SkillTargetType.Enemy, null, true, null);
        foe.Suffer(last);
        var place = foe.Transform.Position;
        foe.StopRun();
        stage.StartRoutine(stage.CoSkill(foe, new(0, [], [], foe.CoStun)));
        game.Host.Advance(0.5);
        Assert.Equal((false, place), (foe.IsAlive, foe.Transform.Position));
    }

    private static BattleLog WonFirstStage() =>
        Enumerable.Range(0, 20).Select(i => LogOf(StageType.HackAndSlash, 100 * i)).First(log => log.IsClear);

    private static BattleLog LogOf(StageType kind, int seed) => kind switch
    {
        StageType.InfiniteTower => ShippedFights.Tower(seed, logEvent: true).Log,
        StageType.AdventureBoss => ShippedFights.AdventureBoss(seed, logEvent: true).Log,
        _ => ShippedFights.Stage(seed, logEvent: true).Log,
    };

    private static void Play(TestGame game, StageType kind, BattleLog log, System.Action? look = null)
    {
        var stage = Stage.Instance;
        Lives lives = new(() => stage.Actors);
        lives.Follow(log);
        Begin(game, kind, log);
        game.Host.Until(
            () =>
            {
                look?.Invoke();
                lives.See();
                return !stage.IsPlaying;
            },
            limit: 600);
        Assert.Equal(string.Empty, lives.Tell());
    }

    private static void Begin(TestGame game, StageType kind, BattleLog log)
    {
        var stage = Stage.Instance;
        stage.StartRoutine(BattleRenderer.Instance.LoadStageResources(new(log, kind)
        {
            Climb = kind != StageType.AdventureBoss ? null
                : new([new(ShippedTables.All.AdventureBossFloorSheet[log.StageId], null, 0, [], [])], new(default, "Wren"), InReach: 1),
        }));
        game.Host.Until(() => stage.IsPlaying, realTime: true);
    }

    private sealed class Spot : Component;
}
