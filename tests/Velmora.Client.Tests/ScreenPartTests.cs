namespace Velmora.Client.Tests;

using Libzarn.Types.Assets;
using R3;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Renderers;
using Velmora.UI;
using Velmora.UI.Model;
using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;

/// <summary>The small behaviours that many screens share.</summary>
public sealed class ScreenPartTests
{
    [Fact]
    public void Parts_of_a_screen_follow_streams_until_these_are_given_up()
    {
        using var game = new TestGame();
        Label label = new();
        SceneObject spot = new("Spot", label);
        ReactiveValue<int> number = new(7);
        ReactiveValue<string> key = new("UI_OK");
        ReactiveValue<bool> isThere = new(false);
        ReactiveValue<int> copy = new();
        List<int> started = [];
        List<IDisposable> links =
            [number.SubscribeTo(label), isThere.SubscribeTo(spot), isThere.SubscribeTo((Component)label), number.SubscribeTo(copy)];
        links.Add(number.Subscribe(value =>
        {
            started.Add(value);
            return Task.CompletedTask;
        }));
        Assert.Equal(("7", false, false, 7), (label.Text, spot.ActiveSelf, label.Enabled, copy.Value));
        links.DisposeAllAndClear();
        number.Value = 8;
        Assert.Equal(("7", 7, 0), (label.Text, copy.Value, links.Count));
        Assert.Equal([7], started);

        using var words = key.SubscribeL10nKeyTo(label);
        Assert.Equal("OK", label.Text);
        key.Value = string.Empty;
        Assert.Equal(string.Empty, label.Text);
        using var price = Observable.Return(FungibleAssetValue.Parse(Currency.Legacy("QMZ", 2, null), "1.50")).SubscribeToPrice(label);
        Assert.Equal("1.5", label.Text);
    }

    /// <summary>A window whose layout holds one lies before a still of the fight.</summary>
    [Fact]
    public void A_still_is_taken_as_its_window_opens()
    {
        using var game = new TestGame();
        var window = Widget.Find<ConfirmPopup>();
        CapturedImage still = new() { RawImage = new Image { Enabled = false } };
        SceneObject.Ui("Still", still.RawImage, still).Transform.Parent = window.SceneObject.Transform;
        window.Show();
        Assert.True(still.IsShowing);
        window.Close(ignoreCloseAnimation: true);
        game.Host.Advance(1);
        Assert.False(still.IsShowing);
    }

    [Fact]
    public void A_press_shows_the_rest_and_only_the_next_one_leads_on()
    {
        using var game = new TestGame();
        var host = game.Host;
        var spot = Scene.Place(new("Screen", new Spot())).Get<Spot>()!;
        List<int> shown = [];
        var led = false;
        Co Steps()
        {
            yield return Wait.Run(Reveal.OneByOne([1, 2, 3, 4], shown.Add, 1));
            yield return Wait.Run(Reveal.Press());
            led = true;
        }

        spot.StartRoutine(Steps());
        host.Advance(0.5);
        Assert.Equal([1], shown);
        host.Key(Key.Return);
        host.Step(3);
        Assert.Equal([1, 2, 3, 4], shown);
        Assert.False(led);
        host.Key(Key.Return);
        host.Step(2);
        Assert.True(led);
    }

    [Fact]
    public void Whatever_ends_a_start_early_gives_the_screen_back()
    {
        using var game = new TestGame();
        var host = game.Host;
        Subject<ActionEvaluation<DailyReward>> answer = new();
        ReactiveValue<bool> isOnBattle = new(false);
        PushButton? button = null;
        SceneObject? cover = null;
        var popup = Scene.Place(Kit.Popup("P", 400, 300, box =>
        {
            button = box.Button(At.Bottom(20));
            cover = box.Add(At.Fill(), new Image { Colour = Colour.Clear }).SceneObject;
            cover.SetActive(false);
            return new Spot();
        }), MainCanvas.Instance.GetLayerRootTransform(WidgetType.Popup)).Get<Spot>()!;
        host.Advance(1);
        BattleStart start = new(cover!, button!.SceneObject, isOnBattle);
        Co Flight()
        {
            yield return Wait.Seconds(1);
        }

        void Ends(string how, Func<Observable<ActionEvaluation<DailyReward>>?> send, System.Action then, System.Action? later = null)
        {
            popup.SceneObject.SetActive(true);
            popup.StartRoutine(start.Run(Flight(), send));
            Assert.True(isOnBattle.Value, how);
            host.Advance(0.5);
            then();
            later?.Invoke();
            host.Advance(2);
            Assert.True(!isOnBattle.Value && !cover!.ActiveSelf && button!.SceneObject.ActiveSelf, how);
        }

        Ends("refused", () => null, () => { });
        Ends("closed", () => answer, () => popup.SceneObject.SetActive(false));
        Ends("late", () => answer.TimeOut(TimeSpan.FromSeconds(0.5)), () => { });
        Ends(
            "failed on the chain", () => answer, () => host.Advance(1),
            () => answer.OnNext(new(new DailyReward(), default, 7, null, default, new InvalidOperationException(), default, 1, null)));
        host.ExpectError("nothing to send");
        Ends("not sent", () => throw new InvalidOperationException("nothing to send"), () => { });
    }

    [Fact]
    public void Rewards_of_one_kind_are_counted_together()
    {
        var item = TestGame.Hero().Inventory.Items[0].ItemBase;
        var crystal = Currencies.Crystal * 5;
        BattleResultPopup.Model result = new();
        foreach (var reward in new CountableItem[]
        {
            new(item, 2), new(crystal, 5), new(item, 3), new(crystal, 5), new(default(FungibleAssetValue), 1),
        })
        {
            result.AddReward(reward);
        }

        Assert.Equal([5, 10], result.Rewards.Select(reward => reward.Count.Value));
    }

    private sealed class Spot : Component;
}
