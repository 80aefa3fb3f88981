namespace Velmora.UI;

public sealed partial class ArenaBoard : Widget;
