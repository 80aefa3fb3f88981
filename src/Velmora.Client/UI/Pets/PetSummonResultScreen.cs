namespace Velmora.UI;

public sealed partial class PetSummonResultScreen : ScreenWidget;
