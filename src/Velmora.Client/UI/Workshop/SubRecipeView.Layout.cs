namespace Velmora.UI;

using Velmora.Engine;

internal static class SubRecipeViewLayout
{
    private const int Needs = 4, Stats = 3;

    [Flags]
    public enum Has
    {
        Nothing = 0,

        /// <summary>There are several ways to make it, and luck plays a part.</summary>
        Ways = 1,

        /// <summary>The piece may have options.</summary>
        Options = 2,

        /// <summary>One of several things is used up; the player chooses which.</summary>
        Choice = 4,
    }

    /// <summary>The thing in the middle of the screen, what it takes on a board at its right side.</summary>
    public static SubRecipeView SubRecipe(this Box page, string name, Has has)
    {
        var view = page.Add(name, At.Fill());
        var isSimple = !has.HasFlag(Has.Options);
        if (has == Has.Nothing)
        {
            view.Image(At.Center(302, 195, 23, -122), "place/forge/kettle");
        }

        var subject = view.Middle(At.Center(250, 220, 0, 58), "Subject");
        var gifts = view.Middle(At.Bottom(18, 216, 66), "Gifts").Parchment(At.Fill());
        var stats = gifts.Evenly(At.Across(7, 32, 8, 8));
        var facts = gifts.Evenly(At.Across(37, 20, 8, 8));

        var board = view.Panel(isSimple ? At.BottomRight(14, 16, 320, 440) : At.DownRight(14, 320, 78, 16));
        var plain = TabGroup(board, "UI_WORKSHOP_RECIPE_PLAIN", "UI_WORKSHOP_RECIPE_FINE", "UI_WORKSHOP_RECIPE_STRANGE");
        var rare = board.SkillTabs(At.Across(22, 54, 14, 14));
        var paper = board.Parchment(At.Across(194, 138, 20, 20));
        var shine = paper.Add("Premium", At.Fill(-5), new Image { Sprite = Assets.Load<Sprite>("ui/strip/chosen"), TakesHits = false });
        var needs = isSimple
            ? board.NeedsInRows(At.Top(30, 216, 254), has.HasFlag(Has.Choice) ? 1 : Needs)
            : board.Needs(At.Across(88, 89), Needs);
        var hammer = Hammer(board);
        var locked = board.Add("Locked", At.Along(20, 62, 22, 22), new Image { Sprite = Assets.Load<Sprite>("ui/strip/locked") });
        locked.Image(At.Left(4, 62, 62), "ui/lock");
        paper.SceneObject.SetActive(!isSimple);
        plain.ToggleGroup.SetActive(has.HasFlag(Has.Ways));
        hammer.ParentObject.SetActive(has.HasFlag(Has.Ways));
        foreach (var later in (SceneObject[])[shine.SceneObject, locked.SceneObject])
        {
            later.SetActive(false);
        }

        var start = board.Add("Submit", At.Along(12, 82, 13, 13));
        var line = has.HasFlag(Has.Ways) ? 160 : 98;
        return view.With(new SubRecipeView
        {
            RecipeCell = subject.RecipeCell(At.Top(0, 196, 196 + RecipeCellLayout.Foot), 196, onTray: false),
            TitleText = view.ThingTitle(236),
            BlockIndexText = Fact(board, 24, line, 200, "icon/clock"),
            SlotText = Places(board, line),
            LevelText = facts.Label(At.Size(), Look.PaperQuiet.To(Align.MiddleCenter)),
            ExpText = facts.Label(At.Size(), Look.PaperQuiet.To(Align.MiddleCenter)),
            RequiredItemRecipeView = needs,
            SubmitPlace = start.SceneObject,
            LockedObject = locked.SceneObject,
            LockedText = locked.Label(At.Fill(60, 4, 12, 6), Look.Body.At(15)),
            Button = has.HasFlag(Has.Choice)
                ? null
                : start.StartButton(At.Fill(), has == Has.Nothing ? "UI_WORKSHOP_COOK" : "UI_WORKSHOP_CRAFT"),
            MaterialSelectButton = has.HasFlag(Has.Choice)
                ? start.TextButton(At.Fill(7, 11, 7, 7), "UI_WORKSHOP_CHOOSE_MATERIAL").Large()
                : null,
            StatPaper = gifts.SceneObject,
            MainStatTexts = [.. Enumerable.Range(0, Stats).Select(_ => stats.Label(At.Size(), Look.PaperValue.To(Align.MiddleCenter)))],
            NormalRecipeTabGroup = plain,
            LegendaryRecipeTabGroup = rare,
            PremiumCraftableIcon = plain.RecipeTabs[1].Sign.SceneObject,
            OptionView = paper.Column(At.Fill(14, 11, 14, 12), 0).RecipeOptions(
                At.Size(252, 28), Needs, Look.PaperValue.At(15.5f), Look.PaperQuiet, view.Tooltip(),
                board.Label(At.Across(338, 24, 20, 20), Look.Quiet.To(Align.MiddleCenter))),
            DescriptionText = has.HasFlag(Has.Ways) ? null
                : has.HasFlag(Has.Options) ? paper.Label(At.Fill(18, 12, 18, 14), Look.Paper.At(15.5f))
                : has.HasFlag(Has.Choice) ? board.Label(At.Across(156, 120, 26, 26), Look.Body.At(16).To(Align.TopCenter))
                : null,
            HammerPoints = hammer,
            BgHsvModifiers = [shine.SceneObject.Get<Image>()!],
            RequiredNormalItemImage = needs.RequiredItemViews[0].Cell.Icon,
            CollectionCount = Album(subject),
        });
    }

