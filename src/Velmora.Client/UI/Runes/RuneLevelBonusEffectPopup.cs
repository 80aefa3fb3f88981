namespace Velmora.UI;

public sealed partial class RuneLevelBonusEffectPopup : PopupWidget;
