namespace Velmora.UI;

public sealed partial class WorldBossBattle : Widget;
