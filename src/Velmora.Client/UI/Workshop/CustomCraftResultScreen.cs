namespace Velmora.UI;

public sealed partial class CustomCraftResultScreen : ScreenWidget;
