/*
 * Exercises the developer tools: the cheat panel, the battle, craft and arena simulators, the
 * figure viewer, the testbed and the console. The tests run them inside a started game or host,
 * fill their fields as text, then call the click handlers or press the buttons. Requests to the
 * chain are answered by functions registered with Agent.Answer, and sent actions are read back
 * with Agent.Calls. Work that takes time is carried on by Host.Advance, Settle, Step or Until
 * before the result is checked. Widget.Find and the Instance properties are static lookups, so the
 * game must be running before a tool is created.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Tests;
using Velmora.UI;

public sealed class DevelopmentTests
{
    /// <summary>
    /// Each row pairs a name for the DeveloperWindows option with the window type that must open.
    /// The unknown name "nothing" goes along in each run: it must leave a note, open no window and
    /// not keep the known one from opening.
    /// </summary>
    [Theory]
    [InlineData("panel", typeof(Cheat))]
    [InlineData("battles", typeof(BattleSimulator))]
    [InlineData("crafts", typeof(CombinationSimulator))]
    [InlineData("characters", typeof(SkeletonCharacterViewer))]
    [InlineData("arena", typeof(TestArenaSimulationUI))]
    [InlineData("testbed", typeof(TestbedEditor))]
    public void Each_tool_opens_by_its_name_and_stays_out_of_the_way(string name, Type kind)
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Agent.Answer("GetSheetsAsync", _ => Task.FromResult(new Dictionary<Address, IValue>()));
        // Default options name no window, so none may exist yet. This makes the single window
        // found further down the result of the second call.
        DeveloperWindows.Open(new());
        Assert.DoesNotContain(Widget.FindWidgets(), widget => widget is DeveloperWindow);

        DeveloperWindows.Open(new() { DeveloperWindows = [name, "nothing"] });

        var tool = Assert.Single(Widget.FindWidgets().OfType<DeveloperWindow>());
        Assert.IsType(kind, tool);
        // The window exists with its content hidden, so it covers nothing. The same button shows
        // the content on the first press and hides it on the second.
        Assert.False(tool.Content.ActiveSelf);
        game.Host.Advance(0.5);
        game.Host.Press(tool.ActiveButton.SceneObject);
        Assert.True(tool.Content.ActiveSelf);
        game.Host.Settle();
        game.Host.Press(tool.ActiveButton.SceneObject);
        Assert.False(tool.Content.ActiveSelf);
        Assert.Contains(game.Host.Notes, note => note.Contains("There is no developer window nothing"));
    }

    [Fact]
    public void Trials_count_and_leave_the_hero_as_he_is()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        // The serialized hero is compared again after all three runs, so a simulation that wrote
        // to the player's own avatar state would be noticed.
        var before = hero.Serialize();
        var tool = Widget.Create<BattleSimulator>(activate: true);
        tool.Stage.Text = "1";
        tool.Level.Text = "300";
        tool.Trials.Text = "5";
        tool.Weapon[0].Text = "10110000";
        tool.Weapon[1].Text = "3";

        tool.OnClickSimulate();
        // Five wins in five trials give 5 / 5 = 100.00%. The next run, with a harder stage and a
        // blank level, still counts its trials and gives 0 / 5 = 0.00%.
        Assert.Equal(("5", "100.00%"), (tool.Clear.Text, tool.Odds.Text));
        tool.Stage.Text = "150";
        tool.Level.Text = "";
        tool.OnClickSimulate();
        Assert.Equal(("0", "0.00%"), (tool.Clear.Text, tool.Odds.Text));
        // A trial count that is no number must not throw, and the odds must still read 0.00%
        // afterwards.
        tool.Trials.Text = "none";
        tool.OnClickSimulate();

        Assert.Equal("0.00%", tool.Odds.Text);
        Assert.Equal(before, hero.Serialize());
    }

    /// <summary>Whoever has the experience of a high level would else rise to it after the first wave.</summary>
    [Fact]
    public void A_trial_keeps_to_the_level_that_was_typed()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        hero.Level = 300;
        // The hero holds the experience of level 300 while level 5 is typed below. A simulator
        // that carried this experience into the trial would fight far above the typed level.
        hero.Exp = TableSheets.Instance.CharacterLevelSheet[300].Exp;
        var tool = Widget.Create<BattleSimulator>(activate: true);
        tool.Stage.Text = "10";
        tool.Level.Text = "5";
        tool.Trials.Text = "5";
        tool.OnClickSimulate();
        // One win among the five trials would already read 20.00%, so a single trial fought at the
        // wrong level is enough to fail here.
        Assert.Equal("0.00%", tool.Odds.Text);
    }

    [Fact]
    public void What_was_typed_is_there_the_next_time()
    {
        var preferences = new MemoryPreferences();
        // Stored before the widget is created, because the field must already hold the text after
        // creation. The key ends in the index of the field: RingL[2] belongs to "ringL_2".
        preferences.Set("battle_simulator_ringL_2", "7");
        using var host = TestHost.Start(options => options.Preferences = preferences);
        Templates.Register(typeof(Game).Assembly);
        // This test starts the host itself to hand in its own preferences, so the templates must
        // be registered and the game opened by hand, here with a scripted agent.
        Game.Open(_ => Scripted<Velmora.Blockchain.IAgent>.Make().Object);

        var tool = Widget.Create<BattleSimulator>(activate: true);
        Assert.Equal("7", tool.RingL[2].Text);
        tool.Food[1].Text = "201000";
        // The typed text is looked for in the preferences only after this handler has run. Food[1]
        // lands under the key that ends in "food_1".
        tool.OnClickActive();

        Assert.Equal("201000", preferences.GetText("battle_simulator_food_1"));
    }

    [Fact]
    public void A_fight_ends_as_somebody_wants_and_leads_to_no_real_one()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 20);
        game.Agent.Answer("GetSheetsAsync", _ => Task.FromResult(new Dictionary<Address, IValue>()));
        var panel = Widget.Create<Cheat>(activate: true);
        panel.Show();
        // The wanted result is chosen before the fight starts, and the popup at the end must then
        // report Lose.
        panel.DummyBattleLose();

        panel.DummyBattle(1);

        game.Blocks.OnNext(7);
        game.Blocks.OnNext(8);
        game.Host.Until(() => Stage.Instance.IsPlaying, realTime: true);
        // The panel lists the newest block first: 7 and then 8 arrive, and the text starts with
        // #8.
        Assert.StartsWith("#8\n#7", panel.Blocks.Text, StringComparison.Ordinal);
        panel.SpeedUp();
        // The result popup may not exist while the fight runs, so it is looked up with TryFind on
        // each check instead of Find.
        game.Host.Until(() => Widget.TryFind<BattleResultPopup>(out var result) && result.IsActive(), 300);
        Assert.Contains("> Speed Up to 2", panel.Logs.Text);
        var end = Widget.Find<BattleResultPopup>();
        Assert.Equal(Velmora.Model.BattleStatus.BattleLog.Result.Lose, end.SharedModel.State);
        // Of the four buttons only the closing one may be visible. Going on, repeating or
        // preparing would lead from the staged fight into a real one.
        Assert.Equal([end.CloseButton], new[] { end.CloseButton, end.NextButton, end.RepeatButton, end.StagePreparationButton }
            .Where(step => step.SceneObject.ActiveInTree));
    }

    [Fact]
    public void Only_tables_that_differ_can_be_put_on_the_chain()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tables = TableSheetSync.GetTableCsvAssets();
        // The chain starts with the same text as the local tables. One added line break in
        // PetSheet then makes it the only table that differs.
        var stored = tables.ToDictionary(table => Velmora.Addresses.GetSheetAddress(table.Key), table => (IValue)(Text)table.Value);
        stored[Velmora.Addresses.GetSheetAddress("PetSheet")] = (Text)(tables["PetSheet"] + "\n");
        game.Agent.Answer("GetSheetsAsync", _ => Task.FromResult(stored));
        var panel = Widget.Create<Cheat>(activate: true);

        panel.Show();
        // The sheets are fetched by an asynchronous call, so the dropdown can be read only once
        // the differing tables have arrived.
        game.Host.Until(() => panel.TableAssets.Count > 0, realTime: true);
        Assert.Equal(["PetSheet"], panel.TableSheetsDropdown.Options);
        panel.Patch();
        // Takes the first argument of the latest EnqueueAction call. The action must carry the
        // local text of the table, not the differing one from the chain.
        var sent = Assert.IsType<Velmora.Action.PatchTableSheet>(game.Agent.Calls("EnqueueAction")[^1][0]);
        Assert.Equal(("PetSheet", tables["PetSheet"]), (sent.TableName, sent.TableCsv));

        // The registered answer returns this same dictionary, so the change is seen by the next
        // Show. With no difference left, the list empties and the patch button disappears.
        stored[Velmora.Addresses.GetSheetAddress("PetSheet")] = (Text)tables["PetSheet"];
        panel.Show();
        game.Host.Until(() => panel.TableAssets.Count == 0, realTime: true);
        Assert.False(panel.PatchButton.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Options_come_as_often_as_the_tables_promise()
    {
        // Ratios count in ten-thousandths, and index n of the result is the chance of exactly n
        // options. With 0.5 and 0.4: none is 0.5 × 0.6 = 0.3, both is 0.5 × 0.4 = 0.2, and one is
        // the remaining 0.5. Four certain options leave only index 4.
        Assert.Equal([0.3m, 0.5m, 0.2m], CombinationSimulator.ExpectedOf([5000, 4000]));
        Assert.Equal([0, 0, 0, 0, 1], CombinationSimulator.ExpectedOf([10000, 10000, 10000, 10000]));

        using var game = new TestGame();
        game.ChooseHero();
        var tool = Widget.Create<CombinationSimulator>(activate: true);
        tool.OnClickCombinationSimulate();
        game.Host.Until(() => game.Host.Notes.Any(note => note.Contains("F I N I S H (Combination)")), realTime: true);

        // One result line is expected for each sub-recipe of a recipe that has a row in the V2
        // sheet. Ids without a row are left out of the count, as nothing can be simulated for
        // them.
        var crafted = ShippedTables.All.EquipmentItemRecipeSheet.Values.Sum(
            recipe => recipe.SubRecipeIds.Count(id => ShippedTables.All.EquipmentItemSubRecipeSheetV2.ContainsKey(id)));
        Assert.Equal(crafted, game.Host.Notes.Count(note => note.Contains("[CS] [")));
    }

    [Fact]
    public void The_console_shows_the_log_and_does_what_is_typed()
    {
        using var game = new TestGame();
        game.ChooseHero();
        // The options are set before the windows open because the console is requested through
        // them. The private key is among them so that its absence from the printed options can be
        // checked.
        game.Game.CommandLineOptions = new() { IngameDebugConsole = true, PrivateKey = "5ec7e7", Language = "ja" };
        DeveloperWindows.Open(game.Game.CommandLineOptions);
        var console = Widget.Find<DevConsole>();
        game.Host.Step(2);
        game.Host.Press(console.ActiveButton.SceneObject);

        game.Host.Type(console.InputField.SceneObject, "clo");
        game.Host.Key(Key.Return);
        game.Host.Step(2);
        Assert.Contains("[language]    ja", console.Logs.Text);
        Assert.DoesNotContain("5ec7e7", console.Logs.Text);
        // Running a command empties the input field, so the next one can be typed at once.
        Assert.Empty(console.InputField.Text);

        console.Run("adventureboss-info");
        // An unknown command must not throw. The log must afterwards contain a line that describes
        // an existing command.
        console.Run("what");
        game.Host.Step(2);
        Assert.Contains("[AdventureBoss] No BountyBoard Info", console.Logs.Text);
        Assert.Contains("patrol-avatar: Sync patrol reward avatar info", console.Logs.Text);
    }

    /// <summary>
    /// A row with a warning expects the load to fail with that text and the animation buttons to
    /// stay hidden. In a row with an empty warning, the visible buttons show that the figure was
    /// loaded.
    /// </summary>
    [Theory]
    [InlineData("", "Resource ID is empty.")]
    [InlineData("10200", "Prefab name is invaild.")]
    [InlineData("40100001", "Prefab name is invaild.")]
    [InlineData("299999", "299999")]
    [InlineData("dialog_nobody", "dialog_nobody")]
    [InlineData("201000", "")]
    [InlineData("dialog_smith", "")]
    public void Figures_are_found_by_their_kind_of_id(string id, string warning)
    {
        using var game = new TestGame();
        var viewer = Widget.Create<SkeletonCharacterViewer>(activate: true);
        viewer.OnClickActive();
        viewer.SkeletonPrefabIDField.Text = id;

        viewer.LoadSkeletonObject();

        Assert.Contains(warning, viewer.ResourceWarningText.Text);
        Assert.Equal(warning.Length == 0, viewer.AnimationButtonParent.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_figure_does_what_it_can_on_any_ground()
    {
        using var game = new TestGame();
        var viewer = Widget.Create<SkeletonCharacterViewer>(activate: true);
        viewer.OnClickActive();
        viewer.SkeletonPrefabIDField.Text = "201000";
        viewer.LoadSkeletonObject();

        viewer.Play("Attack");
        Assert.Empty(viewer.ResourceWarningText.Text);
        viewer.Play("TurnOver_01");
        Assert.Equal("Animation not found.\nType : TurnOver_01", viewer.ResourceWarningText.Text);
        // The warning about the missing animation still stands here, so the known ground must
        // clear it. The unknown ground comes twice to check that a failed load can be followed by
        // another one that warns again.
        foreach (var (ground, isKnown) in new[]
        {
            (ShippedTables.All.StageSheet[1].Background, true), ("nowhere", false), ("nowhere", false),
        })
        {
            viewer.BackgroundPrefabIDField.Text = ground;
            viewer.LoadBackground();
            Assert.Equal(isKnown, viewer.ResourceWarningText.Text.Length == 0);
        }

        viewer.SkeletonPrefabIDField.Text = "dialog_smith";
        viewer.LoadSkeletonObject();
        game.Host.Advance(1);
        var moves = viewer.AnimationButtonParent.SceneObject.GetAllInChildren<PushButton>();
        game.Host.Press(moves.Single(button => button.Text == "Nod").SceneObject);
        // Single also checks that the second figure has replaced the first, since two puppets
        // under the viewer would throw. Track 0 must then play the animation named on the pressed
        // button.
        Assert.Equal("Nod", Scene.Find("Viewer")!.GetAllInChildren<Puppet>().Single().Tracks.Current(0)!.Name);

        viewer.OnClickActive();
        Assert.Null(Scene.Find("Viewer"));
    }

    [Fact]
    public void A_cut_in_is_gone_after_its_time()
    {
        using var game = new TestGame();
        var shown = CutSceneTest.Show(CutSceneTest.AnimationType.Type5)!;
        // A value outside the enum has no cut-in to show and gives null instead of an exception.
        Assert.Null(CutSceneTest.Show((CutSceneTest.AnimationType)99999));

        // The object must live past 1.4 and be gone by 1.4 + 0.2 = 1.6.
        game.Host.Advance(1.4);
        Assert.True(shown.Exists);
        game.Host.Advance(0.2);
        Assert.False(shown.Exists);
    }

    [Fact]
    public void Fighters_out_of_files_meet_in_the_ring()
    {
        using var game = new TestGame();
        var tool = Widget.Create<TestArenaSimulationUI>(activate: true);
        tool.LoadFileAndSerialize();
        Assert.Contains("level: 60", tool.Stats.Text);
        // The second round starts without waiting for the first fight to end, so Simulate must
        // cope with an arena that is already in use.
        for (var i = 0; i < 2; i++)
        {
            tool.Simulate();
            game.Host.Until(() => Arena.Instance.TurnNumber > 1, 60);
        }

        // An empty fight log must leave the arena idle instead of stuck in play, and the next
        // simulation must still run to its end.
        TestArena.Enter(new(new(), default, default, default, default), logCoExecute: false);
        Assert.False(Arena.Instance.IsPlaying);
        tool.Simulate();
        game.Host.Until(() => !Arena.Instance.IsPlaying, 600);
        Assert.Contains(game.Host.Notes, note => note.Contains("[CoTurnEnd(2)] me, stat: level: 60"));
        Assert.Contains(game.Host.Notes, note => note.Contains("processed-HP: "));
        Assert.Contains(game.Host.Notes, note => note.Contains("[CoEnd] result: "));
        // The whole fight is worked out locally, so no action may have been sent to the chain.
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
    }

    [Fact]
    public void The_testbed_asks_the_chain_for_opponents()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var tool = Widget.Create<TestbedEditor>(activate: true);
        tool.OnClickActive();
        tool.AccountCount.Text = "7";

        tool.OnClickCreateArenaDummy();
        tool.OnClickCreateTestbed();

        // Collects the first argument of each call in the order of sending: the dummy accounts,
        // with the typed text "7" read as a number, and then the testbed.
        var sent = game.Agent.Calls("EnqueueAction").Select(call => call[0]).ToList();
        Assert.Equal(7, Assert.IsType<CreateArenaDummy>(sent[0]).AccountCount);
        Assert.IsType<CreateTestbed>(sent[1]);
    }
}
