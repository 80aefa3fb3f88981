namespace Velmora.UI;

public sealed partial class RewardScreen : ScreenWidget;
