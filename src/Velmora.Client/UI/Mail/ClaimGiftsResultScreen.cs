namespace Velmora.UI;

public sealed partial class ClaimGiftsResultScreen : ScreenWidget;
