namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class NotificationScroll
{
    /// <param name="page">The whole screen.</param>
    /// <param name="at">Where the messages stand.</param>
    /// <param name="width">Of one message.</param>
    /// <param name="height">Of one message.</param>
    /// <param name="way">How far each comes from.</param>
    /// <param name="content">Makes one kind; without a picture it gets the medal of the mail that it is about.</param>
    internal static NotificationScroll Create(
        Box page, At at, float width, float height, float way, Func<Box, Dye, string?, NotificationCell.Content> content)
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
                    informationContent = content(cell, Dye.Heather, null), notificationContent = content(cell, Dye.Moss, null),
                    alertContent = content(cell, Dye.Ember, "icon/boss"), runeAcquisitionContent = content(cell, Dye.Water, "icon/rune"),
                    group = group, way = way,
                });
            },
        });
    }
}
