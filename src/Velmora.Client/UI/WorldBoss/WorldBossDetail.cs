namespace Velmora.UI;

public sealed partial class WorldBossDetail : Widget;
