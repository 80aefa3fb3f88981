namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Recipes outside the list of the workshop.</summary>
internal static class RecipeCards
{
    private const float Width = 260, Height = 104;

    public static RecipeCellView RecipeCard(this Box box, At at)
    {
        var root = box.Add("RecipeCellView", at, Width, Height);
        var back = root.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip") }, At.Fill(), null, null);
        var view = root.PassiveCell(At.Left(14, 76, 76));
        var title = root.Label(At.Fill(102, 12, 14, 46), Look.Heading.At(17) with { Wraps = true });
        var option = root.Label(At.Fill(102, 62, 44, 12), Look.Value.At(17).To(Align.MiddleLeft));
        var element = root.Image(At.BottomRight(12, 12, 28, 28), null);
        var locked = root.Add("Lock", At.Fill());
        locked.Add(new Image { Sprite = Assets.Load<Sprite>("ui/strip/locked"), TakesHits = false }, At.Fill(), null, null);
        var chains = locked.Add("Chains", At.Left(22, 60, 60));
        chains.Image(At.Fill(), "ui/lock");
        chains.Burst(At.Center(), "LockChainJitterVFX", 0.6f, isSteady: true);
        var shake = chains.With(new RectTransformShakeTweener());
        var condition = locked.Label(At.Fill(102, 12, 14, 12), Look.Body.At(17).To(Align.MiddleLeft) with { Wraps = true });
        return root.With(new RecipeCellView
        {
            Button = root.With(new Button { Target = back }), BackgroundImage = back, ItemView = view, TitleText = title,
            OptionText = option,
            ElementalTypeImage = element, LockParent = locked.SceneObject, UnlockConditionText = condition, LockVfx = shake,
            HasNotificationImage = root.Badge(At.TopRight(-5, -5), hints: true),
        });
    }

    /// <param name="box">Where the row stands.</param>
    /// <param name="at">Its place there.</param>
    /// <param name="count">How many recipes it has room for.</param>
    public static RecipeRow RecipeRow(this Box box, At at, int count)
    {
        var root = box.Add("RecipeRow", at, count * 92, 140);
        var title = root.Heading(At.Across(0, 26)).Label;
        return root.With(new RecipeRow
        {
            GradeTitleContent = title,
            RecipeCells = [.. Enumerable.Range(0, count).Select(i => root.RecipeCell(At.TopLeft(i * 92, 32)))],
        });
    }
}
