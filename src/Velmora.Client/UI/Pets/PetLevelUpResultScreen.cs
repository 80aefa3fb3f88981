namespace Velmora.UI;

public sealed partial class PetLevelUpResultScreen : ScreenWidget;
