namespace Velmora.UI;

public sealed partial class EnhancementResultScreen : ScreenWidget;
