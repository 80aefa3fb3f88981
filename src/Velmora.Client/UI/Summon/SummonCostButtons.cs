namespace Velmora.UI;

using Velmora.Engine;

internal static class SummonCostButtons
{
    public const float Width = 268, Height = 68;

    /// <summary>How far the flag stands out above a button.</summary>
    public const float Flag = 21;

    public static SummonCostButton SummonCostButton(this Box box, At at)
    {
        var root = box.Add("SummonCostButton", at, Width, Height);
        var cost = root.CostButton(At.Fill(), isStacked: true);
        var flag = root.Add(new Image { Sprite = Dye.Plum.Of("flag"), TakesHits = false }, At.Top(-Flag, 214, 28), null, null);
        var words = new Box(flag.SceneObject).Add(
            "Words", At.Fill(16, 0, 16, 2),
            new HorizontalGroup { Spacing = 5, Alignment = Align.MiddleCenter, ControlsWidth = true, ControlsHeight = true });
        var loading = root.Add("Loading", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/veil"), TakesHits = false });
        loading.Spinner(At.Center(44, 44));
        loading.SceneObject.SetActive(false);
        return root.With(new SummonCostButton
        {
            Cost = cost,
            Flag = flag.Rect,
            Whole = root.Add("Whole", At.Fill(0, -Flag, 0, 0)).With(new CanvasGroup()),
            LoadingObject = loading.SceneObject,
            GuaranteeGradeText = words.Label(At.Size(), Look.Caption.At(14)),
            GuaranteeText = words.Text(At.Size(), Look.Caption.At(14), "UI_SUMMON_GUARANTEED"),
        });
    }
}
