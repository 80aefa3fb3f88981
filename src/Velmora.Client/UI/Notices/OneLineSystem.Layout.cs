namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class OneLineSystem
{
    [Template("UI/Prefabs/UI_OneLineSystem")]
    private static SceneObject Create() => Kit.Screen("UI_OneLineSystem", null, page =>
        new OneLineSystem { Scroll = NotificationScroll.Create(page, At.Top(118, 540, 96), 540, 40, way: 60, Ribbon) });

    /// <summary>Words on a board; the sign before them has the colour of their kind.</summary>
    private static NotificationCell.Content Ribbon(Box cell, Dye dye, string? icon)
    {
        var root = cell.Add("Content", At.Fill(), new Image { Sprite = Assets.Load<Sprite>("ui/pill"), TakesHits = false });
        root.Add(new Image { Sprite = dye.Of("medallion"), TakesHits = false }, At.Left(-7, 48, 48), null, null);
        return new(
            root.SceneObject, root.Image(icon is null ? At.Left(-7, 48, 48) : At.Left(0, 34, 34), icon),
            root.Label(At.Fill(46, 0, 24, 1), Look.Caption.At(16) with { Wraps = true }));
    }
}
