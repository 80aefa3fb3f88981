namespace Velmora.UI.Model;

/// <summary>A question about nothing but a thing and its count.</summary>
public sealed class ItemCountConfirmPopup : ItemCountPopup<ItemCountConfirmPopup>;
