/*
 * Follows one patrol through its reward window: nothing to take at first, full after the interval,
 * then taken and empty again. The chain's block index drives it, and each new index has to be
 * announced through Blocks.
 */
namespace Velmora.Client.Tests;

using Velmora.State;
using Velmora.UI;

public class PatrolTests
{
    [Fact]
    public void A_patrol_empties_its_bags_and_sets_out_again()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var patrol = Widget.Find<PatrolRewardPopup>();
        patrol.Show();
        game.Host.Advance(1);
        Assert.False(patrol.ReceiveButton.Interactable);

        game.Chain.BlockIndex = PatrolReward.Policy.Value!.Interval + 10;
        game.Blocks.OnNext(game.Chain.BlockIndex);
        game.Host.Settle();
        Assert.Equal(1, patrol.PatrolRewardModule.Way);
        Assert.Equal(
            PatrolReward.Policy.Value.Rewards.Count(reward => reward.Count > 0),
            patrol.PatrolRewardModule.RewardViews.Cells.Count(cell => cell.SceneObject.ActiveSelf));
        game.Host.Press(patrol.ReceiveButton.SceneObject);
        game.Host.Advance(1);
        Assert.False(patrol.IsActive());
        patrol.Show();
        // The claim is sent but not yet run on the chain, and until it is, the window does not
        // open again.
        Assert.False(patrol.IsActive());

        Assert.Null(game.Run());
        patrol.Show();
        game.Host.Advance(1);
        Assert.Equal((0, false), (patrol.PatrolRewardModule.Way, patrol.ReceiveButton.Interactable));
    }
}
