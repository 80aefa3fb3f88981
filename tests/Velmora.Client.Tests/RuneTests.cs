namespace Velmora.Client.Tests;

using System.Globalization;
using Libzarn.Action.State;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;
using Velmora.UI;
using Velmora.UI.Model;

public class RuneTests
{
    private const int Rune = 40001, Other = 40002;

    /// <summary>Each level takes one stone at first, so that many levels can be had as there are stones.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(7, 7)]
    [InlineData(500, 30)]
    public void As_many_levels_are_offered_as_can_be_paid(int stones, int most)
    {
        using var game = new TestGame();
        Stock(game, stones);
        var screen = Open(game);
        Assert.Equal(
            (most, stones > 0, stones > 0),
            ((int)screen.TryCountSlider.Slider.Maximum, screen.TryCountSlider.Slider.Interactable, screen.LevelUpButton.Interactable));
        // The player decides how much is spent.
        Assert.Equal((1, false), (screen.TryCountSlider.Slider.Value, screen.RuneOptionView.UpTo.ActiveSelf));
        screen.TryCountSlider.Slider.Value = most;
        Assert.Equal(most > 10, screen.RuneOptionView.UpTo.ActiveSelf); // the later levels are a matter of luck
        Assert.Equal(most > 10 ? "Chance: 50–100% × 30" : string.Empty, screen.ChanceText.Text);
    }

