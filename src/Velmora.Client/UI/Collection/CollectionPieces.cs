namespace Velmora.UI;

using Velmora.Engine;

internal static class CollectionPieces
{
    public const int MostItems = 5, MostStats = 3;

    private static readonly AnimatorDefinition Registers = new(new("Idle", 0), new("Register", 0.4f)
    {
        Trigger = "Register",
        Tracks = [new("ItemCell", TrackProperty.Scale, new(0, 1), new(0.15f, 1.25f, Ease.OutCubic), new(0.4f, 1, Ease.OutBounce))],
    });

    /// <summary>What a full row gives.</summary>
    public static CollectionStat CollectionStat(this Box box, At at, Look look)
    {
        var root = box.Add("Stat", at);
        return root.With(
            new CollectionStat { StatTexts = [.. Enumerable.Range(0, MostStats).Select(i => root.Label(At.Across(i * 23, 24), look))] });
    }

    public static CollectionItemView CollectionItem(this Box row, float size)
    {
        Animator animator = new() { Definition = Registers };
        var root = row.Add("Item", At.Size(size, size), animator);
        var cell = root.Cell(At.Fill());
        var arrow = root.Image(At.Top(-24, 26, 26), "icon/down");
        arrow.SceneObject.SetActive(false);
        return root.With(new CollectionItemView { Cell = cell, Animator = animator, SelectArrowObject = arrow.SceneObject });
    }
}
