namespace Velmora.UI;

public sealed partial class GrayLoadingScreen : ScreenWidget;
