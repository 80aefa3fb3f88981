namespace Velmora.UI;

public sealed partial class Cheat : Widget;
