namespace Velmora.Client.Tests;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Effects;
using Velmora.UI;

/// <summary>The pieces that all screens are put together from.</summary>
public sealed class KitTests : IDisposable
{
    private readonly TestHost _host = TestHost.Start();
    private readonly SceneObject _canvas;

    public KitTests()
    {
        ArtCatalogue.Tell();
        Scene.Place(new("Camera", new Camera2D()));
        _canvas = Scene.Place(SceneObject.Ui("Canvas", new Canvas()));
    }

    [Fact]
    public void A_popup_arrives_in_motion_and_tells_when_it_is_there()
    {
        var question = Open(box => new Question { YesButton = box.Button(At.Bottom(20), text: "Yes") });
        var frame = question.SceneObject.Find("Frame")!.Transform;
        _host.Advance(0.1);
        Assert.InRange(frame.LocalScale.X, 0.8f, 1.03f);
        Assert.NotEqual(1, frame.LocalScale.X);
        _host.Advance(0.5);
        Assert.Equal((1, "shown"), (frame.LocalScale.X, question.Heard));
        question.SceneObject.Get<Animator>()!.Play("Close");
        _host.Advance(0.5);
        Assert.Equal("closed", question.Heard);
    }

    [Fact]
    public void Parts_are_called_like_the_members_that_hold_them_and_can_be_pressed()
    {
        var pressed = 0;
        var question = Open(box => new Question { YesButton = box.Button(At.Bottom(20), text: "Yes") });
        question.YesButton.SetAction(() => pressed++);
        _host.Advance(0.5);
        _host.Press("Question/Frame/YesButton");
        question.YesButton.Interactable = false;
        _host.Press("Question/Frame/YesButton");
        Assert.Equal(1, pressed);
    }

    [Fact]
    public void Each_star_that_was_won_rings_as_it_is_lit()
    {
        var stars = new Box(_canvas).Stars(At.Center());
        stars.Value = 2;
        stars.Present();
        Assert.Equal(0, Lit());
        _host.Advance(2);
        Assert.Equal((2, 2), (Lit(), _host.Recorded.Audio.Played.Count(sound => sound == "sfx_star")));
        stars.Present();
        stars.Value = 3;
        _host.Advance(2);
        Assert.Equal(3, Lit());

        int Lit() => stars.Signs.Count(sign => sign.Sprite == Assets.Load<Sprite>("icon/star"));
    }

    [Fact]
    public void What_has_two_looks_changes_them()
    {
        Box box = new(_canvas);
        Image Picture() => box.Image(At.Center(40, 40), null);
        Switchable[] parts =
        [
            Picture().SceneObject.Add(new ColorSwitchableGraphic { SwitchedOnColor = Colour.White, SwitchedOffColor = Colour.Clear }),
            Picture().SceneObject.Add(new SpriteSwitchableImage
            {
                SwitchedOnSprite = Assets.Load<Sprite>("icon/check"), SwitchedOffSprite = Assets.Load<Sprite>("icon/cross"),
            }),
            box.SceneObject.Add(new SwitchableImage { SwitchedOnImage = Picture(), SwitchedOffImage = Picture() }),
            box.Button(At.Center(), text: "Yes").SceneObject.Add(new InteractableSwitchableSelectable()),
        ];
        foreach (var part in parts)
        {
            part.SetSwitchOn();
            Assert.True(part.IsSwitchedOn);
            part.Switch();
            Assert.False(part.IsSwitchedOn);
        }
    }

