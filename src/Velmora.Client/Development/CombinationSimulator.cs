namespace Velmora.UI;

public sealed partial class CombinationSimulator : Widget;