    /// <summary>Past the tenth level luck decides; the player sees what it has decided.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_rune_is_raised(int seed)
    {
        using var game = new TestGame();
        Stock(game, 40);
        var screen = Open(game, hasMost: true);
        game.Host.Press(screen.LevelUpButton.SceneObject);
        game.Host.Settle();
        Assert.True(screen.LoadingObject.ActiveSelf);

        Assert.Null(game.Run(seed: seed));
        var result = Widget.Find<RuneEnhancementResultScreen>();
        Assert.Equal((true, true), (result.IsActive(), Widget.Find<RuneCombineResultScreen>().IsActive()));
        game.Host.Advance(6);
        var level = game.Chain.World.GetRuneState(GameWorld.Avatar(1), out _).Runes[Rune].Level;
        Assert.InRange(level, 11, 24);
        Assert.Equal(("+0", $"+{level}", $"+{level}", false), (
            result.CurrentLevelText.Text, result.NextLevelText.Text, screen.RuneOptionView.LevelText.Text,
            screen.LoadingObject.ActiveSelf));
        var left = game.Chain.World.GetBalance(GameWorld.Avatar(1), RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[Rune]));
        Assert.Equal($"{left.MajorUnit}", Widget.Find<HeaderMenuStatic>().RuneStone.Label.Text);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(9, true)]
    public void Only_a_rune_that_has_grown_is_celebrated(int tries, bool hasGrown)
    {
        using var game = new TestGame();
        Stock(game, 40);
        var result = Widget.Find<RuneEnhancementResultScreen>();
        result.Show(new RuneItem(TableSheets.Instance.RuneListSheet[Rune], 45), tries, new Libzarn.Action.Random(2), (1, 1));
        Assert.Equal(
            (hasGrown, hasGrown, hasGrown),
            (result.Title.IsWon, result.Rays.Enabled, result.NextLevelText.Look == Look.Heal.Letters));
    }

    [Fact]
    public void A_bag_that_lies_open_takes_in_a_rune_that_was_raised_meanwhile()
    {
        using var game = new TestGame();
        Stock(game, 40);
        game.Host.Press(Open(game).LevelUpButton.SceneObject);
        game.Host.Settle();
        var hero = Widget.Find<AvatarInfoPopup>();
        hero.Show();
        Assert.False(hero.Information.Inventory.TryGetModel(Rune, out _));
        Assert.Null(game.Run());
        Assert.True(hero.Information.Inventory.TryGetModel(Rune, out _));
    }

    /// <summary>Whoever has fetched it can go on where he stood.</summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(40, 1)]
    public void What_was_missing_counts_as_soon_as_it_comes(int stones, int crystals)
    {
        using var game = new TestGame();
        Stock(game, stones, crystals: crystals);
        var screen = Open(game);
        Assert.False(screen.LevelUpButton.Conditional().Interactable);
        States.Instance.SetBalance(RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[Rune]) * 40);
        States.Instance.SetBalance(Currencies.Crystal * 1000);
        game.Host.Advance(0.5);
        Assert.True(screen.LevelUpButton.Conditional().Interactable);
    }

    /// <summary>Half the price ends before the action can land, and the purse no longer pays for all.</summary>
    [Fact]
    public void Nothing_is_sent_shortly_before_the_price_changes()
    {
        using var game = new TestGame();
        Stock(game, 40, crystals: 250);
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(BoostScheduleSheet),
            $"id,target,target_id,op,value,start_block,end_block\n1,{BoostScheduleSheet.Targets.SummonRuneEnhancementCrystalCost},*,MUL,0.5,0,{game.Chain.BlockIndex + 3}");
        var screen = Open(game, hasMost: true);
        Assert.Equal(10, screen.TryCountSlider.Slider.Value);
        game.Host.Press(screen.LevelUpButton.SceneObject);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));
        screen.TryCountSlider.Slider.Value = 5; // for these there is enough in any case
        game.Chain.BlockIndex += 3;
        game.Host.Press(screen.LevelUpButton.SceneObject);
        Assert.Empty(game.Agent.Calls("EnqueueAction")); // the old price still stood there
        game.Host.Press(screen.LevelUpButton.SceneObject);
        Assert.Single(game.Agent.Calls("EnqueueAction"));
    }

    [Fact]
    public void A_new_price_shows_by_itself()
    {
        using var game = new TestGame();
        Stock(game, 40, crystals: 1000);
        game.Game.TableSheets = ShippedTables.All.With(
            nameof(BoostScheduleSheet),
            $"id,target,target_id,op,value,start_block,end_block\n1,{BoostScheduleSheet.Targets.SummonRuneEnhancementCrystalCost},*,MUL,0.5,0,{game.Chain.BlockIndex + 3}");
        var screen = Open(game);
        screen.TryCountSlider.Slider.Value = 5;
        var half = int.Parse(screen.CrystalCost.CountText.Text, CultureInfo.InvariantCulture);
        game.Chain.BlockIndex += 3;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        Assert.Equal((5, $"{2 * half}"), (screen.TryCountSlider.Slider.Value, screen.CrystalCost.CountText.Text));
    }

    /// <summary>The chain was silent for a minute, and the player has gone on to another rune.</summary>
    [Fact]
    public void A_late_answer_is_not_told_of_another_rune()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Stock(game, 40);
        var other = RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[Other]);
        var result = Widget.Find<RuneEnhancementResultScreen>();
        game.Chain.World = game.Chain.World.Mint(GameWorld.Avatar(1), other * 5);
        States.Instance.SetCurrentAvatarBalance(other * 5);
        game.Host.Press(Open(game).LevelUpButton.SceneObject);
        game.Host.Settle();
        var late = (Action.ActionBase)game.Agent.Calls("EnqueueAction")[^1][0]!;
        Assert.True(game.Leave());
        game.Host.Advance(61, real: true);
        Widget.Find<IconAndButtonSystem>().Close(ignoreCloseAnimation: true);
        game.Host.Press(Open(game, Other, hasMost: true).LevelUpButton.SceneObject);
        game.Host.Settle();
        Assert.Equal(2, game.Agent.Calls("EnqueueAction").Count);

        Assert.Null(game.Run(late));
        game.Host.Advance(12);
        Assert.Equal((false, true), (result.IsActive(), Widget.Find<UI.Rune>().LoadingObject.ActiveSelf));
        Assert.Null(game.Run());
        game.Host.Advance(12);
        Assert.Equal(
            (true, L10n.L10nManager.LocalizeRuneName(Other), "+5"),
            (result.IsActive(), result.RuneNameText.Text, result.NextLevelText.Text));
    }

    /// <summary>Another program of the player raises the rune first; then there are no stones left for this one.</summary>
    [Fact]
    public void What_another_program_has_raised_is_not_celebrated_here()
    {
        using var game = new TestGame();
        game.Host.ExpectError(string.Empty);
        Stock(game, 1);
        var result = Widget.Find<RuneEnhancementResultScreen>();
        game.Host.Press(Open(game).LevelUpButton.SceneObject);
        game.Host.Settle();
        Assert.Null(game.Run(new Action.RuneEnhancement { AvatarAddress = GameWorld.Avatar(1), RuneId = Rune }));
        game.Host.Advance(12);
        Assert.Equal((false, "+1"), (result.IsActive(), Widget.Find<UI.Rune>().RuneOptionView.LevelText.Text));
        Assert.NotNull(game.Run());
        game.Host.Advance(12);
        Assert.False(result.IsActive());
    }

    /// <summary>What belongs to a level that there is not is left out.</summary>
    /// <param name="id">The rune.</param>
    /// <param name="level">How far it was raised.</param>
    /// <param name="told">With places for the numbers of the table: power, chance, cooldown and stats.</param>
    [Theory]
    [InlineData(10001, 2, "+2/50 From level 35: Power {0} ATK +{3} CRI +{4}% HP +{5}")]
    [InlineData(10003, 1, "+1/50 From level 45: Power {0} CRI +{3}% Last Fire Strength 352% Chance {1}% Cooldown {2}")]
    [InlineData(40007, 1, "+1/50 From level 45: Power {0} CRI +{3}% HP +{4} Hawk's Focus Chance {1}% Cooldown {2}")]
    [InlineData(40001, 0, "+0/50 From level 15:")]
    public void A_rune_tells_all_about_itself(int id, int level, string told)
    {
        using var game = new TestGame();
        Stock(game, 1);
        var sheet = Widget.Find<RuneTooltip>();
        RuneState rune = new(id);
        rune.LevelUp(level);
        sheet.ShowForDisplay(rune);
        string[] words =
        [
            sheet.CurrentLevelText.Text + sheet.MaxLevelText.Text, $"{sheet.LevelLimitText.Text}:", sheet.CpText.PlainText,
            .. sheet.StatViewList.Where(stat => stat.SceneObject.ActiveSelf).Select(stat => $"{stat.Name.Text} {stat.Now.Text}"),
            sheet.Skill.SceneObject.ActiveSelf ? sheet.Skill.Title.Text : string.Empty,
            .. new[] { sheet.Skill.Power, sheet.Skill.Chance, sheet.Skill.Cooldown }
                .Where(line => line.SceneObject.ActiveInTree).Select(line => $"{line.Name.Text} {line.Now.Text}"),
        ];
        object[] numbers = TableSheets.Instance.RuneOptionSheet.TryGetOptionInfo(id, level, out var option)
            ? [option.Cp, option.SkillChance, option.SkillCooldown, .. option.Stats.Select(stat => stat.Stat.TotalValueAsLong)]
            : [];
        Assert.Equal(string.Format(CultureInfo.InvariantCulture, told, numbers), string.Join(' ', words.Where(word => word.Length > 0)));
    }

    [Fact]
    public void A_rune_of_somebody_else_is_only_looked_at()
    {
        using var game = new TestGame();
        Stock(game, 1);
        var sheet = Widget.Find<RuneTooltip>();
        var worn = 0;
        sheet.Show(new UI.Model.InventoryItem(new RuneState(Rune)), "Wear", interactable: true, () => worn++, () => { });
        sheet.Close(true);
        sheet.ShowForDisplay(new RuneState(Other));
        game.Host.Advance(1);
        game.Host.Key(Engine.Key.Return);
        Assert.Equal((0, true), (worn, sheet.IsActive()));
    }

    private static UI.Rune Open(TestGame game, int id = Rune, bool hasMost = false)
    {
        var screen = Widget.Find<UI.Rune>();
        screen.Show(id, ignoreShowAnimation: true);
        game.Host.Advance(1);
        if (hasMost)
        {
            screen.TryCountSlider.Slider.Value = screen.TryCountSlider.Slider.Maximum;
        }

        return screen;
    }

    private static void Stock(TestGame game, int stones, int crystals = 100_000)
    {
        TestGame.TellItems();
        game.ChooseHero(clearedStage: 50);
        EngineHost.Current.Services.Preferences.Set("Tutorial_Check_Rune_0", 1);
        var money = RuneHelper.ToCurrency(TableSheets.Instance.RuneSheet[Rune]);
        game.Chain.World = game.Chain.World.Mint(game.Player, Currencies.Crystal * crystals);
        if (stones > 0)
        {
            game.Chain.World = game.Chain.World.Mint(GameWorld.Avatar(1), money * stones);
        }

        States.Instance.SetCrystalBalance(Currencies.Crystal * crystals);
        States.Instance.SetCurrentAvatarBalance(money * stones);
    }
}
