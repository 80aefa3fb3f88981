namespace Velmora.UI;

/// <summary>Explains the bonus that more climbers bring.</summary>
public sealed partial class AdventureBossParticipantBonusPopup : PopupWidget;
