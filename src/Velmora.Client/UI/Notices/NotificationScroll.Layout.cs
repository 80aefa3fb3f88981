namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class NotificationScroll
{
    internal static NotificationScroll Create(Box page, At at, float width, float height, float way, Func<Box, Dye, string, NotificationCell.Content> content)
    {
        var place = page.Add("Messages", at);
        return place.With(new NotificationScroll
        {
            cellSize = height + 8,
            cellTemplate = () =>
            {
                CanvasGroup group = new() { TakesHits = false };
                var cell = place.Add("NotificationCell", At.TopLeft(0, 0, width, height), group);
                return cell.With(new NotificationCell
                {
                    informationContent = content(cell, Dye.Heather, "icon/horn"), notificationContent = content(cell, Dye.Moss, "icon/hammer"),
                    alertContent = content(cell, Dye.Ember, "icon/boss"), runeAcquisitionContent = content(cell, Dye.Water, "icon/spark"),
                    group = group, way = way,
                });
            },
        });
    }
}
