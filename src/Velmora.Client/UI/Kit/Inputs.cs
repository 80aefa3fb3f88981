namespace Velmora.UI;

using System.Globalization;
using System.Text.RegularExpressions;
using R3;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>Fields, sliders and lists in which the player sets something.</summary>
public static partial class Inputs
{
    private const float Knob = 32;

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
        var fill = groove.Add(
            new Image { Sprite = Dye.Amber.Of("liquid"), TakesHits = false, Mode = SpriteMode.Filled }, At.Fill(2), null, null);
        var track = root.Add("Track", At.Fill(Knob / 2, 0, Knob / 2, 0));
        var knob = track.Add(
            new Image { Sprite = Assets.Load<Sprite>("ui/knob/on"), TakesHits = false }, At.Center(Knob, Knob), null, null);
        var slider = root.With(new Slider { Handle = knob.Rect });
        root.With(new SliderFill { Slider = slider, Fill = fill });
        return slider;
    }

    public static TextField Field(this Box box, At at, string placeholder = "")
    {
        var root = box.Add("TextField", at, 300, 46, new Image { Sprite = Assets.Load<Sprite>("ui/field") });
        var inner = root.Add("Text", At.Fill(16, 4, 16, 4), new ClipRect());
        var look = Look.PaperValue.At(18);
        var selection = inner.Add(new Image { Colour = new(1, 0.56f, 0.24f, 0.45f), TakesHits = false }, At.Left(0, 2, 28), null, null);
        var caret = inner.Add(new Image { Colour = 0xff7a3d, TakesHits = false }, At.Left(0, 2.4f, 24), null, null);
        return root.With(new TextField
        {
            TextLabel = inner.Label(At.Fill(), look),
            Placeholder = inner.Label(At.Fill(), look with { Letters = look.Letters with { Fill = 0xa58468 } }, placeholder),
            Caret = caret,
            Selection = selection,
        });
    }

    /// <summary>
    /// For whole numbers. Thousands are parted only while nobody writes, so that each comma and point in an edit is the player's own;
    /// whoever leaves the field sees what was understood. A Return that ends the edit does nothing else, so that nobody pays a number
    /// that he has not seen.
    /// </summary>
    /// <param name="box">Gets the field.</param>
    /// <param name="at">The place of the field.</param>
    /// <param name="placeholder">Stands there as long as nothing is written.</param>
    /// <param name="isAsked">Whether a question tells the number before it counts: then the window hears the Return, too.</param>
    /// <param name="hasParts">Whether decimals stay, for a window that says itself why it takes none.</param>
    public static TextField NumberField(this Box box, At at, string placeholder = "0", bool isAsked = false, bool hasParts = false)
    {
        var field = box.Field(at, placeholder);
        field.Accepts = letter => char.IsAsciiDigit(letter) || letter is '.' or ',';
        field.MaxLength = 15;
        field.EditBegan.Merge(field.EditEnded).Where(text => text.Length > 0)
            .Subscribe(_ => field.Write(hasParts ? field.Amount() : field.Number()))
            .AddTo(field);
        field.EditEnded.Where(_ => !isAsked && Input.WentDown(Key.Return)).Subscribe(_ => Input.Use(Key.Return)).AddTo(field);
        return field;
    }

    /// <summary>The number in a field; 0 when the text is none.</summary>
    public static long Number(this TextField field) => field.TryRead(out var number) ? number : 0;

    /// <summary>The number with its first two decimals.</summary>
    public static decimal Amount(this TextField field) =>
        field.Number() + decimal.Parse($"0.{WholeNumber().Match(field.Text).Groups["part"]}", CultureInfo.InvariantCulture);

    /// <summary>
    /// Players write commas and points as they do at home, whatever the language of the game: of 3,5 and of 3.5 it is 3, but 1.000 and
    /// 1,000 are a thousand.
    /// </summary>
    public static bool TryRead(this TextField field, out long number) => long.TryParse(
        WholeNumber().Match(field.Text).Groups["whole"].Value.Replace(".", null).Replace(",", null), CultureInfo.InvariantCulture,
        out number);

    public static void Write(this TextField field, decimal number) => field.Text = field.IsFocused
        ? number.ToString("0.##", CultureInfo.InvariantCulture) : number.ToString("#,0.##", Numbers.Culture);

    /// <summary>Gives a field that is seen the cursor. What is typed then stands in place of the old number, not behind it.</summary>
    public static void WriteAnew(this TextField field)
    {
        if (field.IsActive)
        {
            field.Focus();
            field.SelectAll();
        }
    }

    [GeneratedRegex(@"^(?<whole>[1-9][0-9]{0,2}(?<mark>[.,])[0-9]{3}(\k<mark>[0-9]{3})*|[0-9]+)([.,](?<part>[0-9]{0,2})[0-9]*)?$")]
    private static partial Regex WholeNumber();

    /// <summary>Cloths on a rod; one of them is chosen.</summary>
    public static IReadOnlyList<Tab> Tabs(this Box box, At at, params ReadOnlySpan<string> icons)
    {
        var gap = icons.Length > 5 ? 3f : 7;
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
            content.Image(At.Fill(), icon);
            tabs.Add(part.With(new Tab { Cloth = cloth, Content = content.Rect, Group = group }));
        }

        root.Surface(At.Across(-2, 12, -13, -13), "ui/rod");
        tabs[0].SetSilently(true);
        return tabs;
    }

    /// <summary>The rod says what the chosen cloth stands for. One text of the tables for each.</summary>
    public static IReadOnlyList<Tab> Named(this IReadOnlyList<Tab> tabs, params ReadOnlySpan<string> keys)
    {
        for (var i = 0; i < keys.Length; i++)
        {
            Box rod = new(tabs[i].Group!.SceneObject);
            var name = rod.Add("Name", At.Top(-16, 128, 24), new Image { Sprite = Dye.Wine.Of("flag"), TakesHits = false });
            name.Label(At.Fill(14, 0, 14, 1), Look.Flag.At(15)).Says(keys[i]);
            name.SceneObject.SetActive(tabs[i].IsOn);
            tabs[i].OnObject = name.SceneObject;
        }

        return tabs;
    }

    /// <summary>A badge beside the picture of a tab, in front of the next tab and below the name on the rod.</summary>
    /// <param name="tab">The tab.</param>
    /// <param name="hints">Whether it only hints at something.</param>
    public static Badge Badge(this Tab tab, bool hints = false)
    {
        var badge = new Box(tab.Group!.SceneObject)
            .Badge(At.TopLeft(tab.Rect.AnchoredPosition.X + tab.Rect.Size.X - 11, 9, 20, 20), hints: hints);
        badge.Count = 0;
        return badge;
    }

    /// <summary>
    /// A choice of one in a dark hollow, whose list opens below it; paper is only for what is written. When a list is long, half a line
    /// at its end shows that there is more.
    /// </summary>
    public static DropDown DropDown(this Box box, At at)
    {
        const float line = 34, lines = 9.5f, edge = 6;
        var root = box.Add("DropDown", at, 220, 44, new Image { Sprite = Assets.Load<Sprite>("ui/hollow/dull") });
        var caption = root.Label(At.Fill(14, 2, 36, 2), Look.Value.At(16));
        root.Image(At.Right(10, 20, 20), "icon/down");
        // The open list lies over the parts that come after it.
        var window = root.Add("Choices", At.Bottom(-4, null, (lines * line) + edge), new Canvas { SortingOrder = 100 }, new ClipRect());
        window.Rect.Pivot = new(0.5f, 1);
        var list = window.Surface(At.Across(0, 10), "ui/tag");
        window.With(new ScrollView { Content = list.Rect });
        list.With(new VerticalGroup { Padding = edge, ControlsWidth = true, ExpandsWidth = true });
        list.With(new FitContent { FitsHeight = true });
        return root.With(new DropDown { Caption = caption, List = list.SceneObject, Item = Item });

        static Button Item(string text)
        {
            Box item = new(SceneObject.Ui("Item", new Image { Colour = Colour.Clear }));
            item.Rect.SizeDelta = new(0, line);
            item.Label(At.Fill(10, 0, 10, 0), Look.PaperValue.At(16), text);
            return item.With(new Button());
        }
    }
}
