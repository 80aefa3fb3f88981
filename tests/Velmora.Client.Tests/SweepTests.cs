/*
 * Plays the popup in which won stages are swept and the one that shows the result, and checks the
 * numbers on them against the chain's world. A sweep is chosen with sliders and sent with the
 * start button; game.Run or game.Evaluate brings the answer, and the result counts up while the
 * clock is advanced. Other tests refuse the sweep, lose its result or let it fail after the player
 * has left. The rest reads limits, titles and held potions or tickets straight from the popup.
 */
namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Game;
using Velmora.GameData;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;

/// <summary>Stages that are won again without a fight.</summary>
public class SweepTests
{
    /// <summary>What the chain has swept is found again, to the last thing.</summary>
    /// <param name="isPatched">Whether the stage begins to give other things after the press.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Swept_stages_show_what_they_gave(bool isPatched)
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(24);
        hero.Level = 60;
        // The level was raised on the client's object, so it is written back to the chain, which
        // reckons with its own copy of the world.
        game.Chain.World = game.Chain.World.SetAvatarState(hero.Address, hero);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        game.Host.Advance(1);
        // The popup opens with as many fights as full action points pay for; the slider then
        // lowers this to 1 and 3, which also tries the singular and the plural.
        Assert.Equal($"{DailyReward.ActionPointMax / TableSheets.Instance.StageSheet[1].CostAP}", popup.TotalPlayCountText.Text);
        popup.ApSlider.Slider.Value = 1;
        Assert.Equal(("1", "fight"), (popup.TotalPlayCountText.Text, popup.PlayCountUnit.Text));
        popup.ApSlider.Slider.Value = 3;
        Assert.Equal(("3", "fights"), (popup.TotalPlayCountText.Text, popup.PlayCountUnit.Text));
        Assert.False(popup.CourageText.Whole.ActiveSelf); // no season runs

        game.Host.Press(popup.StartButton.Button.SceneObject);
        var result = Widget.Find<SweepResultPopup>();
        // The result is opened by the press itself, but cannot be confirmed until the chain has
        // answered.
        Assert.False(result.OkButton.Interactable);
        var before = hero.Inventory.Items.Sum(item => item.Count);
        var crystals = Crystals();
        // The chain and the client both get the changed table, after the press and before the
        // answer. What is shown must follow the table by which the chain pays, and not the one
        // that held at the press.
        if (isPatched)
        {
            var stages = File.ReadAllText(GameDataFolder.Find().TableFile(nameof(StageSheet)))
                .Replace(",2,4,CRYSTAL,1,4,6,", ",9,9,CRYSTAL,1,50,50,", StringComparison.Ordinal);
            game.Chain.World = game.Chain.World.SetLegacyState(Addresses.GetSheetAddress<StageSheet>(), (Text)stages);
            game.Game.TableSheets = TableSheets.Instance.With(nameof(StageSheet), stages);
        }

        Assert.Null(game.Run());
        game.Host.Advance(5);
        Assert.True(result.OkButton.Interactable);
        Assert.Equal("3/3", result.AttackCountText.Text);
        // Counts are written like x12 and read as 12. The first cell holds the crystals and the
        // others hold things, so they are compared with the balance and the bag separately.
        var shown = result.Items.Cells.Where(cell => cell.SceneObject.ActiveSelf).Select(cell => int.Parse(cell.Count.Text.TrimStart('x'))).ToArray();
        Assert.Equal(
            (Crystals() - crystals, States.Instance.CurrentAvatarState!.Inventory.Items.Sum(item => item.Count) - before),
            (shown[0], shown[1..].Sum()));