    private static SubRecipeView.RecipeTabGroup TabGroup(Box board, params ReadOnlySpan<string> keys)
    {
        var tabs = board.WordTabs(At.Across(26, 44, 26, 26), keys);
        return new(tabs[0].Group!.SceneObject, tabs);
    }

    private static Label Fact(Box board, float left, float bottom, float width, string icon)
    {
        var fact = board.Add("Fact", At.BottomLeft(left, bottom, width, 30));
        fact.Image(At.Left(0, 28, 28), icon);
        return fact.Label(At.Fill(34, 0, 0, 1), Look.Body.At(16).To(Align.MiddleLeft));
    }

    /// <summary>How many places of the smith are free.</summary>
    private static Label Places(Box board, float bottom)
    {
        var places = board.Add("Places", At.BottomRight(24, bottom, 110, 30));
        places.Text(At.Fill(0, 0, 22, 1), Look.Quiet.To(Align.MiddleRight), "UI_WORKSHOP_SLOTS_FREE");
        return places.Label(At.Right(0, 18, 30), Look.Body.At(16).To(Align.MiddleRight));
    }

    private static SubRecipeView.HammerPointView Hammer(Box board)
    {
        var place = board.Add("HammerPoints", At.Along(98, 46, 20, 20));
        var next = place.Bar(At.Fill(34, 13, 58, 13), Dye.Heather);
        next.Liquid.Colour = next.Front.Colour = new(1, 1, 1, 0.4f); // only promised, so that an empty bar looks empty
        var now = place.Bar(At.Fill(34, 13, 58, 13));
        now.SceneObject.Get<Image>()!.Enabled = false;
        place.Image(At.Left(-4, 42, 42), "icon/hammer");
        place.Text(At.Across(-6, 18, 34, 58), Look.Quiet.To(Align.MiddleCenter), "UI_WORKSHOP_SUPER_CRAFT");
        var strike = place.RoundButton(At.Right(0, 46, 46), "icon/power", Dye.Ember);
        Box sign = new(strike.SceneObject);
        var asleep = sign.Add("Asleep", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil/round"), TakesHits = false });
        var awake = sign.Image(At.Fill(-4), "ui/stud/glow");
        awake.SceneObject.SetActive(false);
        return new(
            place.SceneObject, now, next, place.Figures(At.Fill(34, 14, 58, 14)), asleep.SceneObject,
            awake.SceneObject, strike);
    }

    /// <summary>How many of the thing's collections are full.</summary>
    private static LabelledPart Album(Box subject)
    {
        var chip = subject.Add(
            "Collections", At.BottomRight(-30, 8, 142, 30), new Image { Sprite = Assets.Load<Sprite>("ui/chip"), TakesHits = false });
        chip.Image(At.Left(4, 25, 25), "icon/album");
        chip.Text(At.Fill(32, 0, 44, 1), Look.Quiet, "UI_COLLECTION");
        return new(chip.SceneObject, chip.Label(At.Right(10, 34, 28), Look.Caption.At(14).To(Align.MiddleRight)));
    }
}
