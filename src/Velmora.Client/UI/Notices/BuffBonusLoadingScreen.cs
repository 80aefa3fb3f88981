namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Lots are being drawn.</summary>
public sealed partial class BuffBonusLoadingScreen : ScreenWidget;
