namespace Velmora.UI;

public sealed partial class BuffBonusLoadingScreen : ScreenWidget;
