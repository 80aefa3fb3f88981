namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class NotificationSystem
{
    [Template("UI/Prefabs/UI_NotificationSystem")]
    private static SceneObject Create() => Kit.Screen("UI_NotificationSystem", null, page =>
        new NotificationSystem
        {
            Scroll = NotificationScroll.Create(page, PlaceOf(isFight: false, isCovered: false, goals: 0), 370, 56, way: 580, Toast),
        });

    /// <summary>
    /// In the village below the hero's goals, and above the smith's face where these are few. In a fight right below the hero's plate, and
    /// above his head, his life and the blows that he takes. While a page or another window is open, over the title of the page: what
    /// players read there begins below it.
    /// </summary>
    private static At PlaceOf(bool isFight, bool isCovered, int goals)
    {
        var village = Math.Max(192, LobbyMenu.GoalsTop + GuidedQuestLayout.HeightOf(goals));
        return At.TopLeft(0, isCovered ? 8 : isFight ? 94 : village, 370, 130);
    }

    private static NotificationCell.Content Toast(Box cell, Dye dye, string? icon)
    {
        var root = cell.Add("Content", At.Fill());
        var label = root.Toast(At.Left(34, 330, 46), icon, out var sign, dye: dye);
        (icon is null ? At.Left(-24, 57, 57) : At.Left(-14, 37, 37)).Place(sign.Rect);
        return new(root.SceneObject, sign, label);
    }
}
