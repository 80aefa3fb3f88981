namespace Velmora.UI;

public sealed partial class RedeemCode : Widget;
