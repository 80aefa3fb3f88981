namespace Velmora.UI;

public sealed partial class WorldBossRewardScreen : ScreenWidget;
