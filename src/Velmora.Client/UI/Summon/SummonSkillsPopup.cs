namespace Velmora.UI;

public sealed partial class SummonSkillsPopup : PopupWidget;
