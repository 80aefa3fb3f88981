namespace Velmora.UI;

public sealed partial class CollectionResultScreen : ScreenWidget;
