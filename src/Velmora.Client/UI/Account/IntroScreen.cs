namespace Velmora.UI;

public sealed partial class IntroScreen : ScreenWidget;
