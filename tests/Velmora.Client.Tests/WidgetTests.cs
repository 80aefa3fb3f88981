namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.Game;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Item;
using Velmora.Tests;
using Velmora.UI;

public sealed class Question : PopupWidget
{
    [Template("UI/Prefabs/UI_Question")]
    internal static SceneObject Create() => Kit.Popup("UI_Question", 420, 260, _ => new Question());
}

public sealed class Drawer : XTweenPopupWidget
{
    [Template("UI/Prefabs/UI_Drawer")]
    internal static SceneObject Create() => Kit.Popup(
        "UI_Drawer", 420, 260, box => new Drawer { Sheet = box.Add("Sheet", At.Center(100, 100, 20)).Rect });
}

public sealed class Tag : TooltipWidget<UI.Model.Tooltip>
{
    protected override PivotPresetType TargetPivotPresetType => PivotPresetType.TopRight;

    [Template("UI/Prefabs/UI_Tag")]
    internal static SceneObject Create() => Kit.Screen(
        "UI_Tag", null, page => new Tag { Panel = page.Add("Panel", At.TopLeft(0, 0, 100, 50)).Rect });
}

public class WidgetTests
{
    [Fact]
    public void A_drawer_slides_in_and_is_closed_when_it_has_slid_out()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var drawer = Widget.Find<Drawer>();
        drawer.Show();
        game.Host.Advance(0.1);
        Assert.InRange(drawer.Sheet.AnchoredPosition.X, 21, 619);
        game.Host.Advance(1);
        Assert.Equal(20, drawer.Sheet.AnchoredPosition.X);
        drawer.Close(ignoreCloseAnimation: true);
        drawer.Close(ignoreCloseAnimation: true);
        Assert.True(drawer.IsActive());
        game.Host.Advance(1);
        Assert.False(drawer.IsActive());
    }

    [Fact]
    public void A_tag_follows_what_it_explains_until_it_closes()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var layer = MainCanvas.Instance.GetLayerRootTransform(WidgetType.Widget);
        RectTransform Part(float x) => new Box(layer.SceneObject).Add("Part", At.TopLeft(x, 200, 40, 40)).Rect;
        var tag = Widget.Find<Tag>();
        UI.Model.Tooltip model = new();
        model.Target.Value = Part(100);
        tag.Show(model);
        game.Host.Advance(1);
        Assert.Equal((150, -200), (tag.Panel.AnchoredPosition.X, tag.Panel.AnchoredPosition.Y));
        model.Target.Value = Part(5000);
        game.Host.Advance(1);
        Assert.Equal(((RectTransform)tag.Panel.Parent!).Size.X - 110, tag.Panel.AnchoredPosition.X, 0.01f);
        tag.Show(null);
        var last = tag.Panel.AnchoredPosition;
        model.Target.Value = Part(100);
        game.Host.Advance(1);
        Assert.Equal(last, tag.Panel.AnchoredPosition);
    }

    /// <summary>The second window of a class is handed out again once nobody shows it.</summary>
    [Fact]
    public void There_can_be_more_than_one_window_of_a_class()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var question = Widget.Find<Question>();
        var other = Widget.FindOrCreate<Question>();
        other.Show();
        var third = Widget.FindOrCreate<Question>();
        other.Close(ignoreCloseAnimation: true);
        Assert.Equal(3, new[] { question, other, third }.Distinct().Count());
        Assert.NotSame(question, Widget.FindOrCreate<Question>());
        Assert.Equal(3, question.Transform.Parent!.Children.Count(child => child.SceneObject.Get<Question>() is not null));
        Assert.Same(question, Widget.Find<Question>());
    }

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

    /// <summary>To draw a window for the first time takes long, and the second of two quick presses is answered only then.</summary>
    [Fact]
    public void A_double_press_does_not_reach_the_window_that_its_first_half_has_opened()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var question = Widget.Find<Question>();
        game.Host.Press(new System.Numerics.Vector2(20, 20));
        question.Show(ignoreShowAnimation: true);
        game.Host.Engine.Frame(TimeSpan.FromSeconds(0.5));
        game.Host.Press(new System.Numerics.Vector2(20, 20));
        Assert.True(question.IsActive());
    }

    [Fact]
    public void The_door_on_the_title_asks_before_the_game_ends()
    {
        using var game = new TestGame();
        var title = Widget.Find<IntroScreen>();
        title.ShowTabToStart();
        game.Host.Advance(1);
        game.Host.Press(title.QuitButton.SceneObject);
        Assert.True(Widget.Find<QuitSystem>().IsActive());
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

    /// <summary>What lies below the guide's veil hears no key, what lies above it every key. Escape asks whether to leave, as always.</summary>
    [Fact]
    public void The_veil_of_the_guide_keeps_keys_from_what_it_covers()
    {
        using var game = new TestGame();
        var answers = 0;
        var below = Widget.Find<ConfirmPopup>();
        below.CloseCallback = _ => answers++;
        below.Show("UI_OK", "UI_OK");
        MainCanvas.Instance.IsTutorialMaskUp = true;
        game.Host.Advance(1);
        game.Host.Key(Key.Return);
        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.Equal((true, 0, true), (below.IsActive(), answers, Widget.Find<QuitSystem>().IsActive()));

        game.Host.Key(Key.Escape);
        game.Host.Advance(1);
        Assert.Equal((true, false), (below.IsActive(), Widget.Find<QuitSystem>().IsActive()));
    }

    [Fact]
    public void Escape_leaves_a_celebration()
    {
        using var game = new TestGame();
        var won = Widget.Find<PetSummonResultScreen>();
        won.Show();
        game.Host.Advance(2);
        game.Host.Key(Key.Escape);
        game.Host.Advance(2);
        Assert.Equal((false, false), (won.IsActive(), Widget.Find<QuitSystem>().IsActive()));
    }

    [Fact]
    public void Return_means_the_button_that_is_lit()
    {
        using var game = new TestGame();
        Game.Quit();
        game.Host.Advance(1);
        game.Host.Key(Key.Return);
        game.Host.Advance(1);
        Assert.False(Widget.Find<QuitSystem>().IsActive());

        foreach (var hasHero in (bool[])[false, true])
        {
            if (hasHero)
            {
                game.ChooseHero();
            }

            Widget.Find<Login>().Show();
            game.Host.Until(() => Widget.Find<Login>().Ready, realTime: true);
            game.Host.Advance(1);
            game.Host.Key(Key.Return);
            game.Host.Advance(1.5);
            Assert.True(Widget.Find<LoginDetail>().IsActive());
            Widget.Find<LoginDetail>().Close(ignoreCloseAnimation: true);
        }
    }

    /// <summary>Whoever presses a key there means the window that he sees, and not the one below.</summary>
    [Fact]
    public void Only_these_windows_let_keys_through()
    {
        (string Reason, string[] Windows)[] reasons =
        [
            ("They are the ground on which other windows open.", ["ArenaBattle", "Battle", "LobbyMenu", "WorldBossBattle"]),
            ("They belong to the window below.", [
                "AdventureBossStageBuff", "EventBanner", "HeaderMenuStatic", "InfiniteTowerStageCondition", "Status",
            ]),
            ("They say something and go by themselves.", [
                "BlockChainMessageSystem", "MessageCatTooltip", "NotificationSystem", "OneLineSystem", "VanilaTooltip",
                "VersionSystem",
            ]),
            ("They are parts of a fight or of a scene.", [
                "AreaAttackCutscene", "Blind", "CriticalText", "CutSceneTest", "DamageText", "HpBar", "HudContainer", "ItemMoveAnimation",
                "MissText", "ProgressBar", "SpeechBubble", "StageLoadingEffect", "StageTitle",
            ]),
            ("Its veil keeps the keys away by itself.", ["Tutorial"]),
        ];
        using var game = new TestGame();
        game.Agent.Answer("get_PrivateKey", _ => GameWorld.Key(1));
        game.ChooseHero();
        LiveAssetManager.Instance.InitializeData();
        game.Host.Until(() => LiveAssetManager.Instance.EventRewardPopupData is not null, realTime: true);
        List<string> through = [];
        foreach (var window in Everything.EachWindow())
        {
            window.Show(ignoreShowAnimation: true);
            if (window.IsActive() && BackStack.Top != window)
            {
                through.Add(window.GetType().Name);
            }

            window.Close(ignoreCloseAnimation: true);
        }

        Assert.Equal(string.Join(' ', reasons.SelectMany(entry => entry.Windows).Order()), string.Join(' ', through.Order()));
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
        foreach (var window in Everything.EachWindow())
        {
            var type = window.GetType();
            window.Show(ignoreShowAnimation: true);
            var shown = window is QelMain ? Widget.Find<QelCollection>() : window; // that one leads straight on
            // Those need a season.
            Assert.True(shown.IsActive() || type.Name.StartsWith("AdventureBoss", StringComparison.Ordinal), type.Name);
            window.Close(ignoreCloseAnimation: true);
            Assert.False(window.Exists && window.IsActive(), type.Name);
        }
    }

    /// <summary>Wherever the player has come from: here, from a fight that he prepares.</summary>
    [Theory]
    [InlineData(typeof(Craft), typeof(CombinationMain))]
    [InlineData(typeof(Enhancement), typeof(CombinationMain))]
    [InlineData(typeof(Summon), typeof(CombinationMain))]
    [InlineData(typeof(Grind), typeof(CombinationMain))]
    [InlineData(typeof(Rune), typeof(CombinationMain))]
    [InlineData(typeof(Collection), typeof(LobbyMenu))]
    [InlineData(typeof(QelCollection), typeof(LobbyMenu))]
    [InlineData(typeof(ShopBuy), typeof(LobbyMenu))]
    [InlineData(typeof(ShopSell), typeof(LobbyMenu))]
    public void Each_page_leads_back_to_the_place_to_which_it_belongs(Type type, Type place)
    {
        using var game = ContestTests.Play(level: 60);
        game.Host.ExpectError(string.Empty); // there is no market
        ShortcutHelper.ShortcutActionForStage(1, 40);
        game.Host.Advance(1);
        var page = Everything.Window(type);
        Way.Leave(page);
        game.Host.Advance(1);
        Assert.Equal((false, true), (Widget.Find<BattlePreparation>().IsActive(), page.IsActive()));
        game.Host.Key(Key.Escape);
        game.Host.Advance(3);
        Type[] places = [typeof(CombinationMain), typeof(LobbyMenu), typeof(BattlePreparation), type];
        Assert.Equal([place], Widget.FindWidgets().Where(widget => widget.IsActive()).Select(widget => widget.GetType()).Intersect(places));
    }

    [Fact]
    public void A_popup_opens_as_if_it_had_never_been_read()
    {
        using var game = new TestGame();
        game.ChooseHero();
        var popup = Widget.Find<CustomCraftInfoPopup>();
        popup.Show(ItemSubType.Weapon);
        var list = popup.StatScroll.SceneObject.GetInParents<ScrollView>()!;
        list.Position = new(0, 50);
        popup.SkillPositionTooltip.PointAt(popup.CloseButton.Rect, "A skill", "What it does.");
        popup.Close(ignoreCloseAnimation: true);
        popup.Show(ItemSubType.Armor);
        Assert.Equal((0, false), (list.Position.Y, popup.SkillPositionTooltip.SceneObject.ActiveSelf));
    }

    /// <summary>The second of two presses was meant for the question, too.</summary>
    [Fact]
    public void A_double_press_reaches_nothing_behind_a_question()
    {
        Templates.Register(typeof(WidgetTests).Assembly);
        using var game = new TestGame();
        var host = game.Host;
        var map = Widget.Find<Undrawn>();
        map.Show();
        var presses = 0;
        new Box(map.SceneObject).Add("Land", At.Center(80, 80), new Image()).With(new Button()).SetAction(() => presses++);
        var question = Widget.Find<Question>();
        question.Show();
        host.Advance(1);
        host.Press(Screen.Size / 2);
        question.Close(ignoreCloseAnimation: true);
        host.Press(Screen.Size / 2);
        Assert.Equal(0, presses);
        host.Advance(1);
        host.Press(Screen.Size / 2);
        Assert.Equal(1, presses);
    }

    private sealed class Undrawn : Widget;
}
