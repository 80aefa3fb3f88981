namespace Velmora.UI;

public sealed partial class CPScreen : ScreenWidget;
