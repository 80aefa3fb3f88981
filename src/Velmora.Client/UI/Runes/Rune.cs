namespace Velmora.UI;

public sealed partial class Rune : Widget;
