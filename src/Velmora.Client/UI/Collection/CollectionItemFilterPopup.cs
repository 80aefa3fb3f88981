namespace Velmora.UI;

public sealed partial class CollectionItemFilterPopup : ItemFilterPopupBase;
