namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class NotificationScroll
{
    internal static NotificationScroll Channel(Box column, float width, float height, Func<Box, Dye, string, NotificationCell.Content> content) => column.With(new NotificationScroll
    {
        cellSize = height + 8,
        cellTemplate = () =>
        {
            var cell = column.Add("NotificationCell", At.Size(width, height));
            return cell.With(new NotificationCell
            {
                informationContent = content(cell, Dye.Heather, "icon/horn"), notificationContent = content(cell, Dye.Moss, "icon/hammer"),
                alertContent = content(cell, Dye.Ember, "icon/boss"), runeAcquisitionContent = content(cell, Dye.Water, "icon/spark"),
            });
        },
    });
}
