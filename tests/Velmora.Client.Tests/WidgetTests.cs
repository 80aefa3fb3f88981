namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Tests;
using Velmora.UI;

public sealed class Question : PopupWidget
{
    [Template("UI/Prefabs/UI_Question")]
    internal static SceneObject Create() => Kit.Popup("UI_Question", 420, 260, _ => new Question());
}

public class WidgetTests
{
    [Fact]
    public void The_top_window_answers_the_key_of_its_kind()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var host = game.Host;
        var map = Widget.Find<Undrawn>();
        var question = Widget.Find<Question>();
        map.Show();
        question.Show();
        host.Advance(1);
        Assert.Equal(
            (Widget.AnimationStateType.Shown, Widget.AnimationStateType.Shown), (map.AnimationState.Value, question.AnimationState.Value));

        host.Key(Key.Backspace);
        host.Advance(1);
        Assert.True(map.IsActive() && question.IsActive());

        host.Key(Key.Escape);
        host.Advance(1);
        Assert.Equal((true, false), (map.IsActive(), question.IsActive()));

        question.Show();
        question.Close();
        question.Show();
        host.Advance(1);
        question.Close();
        host.Advance(1);
        Assert.False(question.IsActive());
        host.Key(Key.Backspace);
        host.Advance(1);
        Assert.False(map.IsActive());
        Assert.Same(question, Widget.Find<Question>());
    }

    /// <summary>The second of two quick presses meets what lies around the window that the first one has opened.</summary>
    [Fact]
    public void A_press_beside_a_window_closes_it_when_it_stands()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var question = Widget.Find<Question>();
        question.Show();
        game.Host.Advance(0.1);
        game.Host.Press(new System.Numerics.Vector2(20, 20));
        game.Host.Advance(1);
        Assert.True(question.IsActive());
        game.Host.Press(new System.Numerics.Vector2(20, 20));
        game.Host.Advance(1);
        Assert.False(question.IsActive());
    }

    [Fact]
    public void The_question_whether_to_leave_hears_the_key_also_when_something_opens_under_it()
    {
        using var game = new TestGame();
        Game.Quit();
        Widget.Find<RuneEnhancementResultScreen>().Show(ignoreShowAnimation: true);
        game.Host.Advance(1);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.Equal((false, true), (Widget.Find<QuitSystem>().IsActive(), Widget.Find<RuneEnhancementResultScreen>().IsActive()));
    }

    /// <summary>The connection is cut: neither a key nor the end of a fight leads past the veil.</summary>
    [Fact]
    public void The_veil_stays_until_whoever_has_shown_it_closes_it()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var veil = Widget.Find<DimmedLoadingScreen>();
        var question = Widget.Find<ConfirmPopup>();
        question.Show("UI_OK", "UI_OK");
        game.Host.Advance(1);
        veil.Show(DimmedLoadingScreen.ContentType.ConnectingToTheNetworks);
        game.Host.Advance(1);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.True(question.IsActive());
        Lobby.Enter();
        game.Host.Advance(3);
        Game.BackToNest();
        game.Host.Advance(1);
        Assert.True(veil.IsActive());
        veil.Close();
        game.Host.Advance(1);
        Assert.False(veil.IsActive());
    }

    [Fact]
    public void A_window_that_nobody_has_drawn_says_so()
    {
        using var game = new TestGame();
        Widget.Find<Undrawn>().Show();
        game.Host.Advance(1);
        Assert.Contains("Undrawn is still to come.", game.Host.Texts());
    }

    /// <summary>Whether its template is drawn or not, and whether it holds the window that it is called after.</summary>
    [Fact]
    public void Every_window_can_be_opened_and_closed()
    {
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => GameWorld.Key(1));
        game.ChooseHero();
        LiveAssetManager.Instance.InitializeData(); // without an event its window stays closed
        game.Host.Until(() => LiveAssetManager.Instance.EventRewardPopupData is not null, realTime: true);
        var find = typeof(Widget).GetMethod(nameof(Widget.Find))!;
        foreach (var type in typeof(Widget).Assembly
            .GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsSubclassOf(typeof(DeveloperWindow)) && !type.IsAbstract))
        {
            var window = (Widget)find.MakeGenericMethod(type).Invoke(null, null)!;
            window.Show(ignoreShowAnimation: true);
            var shown = window is QelMain ? Widget.Find<QelCollection>() : window; // that one leads straight on
            // Those need a season.
            Assert.True(shown.IsActive() || type.Name.StartsWith("AdventureBoss", StringComparison.Ordinal), type.Name);
            window.Close(ignoreCloseAnimation: true);
            Assert.False(window.Exists && window.IsActive(), type.Name);
        }
    }

    private sealed class Undrawn : Widget;
}
