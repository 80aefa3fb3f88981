namespace Velmora.UI;

public sealed partial class MailRewardScreen : ScreenWidget;
