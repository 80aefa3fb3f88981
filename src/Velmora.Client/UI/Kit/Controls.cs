namespace Velmora.UI;

using Velmora.Art;
using Velmora.Engine;

/// <summary>The controls that screens are made of.</summary>
public static class Controls
{
    private const float Knob = 32;

    /// <summary>Text and icon are optional; with a price the text moves aside for it.</summary>
    public static PushButton Button(this Box box, At at, Dye dye = Dye.Amber, string text = "", string? icon = null, float size = 20)
    {
        var root = box.Add("PushButton", at, 140, 52);
        var foot = root.Add(new Image(), At.Fill(), null, null);
        var face = root.Add("Face", At.Fill(0, 0, 0, 6.2f));
        var block = face.Add(new Image { TakesHits = false }, At.Fill(), null, null);
        var button = root.With(new PushButton { Foot = foot, Block = block, Target = block });
        button.Label = face.Label(Look.OnAmber.At(size), At.Fill(10, 2, 10, 4), text);
        if (icon is not null)
        {
            button.Icon = face.Image(icon, text.Length > 0 ? At.Left(10, 34, 34) : At.Center(36, 36));
            button.Label.Margins = new(34, 0, 0, 0);
        }

        root.With(new PressMotion { Face = face.Rect });
        button.Dye = dye;
        return button;
    }

    /// <summary>A button whose text comes from the tables.</summary>
    public static PushButton TextButton(this Box box, string key, At at, Dye dye = Dye.Amber)
    {
        var button = box.Button(at, dye);
        button.Label!.SceneObject.Add(new L10n.L10nRichTextLabel { l10nKey = key });
        return button;
    }

    /// <summary>The one main button of a screen, in a brass setting.</summary>
    public static PushButton MainButton(this Box box, At at, string text = "", string? icon = null, float size = 26)
    {
        var setting = box.Add("Setting", at, 210, 64, new Image { Sprite = Assets.Load<Sprite>("ui/setting"), TakesHits = false });
        var button = setting.Button(At.Fill(7), Dye.Amber, text, icon, size);
        button.Label!.Look = button.Label.Look with { Family = Look.Serif };
        return button;
    }

    /// <summary>A painted thing in a round of wood and brass.</summary>
    public static Button RoundButton(this Box box, At at, string icon, Dye dye = Dye.Plum)
    {
        var root = box.Add("Button", at, 52, 52);
        var face = root.Add("Face", At.Fill());
        var medal = face.Add(new Image { Sprite = dye.Of("medallion") }, At.Fill(), null, null);
        face.Image(icon, At.Fill(3));
        root.With(new PressMotion { Face = face.Rect, Travel = 3 });
        return root.With(new Button { Target = medal });
    }

    public static SwitchToggle Toggle(this Box box, At at)
    {
        var root = box.Add("SwitchToggle", at, 59, 28, new Image { Sprite = Assets.Load<Sprite>("ui/groove") });
        var sap = root.Add(new Image { Sprite = Dye.Amber.Of("liquid"), TakesHits = false }, At.Fill(2), null, null);
        var track = root.Add("Track", At.Fill(13, 0, 13, 0));
        var knob = track.Add(new Image { TakesHits = false }, At.Center(34, 34), null, null);
        return root.With(new SwitchToggle { Knob = knob, Sap = sap });
    }

    public static Slider Slider(this Box box, At at)
    {
        var root = box.Add("Slider", at, 160, 30, new Image { Colour = Colour.Clear });
        var groove = root.Add("Groove", At.Left(0, null, 14), new Image { Sprite = Assets.Load<Sprite>("ui/groove"), TakesHits = false });
        var fill = groove.Add(new Image { Sprite = Dye.Amber.Of("liquid"), TakesHits = false, Mode = SpriteMode.Filled }, At.Fill(2), null, null);
        var track = root.Add("Track", At.Fill(Knob / 2, 0, Knob / 2, 0));
        var knob = track.Add(new Image { Sprite = Assets.Load<Sprite>("ui/knob/on"), TakesHits = false }, At.Center(Knob, Knob), null, null);
        var slider = root.With(new Slider { Handle = knob.Rect });
        root.With(new SliderFill { Slider = slider, Fill = fill });
        return slider;
    }

    public static TextField Field(this Box box, At at, string placeholder = "")
    {
        var root = box.Add("TextField", at, 300, 46, new Image { Sprite = Assets.Load<Sprite>("ui/field") });
        var inner = root.Add("Text", At.Fill(16, 4, 16, 4), new ClipRect());
        var look = Look.PaperValue.At(18);
        var caret = inner.Add(new Image { Colour = 0xff7a3d, TakesHits = false }, At.Left(0, 2.4f, 24), null, null);
        return root.With(new TextField
        {
            TextLabel = inner.Label(look, At.Fill()), Placeholder = inner.Label(look with { Letters = look.Letters with { Fill = 0xa58468 } }, At.Fill(), placeholder),
            Caret = caret,
        });
    }

