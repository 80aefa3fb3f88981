namespace Velmora.UI;

public sealed partial class BattlePreparation : ScreenWidget;
