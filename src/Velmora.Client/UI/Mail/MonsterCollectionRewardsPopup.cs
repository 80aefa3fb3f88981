namespace Velmora.UI;

public sealed partial class MonsterCollectionRewardsPopup : PopupWidget;
