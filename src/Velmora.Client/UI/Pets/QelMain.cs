namespace Velmora.UI;

public sealed partial class QelMain : Widget;
