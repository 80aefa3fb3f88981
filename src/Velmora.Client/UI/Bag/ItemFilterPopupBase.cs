namespace Velmora.UI;

public abstract partial class ItemFilterPopupBase : PopupWidget;
