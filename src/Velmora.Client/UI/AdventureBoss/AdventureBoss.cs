namespace Velmora.UI;

public sealed partial class AdventureBoss : Widget;
