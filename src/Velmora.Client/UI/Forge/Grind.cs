namespace Velmora.UI;

public sealed partial class Grind : Widget;
