namespace Velmora.Client.Tests;

using System.Numerics;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Model.Stake;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

public class SavingsTests
{
    [Fact]
    public void Savings_move_to_new_terms_only_when_the_player_has_seen_them_and_agrees()
    {
        using var game = new TestGame();
        game.ChooseHero();
        game.Host.ExpectError(string.Empty); // nobody answers for the node's own earnings
        game.Game.CommandLineOptions = new() { SheetViewUrl = "https://tables.example/" };
        Contract old = new("StakeRegularFixedRewardSheet_V1", "StakeRegularRewardSheet_V1", 50400, 201600);
        States.Instance.SetStakeState(new StakeState(old, 0), GameWorld.Gold * 60, 1, null, null);
        Widget.Find<StakingPopup>().Show();
        game.Host.Advance(1);
        var question = Widget.Find<IconAndButtonSystem>().uiBySystemType[(int)IconAndButtonSystem.SystemType.Information];
        game.Host.Press(question.confirmButton.SceneObject);
        game.Host.Advance(1);
        Assert.Empty(game.Agent.Calls("EnqueueAction"));

        game.Host.Press(FirstLink(question.contentText));
        Assert.Equal(["https://tables.example/StakeRegularRewardSheet_V1"], game.Host.Recorded.System.Opened);
        game.Host.Press(question.confirmButton.SceneObject);
        game.Host.Settle();
        Assert.Equal(60, ((Stake)Assert.Single(game.Agent.Calls("EnqueueAction"))[0]!).Amount);
    }

    private static Vector2 FirstLink(Label text)
    {
        var area = text.Rect.Rect;
        var point = Enumerable.Range(0, 40 * 40)
            .Select(i => Vector2.Transform(new(area.X + (area.Width * (i % 40) / 40), area.Y + (area.Height * (1 - (i / 40 / 40f)))), text.Rect.WorldMatrix))
            .First(point => text.LinkAt(point) is not null);
        return (text.SceneObject.GetInParents<Canvas>()?.Camera ?? Camera2D.Main!).WorldToScreen(new(point, 0));
    }
}
