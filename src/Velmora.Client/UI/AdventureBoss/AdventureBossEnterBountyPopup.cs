namespace Velmora.UI;

public sealed partial class AdventureBossEnterBountyPopup : PopupWidget;
