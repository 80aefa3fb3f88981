namespace Velmora.UI;

public sealed partial class WorldBoss : Widget;
