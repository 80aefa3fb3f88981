namespace Velmora.UI;

public sealed partial class DimmedLoadingScreen : ScreenWidget;
