namespace Velmora.UI;

public sealed partial class Summon : ScreenWidget;
