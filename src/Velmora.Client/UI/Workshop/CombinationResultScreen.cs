namespace Velmora.UI;

public sealed partial class CombinationResultScreen : ScreenWidget;