    [Fact]
    public void A_list_hangs_below_its_toggle_and_makes_room_for_itself()
    {
        var root = new Box(_canvas).Add("List", At.TopLeft(0, 0, 200, 60));
        ToggleControl[] items = [.. Enumerable.Range(0, 3).Select(i => root.Add($"{i}", At.Across(0, 40)).With(new ToggleControl()))];
        var list = root.With(new ToggleDropdown { Items = items });
        list.IsOn = true;
        _host.Advance(1);
        Assert.Equal([-60, -100, -140], items.Select(item => item.Rect.AnchoredPosition.Y));
        Assert.Equal((180, true), (list.Rect.Size.Y, items[0].IsOn));
        list.IsOn = false;
        Assert.Equal((60, 0), (list.Rect.Size.Y, items[2].Rect.AnchoredPosition.Y));
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 5)]
    public void Small_values_fall_back_to_nothing(float value, float left)
    {
        var slider = new Box(_canvas).Slider(At.Center(200, 30));
        slider.SetRange(0, 50);
        slider.SceneObject.Add(new ClampableSlider { ThresholdRatio = 0.1f });
        slider.Value = value;
        Assert.Equal(left, slider.Value);
    }

    [Fact]
    public void A_slider_goes_where_it_was_sent_last()
    {
        var slider = new Box(_canvas).Slider(At.Center(200, 30));
        var motion = slider.SceneObject.Add(new SliderAnimator());
        motion.SetMaxValue(10);
        motion.SetValue(8, useAnimation: true);
        _host.Advance(0.25);
        Assert.InRange(slider.Value, 0.1f, 7.9f);
        motion.SetValue(9.9995f, useAnimation: false);
        _host.Advance(1);
        Assert.Equal((9.9995f, true), (slider.Value, motion.IsFull));
    }

    [Theory]
    [InlineData("Short", false)]
    [InlineData("A name that is far too long for such a narrow place", true)]
    public void Only_what_is_too_long_rolls(string text, bool rolls)
    {
        var roller = new Box(_canvas).Roller(At.Center(120, 30), Look.Heading, text);
        _host.Advance(2.5);
        Assert.Equal(rolls, roller.Content.Rect.AnchoredPosition.X < 0);
        roller.IsSelected.Value = false;
        _host.Advance(2.5);
        Assert.Equal(0, roller.Content.Rect.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(-1, -99.5f, 99.5f)]
    [InlineData(1, 99.5f, -99.5f)]
    [InlineData(-1, -99, -100)]
    public void What_flows_past_one_point_comes_again_at_the_other(float speed, float from, float after)
    {
        var part = new Box(_canvas).Add("Cloud", At.Center(10, 10));
        part.Rect.AnchoredPosition = new(from, 7);
        part.With(new FlowingRectTransform { Speed = speed, BeginningPoint = -100 * speed, EndPoint = 100 * speed });
        for (var i = 0; i < 10; i++)
        {
            _host.Advance(0.1);
        }

        Assert.Equal(after, part.Rect.AnchoredPosition.X, 0.01f);
        Assert.Equal(7, part.Rect.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(true, false, "8 9 0 1")]
    [InlineData(false, false, "8 9 9 9")]
    [InlineData(false, true, "8 9 gone gone")]
    public void Pictures_follow_one_another_from_the_first_that_is_wanted(bool loops, bool isPutAway, string expected)
    {
        var frames = Enumerable.Range(0, 10).Select(i => Sprite.FromPixels($"{i}", 1, 1, [0, 0, 0, 0])).ToArray();
        List<string> seen = [];
        Sprite? now = null;
        var moving = new Box(_canvas).Add("Moving", At.Center()).With(new ImageAnimation
        {
            Frames = frames, Apply = frame => now = frame, Fps = 1, StartIndex = 8, Loops = loops, IsPutAway = isPutAway,
        });
        for (var i = 0; i < 4; i++)
        {
            _host.Advance(i == 0 ? 0.5 : 1);
            seen.Add(moving.SceneObject.ActiveSelf ? now!.Name : "gone");
        }

        Assert.Equal(expected, string.Join(' ', seen));
    }

    /// <summary>The second of two quick clicks is told as a double click, and every reaction to a moment runs.</summary>
    [Fact]
    public void A_layout_says_what_happens_at_a_click()
    {
        List<string> told = [];
        var place = new Box(_canvas).Add("Place", At.Center(100, 100), new Image());
        place.With(new TouchHandlerEventChannel(
            (TouchHandlerEventChannel.EventType.Click, _ => told.Add("one")),
            (TouchHandlerEventChannel.EventType.Click, _ => told.Add("also")),
            (TouchHandlerEventChannel.EventType.DoubleClick, _ => told.Add("two"))));
        place.With(new SceneObjectEventChannel((SceneObjectEventChannel.EventType.Disabled, _ => told.Add("gone"))));
        _host.Press("Place");
        _host.Press("Place");
        place.SceneObject.SetActive(false);
        Assert.Equal(["one", "also", "two", "gone"], told);
    }

    /// <summary>A red point for a fifth of a second, and then a blue one.</summary>
    [Fact]
    public void A_film_shows_one_picture_after_another_and_ends()
    {
        var film = Film.FromBytes("points", Convert.FromHexString(
            "47494638396101000100800000FF00000000FF21F90404140000002C00000000010001000002024401"
            + "0021F90404140000002C000000000100010000020244010021F90404140000002C00000000010001000002024C01003B"));
        Assert.Equal(0.6, film!.Length.TotalSeconds, 0.001);
        Assert.Equal([255, 0, 0, 255], film.At(TimeSpan.Zero).Pixels!.Rgba!);
        Assert.Equal([0, 0, 255, 255], film.At(film.Length).Pixels!.Rgba!);
        var image = new Box(_canvas).Image(At.Center(10, 10), null);
        Video video = new() { Screen = image, Clip = film };
        image.SceneObject.Add(video);
        video.Play();
        _host.Advance(0.3, real: true);
        Assert.True(video.IsPlaying);
        _host.Advance(0.5, real: true);
        Assert.False(video.IsPlaying);
        video.Clip = null;
        video.Play();
        _host.Step();
        Assert.True(video.IsPlaying);
        _host.Step(2);
        Assert.False(video.IsPlaying);
    }

    /// <summary>Each press brings the next question to the same place.</summary>
    [Theory]
    [InlineData(true, 4, 9)]
    [InlineData(false, 1, 1)]
    public void Who_taps_on_and_on_gets_through_talks_and_pays_once(bool isFree, int least, int most)
    {
        var pressed = 0;
        var yes = Open(box => new Question { YesButton = box.Button(At.Bottom(20), text: "Yes").Weigh(isFree: isFree) }).YesButton;
        yes.SetAction(() =>
        {
            pressed++;
            yes.SceneObject.SetActive(false);
            yes.SceneObject.SetActive(true);
        });
        _host.Advance(1);
        for (var i = 0; i < 15; i++)
        {
            _host.Press(yes.SceneObject);
            _host.Advance(0.2, real: true);
        }

        Assert.InRange(pressed, least, most);
    }

    [Fact]
    public void A_pressed_button_goes_down_and_springs_back()
    {
        var button = Open(box => new Question { YesButton = box.Button(At.Bottom(20)) }).YesButton;
        var face = (RectTransform)button.SceneObject.Find("Face")!.Transform;
        var rest = face.AnchoredPosition.Y;
        button.OnPointerDown(new(0, default, default, null));
        _host.Advance(0.2);
        Assert.InRange(rest - face.AnchoredPosition.Y, 2, 5);
        button.OnPointerUp(new(0, default, default, null));
        _host.Advance(0.5);
        Assert.Equal(rest, face.AnchoredPosition.Y, 0.01f);
    }

    [Fact]
    public void A_loss_is_seen_before_it_drains()
    {
        var bar = Open(box => new Question { YesButton = box.Button(At.Bottom(20)), Bar = box.LifeBar(At.Top(20)) }).Bar!;
        bar.Value = 0.8f;
        bar.FlowTo(0.3f);
        _host.Advance(0.1);
        Assert.True(bar.Pale!.Enabled);
        Assert.True(bar.Pale.Fill > bar.Liquid.Fill + 0.3f);
        _host.Advance(1.5);
        Assert.False(bar.Pale.Enabled);
    }

    [Fact]
    public void Sap_runs_to_the_waves_that_are_won_and_the_boss_is_seen_from_afar()
    {
        WaveTrack waves = null!;
        Open(box =>
        {
            waves = box.Waves(At.Top(20));
            return new Question { YesButton = box.Button(At.Bottom(20)) };
        });
        _host.Advance(0.5);
        Assert.Equal([false, false, true], waves.Marks.Select(mark => mark.Sign.Enabled));
        waves.Won = 2;
        Assert.Equal("sfx_reward_item", _host.Recorded.Sounds[^1]);
        _host.Advance(0.1);
        Assert.InRange(waves.Road.Liquid.Fill, 0.05f, 0.6f);
        _host.Advance(1);
        Assert.Equal([true, true, true], waves.Marks.Select(mark => mark.Sign.Enabled));
        Assert.InRange(waves.Road.Liquid.Fill, 0.64f, 0.69f);
        waves.Fallen = 0.5f;
        _host.Advance(1);
        Assert.InRange(waves.Road.Liquid.Fill, 0.8f, 0.86f);
        waves.Fallen += 0.5f;
        Assert.Equal((3, 0), (waves.Won, waves.Fallen));
        waves.Won = 9;
        Assert.Equal(3, waves.Won);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_steady_effect_plays_again_with_its_window(bool isSteady)
    {
        var burst = new Box(_canvas).Burst(At.Center(), "OpeningVFX", isSteady: isSteady);
        burst.Play();
        Assert.True(IsSeen());
        burst.SceneObject.SetActive(false);
        burst.SceneObject.SetActive(true);
        Assert.Equal(isSteady, IsSeen());
        burst.Play();
        Assert.True(IsSeen());

        bool IsSeen() => burst.SceneObject.GetInChildren<ParticleEffect>() is { IsPlaying: true };
    }

    [Fact]
    public void A_part_that_shook_and_swelled_is_as_before()
    {
        var part = new Box(_canvas).Add("Part", At.Center(50, 50, 7));
        var rest = part.Rect.AnchoredPosition;
        var shaking = part.With(new RectTransformShakeTweener());
        var hover = part.With(new HoverScaleTweener { Target = part.Rect });
        var first = shaking.PlayLoop();
        hover.OnPointerEnter(null!);
        _host.Advance(0.1);
        Assert.NotEqual(rest, part.Rect.AnchoredPosition);
        Assert.NotEqual(Vector3.One, part.Rect.LocalScale);
        shaking.PlayLoop();
        Assert.False(first.IsActive);
        hover.OnPointerExit(null!);
        _host.Advance(1);
        shaking.KillTween();
        Assert.Equal((rest, Vector3.One), (part.Rect.AnchoredPosition, part.Rect.LocalScale));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void A_tooltip_stays_on_the_screen(float x, float y)
    {
        Tooltip tooltip = null!;
        var corner = Open(box =>
        {
            tooltip = new Box(_canvas).Tooltip();
            return new Question { YesButton = box.Button(At.Bottom(20)) };
        }).YesButton.Rect;
        corner.AnchorMin = corner.AnchorMax = new(x, y);
        corner.Position = ((RectTransform)_canvas.Transform).Corners[x > 0 ? 2 : 0];
        tooltip.PointAt(corner, "A title", "Words that explain a little more than the title can say.");
        _host.Advance(0.5);
        var screen = ((RectTransform)_canvas.Transform).Corners;
        var tag = tooltip.Rect.Corners;
        Assert.True(tag[0].X >= screen[0].X && tag[0].Y >= screen[0].Y && tag[2].X <= screen[2].X && tag[2].Y <= screen[2].Y);
        Assert.NotInRange(tooltip.Tip.Position.Y, tag[0].Y, tag[2].Y);
    }

    /// <summary>A quick tap goes down and up in one frame. It calls for the next tag while the last one is still seen.</summary>
    [Fact]
    public void A_quick_tap_leads_from_one_tag_to_the_next()
    {
        var tooltip = new Box(_canvas).Tooltip();
        Button second = null!;
        var first = Open(box =>
        {
            second = box.Button(At.Bottom(90), text: "No");
            return new Question { YesButton = box.Button(At.Bottom(20), text: "Yes") };
        }).YesButton;
        first.SetAction(() => tooltip.PointAt(first.Rect, "1", string.Empty));
        second.SetAction(() => tooltip.PointAt(second.Rect, "2", string.Empty));
        _host.Advance(1);
        _host.Press(first.SceneObject);
        _host.Advance(1);
        Tap(second);
        Assert.Equal((true, "2"), (tooltip.IsActive, tooltip.Title.Text));
        _host.Press(new Vector2(20, 20));
        Assert.False(tooltip.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_second_press_on_what_a_tag_explains_hides_the_tag(bool isQuick)
    {
        var tooltip = new Box(_canvas).Tooltip();
        var icon = Open(box => new Question { YesButton = box.Button(At.Bottom(20), text: "Yes") }).YesButton;
        icon.SetAction(() => tooltip.PointAt(icon.Rect, "A title", string.Empty));
        _host.Advance(1);
        foreach (var isSeen in (bool[])[true, false, true])
        {
            if (isQuick)
            {
                Tap(icon);
            }
            else
            {
                _host.Press(icon.SceneObject);
            }

            _host.Advance(1);
            Assert.Equal(isSeen, tooltip.IsActive);
        }
    }

    [Fact]
    public void Places_follow_from_the_named_edge()
    {
        Box box = new(SceneObject.Ui("Box"));
        box.Rect.Size = new(400, 300);
        Assert.Equal(new Rect(10, 20, 360, 250), Of(At.Fill(10, 30, 30, 20)));
        Assert.Equal(new Rect(330, 265, 60, 30), Of(At.TopRight(10, 5, 60, 30)));
        Assert.Equal(new Rect(10, 260, 370, 30), Of(At.Across(10, 30, 10, 20)));
        Assert.Equal(new Rect(0, 7, 400, 27), Of(At.Bottom(7)));
        Assert.Equal(new Rect(370, 10, 20, 260), Of(At.DownRight(10, 20, 30, 10)));

        Rect Of(At at)
        {
            var rect = box.Label(at, Look.Heading).Rect;
            var corner = rect.LocalPosition + new Vector3(rect.Rect.X, rect.Rect.Y, 0) + new Vector3(200, 150, 0);
            return new(corner.X, corner.Y, rect.Size.X, rect.Size.Y);
        }
    }

    [Fact]
    public void Lines_stand_in_the_middle_and_steps_stay_where_they_are()
    {
        Box box = new(_canvas);
        Assert.Equal([(30, 0), (80, 0), (130, 0), (55, 50), (105, 50)], Lay(Grid(), 5, _ => 0));
        Assert.Equal([(30, 0), (80, 0), (130, 0), (80, 50)], Lay(Grid(), 4, _ => 0));
        Assert.Equal([(55, 0), (105, 0)], Lay(Grid(), 2, _ => 0));
        Assert.Equal([(0, 0), (30, 50)], Lay(new OnlyVerticalLayoutGroup { Spacing = 10 }, 2, i => i * 30));

        static CenteredGridLayout Grid() => new() { CellSize = new(40, 40), Spacing = new(10, 10), Columns = 3 };

        (int X, int Y)[] Lay(LayoutGroup group, int count, Func<int, float> left)
        {
            var room = box.Add(At.Center(200, 200));
            room.With(group);
            RectTransform[] parts = [.. Enumerable.Range(0, count).Select(i => room.Add(At.TopLeft(left(i), 0, 40, 40)).Rect)];
            _host.Advance(0.1);
            return [.. parts.Select(part => ((int)part.AnchoredPosition.X, (int)-part.AnchoredPosition.Y))];
        }
    }

    public void Dispose() => _host.Dispose();

    /// <summary>Down and up in one frame.</summary>
    private void Tap(Button button)
    {
        var corners = button.Rect.Corners;
        _host.Engine.Post(new InputEvent.PointerMoved(_canvas.Get<Canvas>()!.Camera!.WorldToScreen((corners[0] + corners[2]) / 2)));
        _host.Engine.Post(new InputEvent.PointerDown());
        _host.Engine.Post(new InputEvent.PointerUp());
        _host.Step();
    }

    private Question Open(Func<Box, Question> content) =>
        Scene.Place(Kit.Popup("Question", 400, 300, content), _canvas.Transform).Get<Question>()!;

    private sealed class Question : Component, IWindowMotion
    {
        public required PushButton YesButton;
        public Bar? Bar;

        public string Heard { get; private set; } = string.Empty;

        public void OnCompleteOfShowAnimation() => Heard = "shown";

        public void OnCompleteOfCloseAnimation() => Heard = "closed";
    }
}
