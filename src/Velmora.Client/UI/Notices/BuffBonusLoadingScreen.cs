namespace Velmora.UI;

/// <summary>Shown while the buff of a stage is drawn.</summary>
public sealed partial class BuffBonusLoadingScreen : ScreenWidget;
