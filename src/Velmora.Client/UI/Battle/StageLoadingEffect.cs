namespace Velmora.UI;

public sealed partial class StageLoadingEffect : Widget;