    /// <summary>A plain trough, as thick as its place is high.</summary>
    public static Bar Bar(this Box box, At at, Dye dye = Dye.Amber)
    {
        var root = box.Add("Bar", at, 200, 16, new Image { Sprite = Assets.Load<Sprite>("ui/groove"), TakesHits = false });
        var inner = root.Add("Inside", At.Fill(1.8f, 2, 1.8f, 2));
        var pale = inner.Add(Liquid(Dye.Amber), At.Fill(), null, null);
        pale.Set("_FillPhase", 0.75f);
        var liquid = inner.Add(Liquid(dye), At.Fill(), null, null);
        var front = inner.Add(new Image { Sprite = dye.Of("front"), TakesHits = false }, At.Left(0, 8), null, null);
        (front.Rect.AnchorMin, front.Rect.AnchorMax, front.Rect.Pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        return root.With(new Bar { Liquid = liquid, Front = front, Pale = pale });

        static Image Liquid(Dye dye) => new() { Sprite = dye.Of("liquid"), Mode = SpriteMode.Filled, TakesHits = false };
    }

    /// <summary>How far something has come: sap between two ferrules.</summary>
    public static Bar ProgressBar(this Box box, At at, Dye dye = Dye.Amber)
    {
        var bar = box.Bar(at, dye);
        var root = new Box(bar.SceneObject);
        foreach (var place in (At[])[At.Left(-5, 10), At.Right(-5, 10)])
        {
            var ferrule = root.Surface("ui/ferrule", place);
            ferrule.Rect.SizeDelta = ferrule.Rect.SizeDelta with { Y = 7 };
        }

        return bar;
    }

    /// <summary>A brass rail with a heart at its head and a number on it.</summary>
    public static Bar LifeBar(this Box box, At at, Dye dye = Dye.Rose, string? icon = "icon/heart")
    {
        var rail = box.Add("Rail", at, 300, 31, new Image { Sprite = Assets.Load<Sprite>("ui/rail"), TakesHits = false });
        var bar = rail.Bar(At.Fill(4), dye);
        bar.SceneObject.Get<Image>()!.Enabled = false;
        bar.Label = rail.Label(Look.Caption.At(15), At.Fill(24, 0, 8, 1));
        if (icon is not null)
        {
            rail.Image(icon, At.Left(-22, 44, 44));
        }

        return bar;
    }

    /// <summary>An icon before a number; a press tells more.</summary>
    public static Counter Counter(this Box box, At at, string icon)
    {
        var root = box.Add("Counter", at, 140, 31);
        var pill = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/pill") }, At.Fill(12, 0, 0, 0), null, null);
        var label = root.Label(Look.Amount.To(Align.MiddleRight), At.Fill(34, 0, 13, 1));
        return root.With(new Counter { Icon = root.Image(icon, At.Left(-6, 42, 42)), Label = label, Target = pill });
    }

    public static Badge Badge(this Box box, At at)
    {
        var root = box.Add("Badge", at, 22, 22, new Image { Sprite = Assets.Load<Sprite>("ui/badge"), TakesHits = false });
        return root.With(new Badge { Label = root.Label(Look.Badge, At.Fill()) });
    }

    /// <summary>Cloths on a rod; one of them is chosen.</summary>
    public static IReadOnlyList<Tab> Tabs(this Box box, At at, params ReadOnlySpan<string> icons)
    {
        const float gap = 7;
        var root = box.Add("Tabs", at, icons.Length * 62, 66, new RadioGroup());
        var group = root.SceneObject.Get<RadioGroup>()!;
        List<Tab> tabs = [];
        var width = (root.Rect.Size.X - (gap * (icons.Length - 1))) / icons.Length;
        foreach (var icon in icons)
        {
            var part = root.Add("Tab", At.TopLeft(tabs.Count * (width + gap), 5, width, 60));
            var cloth = part.Add(new Image(), At.Top(0, width, 46), null, null);
            var content = part.Add("Content", At.Top(0, 40, 40), new CanvasGroup());
            content.Rect.Pivot = new(0.5f, 0.5f);
            content.Image(icon, At.Fill());
            tabs.Add(part.With(new Tab { Cloth = cloth, Content = content.Rect, Group = group }));
        }

        root.Surface("ui/rod", At.Across(-2, 12, -13, -13));
        tabs[0].SetSilently(true);
        return tabs;
    }

    public static ItemCell Cell(this Box box, At at)
    {
        var root = box.Add("ItemCell", at, 72, 72);
        var size = root.Rect.Size.X;
        Image Layer(string? picture) => root.Add(
            new Image { Sprite = picture is null ? null : Assets.Load<Sprite>(picture), TakesHits = false }, At.Fill(), null, null);
        var halo = Layer("ui/tray/halo");
        var tray = root.Add(new Image(), At.Fill(), null, null);
        var icon = root.Image(null, At.Fill(size * 0.115f));
        var cell = root.With(new ItemCell
        {
            Halo = halo, Tray = tray, Icon = icon, Lock = Layer("ui/tray/locked"), Worn = Layer("ui/tray/worn"), New = Layer("ui/tray/new"), Target = tray,
            Count = root.Label(Look.Count.At(size * 0.21f), At.Fill(4, 4, size * 0.07f, size * 0.06f)),
            Level = root.Label(Look.Level.At(size * 0.22f), At.Fill(4, size * 0.02f, size * 0.05f, 4)),
        });
        cell.Clear();
        return cell;
    }

    /// <summary>A window on a longer content; what is added to the content finds its place below the rest.</summary>
    public static ScrollView Scroll(this Box box, At at, out Box content, float spacing = 8)
    {
        var root = box.Add("ScrollView", at, new Image { Colour = Colour.Clear }, new ClipRect { Padding = -6 });
        content = root.Add("Content", At.Across(0, 0), new VerticalGroup { Spacing = spacing, ControlsWidth = true, ExpandsWidth = true }, new FitContent { FitsHeight = true });
        return root.With(new ScrollView { Content = content.Rect });
    }

    /// <summary>A title on a cloth that hangs over the upper edge of a board.</summary>
    public static Label Banner(this Box box, string text = "", Dye dye = Dye.Wine, float width = 230, float y = -23)
    {
        var banner = box.Add("Banner", At.Top(y, width, 46), new Image { Sprite = dye.Of("banner"), TakesHits = false });
        return banner.Label(Look.Title, At.Fill(8, 0, 8, 2), text);
    }

    /// <summary>Hidden until it points at something.</summary>
    public static Tooltip Tooltip(this Box screen)
    {
        var root = screen.Add(
            "Tooltip", At.Center(330, 60), new Image { Sprite = Assets.Load<Sprite>("ui/tag"), TakesHits = false }, new FitContent { FitsHeight = true },
            new VerticalGroup { Padding = new(14, 9, 14, 11), Spacing = 1, ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true });
        var tip = root.Add("Tip", At.Bottom(-11.5f, 22, 14), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false }, new LayoutItem { Ignored = true });
        tip.Rect.Pivot = new(0.5f, 0.15f);
        var tooltip = root.With(new Tooltip
        {
            Title = root.Label(Look.PaperTitle.At(16.5f), At.Size()), Body = root.Label(Look.PaperQuiet with { Wraps = true }, At.Size()), Tip = tip.Rect,
        });
        (tooltip.Title.Shrinks, tooltip.Body.Shrinks) = (false, false);
        root.SceneObject.SetActive(false);
        return tooltip;
    }

