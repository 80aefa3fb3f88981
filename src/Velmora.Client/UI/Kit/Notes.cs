namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.ViewData;

/// <summary>Banners, ribbons, shields and tags that name or explain something.</summary>
public static class Notes
{
    /// <summary>A title on a cloth that hangs over the upper edge of a board.</summary>
    public static LabelledPart Banner(this Box box, string key = "", Dye dye = Dye.Wine, float width = 230, float y = -23)
    {
        var banner = box.Add("Banner", At.Top(y, width, 46), new Image { Sprite = dye.Of("banner"), TakesHits = false });
        return LabelledPart.Of(banner, banner.Label(At.Fill(8, 0, 8, 2), Look.Title), key);
    }

    /// <summary>The name of what lies in the middle of a workbench.</summary>
    public static LabelledPart ThingTitle(this Box page, float width)
    {
        var place = page.Middle(At.Top(78, width + 74, 46), "Title");
        place.With(new BelowPopups { Group = place.With(new CanvasGroup()) });
        return place.Banner(width: width, y: 0);
    }

    /// <summary>Hidden until it points at something.</summary>
    public static Tooltip Tooltip(this Box screen)
    {
        var root = screen.Add(
            "Tooltip", At.Center(330, 60), new Image { Sprite = Assets.Load<Sprite>("ui/tag"), TakesHits = false },
            new FitContent { FitsHeight = true }, new VerticalGroup
            {
                Padding = new(14, 9, 14, 11), Spacing = 1, ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true,
            });
        var tip = root.Add(
            "Tip", At.Bottom(-11.5f, 22, 14), new Image { Sprite = Assets.Load<Sprite>("ui/tag/tip"), TakesHits = false },
            new LayoutItem { Ignored = true });
        tip.Rect.Pivot = new(0.5f, 0.15f);
        var tooltip = root.With(new Tooltip
        {
            Title = root.Label(At.Size(), Look.PaperTitle.At(16.5f) with { Wraps = true }),
            Body = root.Label(At.Size(), Look.PaperQuiet with { Wraps = true }),
            Changes = [Change(root), Change(root)],
            Tip = tip.Rect,
        });
        tooltip.Title.Shrinks = false;
        tooltip.Body.Shrinks = false;
        root.SceneObject.SetActive(false);
        return tooltip;
    }

    private static (SceneObject Whole, Image Sign, Label Name) Change(Box tag)
    {
        const float height = 28;
        var line = tag.Add("Change", At.Size(), new LayoutItem { Height = new(height, height, 0) });
        return (line.SceneObject, line.Image(At.Left(0, 24, 24), null), line.Label(At.Fill(31, 0, 0, 0), Look.PaperValue.At(15)));
    }

    /// <summary>
    /// A ribbon with an icon and a few words, for the left edge of the screen. Where they need it, it grows longer than its place.
    /// </summary>
    public static Label Toast(this Box box, At at, string icon, string text = "", Dye dye = Dye.Moss) =>
        box.Toast(at, icon, out _, text, dye);

    public static Label Toast(this Box box, At at, string? icon, out Image sign, string text = "", Dye dye = Dye.Moss)
    {
        const float longest = 520;
        var band = box.Add("Toast", at, 310, 43, new Image { Sprite = dye.Of("toast"), TakesHits = false });
        band.With(new LayoutItem { Width = new(band.Rect.Size.X, -1, -1) });
        band.With(new HorizontalGroup
        {
            Padding = new(44, 5, 22, 6), ControlsWidth = true, ControlsHeight = true, ExpandsWidth = true, ExpandsHeight = true,
        });
        band.With(new FitContent { FitsWidth = true, Widest = longest });
        var medal = band.Add(new Image { Sprite = Dye.Plum.Of("medallion"), TakesHits = false }, At.Left(-24, 57, 57), null, null);
        sign = band.Image(At.Left(-14, 37, 37), icon);
        medal.SceneObject.Add(new LayoutItem { Ignored = true });
        sign.SceneObject.Add(new LayoutItem { Ignored = true });
        return band.Label(At.Size(), Look.OnDye.At(17).To(Align.MiddleLeft) with { Wraps = true }, text);
    }

    /// <summary>The one number that counts, on a shield of cloth.</summary>
    public static LabelledPart Plate(this Box box, At at, string icon, string caption)
    {
        var plate = box.Add("Plate", at, 258, 64, new Image { Sprite = Assets.Load<Sprite>("ui/plate"), TakesHits = false });
        plate.Image(At.Left(30, 44, 44), icon);
        plate.Label(At.Across(9, 16, 78, 32), Look.Badge.At(12), caption);
        return new(plate.SceneObject, plate.Label(At.Fill(78, 20, 32, 6), Look.Title.At(26) with { Alignment = Align.MiddleCenter }));
    }

    /// <summary>Fireflies over a place in the evening. What is added later lies over them.</summary>
    public static void Fireflies(this Box place) => place.Add("Fireflies", At.Fill(), new Fireflies { TakesHits = false });

    /// <summary>Snow over a place, but only in the cold season.</summary>
    public static void Snowfall(this Box place) => place.Add(
        "Snowfall", At.Fill(), new Snowfall { TakesHits = false },
        new EventContainer { Types = [EventType.Christmas, EventType.EventWinter] }).SceneObject.SetActive(false);

    /// <summary>
    /// The way back and the name of the screen. What the player has stands right of it, in the header bar that all screens share.
    /// </summary>
    /// <param name="screen">The whole screen.</param>
    /// <param name="key">The text of the tables that names the screen.</param>
    /// <param name="helpTopic">The topic of the help that explains the screen, if there is one.</param>
    public static Button Header(this Box screen, string key, int? helpTopic = null)
    {
        var back = screen.Header(out var name, helpTopic);
        name.Says(key);
        return back;
    }

    /// <summary>A header for a screen that writes its name itself.</summary>
    public static Button Header(this Box screen, out Label name, int? helpTopic = null)
    {
        var dusk = screen.Add(
            "Dusk", At.Across(104, 104),
            new Image { Sprite = Assets.Load<Sprite>("ui/dusk"), Colour = new(1, 1, 1, 0.75f), TakesHits = false });
        dusk.Rect.LocalScale = new(1, -1, 1);
        dusk.Rect.SiblingIndex = 0; // plants of the ground that reach up there stay behind the bar
        // The name may be as wide as the counters of the header bar allow.
        name = screen.Label(At.Across(13, 46, 78, 622), Look.Place.At(28).To(Align.MiddleLeft));
        var back = screen.RoundButton(At.TopLeft(16, 10, 52, 52), "icon/back").TurnsBack();
        if (helpTopic is { } topic)
        {
            name.Margins = new(50, 0, 0, 0);
            screen.HelpButton(At.TopLeft(76, 15, 42, 42), topic);
        }

        return back;
    }

    /// <summary>Opens the help at a topic.</summary>
    public static void HelpButton(this Box box, At at, int topic)
    {
        var help = box.RoundButton(at, "icon/talk");
        new Box(help.SceneObject).With(new HelpButton(help, topic));
    }
}
