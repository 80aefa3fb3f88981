namespace Velmora.UI;

public sealed partial class Tutorial : Widget;
