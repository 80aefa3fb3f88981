namespace Velmora.UI;

public sealed partial class AdventureBossParticipantBonusPopup : PopupWidget;
