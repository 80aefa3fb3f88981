namespace Velmora.Journeys;

using Velmora.Engine;
using Velmora.State;
using Velmora.UI;

public class SavingsTests
{
    [Fact]
    public Task A_player_lays_money_by_and_adds_to_it() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 1);
        var savings = Widget.Find<StakingPopup>();
        savings.Show();
        player.Press<StakingPopup>(popup => popup.understoodButton);
        Save(savings.stakingStartButton, "60");
        player.Until(() => States.Instance.StakedBalance.MajorUnit == 60 && savings.stakedQmzValueText.Text == "60");
        Assert.Equal(States.Instance.StakingLevel, 1 + savings.levels.ToList().FindIndex(level => level.IsOwn));
        Assert.Contains(savings.interestBenefitsViews, cell => cell.SceneObject.ActiveSelf);
        Assert.False(savings.archiveButton.Interactable);

        Save(savings.qmzEditButton, "600");
        player.Until(() => savings.stakedQmzValueText.Text == "600" && !savings.qmzLoadingIndicator.ActiveSelf);
        player.Press<StakingPopup>(popup => popup.closeButton);

        void Save(Button begin, string amount)
        {
            player.Press<StakingPopup>(_ => begin);
            savings.stakingQmzInputField.Text = string.Empty;
            player.Type<StakingPopup>(popup => popup.stakingQmzInputField, amount);
            player.Press<StakingPopup>(popup => popup.editSaveButton);
            player.Press<IconAndButtonSystem>(question => question.uiBySystemType[(int)IconAndButtonSystem.SystemType.Information].confirmButton);
        }
    });
}
