namespace Velmora.UI;

public sealed partial class Synthesis : Widget;