    /// <summary>A ribbon with an icon and a few words, for the left edge of the screen.</summary>
    public static Label Toast(this Box box, At at, string icon, string text = "", Dye dye = Dye.Moss)
    {
        var band = box.Add("Toast", at, 310, 43, new Image { Sprite = dye.Of("toast"), TakesHits = false });
        band.Add(new Image { Sprite = Dye.Plum.Of("medallion"), TakesHits = false }, At.Left(-24, 57, 57), null, null);
        band.Image(icon, At.Left(-14, 37, 37));
        return band.Label(Look.OnDye.At(17).To(Align.MiddleLeft), At.Fill(44, 0, 22, 1), text);
    }

    /// <summary>A strip of wood for one line of a list; its content goes into the box.</summary>
    public static Box Strip(this Box box, At at, bool chosen = false, bool locked = false) =>
        box.Surface(chosen ? "ui/strip/chosen" : locked ? "ui/strip/locked" : "ui/strip", at);

    /// <summary>A page of the map; worlds and pages count from 1. It keeps the shape of the picture and covers the whole place.</summary>
    public static WakingLand Land(this Box box, At at, int world, int page)
    {
        var root = box.Add("WakingLand", at, 1137.8f, 640);
        root.Add(Ground("/asleep"), At.Fill(), null, null);
        SoftMask mask = new() { Sprite = Assets.Load<Sprite>("map/wake/0")! };
        root.Add("Awake", At.Fill(), mask).Add(Ground(string.Empty), At.Fill(), null, null);
        var land = root.With(new WakingLand { Awake = mask, Vein = root.Add(new Image { TakesHits = false }, At.Fill(), null, null) });
        land.Stones = 0;
        return land;

        Image Ground(string state) => new() { Sprite = Assets.Load<Sprite>(PlacePictures.Map(world, page) + state), TakesHits = false };
    }
}
