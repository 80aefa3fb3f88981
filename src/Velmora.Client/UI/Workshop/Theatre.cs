namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The small theatre in which new things are shown: one thing in the light, one word above it, its gifts in a row.</summary>
internal static partial class Theatre
{
    public const int Stats = 4, Skills = 2;

    public const string StatStar = "icon/star", SkillStar = "icon/star/skill";

    private const int Marks = 3;

    /// <summary>The place of the presented thing.</summary>
    public static At Middle => At.Center(190, 190, 0, 72);

    /// <summary>The thing in the light, its name and its power.</summary>
    public static (Image Thing, Label Name, LabelledPart Power) Play(Box page, float plateWidth = 190)
    {
        page.Rays(At.Center(520, 520, 0, 74));
        var thing = page.Image(Middle, null);
        var name = page.Label(At.Center(520, 36, 0, -40), Look.Title.At(27));
        var plate = page.Add(
            "Power", At.Center(plateWidth, 46, 9 + (plateWidth / 2), -88), new Image { Sprite = Assets.Load<Sprite>("ui/plate"), TakesHits = false });
        return (thing, name, new(plate.SceneObject, plate.Label(At.Fill(20, 2, 20, 5), Look.Title.At(22))));
    }

    public static SceneObject Title(Box page, string key, bool isWon = true)
    {
        var title = page.Celebration(At.Top(58, 390, 78), isWon: isWon);
        title.Rays.Enabled = false;
        title.Label.Says(key);
        return title.SceneObject;
    }

    public static Box Gifts(Box page) => page.Middle(At.Bottom(106, 820, 82), "Gifts", 14).Row(At.Fill(), 10);

    /// <summary>A sheet of paper that a cloth hides until its turn comes.</summary>
    public static CoveredItemOptionView Gift(Box gifts, string star = StatStar)
    {
        var root = gifts.Add("Gift", At.Size(152, 78), new Image { Sprite = Assets.Load<Sprite>("ui/parchment") });
        var left = root.Label(At.Across(9, 28, 8, 8), Look.PaperQuiet.At(15).To(Align.MiddleCenter) with { Wraps = true }); // long skills
        var right = root.Label(At.Across(31, 40, 6, 6), Look.PaperValue.At(23).To(Align.MiddleCenter));
        var marks = root.Row(At.Top(-11, 76, 24), 0);
        var stars = Enumerable.Range(0, Marks).Select(_ => marks.Image(At.Size(24, 24), star)).ToArray();
        var cover = root.Add("Cover", At.Fill(-2), new Image { Sprite = Assets.Load<Sprite>("ui/strip") });
        cover.Image(At.Top(8, 46, 46), "icon/gift");
        return root.With(new CoveredItemOptionView
        {
            LeftText = left,
            RightText = right,
            CoverText = cover.Label(At.Along(3, 26, 4, 4), Look.Quiet.To(Align.MiddleCenter) with { Wraps = true }),
            CoverLayer = cover.SceneObject,
            OptionCountObjects = stars,
        });
    }

    public static PushButton Close(Box page) => page.GoOn();
}
