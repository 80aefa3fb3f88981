namespace Velmora.UI;

public sealed partial class Enhancement : ScreenWidget;