        int Crystals() => (int)game.Chain.World.GetBalance(game.Player, Currencies.Crystal).MajorUnit;
    }

    /// <summary>A round stands for the fights that one potion pays for, and there are never more than eleven rounds.</summary>
    [Theory]
    [InlineData(7, 0, 1)]
    [InlineData(7, 3, 4)]
    [InlineData(0, 20, 11)]
    public void A_sweep_is_counted_in_rounds(int paid, int potions, int rounds)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var stage = TableSheets.Instance.StageSheet[1];
        var perPotion = DailyReward.ActionPointMax / stage.CostAP;
        // The fights paid with points make one round and each potion one more: 7 and 3 potions
        // give 4 rounds. Twenty potions would give 20, but the limit holds them at 11.
        var all = paid + (potions * perPotion);
        var result = Widget.Find<SweepResultPopup>();
        result.Show(stage, 1, paid, potions * perPotion, exp: 0);
        Assert.Equal($"0/{all}", result.AttackCountText.Text);
        result.OnActionRender(new Libzarn.Action.Random(1), 1, null);
        // Reads the text 150 times, 0.1 apart, and keeps each new one in order of appearance.
        // There is one text more than there are rounds, because 0 of all is seen before the first.
        string[] counts = [.. Enumerable.Range(0, 150).Select(_ =>
        {
            game.Host.Advance(0.1);
            return result.AttackCountText.Text;
        }).Distinct()];
        Assert.Equal((rounds + 1, $"{all}/{all}"), (counts.Length, counts[^1]));
    }

    [Fact]
    public void A_sweep_whose_result_cannot_be_read_leads_home()
    {
        using var game = new TestGame();
        game.ChooseHero(24).Level = 60;
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        game.Host.Advance(1);
        popup.ApSlider.Slider.Value = 3;
        game.Host.Press(popup.StartButton.Button.SceneObject);
        game.Host.ExpectError("The node gave no answer");
        // The action itself succeeds, but reading the hero afterwards throws. The result popup
        // must then close and the lobby open, or the player would be stuck waiting.
        game.Agent.Wrap("GetAvatarStatesAsync", _ => throw new NodeUnreachableException("GetAvatarStates", null));
        game.Evaluate();
        game.Host.Advance(3);
        Assert.Equal((false, true), (Widget.Find<SweepResultPopup>().IsActive(), Widget.Find<LobbyMenu>().IsActive()));
    }

    [Fact]
    public void A_stage_that_no_table_lets_sweep_is_not_swept()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        // The table now knows stage 2 alone, so no required strength is found for stage 1. The
        // press must log one error, send nothing and leave the popup open.
        game.Game.TableSheets = TableSheets.Instance.With(nameof(SweepRequiredCPSheet), "StageId,RequiredCP\n2,1");
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 1, (_, _) => { });
        game.Host.Advance(1);
        game.Host.ExpectError("Not found required CP for stageId: 1");
        game.Host.Press(popup.StartButton.Button.SceneObject);
        Assert.Equal((0, true, 1), (game.Agent.Calls("EnqueueAction").Count, popup.IsActive(), game.Host.Errors.Count));
    }

    [Fact]
    public void A_sweep_that_fails_late_calls_nobody_away_who_chooses_a_hero()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        ActionManager.Instance.HackAndSlashSweep([], [], [], 1, 5, 1, 1);
        // The player goes back to choosing a hero while the sweep is still unanswered, so the
        // failure arrives when no lobby is wanted.
        Game.BackToNest();
        game.Host.Advance(1);
        game.Host.ExpectError("The stage is closed");
        game.Evaluate(new InvalidOperationException("The stage is closed."));
        game.Host.Advance(3);
        // The lobby menu may not exist yet at this point; both its absence and its being closed
        // are accepted.
        Assert.Equal(
            (true, false), (Widget.Find<Login>().IsActive(), Widget.TryFind<LobbyMenu>(out var village) && village.IsActive()));
    }

    [Fact]
    public void Potions_chosen_for_a_sweep_are_not_drunk_for_fights()
    {
        using var game = new TestGame();
        // Seven are added to those the hero already has, and the popup later counts 10, so he
        // began with 3.
        game.ChooseHero(24).Inventory.AddItem(ItemFactory.CreateMaterial(ShippedTables.All.MaterialItemSheet[(int)CostType.ApPotion]), 7);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, 25, (_, _) => { });
        popup.PageToggle.IsOn = false;
        popup.ApStoneSlider.Slider.Value = 7;
        Assert.Equal(
            ("7", "You have 10", "Sweep"), (popup.ApStoneSlider.Chosen.Text, popup.ApStoneSlider.Held.Text, popup.TitleText.Text));
        // Turning the page from sweeping to fighting several times sets the chosen potions back to
        // 0, so that they are not spent on something else.
        popup.PageToggle.IsOn = true;
        Assert.Equal(
            (0, "0", "Several times"), (popup.ApStoneSlider.Slider.Value, popup.ApStoneSlider.Chosen.Text, popup.TitleText.Text));
    }

    [Fact]
    public void A_sweep_of_an_event_is_paid_with_tickets()
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        RxProps.EventDungeonTicketProgress.Value = new(7, 10, 0, 900);
        var popup = Widget.Find<SweepPopup>();
        var stage = TableSheets.Instance.EventDungeonStageSheet.Values.First().Id;
        // The whole-number division drops the last four digits of the stage's number.
        popup.ShowEventDungeon(1001, stage / 10_000, stage);
        Assert.Equal("Your tickets 7", popup.TicketSlider.Held.Text);
    }

    /// <summary>
    /// The hero has cleared 24 stages. Fighting several times is limited to 100 on a cleared stage
    /// and to 5 on the next one, while the page for sweeping says 100 for both.
    /// </summary>
    [Theory]
    [InlineData(24, "/100")]
    [InlineData(25, "/5")]
    public void The_sweep_tells_its_limit_and_what_it_is_and_advises_nothing(int stage, string limit)
    {
        using var game = new TestGame();
        game.ChooseHero(24);
        var popup = Widget.Find<SweepPopup>();
        popup.Show(1, stage, (_, _) => { });
        Assert.Equal(limit, popup.ApStoneSlider.Most.Text);
        popup.PageToggle.IsOn = false;
        Assert.Equal((L10nManager.Localize("UI_BOOSTER_POPUP_DESCRIPTION"), "/100"), (popup.InformationText.Text, popup.ApStoneSlider.Most.Text));
    }
}
