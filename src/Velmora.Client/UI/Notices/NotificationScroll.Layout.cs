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
            CellSize = height + 8,
            CellTemplate = () =>
            {
                CanvasGroup group = new() { TakesHits = false };
                var cell = place.Add("NotificationCell", At.TopLeft(0, 0, width, height), group);
                return cell.With(new NotificationCell
                {
                    InformationContent = content(cell, Dye.Heather, null), NotificationContent = content(cell, Dye.Moss, null),
                    AlertContent = content(cell, Dye.Ember, "icon/boss"), RuneAcquisitionContent = content(cell, Dye.Water, "icon/rune"),
                    Group = group, Way = way,
                });
            },
        });
    }
}
