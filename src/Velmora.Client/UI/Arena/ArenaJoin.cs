namespace Velmora.UI;

public sealed partial class ArenaJoin : Widget;
