namespace Velmora.UI;

public sealed partial class ShopSell : Widget;
