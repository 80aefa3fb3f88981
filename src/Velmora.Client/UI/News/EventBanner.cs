namespace Velmora.UI;

public sealed partial class EventBanner : Widget;
