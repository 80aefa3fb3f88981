namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game.Effects;
using Velmora.UI;

/// <summary>Pieces of the kit that move by themselves, and what lies behind windows.</summary>
internal static class KitMovingPage
{
    public static IEnumerable<Page> All =>
    [
        new("kit-moving", () => Stage.Draw(Build, Move, seconds: 3)),
        new("kit-still", () => Stage.Draw(Open, Show, ground: null, seconds: 1)),
    ];

    private static void Build(Box page)
    {
        page.Heading(Px.At(60, 40, 500, 28)).Label.Text = "Names of any length";
        var board = page.Board(Px.At(60, 90, 300, 150));
        board.Roller(At.Across(18, 30, 16, 16), Look.Heading, "The Blade of the Last Evening in the Hollow Wood");
        board.Roller(At.Across(58, 30, 16, 16), Look.Heading, "A short name");
        board.Label(At.Across(102, 24, 16, 16), Look.Quiet, "Only what is too long rolls.");

        var kinds = page.Column(Px.At(400, 90, 190, 0), 0, Align.TopLeft);
        RadioGroup one = new();
        kinds.With(one);
        foreach (var (name, kind) in ((string, string[])[])[("Worn", ["Blades", "Coats", "Rings"]), ("Eaten", ["Soups"])])
        {
            var list = kinds.Add(name, At.Size(190, 38));
            list.Surface(At.Across(0, 38), "ui/strip").Label(At.Fill(16, 0, 8, 1), Look.Heading, name);
            list.With(new ToggleDropdown { Group = one, Items = [.. kind.Select(text => Item(list, text))] });
        }

        kinds.With(new ToggleDropdownGroup());

        page.Heading(Px.At(640, 40, 500, 28)).Label.Text = "Luck and hurry";
        var digits = page.Board(Px.At(640, 90, 240, 90)).Label(At.Fill(), Look.Hit.At(44).To(Align.MiddleCenter));
        digits.SceneObject.Add(new RandomNumberRoulette { Label = digits, Digit = 4, PlayOnActivated = true });
        var timer = page.Board(Px.At(920, 90, 140, 90)).Label(At.Fill(), Look.Hit.At(44).To(Align.MiddleCenter));
        timer.SceneObject.Add(new TimerView { TimeText = timer });

        page.Heading(Px.At(60, 300, 500, 28)).Label.Text = "Look here";
        var place = page.Add("Place", Px.At(150, 360, 80, 120));
        place.Image(At.Bottom(0, 72, 72), "icon/mail").SceneObject
            .Add(new OrganicMiniJumpTweener { EndValue = default, JumpPower = 34, Duration = 0.7f });
        var link = page.Button(Px.At(300, 380, 240, 58), text: "To the workshop's page");
        link.SceneObject.Add(new OpenUrlButton { Url = "https://example.org" });
        var lamp = page.Image(Px.At(700, 360, 60, 60), "icon/lantern");
        lamp.SceneObject.Add(new ConstraintsToMousePosition { Speed = 4 });

        var sky = page.Board(Px.At(640, 200, 480, 78)).Add("Sky", At.Fill(12), new ClipRect());
        foreach (var x in (float[])[-150, 0, 150])
        {
            sky.Image(At.Center(54, 54, x), "icon/lantern").SceneObject
                .Add(new FlowingRectTransform { Speed = 40, BeginningPoint = -240, EndPoint = 240 });
        }

        var stars = sky.Image(At.Right(0, 48, 48), null);
        stars.SceneObject.Add(new ImageAnimation
        {
            Frames = [.. ((string[])["icon/star", "icon/heart", "icon/sap"]).Select(name => Assets.Load<Sprite>(name)!)],
            Apply = picture => stars.Sprite = picture, Fps = 2, Loops = true,
        });

        page.Heading(Px.At(60, 540, 500, 28)).Label.Text = "One of two";
        var lantern = page.Image(Px.At(90, 590, 60, 60), null);
        lantern.SceneObject.Add(new SpriteSwitchableImage
        {
            SwitchedOnSprite = Assets.Load<Sprite>("icon/star"), SwitchedOffSprite = Assets.Load<Sprite>("icon/star/empty"),
        }).SetSwitchOn();
        var words = page.Label(Px.At(180, 600, 160, 40), Look.Heading, "Awake");
        words.SceneObject.Add(new ColorSwitchableGraphic { SwitchedOnColor = 0xffd36e, SwitchedOffColor = 0x8d7fb5 }).SetSwitchOff();
        var choice = page.Add("Choice", Px.At(370, 590, 60, 60)).With(new SwitchableImage
        {
            SwitchedOnImage = page.Image(Px.At(370, 590, 60, 60), "icon/check"),
            SwitchedOffImage = page.Image(Px.At(370, 590, 60, 60), "icon/cross"),
        });
        choice.SetSwitchOff();
        page.Button(Px.At(460, 590, 130, 58), text: "Later").SceneObject.Add(new InteractableSwitchableSelectable()).SetSwitchOff();
        page.Heading(Px.At(640, 540, 500, 28)).Label.Text = "All or nothing";
        page.Slider(Px.At(700, 600, 380, 32)).SceneObject.Add(new ClampableSlider { ThresholdRatio = 0.1f });
        page.Slider(Px.At(700, 650, 380, 32)).SceneObject.Add(new SliderAnimator());

        page.Heading(Px.At(640, 300, 500, 28)).Label.Text = "While it lasts";
        var sign = page.Promotion(Px.At(900, 360, 230, 110), string.Empty);
        sign.BannerImage!.Sprite = Assets.Load<Sprite>("place/market");
        sign.TimeText!.Text = "6/1 - 6/8";
        sign.SceneObject.Add(new AlphaAnimateModule { CanvasGroup = sign.SceneObject.Add(new CanvasGroup()) });
    }

    private static ToggleControl Item(Box list, string text)
    {
        var item = list.Add(text, At.Across(0, 28, 14));
        item.Label(At.Fill(12, 0, 0, 0), Look.Value.At(16), text);
        return item.With(new ToggleControl());
    }

    private static void Move(TestHost host)
    {
        Scene.Find<PromotionContainer>()!.Content.SetActive(true);
        Scene.Find<TimerView>()!.Show(1, 5);
        Scene.Find<SliderAnimator>()!.SetValue(0.7f, useAnimation: true);
        host.Press(new System.Numerics.Vector2(760, 280));
    }

    private static void Open(Box page)
    {
        page.Still();
        var board = page.Panel(At.Center(470, 240));
        board.Banner("UI_MENU_STAKING", width: 250);
        board.Parchment(At.Fill(26, 42, 26, 26)).Label(
            At.Fill(20), Look.Paper, "Behind a window the world stands still, and nobody reads its small print.");
    }

    private static void Show(TestHost host)
    {
        Scene.Place(new(
            "Ground", new SpriteRenderer { Sprite = Assets.Load<Sprite>("place/market"), SortingLayer = "InGameBackground" }));
        Scene.Find<CapturedImage>()!.Show();
    }
}
