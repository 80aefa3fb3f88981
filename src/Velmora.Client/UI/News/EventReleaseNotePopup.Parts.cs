namespace Velmora.UI;

public sealed partial class EventReleaseNotePopup
{
    /// <summary>A picture and the way to what it shows; partners have the same.</summary>
    internal static EventView Picture(Box place) => View(place);

    internal static EventChoice Choice(Box list) => Banner(list);
}
