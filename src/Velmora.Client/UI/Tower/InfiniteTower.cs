namespace Velmora.UI;

public sealed partial class InfiniteTower : Widget;
