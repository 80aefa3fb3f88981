namespace Velmora.UI;

public sealed partial class LoadingScreen : ScreenWidget;
