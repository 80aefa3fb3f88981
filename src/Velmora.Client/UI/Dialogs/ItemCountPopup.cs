namespace Velmora.UI;

public abstract partial class ItemCountPopup<T> : PopupWidget;
