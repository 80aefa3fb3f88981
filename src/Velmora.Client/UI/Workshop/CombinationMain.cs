namespace Velmora.UI;

public sealed partial class CombinationMain : Widget;
