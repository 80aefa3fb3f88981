namespace Velmora.UI;

public sealed partial class InfiniteTowerStageCondition : Widget;
