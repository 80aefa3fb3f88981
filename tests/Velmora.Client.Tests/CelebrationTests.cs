namespace Velmora.Client.Tests;

using Libzarn.Types.Assets;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.Tests.Battle;
using Velmora.UI;

public class CelebrationTests
{
    [Theory]
    [InlineData(1, "I")]
    [InlineData(4, "IV")]
    [InlineData(9, "IX")]
    [InlineData(14, "XIV")]
    [InlineData(18, "XVIII")]
    [InlineData(4000, "MMMM")]
    [InlineData(0, "")]
    public void Lands_have_Roman_numbers(int land, string numeral) => Assert.Equal(numeral, WorldClearPopup.IntToRoman(land));

    [Theory]
    [InlineData(3, "III", "The whole land is awake.")]
    [InlineData(18, "XVIII", "Every land is awake. You have won them all.")]
    public void A_won_land_is_celebrated_until_the_player_goes_on(int land, string numeral, string told)
    {
        using var game = new TestGame();
        game.ChooseHero();
        var popup = Widget.Find<WorldClearPopup>();
        popup.Show(land, "Svartalfheim");
        game.Host.Advance(5);
        Assert.True(popup.Displaying);
        Assert.Equal((numeral, "Svartalfheim", told), (popup.WorldIdText.Text, popup.WorldNameText.Text, popup.ToldText.Text));
        game.Host.Press(popup.CloseButton.SceneObject);
        game.Host.Advance(1);
        Assert.False(popup.Displaying);
    }

    [Fact]
    public void A_quest_shows_its_rewards_one_by_one_and_the_praise_goes_by_itself()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero();
        var quest = hero.QuestList.First(quest => quest.Reward.ItemMap.Any());
        quest.IsReceivable = true;
        var popup = Widget.Find<CelebratesPopup>();
        popup.Show(quest);
        Assert.False(quest.IsReceivable);
        game.Host.Advance(2);
        Assert.Equal(quest.Reward.ItemMap.Count(), popup.QuestRewards.Cells.Count(cell => cell.SceneObject.ActiveSelf));
        game.Host.Advance(5);
        Assert.False(popup.IsActive());
        popup.Show(quest);
        game.Host.Advance(0.5);
        game.Host.Press(popup.SceneObject.Find("Frame/Night")!);
        game.Host.Advance(0.5);
        Assert.False(popup.IsActive());
    }

    [Fact]
    public void Each_praise_stays_as_long_as_the_first()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var popup = Widget.Find<CelebratesPopup>();
        popup.Show("UI_WORLD_BOSS");
        game.Host.Advance(2);
        popup.Show("UI_MAIN_MENU_RANKING");
        game.Host.Advance(2);
        Assert.True(popup.IsActive());
        game.Host.Advance(2);
        Assert.False(popup.IsActive());
    }

    /// <summary>Prizes from two places may arrive with the same block.</summary>
    [Fact]
    public void The_first_press_on_new_rewards_does_not_count_twice()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var screen = Widget.Find<MailRewardScreen>();
        var prizes = Enumerable.Range(1, 2)
            .Select(count => new MailReward(Currencies.Crystal * count, count))
            .ToArray();
        screen.Show([prizes[0]], "UI_ALL_RECEIVED");
        game.Host.Advance(3);
        screen.Show([prizes[1]], "UI_ALL_RECEIVED");
        game.Host.Advance(0.5);
        game.Host.Key(Velmora.Engine.Key.Return);
        game.Host.Advance(0.5);
        Assert.True(screen.IsActive());
    }

    /// <summary>Savings and bounties pay in shares, of which many are less than one coin.</summary>
    [Fact]
    public void Received_money_is_told_with_its_fractions()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var gold = Currency.Legacy("QMZ", 2, null);
        var screen = Widget.Find<MailRewardScreen>();
        screen.Show([new(FungibleAssetValue.Parse(gold, "0.45"), 0), new(FungibleAssetValue.Parse(gold, "0.8"), 0)], "UI_ALL_RECEIVED");
        Assert.Equal("1.25", screen.SceneObject.GetAllInChildren<MailRewardItemView>().First().BaseItemView.Count.Text);
    }

    [Fact]
    public void A_press_ends_the_praise()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var popup = Widget.Find<CelebratesPopup>();
        popup.Show("UI_WORLD_BOSS");
        game.Host.Advance(1);
        Assert.Equal(("World boss", "Press to go on (2)"), (popup.MenuText.Text, popup.ContinueText.Text));
        game.Host.Press(popup.SceneObject.Find("Frame/Night")!);
        game.Host.Advance(0.5);
        Assert.False(popup.IsActive());
    }

    [Fact]
    public void A_hero_who_rises_sees_what_it_gives_him()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var log = ShippedFights.Stage(4, logEvent: true).Log;
        Stage.Instance.StartRoutine(BattleRenderer.Instance.LoadStageResources(new(log)));
        game.Host.Until(() => Stage.Instance.SelectedPlayer is not null, realTime: true);
        var popup = Widget.Find<LevelUpCelebratePopup>();
        popup.Show(5, 7);
        game.Host.Advance(1.5);
        Assert.Equal("Lv. 7", popup.LevelText.Text);
        var row = TableSheets.Instance.CharacterSheet[Stage.Instance.SelectedPlayer!.Model.CharacterId];
        Assert.Equal(
            (row.ToStats(5).GetStatAsLong(StatType.HP).Parted(), row.ToStats(7).GetStatAsLong(StatType.HP).Parted()), (popup.ComparisonStatViews[0].Value.Text, popup.ComparisonStatViews[0].Gain.PlainText));
        Assert.Equal(
            Stage.Instance.SelectedPlayer.Model.GetCP(TableSheets.Instance.CostumeStatSheet).Parted(), popup.CpText.Text);
        Assert.StartsWith("+", popup.IncreaseCpText.Text);
        game.Host.Advance(3);
        Assert.False(popup.IsActive());
    }
}
