namespace Velmora.UI;

public sealed partial class AdventureBossStageBuff : Widget;
