namespace Velmora.UI;

public sealed partial class RuneEnhancementResultScreen : Widget;
