namespace Velmora.UI;

public sealed partial class ShopBuy : Widget;
