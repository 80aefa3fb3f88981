namespace Velmora.UI;

public sealed partial class ArenaBattleLoadingScreen : ScreenWidget;
