namespace Velmora.UI;

public sealed partial class InfiniteTowerPreparation : Widget;
